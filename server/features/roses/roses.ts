import { inSeconds } from "#client/game/resource/format/times";
import { ROSE, ROSE_EVENT, ROSE_LEVEL } from "#client/gamePlay/rules/roses";
import { pbSendFlowerRet as codes } from "#messages/codes";
import {
  appointment,
  feature,
  type Player,
  type Ranked,
  RankKind,
  record,
  refuse,
  refuseBy,
  roll,
  seconds,
  type World,
} from "#server/feature";
import { tellFamilies } from "../activities/news";
import { strangerOf } from "../contests/strangers";
import { BAD_INPUT, offerCommand } from "../developers";
import { hasBlocked } from "../social/blocks";
import { isUnplayed } from "../social/unplayed";
import { award, raise } from "./ranking";
import { admits, begin, endSeason, nextSeason, seasonFor, seasonOf } from "./season";

// ---- when roses are given

/** The next season begins or ends at this second, whatever day that is here. */
const turn = appointment("roseTurn", (world: World) => {
  advance(world);
  tellEverybody(world);
});

/** Ends the season whose time is over, and begins the one whose time has come. */
function advance(world: World): void {
  const last = endSeason(world);
  if (last) award(world, last);
  const next = nextSeason(world);
  if (!next) return;
  if (!seasonOf(world) && admits(world, next)) begin(world, next);
  turn.set(world, next.begins > seconds() && !seasonOf(world) ? next.begins : next.ends, {});
}

const tell = (player: Player): void => {
  const season = seasonFor(player);
  player.send("28.91", { infos: season ? [{ oatype: ROSE_EVENT, ver: season.version }] : [] });
};

/** The hub's dot asks for the event, so that is told first. */
function tellEverybody(world: World): void {
  for (const player of world.online) tell(player);
  for (const player of world.online) tellFamilies(player);
}

/** Begins the next season today; it ends at its own time. */
export const startRoses = (world: World): void =>
  world.change(() => {
    const next = nextSeason(world) ?? refuse(BAD_INPUT);
    begin(world, next);
    turn.set(world, next.ends, {});
    tellEverybody(world);
  });

offerCommand(156, "玫瑰", "立即开始下一次玫瑰活动，按原定时间结束", ({ world }) => startRoses(world));

// ---- who gets them

interface Receiver extends Ranked {
  name: string;
  /** Nobody plays him here: he sends some back by himself. */
  thanks: boolean;
  /** The receiver, if he is of this server. */
  player?: Player;
}

/** Somebody of this server or another who can get roses: roles that nobody plays take them at any level. */
function findReceiver(world: World, id: number): Receiver | undefined {
  const stranger = strangerOf(world, id);
  if (stranger) return { world, id, name: stranger.name, thanks: true };
  const player = world.player(id);
  if (!player || (player.level < ROSE_LEVEL && !isUnplayed(player))) return undefined;
  return { world, id, name: player.role.name, thanks: isUnplayed(player), player };
}

export const takesRoses = (world: World, id: number): boolean => findReceiver(world, id) !== undefined;

/** Who has given roses to a player while he was away, and how many in all. */
const missed = record("missedRoses", () => ({ givers: [] as { id: number; name: string }[], roses: 0 }));

function receive(player: Player, { id, name }: Pick<Receiver, "id" | "name">, roses: number): void {
  raise(player, RankKind.GLAMOUR, roses);
  if (isUnplayed(player) || hasBlocked(player, id)) return;
  if (player.connection) return show(player, { id, name }, roses);
  const waiting = missed.of(player);
  waiting.roses += roses;
  waiting.givers = [{ id, name }, ...waiting.givers.filter(giver => giver.id !== id)];
}

const show = (player: Player, { id, name }: Pick<Receiver, "id" | "name">, num: number): void =>
  player.send("16.72", { whosend: id, whoown: player.id, sender: name, num });

/** All that came while he was away is told at once. */
function tellMissed(player: Player): void {
  const { givers, roses } = missed.seenOf(player);
  if (!roses) return;
  const [last] = givers;
  const name = givers.length > 1 ? `${last.name}等${givers.length}人` : last.name;
  show(player, { id: last.id, name }, roses);
  Object.assign(missed.of(player), { givers: [], roses: 0 });
}

// ---- who sends some back

/** What players will get back from those who aren't played here, by their ids. */
const owed = record("owedRoses", (): Record<number, number> => ({}));

const thanks = appointment("roseThanks", (player: Player, { from }: { from: number }) => {
  const roses = owed.of(player)[from];
  delete owed.of(player)[from];
  const giver = findReceiver(player.world, from);
  if (!roses || !giver || !seasonOf(player.world)) return;
  raise(giver.player ?? giver, RankKind.ROSES, roses);
  receive(player, giver, roses);
});

/** Within the hour he sends one for each five that he has got. */
function owe(player: Player, from: number, roses: number): void {
  const debts = owed.of(player);
  if (!debts[from]) thanks.set(player, seconds() + (5 + roll(50)) * inSeconds.minute, { from });
  debts[from] = (debts[from] ?? 0) + Math.ceil(roses / 5);
}

/** An event in which players give each other roses. */
export const roses = feature({
  // before the activities, whose hub has a tab for it
  order: 6,
  newDay: advance,
  midnight: tell,
  enter(player) {
    tell(player);
    tellMissed(player);
  },

  hears(player, deed) {
    if (deed.name !== "levelUp" || deed.level < ROSE_LEVEL || deed.level - deed.count >= ROSE_LEVEL) return;
    tell(player);
    tellFamilies(player);
  },

  "16.67"(player, { targetonlyid, num }) {
    const { world } = player;
    const refuse = (thecode: number) => refuseBy("16.68", { thecode, myonlyid: player.id, targetonlyid });
    if (!seasonOf(world)) refuse(codes.EC_NOOA);
    if (targetonlyid === player.id) refuse(codes.EC_NOSELF);
    if (player.level < ROSE_LEVEL) refuse(codes.EC_LEVEL);
    const receiver = findReceiver(world, targetonlyid) ?? refuse(codes.EC_NOTARGET);
    const price = [{ type: world.tables.constant(ROSE), value: num }];
    if (num < 1 || !player.has(price)) refuse(codes.EC_NOITEM);
    player.pay(price, codes.EC_NOITEM);
    raise(player, RankKind.ROSES, num);
    player.send("16.68", { thecode: codes.EC_SUCC, myonlyid: player.id, targetonlyid });
    if (receiver.player) receive(receiver.player, { id: player.id, name: player.role.name }, num);
    else raise(receiver, RankKind.GLAMOUR, num);
    if (receiver.thanks) owe(player, targetonlyid, num);
  },
});
