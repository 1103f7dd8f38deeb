import type { EffectPlan } from "./catalogue";
import type { KindName } from "./kinds";
import type { ThemeName } from "./themes";

/** Effects that every power has in every kind; their numbers tell both, so that nobody has to write them down. */
const first = 60_000;
const powers = [
  ...(["fire", "water", "ice", "wind", "thunder", "moon", "sun", "poison"] as const),
  ...(["life", "earth", "love", "steel", "gold"] as const),
] satisfies ThemeName[];
const shapes = ["hit", "cast", "missile", "blast", "flash", "heal", "shield", "status"] satisfies KindName[];
/** The last digit. */
const sizes = [1, 1.5] as const;

export type FightShape = (typeof shapes)[number];

export const fightEffect = (power: ThemeName, shape: FightShape, large = false): number =>
  first + powers.indexOf(power as (typeof powers)[number]) * 100 + shapes.indexOf(shape) * 10 + Number(large);

/** How high the middle of a fighter is, around which the effects on his body are drawn. */
export const bodyMiddle = 80;
const onBody: readonly FightShape[] = ["hit", "flash", "heal", "shield", "status"];

/** The point of an effect that lies at the feet of whoever bears it, when nothing else is said. */
export const feetOf = (id: string): number => (onBody.some(shape => shape === numberedPlan(id)?.kind) ? bodyMiddle : 0);

/** What an effect with such a number shows. */
export function numberedPlan(id: string): EffectPlan | undefined {
  const code = Number(id) - first;
  const [theme, kind, size] = [powers[Math.trunc(code / 100)], shapes[Math.trunc(code / 10) % 10], sizes[code % 10]];
  return theme && kind && size ? { kind, theme, size, thing: "star", names: {} } : undefined;
}
