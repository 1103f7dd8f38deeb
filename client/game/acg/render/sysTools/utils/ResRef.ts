import { loader } from "#engine/load/Loader";
import { wallClock } from "#engine/Timer";

/** How long a resource waits for somebody to use it again. */
const PATIENCE = 120_000;

/** Holds one resource for all who use it, and gives it back two minutes after the last of them has left. */
export class ResRef {
  /** Holders that nobody uses, in the order in which they were left. */
  private static _checkingRef: ResRef[] = [];

  private readonly _refers = new Set<object>();
  /** When the last user left; 0 while there is one. */
  private _clearT = 0;

  constructor(
    /** The address of the resource. */
    protected readonly _resName: string,
  ) {}

  get refNum(): number {
    return this._refers.size;
  }

  checkAddRef(referrer?: object): void {
    if (!referrer) return;
    this._refers.add(referrer);
    if (!this._clearT) return;
    this._clearT = 0;
    ResRef._checkingRef = ResRef._checkingRef.filter(holder => holder !== this);
  }

  checkDelRef(referrer: object): void {
    if (!this._refers.delete(referrer) || this._refers.size) return;
    this._clearT = wallClock();
    ResRef._checkingRef.push(this);
    loader.cancel(this._resName, this);
  }

  disposeRes(): void {
    loader.clear(this._resName);
  }

  /** Gives back what has waited long enough. */
  static updateRef(): void {
    const now = wallClock();
    const isDue = (holder: ResRef): boolean => now - holder._clearT > PATIENCE;
    const due = ResRef._checkingRef.filter(isDue);
    if (!due.length) return;
    ResRef._checkingRef = ResRef._checkingRef.filter(holder => !isDue(holder));
    for (const holder of due) holder.disposeRes();
  }

  /** Gives back all that nobody uses, at once. */
  static clearCheckingRes(): void {
    const waiting = ResRef._checkingRef.reverse();
    ResRef._checkingRef = [];
    for (const holder of waiting) holder.disposeRes();
  }
}
