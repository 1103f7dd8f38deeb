import { fightEffect } from "../models/effects/numbered";
import { type Family, formOf, pictureOf, starsOf } from "./families";
import { firstRealm } from "./growth";
import type { Skin } from "./skins";
import type { Cells } from "./tableText";
import { powers } from "./words";

/** The tabs of bodies: heroes as they are found, great ones, ascended ones, and those in other clothes. */
const tabs = { found: 0, great: 1, ascended: 2, skin: 3 } as const;
const greatStar = 10;

/** The place of an effect: not in front of the figure. */
const BEHIND = 0;

/** The power of his camp rises around a great hero; one who has ascended stands in its light. */
const lightOf = ({ campWord }: Family, tab: number): string =>
  `${fightEffect(powers[campWord], tab === tabs.great ? "status" : "shield")}_${BEHIND}`;

const common = { 星级类型: tabs.found, 是否增加属性: 0, 解锁VIP等级: 0, 解锁需要时装: 0 } as const;

/** A hero as somebody's portrait and body. The first star of a family brings the portrait. */
function bodyOf(family: Family, star: number, tab: number): Cells {
  const picture = pictureOf(family);
  return {
    索引: formOf(family, star),
    头像ID: picture,
    场景模型ID: picture,
    面板模型ID: picture,
    ...common,
    星级类型: tab,
    解锁条件: family.id,
    解锁星级: star,
    头像框ID: 0,
    附加特效: tab === tabs.found ? 0 : lightOf(family, tab),
  };
}

/** Each version of a skin brings its look. */
const skinBody = ({ id, picture }: Skin, skins: readonly Skin[]): Cells => ({
  索引: id,
  头像ID: 0,
  场景模型ID: picture,
  面板模型ID: picture,
  ...common,
  星级类型: tabs.skin,
  解锁需要时装: skins
    .filter(({ main }) => main === id)
    .map(skin => skin.id)
    .join("|"),
  解锁条件: 0,
  解锁星级: 0,
  头像框ID: picture,
  附加特效: 0,
});

/** What players can look like by their heroes and skins. */
export const appearanceRows = (families: readonly Family[], skins: readonly Skin[]): Cells[] => [
  ...families.flatMap(family => {
    const reaches = (star: number): boolean => starsOf(family).includes(star);
    return [
      bodyOf(family, family.first, tabs.found),
      ...(reaches(greatStar) ? [bodyOf(family, greatStar, tabs.great)] : []),
      ...(reaches(firstRealm) ? [bodyOf(family, firstRealm, tabs.ascended)] : []),
    ];
  }),
  ...skins.filter(({ id, main }) => id === main).map(skin => skinBody(skin, skins)),
];
