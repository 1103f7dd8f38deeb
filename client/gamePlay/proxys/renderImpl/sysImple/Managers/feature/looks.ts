import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { bestStars, type Wardrobe } from "#client/gamePlay/rules/looks";
import { SysRef } from "#sys/SysRef";
import type { FeatureRow } from "./FeatureTpl";

/** Something that the player can look like, as lists show it. */
export interface Look {
  /** The file of its head, and the frame of its cell. */
  icon: string;
  ctn: string;
  tpl: FeatureRow;
  /** The hero that unlocks it. */
  fellow?: HeroRow;
}

/** What the player has now that unlocks looks. */
export const myWardrobe = (): Wardrobe => ({
  vipLevel: MyLogicData.VipLev,
  stars: bestStars(SysRef.cardBagManager.Cards.map(({ Sign: sign, Star: star }) => ({ sign, star }))),
  hasSkin: skin => SysRef.cardFeatureTip?.isActivedOnce?.(skin) ?? false,
});

/** The current look first, then those that are unlocked; those without a hero before the others, plain heroes first. */
export function sortLooks(looks: readonly Look[], current: number, isUnlocked: (look: Look) => boolean): Look[] {
  const orderOf = (look: Look): number[] => {
    const { tpl, fellow } = look;
    const place = fellow ? [1, fellow.quality, fellow.id] : [0, tpl.id];
    return [Number(tpl.id !== current), Number(!isUnlocked(look)), ...place];
  };
  const ranked = looks.map(look => ({ look, order: orderOf(look) }));
  return ranked.sort((a, b) => compare(a.order, b.order)).map(({ look }) => look);
}

function compare(a: readonly number[], b: readonly number[]): number {
  const differs = a.findIndex((value, place) => value !== b[place]);
  return differs < 0 ? 0 : a[differs] - b[differs];
}
