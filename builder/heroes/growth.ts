import type { Family } from "./families";
import { isStrong } from "./families";
import type { Cells } from "./tableText";

/** Ids of attributes. */
const [life, attack, defence, speed, spellAttack, spellDefence] = [1, 2, 3, 8, 51, 52];

interface Strength {
  attack: number;
  defence: number;
  life: number;
  speed: number;
  /** What only this job has; it counts for about 200 combat power, or one job would always line up before the others. */
  special: Special;
}

type Special = readonly [attribute: number, value: number];

/** What heroes have at the beginning and gain with a level, by their job: tank, warrior, mage, supporter. */
const base: readonly Strength[] = [
  { attack: 90, defence: 84, life: 1680, speed: 95, special: [27, 165] },
  { attack: 136, defence: 60, life: 1200, speed: 106, special: [12, 135] },
  { attack: 142, defence: 48, life: 1040, speed: 100, special: [40, 65] },
  { attack: 110, defence: 58, life: 1260, speed: 104, special: [17, 50] },
];
const perLevel = { attack: 0.1, defence: 0.1, life: 0.12, speed: 0.006, special: 0.05 } as const;
/** What the camps' bonuses of the immortal arts begin with. */
const spellPerLevel = { attack: 6, defence: 4 } as const;

/** Heroes who end at five stars are weaker from the start. */
const weakness = 0.85;

/** How a star multiplies what a level gives. */
const starFactors = [
  ...[0, 0.45, 0.55, 0.68, 0.82, 1, 1.13, 1.27, 1.43, 1.6],
  ...[1.8, 2.02, 2.27, 2.6, 2.98, 3.42, 3.93, 4.5],
] as const;
export const starFactor = (star: number): number => starFactors[star];
/** From this star on the immortal arts grow. */
export const firstRealm = 13;

/** Coefficients are counted so. */
export const toCoefficient = (factor: number): number => Math.round(factor * 100_000);

const strengthOf = (family: Family): Strength => {
  const { attack, defence, life, speed, special } = base[family.job];
  const { strengths } = family;
  const share = (value: number, percent: number): number =>
    ((value * percent) / 100) * (isStrong(family) ? 1 : weakness);
  return {
    attack: share(attack, strengths.attack),
    defence: share(defence, strengths.defence),
    life: share(life, strengths.life),
    speed: (speed * strengths.speed) / 100,
    special,
  };
};

const list = (pairs: readonly (readonly [attribute: number, value: number])[]): string =>
  pairs.map(([attribute, value]) => `${attribute}_${Math.round(value * 100) / 100}`).join("|");

export function baseAttributes(family: Family): string {
  const own = strengthOf(family);
  const pairs = [
    [life, Math.round(own.life)],
    [attack, Math.round(own.attack)],
    [defence, Math.round(own.defence)],
    [speed, Math.round(own.speed)],
    own.special,
  ] as const;
  return list(pairs);
}

/** The speed is the same for all stars. */
export function starCoefficients(star: number): string {
  const growing = star < firstRealm ? [life, attack, defence] : [life, attack, defence, spellAttack, spellDefence];
  return growing.map(attribute => `${attribute}_${toCoefficient(starFactor(star))}`).join("|");
}

/** What a level gives, before stars and ranks, and whom the hero takes as deputies. */
export function growthRow(family: Family): Cells {
  const own = strengthOf(family);
  const pairs = [
    [life, own.life * perLevel.life],
    [attack, own.attack * perLevel.attack],
    [defence, own.defence * perLevel.defence],
    [speed, own.speed * perLevel.speed],
    [own.special[0], own.special[1] * perLevel.special],
  ] as [number, number][];
  if (isStrong(family)) pairs.push([spellAttack, spellPerLevel.attack], [spellDefence, spellPerLevel.defence]);
  return { 英雄标识: family.id, 成长属性: list(pairs), 副将类型: deputies(family) };
}

const [byCamp, byFamily] = [1, 2];

/** Two deputies of the own camp's kind, and two whom only this hero gets along with. */
function deputies({ id, camp }: Family): string {
  const [hundred, place] = [Math.trunc(id / 100), id % 100];
  const friend = (step: number): number => hundred * 100 + 3 + ((place + step) % 4);
  return `${byCamp}_${camp}|${byFamily}_${friend(2)}|${byCamp}_${camp}|${byFamily}_${friend(3)}`;
}
