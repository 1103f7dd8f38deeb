import { AccountError } from "./AccountError";

const rest = 10 * 60_000;

/** Limits how often passwords can be guessed. */
export class Tries {
  private readonly _tries = new Map<string, { count: number; until: number }>();

  constructor(private readonly _most: number) {}

  /** Counts a try before it is known to be wrong, so that many at once don't slip through. */
  begin(who: string): void {
    const now = Date.now();
    // the first has come first, so its rest ends first
    for (const [other, { until }] of this._tries) {
      if (until > now) break;
      this._tries.delete(other);
    }
    const tries = this._tries.get(who) ?? { count: 0, until: now + rest };
    if (tries.count >= this._most) throw new AccountError("错误次数太多，请10分钟后再试");
    tries.count++;
    this._tries.set(who, tries);
  }

  succeed(who: string): void {
    this._tries.delete(who);
  }
}
