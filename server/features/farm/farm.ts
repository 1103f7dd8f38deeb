/*
 * Answers farm requests: message 2.78 names a kind of work, `works` holds the function for it, and
 * 2.79 carries the result. Work reads and changes the kept blocks and seed qualities through
 * `fields`, and stops at the first `refuse`. After work that wasn't refused, prepared seeds are
 * sown where possible and the news goes out before the answer. Harvesting starts a rest whose end,
 * like entering and midnight, sows prepared seeds again. Works for many blocks collect one code
 * per entry and refuse only when no entry succeeded.
 */
import { addUp, type Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { PRICE_OF_MISSING, priceOfWaiting } from "#client/gamePlay/rules/farm";
import { functions } from "#client/gamePlay/rules/functions";
import { pbFarmQueryRet as codes, pbFarmQuery as kinds } from "#messages/codes";
import { feature, happens, type Player, type Row, refuseBy, seconds, WealthType } from "#server/feature";
import { offerCommand } from "../developers";
import { isOpen } from "../functions";
import * as fields from "./fields";

/**
 * It never returns, so `?? refuse(...)` leaves a value that is surely there, and the lines after a
 * refusal rely on not being reached.
 */
type Refuse = (thecode: number) => never;
/** Something that is done on the farm; it gives what the answer says besides. */
type Work = (
  player: Player,
  request: netData.pbFarmQuery,
  refuse: Refuse,
) => netData.Body<netData.pbFarmQueryRet> | void;

const fieldOf = (player: Player, index: number, refuse: Refuse): fields.Field =>
  fields.findField(player, index) ?? refuse(codes.EC_NOFIELD);

const seedOf = ({ world }: Player, seed: number, quality: number, refuse: Refuse): Row =>
  fields.seedRow(world, seed, quality) ?? refuse(codes.EC_NOSEED);

function pay(player: Player, price: readonly Pair[], refuse: Refuse): void {
  if (!player.has(price)) refuse(codes.EC_NOYB);
  player.pay(price, codes.EC_NOYB);
}

// ---- better seeds

/** Tries to raise the quality of a seed, for things or for ingots; gives the quality that it has then. */
function raise(player: Player, land: number, id: number, quality: number, refuse: Refuse): number {
  // The row of the present quality holds both the price and the chance of the step to the next
  // one.
  const seed = seedOf(player, id, quality, refuse);
  // The best quality is the one without a row above it, so the tables alone set the limit.
  if (!fields.seedRow(player.world, id, quality + 1)) refuse(codes.EC_MAXSEEDQUA);
  const refusal = fields.refusalOf(player, land, seed);
  if (refusal) refuse(refusal);
  if (fields.sowingsLeft(player, seed) < 1) refuse(codes.EC_NOSEEDTIMEREFRESH);
  const things = seed.pairs("刷新消耗");
  // Either all things are taken or the full price in ingots; unlike in `raiseTo`, the two are
  // never mixed.
  pay(player, player.has(things) ? things : seed.pairs("刷新消耗资源"), refuse);
  // The table gives percent: 25 becomes a chance of 0.25. The price is paid before the draw, so a
  // failed try costs the same.
  return happens(seed.number("进阶概率") / 100) ? quality + 1 : quality;
}

/** Raises a seed by several qualities. No step fails, and ingots make up for what is missing; false when there are too few. */
function raiseTo(player: Player, id: number, from: number, to: number): boolean {
  // Each step is priced by the quality it starts from: 1 to 4 gives steps 1, 2 and 3. When `to`
  // isn't above `from`, the list is empty and nothing is missing.
  const steps = Array.from({ length: Math.max(to - from, 0) }, (_, step) => from + step);
  const things = addUp(steps.flatMap(quality => fields.seedRow(player.world, id, quality)?.pairs("刷新消耗") ?? []));
  // Takes what the bag can spare, up to the need. With 10 needed and 7 there, 7 are taken and the
  // other 3 are charged at PRICE_OF_MISSING each.
  const spare = things.map(({ type, value }) => ({ type, value: Math.min(value, player.bag.spare(type)) }));
  const missing = things.reduce((sum, { value }, index) => sum + value - spare[index].value, 0);
  // Ingots come first, so when they don't suffice, the things are still in the bag.
  if (!player.wallet.spend(WealthType.YB, missing * PRICE_OF_MISSING)) return false;
  player.pay(spare, codes.EC_NOITEM);
  return true;
}

// ---- all blocks at once

/** The function opens by level or by VIP level. */
function mayWorkAll(player: Player): boolean {
  const { world, level } = player;
  const row = world.tables.get("mydb_FunctionOpen_tbl").find(functions.FARM_ALL_SOW);
  if (!row || row.number("VIP开启等级") <= player.vipLevel) return true;
  // Level and server age must both fit, and the age must exceed the number: with 3 in the table,
  // it opens when `openDays` is 4.
  return row.number("开启等级|dwOpenLevel") <= level && row.number("开服天数") < world.openDays;
}

/** Does what is possible; `step` tells why something isn't. When nothing is, that is the answer. */
function workAll<Entry>(player: Player, entries: readonly Entry[], refuse: Refuse, step: (entry: Entry) => number) {
  if (!mayWorkAll(player)) refuse(codes.EC_ETC);
  // Entries run in order and each changes the player at once, so a later one meets the stock and
  // blocks that earlier ones left.
  const refusals = entries.map(step);
  if (!refusals.includes(codes.EC_SUCC)) refuse(refusals[0] ?? codes.EC_ETC);
}

/** Harvests blocks as far as there is room, and shows what they have brought. */
function harvest(player: Player, indexes: readonly number[]): number[] {
  const gains: Pair[] = [];
  // A block named twice brings its harvest once: `rest` clears what grew there, so the second time
  // gives EC_NOFIELDGROW.
  const refusals = indexes.map(index => {
    const field = fields.findField(player, index);
    if (!field) return codes.EC_NOFIELD;
    const row = fields.harvestOf(player, field);
    if (!row) return field.growupseed ? codes.EC_NOSEEDPRIZE : codes.EC_NOFIELDGROW;
    const things = row.pairs(fields.ownsCard(player) ? "月卡奖励物品" : "奖励物品");
    // Room is checked block by block after earlier gains. A block that doesn't fit keeps its
    // harvest, while a later one with fewer things may still fit.
    if (!player.fits(things)) return codes.EC_BAGFULL;
    player.gain(things);
    gains.push(...things);
    fields.rest(player, field, row);
    return codes.EC_SUCC;
  });
  player.show(addUp(gains));
  return refusals;
}

// ---- what a player can do

const works: Readonly<Record<number, Work>> = {
  [kinds.QT_UPSEED](player, { parm1: seed }, refuse) {
    const { seeds } = fields.kept.of(player);
    const quality = seeds[seed] ?? 1;
    // A seed raised here isn't bound to a block yet, so the best land the player has decides;
    // without blocks it is 0.
    const best = Math.max(0, ...fields.fieldsOf(player).map(({ fieldlandindex }) => fieldlandindex));
    const raised = raise(player, best, seed, quality, refuse);
    // A failed try is an answer and not a refusal, so the handler still goes on to the news.
    if (raised === quality) return { thecode: codes.EC_NOGRADE };
    seeds[seed] = raised;
    return { parm1: seed, parm2: raised };
  },

  [kinds.QT_PLAT](player, { parm1: id, parm2: quality, parm3: index }, refuse) {
    const { seeds } = fields.kept.of(player);
    const field = fieldOf(player, index, refuse);
    const seed = seedOf(player, id, quality, refuse);
    // The quality comes from the request and must match the one kept here; a seed without an entry
    // counts as quality 1.
    if (quality !== (seeds[id] ?? 1)) refuse(codes.EC_UPPSEED);
    const refusal = fields.sowingRefusal(player, field, seed);
    if (refusal) refuse(refusal);
    fields.sow(player, field, seed);
    // the next one begins anew
    delete seeds[id];
  },

  [kinds.QT_GET](player, { parm1: index }, refuse) {
    const [refusal] = harvest(player, [index]);
    // Success must be the falsy code for this test, as for the refusals from `fields`.
    if (refusal) refuse(refusal);
  },

  [kinds.QT_CD](player, { parm1: index }, refuse) {
    const field = fieldOf(player, index, refuse);
    const left = field.timeend - seconds();
    if (left <= 0) refuse(codes.EC_CANTKILLCD);
    const price = priceOfWaiting(left, player.world.tables.constant(constants.FARM_PRICE));
    if (!player.wallet.spend(WealthType.YB, price)) refuse(codes.EC_NOYB);
    // Also cancels the appointment for the end of the rest; the handler then sows a prepared seed
    // at once.
    fields.wake(player, field);
  },

  [kinds.QT_UPLAND](player, { parm1: index }, refuse) {
    const field = fieldOf(player, index, refuse);
    const lands = player.world.tables.get("mydb_farm_land_tbl");
    const land = lands.find(field.fieldlandindex) ?? refuse(codes.EC_NOLANDINFO);
    if (!lands.find(field.fieldlandindex + 1)) refuse(codes.EC_MAXLAND);
    pay(player, land.pairs("升级消耗"), refuse);
    // This changes the kept block itself. A harvest looks up the land when it is gathered, so a
    // seed already growing is then judged by the new grade.
    field.fieldlandindex++;
  },

  [kinds.QT_UPPRESEED](player, { parm1: index, parm2: seed }, refuse) {
    if (!fields.ownsCard(player)) refuse(codes.EC_NOCARD);
    // The land of this very block counts, since the quality is kept for block and seed together.
    const { fieldlandindex } = fieldOf(player, index, refuse);
    const quality = fields.nextQuality(player, index, seed);
    const raised = raise(player, fieldlandindex, seed, quality, refuse);
    if (raised === quality) return { thecode: codes.EC_NOGRADE };
    fields.setNextQuality(player, index, seed, raised);
    return { parm1: index, parm2: seed, parm3: raised };
  },

  [kinds.QT_SETPRESEED](player, { parm1: index, parm2: id, parm3: quality }, refuse) {
    if (!fields.ownsCard(player)) refuse(codes.EC_NOCARD);
    const field = fieldOf(player, index, refuse);
    const seed = seedOf(player, id, quality, refuse);
    if (quality !== fields.nextQuality(player, index, id)) refuse(codes.EC_UPPSEED);
    const refusal = fields.refusalOf(player, field.fieldlandindex, seed);
    if (refusal) refuse(refusal);
    if (fields.sowingsLeft(player, seed) < 1) refuse(codes.EC_NOSEEDTIME);
    // Only the seed's number is stored; `sowNext` looks up the quality and checks the sowing
    // again. On a block that is free, this happens right after this work.
    field.prepireseed = id;
  },

  [kinds.QT_CANCEL](player, { parm1: index }, refuse) {
    // Zero means that nothing is prepared. The raised quality stays kept for this block and seed,
    // and counts when the seed is chosen again.
    fieldOf(player, index, refuse).prepireseed = 0;
  },

  [kinds.QT_ONEKEY_GET](player, { parm4: indexes }, refuse) {
    if (!mayWorkAll(player)) refuse(codes.EC_ETC);
    const refusals = harvest(player, indexes);
    if (!refusals.includes(codes.EC_SUCC)) refuse(refusals[0] ?? codes.EC_NOFIELDGROW);
  },

  [kinds.QT_ONEKEY_UPSEED](player, { parm5: entries }, refuse) {
    if (!fields.ownsCard(player)) refuse(codes.EC_NOCARD);
    let taken = 0;
    workAll(player, entries, refuse, ({ val1: id, val2: quality, val3: index }) => {
      const field = fields.findField(player, index);
      const seed = fields.seedRow(player.world, id, quality);
      if (!field || field.prepireseed) return codes.EC_NOFIELD;
      if (!seed) return codes.EC_NOSEED;
      const refusal = fields.refusalOf(player, field.fieldlandindex, seed);
      if (refusal) return refusal;
      if (fields.sowingsLeft(player, seed) <= taken) return codes.EC_NOSEEDTIME;
      const raised = fields.nextQuality(player, index, id);
      if (!raiseTo(player, id, raised, quality)) return codes.EC_NOYB;
      // A better quality that was already raised stays: when 2 is asked for and 3 is kept, nothing
      // is paid and 3 remains.
      if (quality > raised) fields.setNextQuality(player, index, id, quality);
      field.prepireseed = id;
      taken++;
      return codes.EC_SUCC;
    });
  },

  [kinds.QT_ONEKEY_PLANT](player, { parm6: entries }, refuse) {
    workAll(player, entries, refuse, ({ val1: id, val2: quality, val3: index }) => {
      const field = fields.findField(player, index);
      const seed = fields.seedRow(player.world, id, quality);
      if (!field) return codes.EC_NOFIELD;
      if (!seed) return codes.EC_NOSEED;
      const refusal = fields.sowingRefusal(player, field, seed);
      if (refusal) return refusal;
      // Counts from quality 1, whatever `seeds` holds, and leaves that entry alone: quality 3
      // costs steps 1 and 2. Since this pays, it must follow the checks.
      if (!raiseTo(player, id, 1, quality)) return codes.EC_NOYB;
      fields.sow(player, field, seed);
      return codes.EC_SUCC;
    });
  },
};

function begin(player: Player): void {
  // Sowing comes before telling, so that the news shows the blocks as they are afterwards. At
  // midnight the day's sowings count anew, so a seed that had run out may be sown now.
  fields.sowNext(player);
  fields.news.tell(player);
}

offerCommand(183, "农场冷却", "让所有地块立刻可以播种", player => {
  // Waking cancels the appointments that would have sown the prepared seeds, so `begin` has to do
  // it.
  for (const field of fields.fieldsOf(player)) fields.wake(player, field);
  begin(player);
});

/** Blocks of land on which something grows that can be harvested; then the land rests. */
export const farm = feature({
  enter: begin,
  midnight: begin,
  hears(player, { name }) {
    // a new level opens land, and so does the card
    if (name === "levelUp" || name === "recharge") player.atEnd(fields.news.tellNews);
  },

  "2.78"(player, request) {
    const { querytype } = request;
    const refuse: Refuse = thecode => refuseBy("2.79", { thecode, querytype });
    const work = works[querytype];
    if (!work || !isOpen(player, functions.FARM)) return refuse(codes.EC_ETC);
    const answer = work(player, request, refuse);
    // Runs after each work that wasn't refused, since it may have freed a block or prepared a
    // seed.
    fields.sowNext(player);
    // the client ends a sowing with what it knows then
    fields.news.tellNews(player);
    // `querytype` comes last, so an answer can't replace it. `thecode` is sent only where the work
    // gave one, as after a failed raise.
    player.send("2.79", { ...answer, querytype });
  },
});
