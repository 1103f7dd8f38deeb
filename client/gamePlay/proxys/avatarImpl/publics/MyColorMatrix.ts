const SIZE = 5;
/** What a colour filter takes: all rows but the last. */
const FILTER_LENGTH = 20;
const identity: readonly number[] = [1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1];
/** Red, green and blue as the eye weighs them. */
const weights = [0.3086, 0.6094, 0.082];

/** The matrix that gives each colour a row and leaves alpha alone. */
const ofColors = (row: (color: number) => number[]): MyColorMatrix =>
  new MyColorMatrix([...row(0), ...row(1), ...row(2), ...identity.slice(3 * SIZE)]);

/** A chain of changes to colours, as a matrix for a colour filter; amounts reach from -100 to 100. */
export class MyColorMatrix {
  private _values: number[];

  constructor(from?: MyColorMatrix | readonly number[]) {
    this._values = this.fixMatrix(from);
  }

  reset(): void {
    this._values = [...identity];
  }

  clone(): MyColorMatrix {
    return new MyColorMatrix(this);
  }

  /** The four rows that a colour filter takes. */
  toArray(): number[] {
    return this._values.slice(0, FILTER_LENGTH);
  }

  copyMatrix(other: MyColorMatrix): void {
    this._values = [...other._values];
  }

  /** Lets the other matrix change the colours first, and this one what comes of that. */
  multiplyMatrix(other: MyColorMatrix): void {
    const [left, right] = [this._values, other._values];
    this._values = left.map((_, at) => {
      const row = at - (at % SIZE);
      let sum = 0;
      for (let k = 0; k < SIZE; k++) sum += right[(at % SIZE) + k * SIZE] * left[row + k];
      return sum;
    });
  }

  /** A whole matrix of numbers that may be too few or too many. */
  fixMatrix(from?: MyColorMatrix | readonly number[]): number[] {
    const values = from instanceof MyColorMatrix ? from._values : (from ?? []);
    return identity.map((value, at) => values[at] ?? value);
  }

  /** Adds to each colour, 0 to 255. */
  adjustBrightness(value: number): this {
    return this.adjust(color => [...identity.slice(color * SIZE, color * SIZE + SIZE - 1), value]);
  }

  /** Draws the colours towards their grey, or away from it. */
  adjustSaturation(value: number): this {
    const share = 1 + value / 100;
    return this.adjust(color => [
      ...weights.map((weight, at) => weight * (1 - share) + (at === color ? share : 0)),
      ...[0, 0],
    ]);
  }

  /** Makes light colours brighter or darker than dark ones. */
  adjustBrightnessL(value: number): this {
    return this.adjust(color => identity.slice(color * SIZE, color * SIZE + SIZE).map(own => own * (1 + value / 100)));
  }

  private adjust(row: (color: number) => number[]): this {
    this.multiplyMatrix(ofColors(row));
    return this;
  }
}
