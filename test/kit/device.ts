let texts = new Map<string, string>();
let first: ReadonlyMap<string, string> = texts;

/** What the player's device keeps. */
export const device = {
  /** Gives the texts that the game stores there a place that tests can restore. */
  start(): void {
    const place: Partial<Storage> = {
      getItem: key => texts.get(key) ?? null,
      setItem: (key, text) => void texts.set(key, text),
      removeItem: key => void texts.delete(key),
    };
    Object.defineProperty(globalThis, "localStorage", { value: place, configurable: true });
  },
  keep() {
    first = new Map(texts);
  },
  restore() {
    texts = new Map(first);
  },
};
