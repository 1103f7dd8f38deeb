import type { Container } from "#engine/Container";
import { ColorFilter, GlowFilter, grayFilter } from "#engine/filters";
import { timer } from "#engine/Timer";

/** Milliseconds between two steps of a pulse. */
const STEP = 30;
const GLOW_PERIOD = 2000;
const BRIGHT_PERIOD = 800;
/** What the shared brightness filter adds to each colour, and what a pulse adds to that at most. */
const BRIGHTNESS = 20;
const BRIGHT_PULSE = 80;
/** How much a darkened picture keeps of its own colours. */
const DARK_SHARE = 0.4;

/** Red, green and blue as the eye weighs them. */
const weights = [0.3086, 0.6094, 0.082];

/** A matrix that scales the colours' distance to grey and their strength, and then adds to them. */
const matrix = (saturation: number, strength: number, [r, g, b]: readonly number[]) => {
  const row = (own: number, offset: number) => [
    ...weights.map((weight, i) => strength * (weight * (1 - saturation) + (i === own ? saturation : 0))),
    0,
    offset,
  ];
  return [...row(0, r), ...row(1, g), ...row(2, b), 0, 0, 0, 1, 0];
};

/** From 0 to 1 and back within a period. */
const wave = (elapsed: number, period: number) => 1 - Math.abs(1 - ((elapsed % period) / period) * 2);

/** Makes pictures grey, bright, white or dark, and lets them glow. A picture's earlier filters give way. */
export class MyFilters {
  /** Flashes a picture white. */
  static readonly whiteFilter = MyFilters.getAddClrFilter(200, 200, 200);
  /** Filters that add so much to each colour, made when first needed. */
  private static readonly _bright: ColorFilter[] = [];

  /** Adds to each colour, 0 to 255. */
  static getAddClrFilter(r: number, g: number, b: number): ColorFilter {
    return new ColorFilter(matrix(1, 1, [r, g, b]));
  }

  static getBrightnessFilter(amount = BRIGHTNESS): ColorFilter {
    return (MyFilters._bright[amount] ??= MyFilters.getAddClrFilter(amount, amount, amount));
  }

  /** Takes most of the colour from a picture. */
  static setSatMatrix(sprite?: Container): void {
    if (sprite) sprite.filters = [new ColorFilter(matrix(0.2, 1, [0, 0, 0]))];
  }

  /** The look of what is locked, expired or taken. */
  static getGreyMatrix(): ColorFilter {
    return grayFilter;
  }

  static setGreyMatrix(sprite: Container): void {
    sprite.filters = [grayFilter];
  }

  /** Draws a picture's colours towards a dark one. */
  static getDarkFilter(r: number, g: number, b: number): ColorFilter {
    return new ColorFilter(
      matrix(
        1,
        DARK_SHARE,
        [r, g, b].map(value => value * (1 - DARK_SHARE)),
      ),
    );
  }

  static getOrangeGlowFilter(): GlowFilter {
    return new GlowFilter("#FF8C3A", 1, 4, 4);
  }

  static setOrangeGlowFilter(sprite: Container): void {
    sprite.filters = [MyFilters.getOrangeGlowFilter()];
  }

  /** Lets a picture glow beside the filters that it has. */
  static addOrangeGlowFilter(sprite: Container): void {
    sprite.filters = [...sprite.filters, MyFilters.getOrangeGlowFilter()];
  }

  static getRedGlowFilter(): GlowFilter {
    return new GlowFilter("#AA0A0A", 1, 5, 5);
  }

  static getYellowFilter(): GlowFilter {
    return new GlowFilter("#fa00ab", 1, 5, 5);
  }

  /** Lets a picture glow in pulses of two seconds, for so many or until it is stopped. */
  static yyGlow(sprite: Container, color: string, blur = 16, offsetX = 0, offsetY = 0, cycles = -1): void {
    const glow = new GlowFilter(color, 0, offsetX, offsetY);
    timer.loop(STEP, sprite, MyFilters.pulseGlow, [sprite, glow, blur, timer.now, cycles]);
  }

  private static pulseGlow(sprite: Container, glow: GlowFilter, blur: number, start: number, cycles: number): void {
    const elapsed = timer.now - start;
    glow.blur = wave(elapsed, GLOW_PERIOD) * blur;
    sprite.filters = [glow];
    if (cycles !== -1 && elapsed / GLOW_PERIOD > cycles) MyFilters.stopYYGlow(sprite);
  }

  static stopYYGlow(sprite: Container): void {
    timer.clear(sprite, MyFilters.pulseGlow);
    sprite.filters = [];
  }

  /** Lets a picture shine in pulses until it is stopped. */
  static yyBright(sprite: Container): void {
    timer.loop(STEP, sprite, MyFilters.pulseBright, [sprite, timer.now]);
  }

  private static pulseBright(sprite: Container, start: number): void {
    const pulse = wave(timer.now - start, BRIGHT_PERIOD) * BRIGHT_PULSE;
    sprite.filters = [MyFilters.getBrightnessFilter(BRIGHTNESS + Math.round(pulse))];
  }

  static stopBright(sprite: Container): void {
    timer.clear(sprite, MyFilters.pulseBright);
    sprite.filters = [];
  }
}
