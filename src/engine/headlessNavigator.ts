/** PixiJS asks for the browser's name while it loads. */
globalThis.navigator ??= { userAgent: 'node', maxTouchPoints: 0 } as Navigator;
