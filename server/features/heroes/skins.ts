/*
 * Keeps the skins that a player has unlocked, their levels and what each family of heroes wears,
 * and turns them into attributes and battle looks. Requests unlock a skin with an item, put it on,
 * take it off or raise its level; all of them work on the one record in kept. Whether a skin
 * counts is worked out from its end time whenever it is asked, so an ended skin stays recorded.
 * Changes that affect strength go out through tellAll, those of looks alone through tell.
 */
import { inSeconds } from "#client/game/resource/format/times";
import {
  isValidSkin,
  type OwnedSkins,
  skinAttributes,
  skinCollectionColumns,
  skinColumns,
  skinLevelColumns,
} from "#client/gamePlay/rules/skins";
import { pbACFashionRet, pbQueryUpFashionRet, pbTakeoffFashionRet, pbWearFashionRet } from "#messages/codes";
import { appointment, feature, type Player, record, refuseBy, seconds, type World } from "#server/feature";

declare global {
  interface Deeds {
    /** The player has unlocked a skin. */
    skinUnlocked: object;
  }
}

/**
 * In ends a missing key means never unlocked, while 0 means unlocked for good, so the two mustn't
 * be confused by a truthiness test. The keys of ends and levels are skin ids; those of worn are
 * family signs, with a skin id as the value.
 */
export const kept = record("skins", () => ({
  /** When each skin ends, in seconds; 0 for those that last. They stay in the collection after that. */
  ends: {} as Record<number, number>,
  levels: {} as Record<number, number>,
  /** What each family of heroes wears. */
  worn: {} as Record<number, number>,
}));

/** The heroes of a family are weaker now, and look like themselves again. */
const skinEnds = appointment("skinEnds", (player: Player, _skin: { skin: number }) => tellAll(player));

/** Heroes in other clothes. All skins of a family make its heroes stronger, and their number all heroes. */
export const skins = feature({
  // the client reckons with them as soon as it knows the heroes
  order: 4,
  enter: tell,
  shows: player => ({ fashions: pairs(kept.seenOf(player).ends), fashionlevs: pairs(kept.seenOf(player).levels) }),
  heroes: {
    attributes: (player, hero) =>
      skinAttributes(player.heroes.formOf(hero).sign, ownedOf(player), seconds(), bookOf(player.world)),
    // The end of a skin doesn't clear it from worn, so its validity is tested again here. Without
    // that, heroes would go on fighting in a skin that has run out.
    inBattle(player, hero) {
      const skin = kept.seenOf(player).worn[player.heroes.formOf(hero).sign];
      return hasSkin(player, skin) ? { skin } : {};
    },
  },

  "2.63"(player, { itemid }) {
    const { EC_SUCC, EC_NOITEM, EC_ALREADY, EC_NOINDEX, EC_NOHERO } = pbACFashionRet;
    const refuse = (thecode: number) => refuseBy("2.64", { thecode });
    const item = player.bag.find(itemid) ?? refuse(EC_NOITEM);
    const id = player.world.tables.get("mydb_item_base_tbl_utf8").find(item.dwBaseID)!.number("激活时装");
    const row = rowOf(player, id) ?? refuse(EC_NOINDEX);
    const { ends } = kept.of(player);
    // The skin itself is among its versions, as it shares its own featureSign. One lasting
    // version, with an end of 0, blocks them all; a version with an end time blocks nothing and
    // can be prolonged.
    const versions = bookOf(player.world).skins.filter(({ featureSign }) => featureSign === row.featureSign);
    if (versions.some(version => ends[version.id] === 0)) refuse(EC_ALREADY);
    if (!hasFamily(player, row.sign)) refuse(EC_NOHERO);
    player.bag.remove(item, 1);
    // Time is added to what is left, or to the present if the skin is new or has ended. With now
    // at 1,000,000 and an end at 1,086,400, seven days (604,800 seconds) lead to 1,691,200; with
    // an end at 900,000 they lead to 1,604,800. A row without a time gives 0, which lasts.
    ends[id] = row.time ? Math.max(seconds(), ends[id] ?? 0) + row.time * inSeconds.day : 0;
    if (row.time) skinEnds.set(player, ends[id], { skin: id });
    tellAll(player);
    player.send("2.64", { thecode: EC_SUCC, fashionid: id });
    player.did("skinUnlocked");
  },

  "2.65"(player, { fashionindex: id }) {
    const { EC_SUCC, EC_NOTGOT, EC_NOHERO, EC_EXPIRE, EC_NODATA, EC_SAME } = pbWearFashionRet;
    const refuse = (thecode: number) => refuseBy("2.66", { thecode });
    const { sign } = rowOf(player, id) ?? refuse(EC_NODATA);
    const { ends, worn } = kept.of(player);
    // The key is tested and not the value, because a lasting skin has the value 0. A skin that was
    // unlocked but has ended passes here and is refused below with EC_EXPIRE.
    if (!Object.hasOwn(ends, id)) refuse(EC_NOTGOT);
    if (!hasFamily(player, sign)) refuse(EC_NOHERO);
    if (!hasSkin(player, id)) refuse(EC_EXPIRE);
    if (worn[sign] === id) refuse(EC_SAME);
    // A family wears one skin, so the new one displaces the old. Since ownedOf passes on ends and
    // levels but not worn, attributes stay the same and tell is enough.
    worn[sign] = id;
    tell(player);
    player.send("2.66", { thecode: EC_SUCC });
  },

  "2.67"(player, { heromark, fashionid }) {
    const { EC_SUCC, EC_NOHERO, EC_NOFASHION } = pbTakeoffFashionRet;
    const refuse = (thecode: number) => refuseBy("2.68", { thecode });
    const { worn } = kept.of(player);
    if (!hasFamily(player, heromark)) refuse(EC_NOHERO);
    // The first half matters when the family wears nothing: a request without a fashionid would
    // otherwise match the missing entry and be answered as a success.
    if (!fashionid || worn[heromark] !== fashionid) refuse(EC_NOFASHION);
    delete worn[heromark];
    tell(player);
    player.send("2.68", { thecode: EC_SUCC });
  },

  "2.122"(player, { fashionid }) {
    const { EC_SUCC, EC_NOFASHION, EC_NODATA, EC_NOITEM, EC_MAXLEV } = pbQueryUpFashionRet;
    const refuse = (thecode: number) => refuseBy("2.123", { thecode, fashionid });
    const { ends, levels } = kept.of(player);
    if (!Object.hasOwn(ends, fashionid)) refuse(EC_NOFASHION);
    const rows = player.world.tables.get("mydb_shizhuangshengji_tbl").rows;
    const ofSkin = rows.filter(row => row.number("时装id") === fashionid);
    if (!ofSkin.length) refuse(EC_NODATA);
    // A skin that was never raised has no entry and counts as level 0, so its first upgrade looks
    // for the row of level 1.
    const newlev = (levels[fashionid] ?? 0) + 1;
    const next = ofSkin.find(row => row.number("等级") === newlev) ?? refuse(EC_MAXLEV);
    for (const { type, value } of next.pairs("消耗道具")) if (!player.bag.take(type, value)) refuse(EC_NOITEM);
    levels[fashionid] = newlev;
    tellAll(player);
    player.send("2.123", { thecode: EC_SUCC, fashionid, newlev });
  },
});

// ---- what there is

const bookOf = ({ tables }: World) => ({
  skins: tables.get("mydb_fashion_tbl").as(skinColumns),
  levels: tables.get("mydb_shizhuangshengji_tbl").as(skinLevelColumns),
  collection: tables.get("mydb_shizhuangdengji_tbl").as(skinCollectionColumns),
});

const rowOf = (player: Player, id: number) => player.world.tables.get("mydb_fashion_tbl").find(id)?.as(skinColumns);

/**
 * Object keys come back as strings; they are made numbers again because a Map wouldn't find the id
 * 12 under "12".
 */
const byId = (values: Readonly<Record<number, number>>): Map<number, number> =>
  new Map(Object.entries(values).map(([id, value]) => [Number(id), value]));

const ownedOf = (player: Player): OwnedSkins => {
  const { ends, levels } = kept.seenOf(player);
  return { ends: byId(ends), levels: byId(levels) };
};

/** Whether the player has a skin now. */
export function hasSkin(player: Player, id = 0): boolean {
  // An id that isn't in the table is simply not owned. For a skin that was never unlocked, the end
  // passed on is undefined.
  const row = rowOf(player, id);
  return row !== undefined && isValidSkin(row, kept.seenOf(player).ends[id], seconds());
}

const hasFamily = (player: Player, family: number): boolean =>
  player.heroes.all.some(hero => player.heroes.formOf(hero).sign === family);

// ---- telling the client

const pairs = (values: Readonly<Record<number, number>>): netData.Body<netData.stBaseItemInfo>[] =>
  Object.entries(values).map(([itemid, itemcount]) => ({ itemid: Number(itemid), itemcount }));

function tell(player: Player): void {
  const { ends, worn, levels } = kept.of(player);
  player.send("2.62", {
    cardselects: pairs(ends),
    fashions: pairs(worn),
    acedfashions: Object.keys(ends).map(Number),
    fashionlev: pairs(levels),
  });
}

/** The same when it makes heroes stronger or weaker. The collection counts for all of them. */
function tellAll(player: Player): void {
  tell(player);
  player.heroes.changeAll();
}
