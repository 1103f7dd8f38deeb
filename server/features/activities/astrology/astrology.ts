import { addUp, readPairs } from "#client/game/resource/format/lists";
import {
  isDayClaimed,
  ringFor,
  rings,
  type StarDay,
  type StarTask,
  starConstants,
  starDay,
  starRing,
  starTask,
} from "#client/gamePlay/rules/astrology";
import { stZhanXingDestinyOperate as codes } from "#messages/codes";
import { draw as drawOne, feature, type Player, record, refuseBy, sendMail, today, type World } from "#server/feature";
import { announceWins, ownWinsIn, winsIn } from "../../lotteries/news";
import { EventTasks, type TaskLog } from "../eventTasks";
import { activityKind } from "../kinds";
import { tellChange, tellDots } from "../news";
import { Part } from "../Part";

const FAMILY = 46;
const DRAWS = 46104;
const DAILY = 1;
const TEN = 10;
/** So many wins are told: the message comes often. */
const RECORDS = 20;

interface Stars {
  /** The player's level when he came first: by it his prizes are chosen. */
  level: number;
  /** Draws since the last rare prize. */
  misses: number;
  /** The day of the last free draw. */
  free: number;
}

/** A week card. */
interface Card {
  isBought: boolean;
  /** The days whose reward was claimed, a bit each. */
  claimed: number;
}

/** When several parts of the event have changed, one message tells all of it. */
const tellLater = ({ player }: { player: Player }): void => player.atEnd(tell);

const hasFree = ({ kept }: Part<Stars>): boolean => kept.free !== today();

/** The wheel of stars: draws from two rings. */
const wheel = activityKind<Stars>({
  tabs: [[FAMILY, 104]],
  start: () => ({ level: 0, misses: 0, free: 0 }),
  reaches: () => false,
  dot: hasFree,
  tell: tellLater,
});

// ---- tasks

const taskRows = ({ tables }: World): readonly StarTask[] => tables.get("mydb_zhanxingrenwu_tbl").as(starTask);

const tasks = new EventTasks(world =>
  taskRows(world).map(({ index: id, goal: type, taskCondition: count, taskType, rwd: reward }) => ({
    id,
    type,
    count,
    isDaily: taskType === DAILY,
    reward,
  })),
);

const taskList = activityKind<TaskLog>({ tabs: [[FAMILY, 106]], ...tasks.kind, tell: tellLater });

// ---- the week card

/** Who has bought a card for the event that runs: what he forgets to claim comes by mail. */
const buyers = record("starCardBuyers", (): { roles: number[] } => ({ roles: [] }));

const daysOf = ({ tables }: World): readonly StarDay[] => tables.get("mydb_zhanxingzhouka_tbl").as(starDay);

const unclaimed = ({ player: { world }, kept, day }: Part<Card>): StarDay[] =>
  kept.isBought ? daysOf(world).filter(row => row.days <= day && !isDayClaimed(kept.claimed, row)) : [];

const weekCard = activityKind<Card>({
  tabs: [[FAMILY, 107]],
  start: () => ({ isBought: false, claimed: 0 }),
  reaches: () => false,
  dot: part => unclaimed(part).length > 0,
  packs: {
    isCard: true,
    sold(part) {
      part.kept.isBought = true;
      buyers.of(part.player.world).roles.push(part.player.id);
      tellChange(part);
    },
  },
  tell: tellLater,
  ends(world, run) {
    const list = buyers.of(world);
    for (const role of list.roles) {
      const player = world.player(role);
      const left = player ? unclaimed(new Part<Card>(player, run)) : [];
      const things = addUp(left.flatMap(({ rwd }) => readPairs(rwd)));
      if (player && things.length) sendMail(player, { ...letter, things });
    }
    list.roles = [];
  },
});

const letter = { title: "占星周卡", text: "占星活动已结束，这是{#bc3131 占星周卡}中尚未领取的奖励，请查收！" };

// ---- what the player hears

/** All pages of the event read one message. */
function tell(player: Player): void {
  const stars = Part.in(player, wheel);
  if (!stars) return;
  const list = Part.in(player, taskList);
  const card = Part.in(player, weekCard);
  player.send("28.140", {
    freetimes: Number(!hasFree(stars)),
    cheattimes: stars.kept.misses,
    poollevel: stars.kept.level,
    weekcard: card?.kept.isBought,
    tasknum: list?.kept.done,
    task:
      list &&
      tasks.states(list).map(({ id, count, isClaimed }) => ({ val1: id, val2: Number(isClaimed), val3: count })),
    selflogs: ownWinsIn(player, DRAWS).slice(-RECORDS),
    svrlogs: winsIn(player, DRAWS).slice(-RECORDS),
    ver: stars.run.row.verNo,
    weeklog: card?.kept.claimed,
    day: stars.day,
  });
}

// ---- requests

type Refuse = (errcode: number) => never;
type Things = netData.Body<netData.stBaseItemInfo>[];

function fixLevel({ player, kept }: Part<Stars>, refuse: Refuse): void {
  if (kept.level) refuse(codes.ER_READY);
  kept.level = player.level;
}

function drawStars({ player, kept }: Part<Stars>, count: number, refuse: Refuse): Things {
  const { tables } = player.world;
  const rows = tables.get("mydb_zhanxingchoujiang_tbl").as(starRing);
  const ringOf = (kind: number) => (kept.level && ringFor(rows, kind, kept.level)) || refuse(codes.ER_NOLEV);
  const [inner, outer] = [ringOf(rings.INNER), ringOf(rings.OUTER)];
  if (count === 1 && kept.free !== today()) kept.free = today();
  else if (!player.bag.take(tables.constant(starConstants.token), count)) refuse(codes.ER_ITEM);

  const won = Array.from({ length: count }, () => {
    const isDue = ++kept.misses >= tables.constant(starConstants.promise);
    const prize = drawOne(isDue ? inner.showRwd : [...inner.showRwd, ...outer.showRwd], ({ weight }) => weight);
    const ring = inner.showRwd.includes(prize) ? inner : outer;
    if (ring === inner) kept.misses = 0;
    return { ring, prize };
  });
  const prizes = won.map(({ prize }) => prize);
  // what finds no room comes by mail, and the page shows the prizes itself
  player.gain([...prizes, ...addUp(won.flatMap(({ ring }) => readPairs(ring.rwd)))]);
  announceWins(player, DRAWS, prizes);
  player.did("draw", count, { type: DRAWS });
  return prizes.map(({ type: itemid, value: itemcount }) => ({ itemid, itemcount }));
}

const obstacles = { missing: codes.ER_NONE, claimed: codes.ER_GET, unfinished: codes.ER_DONE } as const;

function claimTask(player: Player, id: number, refuse: Refuse): void {
  const part = Part.in(player, taskList) ?? refuse(codes.ER_OPEN);
  const obstacle = tasks.claim(part, id);
  if (obstacle) refuse(obstacles[obstacle]);
  player.rewardInPassing(readPairs(taskRows(player.world).find(({ index }) => index === id)!.rwd));
}

function claimDay(player: Player, day: number, refuse: Refuse): void {
  const part = Part.in(player, weekCard) ?? refuse(codes.ER_OPEN);
  if (!part.kept.isBought) refuse(codes.ER_BUY);
  const row = daysOf(player.world).find(({ days }) => days === day);
  if (!row || day > part.day) return refuse(codes.ER_ENOUGH);
  if (isDayClaimed(part.kept.claimed, row)) refuse(codes.ER_GET);
  part.kept.claimed |= 1 << (day - 1);
  player.reward(readPairs(row.rwd));
}

/** Players draw from the stars, do tasks for it, and may buy a week card. */
export const astrology = feature({
  "28.139"(player, { optype, index }) {
    const refuse: Refuse = errcode => refuseBy("28.139", { optype, index, errcode });
    const stars = Part.in(player, wheel);
    if (!stars?.isOpen) return refuse(codes.ER_OPEN);
    let prize: Things = [];
    if (optype === codes.OP_LEVEL) fixLevel(stars, refuse);
    if (optype === codes.OP_CHOUKAONE) prize = drawStars(stars, 1, refuse);
    if (optype === codes.OP_CHOUKATEN) prize = drawStars(stars, TEN, refuse);
    if (optype === codes.OP_PRIZE) claimTask(player, index, refuse);
    if (optype === codes.OP_WEEKCARD) claimDay(player, index, refuse);
    // the answer makes pages draw what they know by then
    tell(player);
    tellDots(player);
    player.send("28.139", { optype, index, errcode: codes.ER_SUCC, prize });
  },
});
