/** The chance of one fight. The same seed brings the same numbers, so a fight can be fought again. */
export class Dice {
  constructor(private _state: number) {}

  /** A number from 0 to below 1. */
  next(): number {
    this._state = (this._state + 0x6d2b79f5) | 0;
    let bits = Math.imul(this._state ^ (this._state >>> 15), this._state | 1);
    bits ^= bits + Math.imul(bits ^ (bits >>> 7), bits | 61);
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32;
  }

  /** The same as a function, for those who draw from lists. */
  readonly source = (): number => this.next();

  /** Whether something with this probability happens, from 0 to 1. */
  happens(probability: number): boolean {
    return this.next() < probability;
  }
}
