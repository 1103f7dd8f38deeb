// The skins of heroes: what they and their collection give.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { sumAttributes } from "./combatPower";

/** Each family of heroes has a thousand numbers for its skins. */
const perFamily = 1000;
export const numberOfSkin = (skin: number): number => skin % perFamily;

export const skinColumns = {
  id: int("索引"),
  /** The family that wears it. */
  sign: int("英雄标识"),
  /** Versions of one look have the id of the main one here. */
  featureSign: int("时装标识"),
  /** For so many days; 0 for good. */
  time: int("时间"),
  /** Where the skin is to be had: 0 the skin shop, 1 the costume shop, 2 events and other play. */
  type: int("皮肤类型"),
  modelScene: text("战斗模型"),
  modelUI: text("展示模型"),
  name: text("皮肤名称"),
  skill: text("技能特效"),
  sound: text("语音资源"),
  res: text("图片资源"),
  icon: text("立绘资源"),
  attrs: text("属性"),
  /** Goes in front of the ids of its wearer's skills, 0 for none. */
  skillIDOff: int("时装技能偏移"),
  modelOff: int("变身资源偏移"),
  /** The item that grants it. */
  itemID: int("对应道具"),
  isShow: int("展示开关"),
};

/** A level of a skin: what leads to it, and what it adds in all. */
export const skinLevelColumns = {
  id: int("索引"),
  /** The skin. */
  fID: int("时装id"),
  sign: int("英雄标识"),
  lev: int("等级"),
  name: text("名称"),
  cost: text("消耗道具"),
  attr: text("属性"),
};

/** What a collection of so many skins and levels gives to all heroes. */
export const skinCollectionColumns = {
  id: int("索引"),
  lev: int("等级显示"),
  attr: text("属性"),
  attr2: text("属性显示"),
  desc: text("描述"),
};

type Skin = Pick<RowFrom<typeof skinColumns>, "id" | "sign" | "time" | "attrs">;
type SkinLevel = Pick<RowFrom<typeof skinLevelColumns>, "fID" | "lev" | "attr">;
type CollectionLevel = Pick<RowFrom<typeof skinCollectionColumns>, "lev" | "attr">;

/** The tables that say what skins give. */
export interface SkinBook {
  skins: readonly Skin[];
  levels: readonly SkinLevel[];
  collection: readonly CollectionLevel[];
}

/** What somebody has: the ends of his skins, and their levels. */
export interface OwnedSkins {
  ends: ReadonlyMap<number, number>;
  levels: ReadonlyMap<number, number>;
}

/** Skins count for the collection also when their time is over. */
export const collectionOf = ({ ends, levels }: OwnedSkins): number =>
  ends.size + [...levels.values()].reduce((sum, level) => sum + level, 0);

/** Whether a skin can be worn at a second. */
export const isValidSkin = ({ time }: Pick<Skin, "time">, end: number | undefined, now: number): boolean =>
  end !== undefined && (time === 0 || end > now);

/** What a skin gives at a level. */
export const attributesOfSkin = ({ id, attrs }: Skin, level: number, levels: readonly SkinLevel[]): Pair[] =>
  sumAttributes(readPairs(attrs), readPairs(levels.find(({ fID, lev }) => fID === id && lev === level)?.attr));

/** What the heroes of a family have by all skins of their owner. */
export function skinAttributes(family: number, owned: OwnedSkins, now: number, book: SkinBook): Pair[] {
  const { skins, levels, collection } = book;
  const valid = skins.filter(skin => skin.sign === family && isValidSkin(skin, owned.ends.get(skin.id), now));
  const count = collectionOf(owned);
  return sumAttributes(
    ...valid.map(skin => attributesOfSkin(skin, owned.levels.get(skin.id) ?? 0, levels)),
    readPairs(collection.findLast(({ lev }) => lev <= count)?.attr),
  );
}
