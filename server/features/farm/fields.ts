import { functions } from "#client/gamePlay/rules/functions";
import { pbFarmQueryRet as codes } from "#messages/codes";
import {
  appointment,
  bulletin,
  dailyRecord,
  type Player,
  type Row,
  record,
  seconds,
  type World,
} from "#server/feature";
import { isOpen } from "../functions";
import { daysLeft, FARM_CARD } from "../welfare/monthCards";

export type Field = netData.pbFieldInfo;

export const kept = record("farm", () => ({
  /** Blocks that were ever open, by their numbers. */
  fields: {} as Record<number, Field>,
  /** Qualities that were raised: of seeds, and of what is sown next by block and seed. */
  seeds: {} as Record<number, number>,
  next: {} as Record<string, number>,
}));
/** How often each seed was sown today. */
const sown = dailyRecord("sown", (): Record<number, number> => ({}));

const nothing = { timeend: 0, lastseed: 0, lastseedqua: 0, prepireseed: 0, growupseed: 0, growupseedqua: 0 };

export const ownsCard = (player: Player): boolean => daysLeft(player, FARM_CARD) > 0;

/** The blocks that are open now. What grows on one that has closed again can still be harvested. */
export function fieldsOf(player: Player): Field[] {
  if (!isOpen(player, functions.FARM)) return [];
  const { fields } = kept.of(player);
  return player.world.tables.get("mydb_farm_open_tbl").rows.flatMap(row => {
    const fieldindex = row.number("区块编号");
    const isFree = row.number("解锁类型") ? ownsCard(player) : row.number("解锁条件") <= player.level;
    if (!isFree && !fields[fieldindex]?.growupseed) return [];
    return (fields[fieldindex] ??= {
      ...nothing,
      fieldindex,
      fieldlandindex: row.number("初始土地编号"),
      prepireseedqua: 0,
    });
  });
}

export const findField = (player: Player, index: number): Field | undefined =>
  fieldsOf(player).find(({ fieldindex }) => fieldindex === index);

// ---- what tables say

export const seedRow = ({ tables }: World, seed: number, quality: number): Row | undefined =>
  tables
    .get("mydb_farm_seed_tbl")
    .rows.find(row => row.number("种子编号") === seed && row.number("种子品质") === quality);

const harvestRow = ({ tables }: World, land: number, seed: number, quality: number): Row | undefined =>
  tables
    .get("mydb_farm_prize_tbl")
    .rows.find(
      row => row.number("土地编号") === land && row.number("种子编号") === seed && row.number("种子品质") === quality,
    );

/** How often a seed can still be sown today. */
export const sowingsLeft = (player: Player, seed: Row): number =>
  (seed.number("种植次数") || Number.POSITIVE_INFINITY) - (sown.of(player)[seed.number("种子编号")] ?? 0);

/** Why a seed doesn't grow on land of this grade; `EC_SUCC` when it does. */
export function refusalOf(player: Player, land: number, seed: Row): number {
  if (land < seed.number("需要土地品质")) return codes.EC_FIELDERR;
  return seed.number("特权种子") && !ownsCard(player) ? codes.EC_NOCARDSEED : codes.EC_SUCC;
}

/** Why a seed can't be sown on a block now; `EC_SUCC` when it can. */
export function sowingRefusal(player: Player, field: Field, seed: Row): number {
  if (field.growupseed) return codes.EC_GOTFIRST;
  if (field.timeend > seconds()) return codes.EC_CDING;
  return refusalOf(player, field.fieldlandindex, seed) || (sowingsLeft(player, seed) < 1 ? codes.EC_NOSEEDTIME : 0);
}

// ---- what is sown next

const nextKey = (field: number, seed: number): string => `${field}_${seed}`;

export const nextQuality = (player: Player, field: number, seed: number): number =>
  kept.of(player).next[nextKey(field, seed)] ?? 1;

export function setNextQuality(player: Player, field: number, seed: number, quality: number): void {
  kept.of(player).next[nextKey(field, seed)] = quality;
}

/** Sows what players have chosen to be sown next, wherever that is possible now. */
export function sowNext(player: Player): void {
  for (const field of fieldsOf(player)) {
    const { fieldindex, prepireseed: next } = field;
    if (!next) continue;
    const seed = seedRow(player.world, next, nextQuality(player, fieldindex, next));
    if (!seed || sowingRefusal(player, field, seed)) continue;
    sow(player, field, seed);
    field.prepireseed = 0;
    delete kept.of(player).next[nextKey(fieldindex, next)];
  }
}

// ---- sowing and harvesting

export function sow(player: Player, field: Field, seed: Row): void {
  const id = seed.number("种子编号");
  field.growupseed = field.lastseed = id;
  field.growupseedqua = field.lastseedqua = seed.number("种子品质");
  const times = sown.of(player);
  times[id] = (times[id] ?? 0) + 1;
}

/** Something can be sown on a block again: what the player has chosen is, and the rest is up to him. */
const fieldWakes = appointment("fieldWakes", (player: Player) => {
  sowNext(player);
  news.tell(player);
});

/** What a block brings; nothing while nothing waits there. */
export function harvestOf(player: Player, { fieldlandindex, growupseed, growupseedqua }: Field): Row | undefined {
  return growupseed ? harvestRow(player.world, fieldlandindex, growupseed, growupseedqua) : undefined;
}

/** The land rests after a harvest. */
export function rest(player: Player, field: Field, harvest: Row): void {
  const { fieldindex } = field;
  Object.assign(field, { growupseed: 0, growupseedqua: 0, timeend: seconds() + harvest.number("CD时间") });
  fieldWakes.set(player, field.timeend, { fieldindex });
}

export function wake(player: Player, field: Field): void {
  field.timeend = 0;
  fieldWakes.cancel(player, { fieldindex: field.fieldindex });
}

// ---- what the client knows

export const news = bulletin("2.77", player => {
  const { seeds, next } = kept.of(player);
  return {
    fields: fieldsOf(player).map(field => ({
      ...field,
      prepireseedqua: field.prepireseed && nextQuality(player, field.fieldindex, field.prepireseed),
    })),
    seeds: Object.entries(seeds).map(([seed, seedqua]) => ({ seedindex: Number(seed), seedqua })),
    preseeds: Object.entries(next).map(([key, seedqua]) => {
      const [landindex, seedindex] = key.split("_").map(Number);
      return { landindex, seedindex, seedqua };
    }),
    planttimes: Object.entries(sown.of(player)).map(([seed, itemcount]) => ({ itemid: Number(seed), itemcount })),
  };
});
