/*
 * Runs wheels whose slots are filled from a table by the player's level. A request is checked
 * once, then leads to a refresh of the slots, a spin, or the claim of a luck reward. Spins read
 * the slots kept in `wheels` and add to the weekly count in `luck`, against which claims are
 * measured. All three end by sending that wheel's state again, so the client follows the records.
 */
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { functions } from "#client/gamePlay/rules/functions";
import { luckRow, slotOdds, type WheelRow, wheelRow } from "#client/gamePlay/rules/wheelTables";
import { pbQueryZhuanPanRet as codes, pbQueryZhuanPan } from "#messages/codes";
import { draw, feature, type Player, pick, record, refuseBy, seconds, WealthType, weeklyRecord } from "#server/feature";
import { isOpen } from "../functions";
import { announceWins, winsIn } from "./news";

/** The function of each wheel: the normal one, the high one, that of divine stones. */
const functionOf = [functions.NORMAL_TABLE, functions.HIGH_TABLE, functions.TURN_GRAPH] as const;
const SLOTS = 8;
/**
 * Spins in one request that isn't single. Room, points and luck are all reckoned with this number,
 * while the price for it comes from `src10`.
 */
const MANY = 15;
/** Until other things are free again. */
const PAUSE = 8 * inSeconds.hour;
/** What a spin brings besides. */
const POINTS = 10;

interface Wheel {
  slots: Pair[];
  /** The second from which other things are free. */
  freeFrom: number;
}

const wheels = record("wheels", (): Record<number, Wheel> => ({}));
/** Luck begins anew every week. */
const luck = weeklyRecord("wheelLuck", (): Record<number, { points: number; claimed: number }> => ({}));

/** The row of a wheel for the player's level. */
const rowOf = ({ world, level }: Player, type: number): WheelRow | undefined =>
  world.tables
    .get("mydb_zhuanpanwupin_tbl")
    .as(wheelRow)
    .find(row => row.type === type && row.lev >= level);

/** One of the things that the table has for each slot. */
function fillSlots(player: Player, type: number): Pair[] {
  // The first fitting row wins, so the order of the table matters: with `lev` 50 before 100, a
  // player of level 60 gets the row with 100.
  const row = rowOf(player, type);
  // `pos` names a slot, from 0, for the thing at the same index. With "0|0|1" the first two things
  // compete for slot 0 and the third has slot 1 to itself.
  const [things, places] = [readPairs(row?.items), row?.pos.split("|").map(Number) ?? []];
  return Array.from({ length: SLOTS }, (_, slot) => pick(things.filter((_thing, index) => places[index] === slot)));
}

/**
 * Slots are filled at first use and then kept, so a higher level changes nothing until the next
 * refresh. A `freeFrom` of 0 makes the first refresh free.
 */
const wheelOf = (player: Player, type: number): Wheel =>
  (wheels.of(player)[type] ??= { slots: fillSlots(player, type), freeFrom: 0 });

const luckOf = (player: Player, type: number) => (luck.of(player)[type] ??= { points: 0, claimed: 0 });

/**
 * Looking at a wheel also creates its records if they don't exist yet. A free time that has passed
 * goes out as 0.
 */
function shown(player: Player, type: number): netData.Body<netData.pbSingleZhuanPanInfo> {
  const { slots, freeFrom } = wheelOf(player, type);
  const { points, claimed } = luckOf(player, type);
  return {
    zhanpantype: type,
    luckpoint: points,
    luckboxstate: claimed,
    addfreetime: freeFrom > seconds() ? freeFrom : 0,
    items: slots.map(({ type: itemid, value: intemcount }) => ({ itemid, intemcount })),
  };
}

const pointsOf = ({ wallet }: Player): number => wallet.get(WealthType.TURNTABLE);

function tellWheels(player: Player): void {
  player.send("2.42", { point: pointsOf(player), zhuanpans: functionOf.map((_, type) => shown(player, type)) });
}

const tellWheel = (player: Player, type: number): void =>
  player.send("2.43", { zhuanpantype: type, zhuanpans: shown(player, type) });

const showWins = (player: Player) => ({
  alllogs: functionOf.map((_, type) => ({
    zhuanpantype: type,
    logs: winsIn(player, `wheel${type}`).map(({ name, itemid, thetime }) => ({ name, itemid, timelog: thetime })),
  })),
});

/** Three wheels that are spun for tokens. Players see what lies in the slots, and how often the pointer stops at each. */
export const luckyWheels = feature({
  enter(player) {
    tellWheels(player);
    player.send("2.50", showWins(player));
  },
  midnight: tellWheels,

  "2.44"(player, { querytype, zhuanpantype: type, issingle, parm1 }) {
    const refuse = (thecode: number) => refuseBy("2.45", { thecode, thetype: type });
    // This comes before the next check, which uses `functionOf[type]` as a function to look up.
    if (functionOf[type] === undefined) refuse(codes.EC_ZHUANPAN);
    // The normal wheel's function has to be open for the other wheels too.
    if (!isOpen(player, functions.NORMAL_TABLE) || !isOpen(player, functionOf[type])) refuse(codes.EC_NOFUNC);
    const row = rowOf(player, type) ?? refuse(codes.EC_ZHUANPAN);
    if (querytype === pbQueryZhuanPan.QT_REFRESH) refresh(player, row, refuse);
    else if (querytype === pbQueryZhuanPan.QT_GOTITEM) spin(player, row, issingle, refuse);
    else if (querytype === pbQueryZhuanPan.QT_LUCKBOX) claimLuck(player, type, parm1, refuse);
    else refuse(codes.EC_ETC);
  },
});

/**
 * Never returns, so what stands after a failed check doesn't run, and `?? refuse(...)` leaves a
 * value that is surely there.
 */
type Refuse = (code: number) => never;

function refresh(player: Player, { type, cost }: WheelRow, refuse: Refuse): void {
  const wheel = wheelOf(player, type);
  // A free refresh starts the pause; a paid one leaves it as it is. Free at second 1000, the next
  // is free from 29800, and paying at 20000 doesn't move that.
  if (wheel.freeFrom <= seconds()) wheel.freeFrom = seconds() + PAUSE;
  else if (!player.wallet.spend(WealthType.YB, cost)) refuse(codes.EC_NOYB);
  wheel.slots = fillSlots(player, type);
  tellWheel(player, type);
}

function spin(player: Player, { type, src1, src10, vip }: WheelRow, issingle: boolean, refuse: Refuse): void {
  const count = issingle ? 1 : MANY;
  if (!issingle && player.vipLevel < vip) refuse(codes.EC_NOFUNC);
  const { slots } = wheelOf(player, type);
  // whatever comes has to find room
  for (const { type: thing, value } of slots)
    if (!player.fits([{ type: thing, value: value * count }])) refuse(codes.EC_NOBAG);
  // Tokens go after the checks of level and room, since nothing below refuses any more once they
  // are taken.
  const [token, tokens] = [readPairs(src1)[0], readPairs(src10)[0]];
  if (!player.bag.take(token.type, issingle ? token.value : tokens.value)) refuse(codes.EC_ITEM);
  const odds = player.world.tables
    .get("mydb_zhuanpanjiangliyulan_tbl")
    .as(slotOdds)
    .filter(one => one.type === type);
  // A row's place among the odds of this wheel is the number of its slot, so the table has to list
  // them in slot order: drawing the third row gives `slots[2]`. Slots aren't emptied, so one can
  // come up several times.
  const won = Array.from({ length: count }, () => slots[odds.indexOf(draw(odds, ({ probability }) => probability))]);
  player.gain(won);
  player.wallet.add(WealthType.TURNTABLE, POINTS * count);
  // Luck counts spins, not points: a spin of 15 brings 150 points but 15 luck.
  luckOf(player, type).points += count;
  announceWins(player, `wheel${type}`, won);
  player.send("2.45", {
    thecode: codes.EC_SUCC,
    thetype: type,
    gotitems: won.map(({ type: itemid, value: itemcount }) => ({ itemid, itemcount })),
  });
  tellWheel(player, type);
  player.send("2.46", { thepoint: pointsOf(player) });
  // nobody asks for them when he opens the wheels
  player.world.sendToAll(player.world.online, "2.50", showWins(player));
}

/**
 * Luck is a threshold and isn't spent, so the same points can open several rewards in a week.
 * Points and claims lie in one weekly record and therefore begin anew together.
 */
function claimLuck(player: Player, type: number, key: number, refuse: Refuse): void {
  const rows = player.world.tables.get("mydb_zhuanpanjifen_tbl").as(luckRow);
  const row = rows.find(one => one.parm === key && one.type === type) ?? refuse(codes.EC_NODATA);
  const own = luckOf(player, type);
  // Each reward has its own bit. With `claimed` at 1, index 2 is still free, and claiming it gives
  // 1 | 4 = 5. An index has to stay below 32, as shifts wrap around there.
  if ((own.claimed >> row.index) & 1) refuse(codes.EC_GOT);
  if (own.points < row.luck) refuse(codes.EC_NOLUCK);
  const things = readPairs(row.rwd);
  if (!player.fits(things)) refuse(codes.EC_NOBAG);
  own.claimed |= 1 << row.index;
  player.gain(things);
  player.send("2.45", {
    thecode: codes.EC_SUCC,
    thetype: type,
    gotitems: things.map(({ type: itemid, value: itemcount }) => ({ itemid, itemcount })),
  });
  tellWheel(player, type);
}
