import { world } from "#client/game/acg/logic/world";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { attributesOfSkin } from "#client/gamePlay/rules/skins";
import type { Card } from "../cardBase/Card";
import { type SkinRow, type SkinStore, skinBook } from "./SkinStore";

/** A skin that a hero could wear. */
export interface SkinEntry {
  tpl: SkinRow;
  /** The skin's end: 0 never, -1 for one that the player doesn't have. */
  time: number;
  lev: number;
  used: boolean;
}

/** The hero as he is by himself. */
export interface OwnLook {
  card: Card;
  orig: true;
  used: boolean;
}

export type LookEntry = SkinEntry | OwnLook;

export const isSkin = (entry: LookEntry | undefined): entry is SkinEntry => entry !== undefined && "tpl" in entry;
export const isOwned = ({ time }: SkinEntry): boolean => time >= 0;
/** Whether a skin can be worn now. */
export const isWearable = ({ time }: SkinEntry): boolean => time === 0 || time > world.data.srvSysSec;

const entryOf = (tpl: SkinRow, skins: SkinStore): SkinEntry => ({
  tpl,
  time: skins.ends.get(tpl.id) ?? -1,
  lev: skins.levelOf(tpl.id),
  used: skins.wornBy(tpl.sign) === tpl.id,
});

/** His own look first, then each skin once: the version that the player has, or else the main one. */
export function listLooks(card: Card, skins: SkinStore): LookEntry[] {
  const rows = (QueryTools.getTplList("mydb_fashion_tbl") ?? []).filter(
    ({ sign, isShow }) => sign === card.Sign && isShow,
  );
  const entries = rows.map(row => entryOf(row, skins));
  const shownOf = (look: number): SkinEntry | undefined => {
    const versions = entries.filter(({ tpl }) => tpl.featureSign === look);
    return versions.find(isOwned) ?? versions.find(({ tpl }) => tpl.id === look);
  };
  const own: OwnLook = { card, orig: true, used: !skins.wornBy(card.Sign) };
  return [own, ...entries.filter(entry => shownOf(entry.tpl.featureSign) === entry)];
}

export const attributesOf = ({ tpl, lev }: SkinEntry): Pair[] => attributesOfSkin(tpl, lev, skinBook().levels);

// ---- levels

export const skinLevel = (skin: number, level: number): RowIn<"mydb_shizhuangshengji_tbl"> | undefined =>
  QueryTools.getTplList("mydb_shizhuangshengji_tbl")?.find(({ fID, lev }) => fID === skin && lev === level);

/** Whether the player has all that a level takes. */
const canPay = ({ cost }: { cost: string }): boolean =>
  readPairs(cost).every(({ type, value }) => world.data.bag.getItemCountByBaseId(type) >= value);

/** Whether a skin can gain a level now. */
export function canRaise({ tpl, lev, time }: SkinEntry): boolean {
  const next = time < 0 || tpl.time ? undefined : skinLevel(tpl.id, lev + 1);
  return next !== undefined && canPay(next);
}
