/** Turns colours by a 4 x 5 matrix, row by row for red, green, blue and alpha; the fifth column counts 0 to 255. */
export class ColorFilter {
  readonly kind = "color";
  constructor(readonly matrix: readonly number[]) {}
}

/** A soft light or shadow around the picture. Its values may change while it is shown. */
export class GlowFilter {
  readonly kind = "glow";
  constructor(
    public color: string,
    public blur = 4,
    public offsetX = 0,
    public offsetY = 0,
  ) {}
}

export type Filter = ColorFilter | GlowFilter;

/** The look of what can't be used now. */
export const grayFilter = new ColorFilter([
  0.3086, 0.6094, 0.082, 0, 0, 0.3086, 0.6094, 0.082, 0, 0, 0.3086, 0.6094, 0.082, 0, 0, 0, 0, 0, 1, 0,
]);
