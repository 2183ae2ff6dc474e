// What the types of 2023 promise, and browsers older than Safari 16 and Chrome 110 lack.
{
  const lend = (kind, functions) => {
    for (const name in functions)
      if (!(name in kind))
        Object.defineProperty(kind, name, { value: functions[name], writable: true, configurable: true });
  };
  const at = function (i) {
    return this[i < 0 ? this.length + i : i];
  };
  lend(String.prototype, { at });
  lend(Object.getPrototypeOf(Int8Array.prototype), { at });
  lend(Array.prototype, {
    at,
    findLastIndex(fits, self) {
      for (let i = this.length - 1; i >= 0; i--) if (fits.call(self, this[i], i, this)) return i;
      return -1;
    },
    findLast(fits, self) {
      return this[this.findLastIndex(fits, self)];
    },
    toReversed() {
      return [...this].reverse();
    },
    toSorted(order) {
      return [...this].sort(order);
    },
    toSpliced(...change) {
      const copy = [...this];
      copy.splice(...change);
      return copy;
    },
    with(i, value) {
      const copy = [...this];
      copy[i < 0 ? copy.length + i : i] = value;
      return copy;
    },
  });
  lend(Object, { hasOwn: (owner, key) => !!Object.getOwnPropertyDescriptor(owner, key) });
  if (globalThis.AbortSignal)
    lend(AbortSignal, {
      timeout(ms) {
        const control = new AbortController();
        setTimeout(() => control.abort(), ms);
        return control.signal;
      },
    });
  // The game clones nothing but plain data.
  const clone = (value) =>
    Array.isArray(value)
      ? value.map(clone)
      : value && typeof value === 'object'
        ? Object.fromEntries(Object.entries(value).map(([key, part]) => [key, clone(part)]))
        : value;
  // PixiJS looks into `Intl` while it loads, and the engines of some apps have none.
  lend(globalThis, { structuredClone: clone, Intl: {} });
}
