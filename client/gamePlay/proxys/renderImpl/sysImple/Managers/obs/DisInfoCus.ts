import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { DisplayRecord } from "../card/cardBase/HeroRecord";

/** What a player's other features give to his heroes. The record of each carries it, since attributes are read from that. */
export interface HeroSupport {
  /** The crystal's bonus: its level and its extra ratio. */
  cryslev: number;
  crysPer: number;
  /** Sacred beasts by their camps. */
  saDic: { readonly [camp: number]: netData.pbSaintMonsterCellInfo };
  titles: readonly netData.stBaseItemInfo[];
  /** Friends of level 60 whom he has invited. */
  newuser60count: number;
  /** Skins with their end times, and their levels by skin. */
  fashions: readonly netData.stBaseItemInfo[];
  fashionlev: { readonly [skin: number]: number };
  /** Templates of the heroes on the platform of the deified. */
  confer: readonly number[];
  /** Skills and level of his guild. */
  clanskill?: readonly number[];
  clanTaskLev?: number;
  /** The inscription page that the hero uses. */
  mingwen?: netData.stMingwenPageDetail;
}

export type ShownHero = netData.pbDisPlayFormationSingle & Partial<HeroSupport>;
export type ShownPlayer = netData.stDisplayInfo & { formations: ShownHero[] };

/** What an awakened piece of equipment's parameter has on top of its mark. */
const MARK_BASE = 100;

/** Completes the record of another player, so that each of his heroes can be shown by himself. */
export class DisInfoCus implements ICmdCustomizer {
  customizeBody(record: netData.stDisplayInfo): ShownPlayer {
    for (const hero of record.formations) complete(hero, record);
    return record;
  }
}

/** Adds to a hero's record what he has from his player. One who is shown alone brings that along. */
export function complete<Shown extends DisplayRecord>(hero: Shown, player = hero.owner): Shown {
  if (!player) return hero;
  const pages = player.mingwenPages;
  for (const item of hero.equips ?? [])
    if ("nparm" in item) Object.assign(item, { mark: Number(item.nparm) - MARK_BASE });
  return Object.assign(hero, supportOf(player), { mingwen: pages[(hero.mingwenindex ?? 0) - 1] });
}

function supportOf({ simpleinfo, ...record }: netData.stDisplayInfo): HeroSupport {
  const { crystalattrlev = 0, crystalattrper = 0, clanname, guildtaskLev } = simpleinfo ?? {};
  const levels = record.fashionlevs.filter(({ itemid }) => itemid);
  return {
    cryslev: crystalattrlev,
    crysPer: crystalattrper,
    saDic: Object.fromEntries(record.saintmonsterinfo.map(beast => [beast.camptype, beast])),
    titles: record.titles,
    newuser60count: record.newuser60count,
    fashions: record.fashions,
    fashionlev: Object.fromEntries(levels.map(({ itemid, itemcount }) => [itemid, itemcount])),
    confer: record.fstIds,
    ...(clanname ? { clanskill: record.normalclanskillinfo, clanTaskLev: guildtaskLev } : undefined),
  };
}
