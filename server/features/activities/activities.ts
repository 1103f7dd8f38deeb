import { multiply, type Pair, readPairs } from "#client/game/resource/format/lists";
import { stClickOAItem as codes, stQueryDetailOAInfo_RET } from "#messages/codes";
import { appointment, feature, type Player, refuseBy, seconds, today, WealthType, type World } from "#server/feature";
import { beginToday, endNow, endRuns, merging, nextBegin } from "./calendar";
import { showDetails, tellChange, tellFamilies } from "./news";
import { Part } from "./Part";
import { tellPacks } from "./packs";
import { tellShowcase } from "./showcase";

const { EC_NOMAIN, EC_NOSUB, EC_MAINOVER, EC_SUBOVER } = stQueryDetailOAInfo_RET;

/**
 * Activities: what runs, how far players have come, and what they claim. What single kinds count stands in files of their
 * own; ./kinds tells how.
 */
export const activities = feature({
  enter(player) {
    endRuns(player.world);
    tellAll(player);
  },
  midnight: tellAll,
  newDay(world) {
    endRuns(world);
    awaitNext(world);
  },

  hears(player, deed) {
    if (
      deed.name === "levelUp" &&
      Part.all(player).some(part => part.opensBetween(deed.level - deed.count, deed.level))
    )
      tellFamilies(player);
    for (const part of Part.all(player)) if (part.count(deed)) tellChange(part);
  },

  "28.11"(player, { mainid }) {
    const parts = Part.all(player).filter(({ run }) => run.row.type === mainid);
    player.send("28.20", {
      mainid,
      infos: parts.map(({ run, hasDot }) => ({ subid: run.row.mainID, isopen: 1, hasdot: Number(hasDot) })),
      servertime: seconds(),
      serveropentime: player.world.openingTime,
    });
  },

  "28.21"(player, { mainid, subid }) {
    const parts = Part.all(player).filter(({ run }) => run.row.type === mainid);
    const part = parts.find(({ run }) => run.row.mainID === subid);
    if (part) return showDetails(part);
    const rows = player.world.tables.get("mydb_huodongzhu_tbl_utf8");
    const isFamily = rows.rows.some(row => row.number("活动类型|ntype") === mainid);
    const thecode = !isFamily ? EC_NOMAIN : !rows.find(subid) ? EC_NOSUB : parts.length ? EC_SUBOVER : EC_MAINOVER;
    player.send("28.22", { thecode, mainid, subid });
  },

  "28.12"(player, { mainid, subid, num }) {
    const refuse = (code: number) => refuseBy("28.12", { mainid, subid, code });
    const part = Part.all(player).find(({ run }) => run.row.mainID === mainid) ?? refuse(codes.EC_OPEN);
    const line = part.lines.find(({ subID }) => subID === subid) ?? refuse(codes.EC_INDEXERROR);
    if (part.kind.goods?.(line)) refuse(codes.EC_NOOPT);
    const count = num || 1;
    if (count < 0) refuse(codes.EC_INDEXERROR);
    if (!part.isOpen) refuse(codes.EC_LEV);
    if (part.claimsOf(line) + count > line.limitCnt) refuse(line.limitCnt > 1 ? codes.EC_NOTIME : codes.EC_FAIL_2);
    if (!part.hasReached(line)) refuse(part.kind.refusal?.(part, line) ?? codes.EC_VAL);

    const price = multiply(part.kind.price?.(line) ?? [], count);
    const missing = price.find(thing => !player.has([thing]));
    if (missing) refuse(shortageOf(player.world, missing));
    const rewards = multiply(readPairs(line.rwd0, "|", ":"), count);
    if (!player.fits(rewards)) refuse(codes.EC_LABLEERROR);

    player.send("28.12", { mainid, subid, code: price.length ? codes.EC_BUYSUCC : codes.EC_SUCC });
    player.pay(price, codes.EC_CONDITION);
    player.reward(rewards);
    part.addClaims(line, count);
    part.kind.claimed?.(part, line, count);
    tellChange(part);
  },
});

function shortageOf(world: World, { type }: Pair): number {
  const wealth = world.wealthOf(type);
  return wealth === WealthType.YB ? codes.EC_NOYB : wealth === WealthType.GOLD ? codes.EC_GOLD : codes.EC_CONDITION;
}

/** All that a client begins a day with. */
function tellAll(player: Player): void {
  Part.forgetOld(player);
  const parts = Part.all(player);
  tellFamilies(player, parts);
  tellPacks(player, parts);
  for (const part of parts) part.kind.tell?.(part);
}

function tellCalendar(player: Player): void {
  tellAll(player);
  tellShowcase(player);
}

/** Changes what runs, and tells everybody who is there at once. */
function changeCalendar(world: World, change: () => void): void {
  world.change(() => {
    change();
    endRuns(world);
    world.online.forEach(tellCalendar);
  });
}

/** Some activities begin in the course of a day. */
const turn = appointment("activitiesBegin", (world: World) => {
  awaitNext(world);
  endRuns(world);
  world.tellInTurn(tellCalendar);
});

function awaitNext(world: World): void {
  const next = nextBegin(world);
  if (next) turn.set(world, next, {});
}

/** Begins an activity today, whatever its row says. */
export const startActivity = (world: World, activity: number): void =>
  changeCalendar(world, () => beginToday(world, activity));

/** Ends an activity at once; it comes again when its time has come again. */
export const endActivity = (world: World, activity: number): void =>
  changeCalendar(world, () => endNow(world, activity));

/** The server has been merged with others: from today on everybody celebrates that. */
export const mergeServer = (world: World): void =>
  changeCalendar(world, () => {
    merging.of(world).day = today();
  });
