/** Small texts that stay on the device. Where the browser gives no room, they last as long as the page. */
const memory = new Map<string, string>();

/** Does something with the browser's room; nothing comes of it where that is forbidden or full. */
function inStore<T>(action: (store: Storage) => T): T | undefined {
  try {
    return action(globalThis.localStorage);
  } catch {
    return undefined;
  }
}

export const storage = {
  /** The text under a key; nothing when there is none. */
  get(key: string): string | undefined {
    // the memory has what the browser didn't take, which may still hold an older text
    return memory.get(key) ?? inStore(store => store.getItem(key)) ?? undefined;
  },
  /** Keeps a text; no value removes the key. */
  set(key: string, value: string | number | boolean | null | undefined): void {
    memory.delete(key);
    if (value === null || value === undefined) return inStore(store => store.removeItem(key));
    const isKept = inStore(store => {
      store.setItem(key, String(value));
      return true;
    });
    if (!isKept) memory.set(key, String(value));
  },
  getJson<T>(key: string): T | undefined {
    const text = storage.get(key);
    if (text === undefined) return undefined;
    try {
      return JSON.parse(text) as T;
    } catch {
      return undefined;
    }
  },
  setJson(key: string, value: unknown): void {
    storage.set(key, value === null || value === undefined ? null : JSON.stringify(value));
  },
  remove(key: string): void {
    storage.set(key, null);
  },
};
