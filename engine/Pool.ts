const pools = new Map<string, object[]>();

/** Objects that are used again, kept by a sign. */
export const Pool = {
  /** Takes one out; nothing when there is none. */
  take<T extends object>(sign: string): T | undefined {
    return pools.get(sign)?.pop() as T | undefined;
  },
  put(sign: string, item: object): void {
    const pool = pools.get(sign);
    if (!pool) pools.set(sign, [item]);
    else if (!pool.includes(item)) pool.push(item);
  },
  clear(sign: string): void {
    pools.delete(sign);
  },
};
