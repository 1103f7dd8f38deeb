import { readPairs } from "#client/game/resource/format/lists";
import {
  FESTIVAL,
  LEAST_BALANCE,
  MOST_AT_ONCE,
  type RedPacketTask,
  redPacketTask,
} from "#client/gamePlay/rules/redPackets";
import { stShouQOrderExchange, stShouQTaskPrize } from "#messages/codes";
import {
  bulletin,
  type Counts,
  countDeed,
  feature,
  type Player,
  progressOf,
  record,
  refuseBy,
  seconds,
  sendMail,
  startOf,
  today,
  type World,
} from "#server/feature";
import { readDay } from "../activities/calendar";
import { offerCommand } from "../developers";
import "../goals";

const { OP_TASK, OP_RMB, ER_SUCC, ER_OPEN, ER_GET, ER_NONE, ER_DONE, ER_TARGET } = stShouQTaskPrize;
const { ER_MAX } = stShouQOrderExchange;
const REQUEST = "28.142";

// ---- when it runs

/** The event that a developer has begun, and the one of the calendar that he has ended, by the seconds of their beginnings. */
const byHand = record("redPacketEvent", () => ({ begun: 0, ended: 0 }));

/** The first and last days of the festivals, for each world. */
const festivals = new WeakMap<World, readonly (readonly [first: number, last: number])[]>();

function festivalsOf(world: World) {
  const days =
    festivals.get(world) ??
    world.tables
      .get("mydb_server_springFestivals")
      .rows.map(row => [readDay(row.text("开始日"))!, readDay(row.text("截止日"))!] as const);
  festivals.set(world, days);
  return days;
}

/** When the event of these weeks began by the calendar, in seconds; 0 outside of them. */
function festivalOf(world: World): number {
  const weeks = festivalsOf(world).find(([first, last]) => first <= today() && today() <= last);
  return weeks ? startOf(weeks[0]) : 0;
}

/** When the event began that runs now; 0 while none does. */
function eventOf(world: World): number {
  const { begun, ended } = byHand.seenOf(world);
  const festival = festivalOf(world);
  return begun || (festival === ended ? 0 : festival);
}

/** Begins the event anew whatever day it is, or ends the one that runs. */
export function runRedPackets(world: World, isOn: boolean): void {
  world.change(() => {
    Object.assign(byHand.of(world), isOn ? { begun: seconds(), ended: 0 } : { begun: 0, ended: festivalOf(world) });
    for (const player of world.online) state.tellNews(player);
  });
}

offerCommand(154, "新春红包", "开始新春红包活动；活动进行时则结束", ({ world }) =>
  runRedPackets(world, !eventOf(world)),
);

// ---- what is kept

/** A time in seconds, and the task or the amount of money that belongs to it. */
type Entry = [time: number, value: number];

/** The tasks begin anew with each event. The money stays, and so do the logs, the latest first. */
const kept = record("redPackets", () => ({
  event: 0,
  counts: {} as Counts,
  claimed: [] as number[],
  isGreeted: false,
  balance: 0,
  withdrawn: 0,
  claims: [] as Entry[],
  withdrawals: [] as Entry[],
}));

/** How many players an event has paid, and how much. */
const payments = record("redPacketPayments", () => ({ event: 0, players: 0, paid: 0 }));

function ofPlayer(player: Player) {
  const own = kept.of(player);
  const event = eventOf(player.world);
  if (event && own.event !== event) Object.assign(own, { event, counts: {}, claimed: [], isGreeted: false });
  return own;
}

function ofWorld(world: World) {
  const all = payments.of(world);
  const event = eventOf(world);
  if (event && all.event !== event) Object.assign(all, { event, players: 0, paid: 0 });
  return all;
}

const settings = ({ tables }: World) => tables.get("mydb_server_redPackets").rows[0];
const poolOf = (world: World): number => settings(world).number("红包池") - ofWorld(world).paid;

const tasksOf = ({ world }: Player): RedPacketTask[] =>
  world.tables
    .get("mydb_shouqhongbao_tbl")
    .rows.map(row => row.as(redPacketTask))
    .filter(({ type }) => type === FESTIVAL);

const asGoal = ({ id, goal }: RedPacketTask) => ({ id, type: goal });
const reached = (player: Player, task: RedPacketTask): number =>
  Math.min(task.reqNum, progressOf(player, asGoal(task), ofPlayer(player).counts));

const asLog = (entries: readonly Entry[]) => entries.map(([itemid, itemcount]) => ({ itemid, itemcount }));

const state = bulletin("28.141", player => {
  const { claimed, balance, withdrawn, claims, withdrawals } = ofPlayer(player);
  return {
    isopen: eventOf(player.world) > 0,
    rmb: balance,
    rmball: withdrawn,
    task: tasksOf(player).map(task => ({
      val1: task.id,
      val2: Number(claimed.includes(task.id)),
      val3: reached(player, task),
    })),
    tasknum: claimed.length,
    rmblog: asLog(claims),
    rmbtxlog: asLog(withdrawals),
  };
});

// ---- what players do

/** Red packets with cash for what players do in the weeks of the spring festival. */
export const redPackets = feature({
  enter: state.tell,
  midnight: state.tellNews,
  hears(player, deed) {
    if (!eventOf(player.world)) return;
    countDeed(() => ofPlayer(player).counts, tasksOf(player).map(asGoal), deed);
    player.atEnd(state.tellNews);
  },
  [REQUEST](player, { index, optype }) {
    const answer = (errcode: number) => ({ index, optype, errcode });
    const refuse = (errcode: number) => refuseBy(REQUEST, answer(errcode));
    if (!eventOf(player.world)) refuse(ER_OPEN);
    if (optype === OP_TASK) claim(player, index, refuse);
    else if (optype !== OP_RMB) refuse(ER_NONE);
    else if (ofPlayer(player).balance < player.world.tables.constant(LEAST_BALANCE)) refuse(ER_TARGET);
    player.send(REQUEST, answer(ER_SUCC));
    if (optype === OP_RMB) withdraw(player);
    state.tellNews(player);
  },
});

function claim(player: Player, id: number, refuse: (errcode: number) => never): void {
  const own = ofPlayer(player);
  const task = tasksOf(player).find(task => task.id === id) ?? refuse(ER_NONE);
  if (own.claimed.includes(id)) refuse(ER_GET);
  if (reached(player, task) < task.reqNum) refuse(ER_DONE);
  own.claimed.push(id);
  own.balance += task.rwdRMB;
  own.claims.unshift([seconds(), id]);
  const things = readPairs(task.rwdItem);
  if (player.fits(things)) player.gain(things);
  else sendMail(player, { title: task.name, text: "背包已满，随红包附赠的物品通过邮件送达。", things });
}

/** Pays out what one withdrawal can pay, or nothing when the pool doesn't hold that much. */
function withdraw(player: Player): void {
  const own = ofPlayer(player);
  const all = ofWorld(player.world);
  const amount = Math.min(MOST_AT_ONCE, own.balance);
  if (amount > poolOf(player.world)) return player.send("28.143", { errcode: ER_MAX });
  if (!own.withdrawals.some(([time]) => time >= own.event)) all.players++;
  all.paid += amount;
  own.balance -= amount;
  own.withdrawn += amount;
  own.withdrawals.unshift([seconds(), amount]);
  player.send("28.143", { errcode: ER_SUCC });
}

// ---- the platform's service

/** What a page asks with: 0 for the gift of those who have come by one of the event's links. */
const GIFT = "0";
const links = ["1", "3"];

/** Tells how much the event has paid. The gift is the same for everybody, so that nobody has to prove by which link he came. */
export const answerPage = (world: World, query: URLSearchParams): object =>
  world.change(() => {
    if (!eventOf(world)) return { errcode: 1 };
    if (query.get("type") === GIFT && links.includes(query.get("springMod") ?? "")) {
      const player = world.online.find(({ id }) => id === Number(query.get("roleid")));
      if (player?.role.account === query.get("qid")) greet(player);
    }
    return { errcode: 0, total: ofWorld(world).players, remaining_amount: poolOf(world) };
  });

function greet(player: Player): void {
  const own = ofPlayer(player);
  if (own.isGreeted) return;
  own.isGreeted = true;
  const text = "新春快乐！{br}远道而来，一份薄礼不成敬意。完成红包活动的任务，还有现金红包等着你。";
  sendMail(player, { title: "新春见面礼", text, things: settings(player.world).pairs("见面礼") });
}
