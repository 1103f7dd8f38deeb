// What players can look like, and what they need for it: the client greys what is locked, the server refuses it.
import { int, ints, pairs, type RowFrom, text } from "#client/game/resource/format/columns";

/** A portrait, a body, or both. */
export const appearanceColumns = {
  id: int("索引"),
  /** "0" for none. */
  head: text("头像ID"),
  /** Bodies in scenes and in panels, 0 for none. */
  sceneModel: int("场景模型ID"),
  uiModel: int("面板模型ID"),
  /** The tab it stands on; 3 for those that come with a hero's skin. */
  type: int("星级类型"),
  attrs: text("是否增加属性"),
  reqVIP: int("解锁VIP等级"),
  /** Any of these skins unlocks it. */
  reqFashion: ints("解锁需要时装", "|"),
  reqSign: int("解锁条件"),
  reqStar: int("解锁星级"),
  headFrame: text("头像框ID"),
  effStr: text("附加特效"),
};
export type AppearanceRow = RowFrom<typeof appearanceColumns>;

/** The type of bodies that come with skins. */
export const SKIN = 3;

/** A title. It gives its attributes to all heroes of whoever has it. */
export const titleColumns = {
  id: int("称号ID"),
  name: text("称号名称"),
  order: int("称号排序"),
  titleRes: text("称号图片"),
  eff: text("称号特效"),
  attr: pairs("称号属性"),
  desc: text("称号说明"),
  appendDesc: text("附加说明"),
  /** The ranking whose first place it belongs to, 0 for others. */
  rankType: int("排行榜称号类型"),
  gameActionID: int("行为ID"),
  /** The only day of the server on which it can be won; 0 for all. */
  openDay: int("活动时间"),
};

/** The item that brings a title is this and the title's id. */
export const TITLE_ITEM = 701104;

/** What a player has that unlocks looks. */
export interface Wardrobe {
  vipLevel: number;
  /** The most stars that any of his heroes has, by family. */
  stars: ReadonlyMap<number, number>;
  hasSkin(skin: number): boolean;
}

/** The most stars of each family. */
export function bestStars(heroes: Iterable<{ readonly sign: number; readonly star: number }>): Map<number, number> {
  const best = new Map<number, number>();
  for (const { sign, star } of heroes) best.set(sign, Math.max(star, best.get(sign) ?? 0));
  return best;
}

/** Everybody has it. */
export function isFree({ reqVIP, type, reqFashion, reqSign }: AppearanceRow): boolean {
  if (reqVIP) return false;
  return type === SKIN ? !reqFashion.some(id => id > 0) : reqSign === 0;
}

/** Any star of the hero unlocks his portrait. */
export function unlocksPortrait(row: AppearanceRow, { vipLevel, stars }: Wardrobe): boolean {
  if (row.reqVIP) return vipLevel >= row.reqVIP;
  return isFree(row) || stars.has(row.reqSign);
}

export function unlocksBody(row: AppearanceRow, { stars, hasSkin }: Wardrobe): boolean {
  if (isFree(row)) return true;
  return row.type === SKIN ? row.reqFashion.some(hasSkin) : (stars.get(row.reqSign) ?? 0) >= row.reqStar;
}
