/** Texts kept on the device. Where the device refuses (private windows, full disk), they last as long as the process. */
const memory = new Map<string, string>();

type Device = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;
let given: Device | null = null;

/** Told by hosts that keep texts in their own way. */
export const keepTextsIn = (device: Device): void => {
  given = device;
};

function device(): Device | null {
  try {
    return given ?? (typeof window === 'undefined' ? null : window.localStorage);
  } catch {
    return null;
  }
}

export const storage = {
  get(key: string): string | null {
    return memory.get(key) ?? device()?.getItem(key) ?? null;
  },
  set(key: string, value: string | number | boolean): void {
    const text = String(value);
    try {
      const kept = device();
      if (!kept) throw new Error('no storage');
      kept.setItem(key, text);
      memory.delete(key);
    } catch {
      memory.set(key, text);
    }
  },
  remove(key: string): void {
    memory.delete(key);
    device()?.removeItem(key);
  },
};
