/*
 * Runs a daily trial of numbered floors. `13.8` begins a run, `13.5` draws the blessings on offer,
 * `13.6` takes one and `13.10` starts the battle, whose settling moves the run on or ends it. Two
 * records are shared: `todayOf` holds the run, the wounds and the floors paid today, `kept` the
 * best floor ever and the first rewards taken. Whenever a run ends, `endRun` gathers what the new
 * floors of the day are worth.
 */
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { emEndlessfightRet, pbQueryFightResultRet, stSyncHeroList } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import {
  answeredAs,
  feature,
  type Player,
  pick,
  placeOf,
  RankKind,
  rank,
  ranking,
  refuse,
  sendMail,
  today,
  type World,
} from "#server/feature";
import { isOpen } from "../functions";
import { showCompanion } from "../parties";
import { looksOf } from "../settings";
import { bodyOf } from "../social/rankings";
import { hasDispatched, hiredBy } from "../support";
import { floorRow, hasBegun, kept, keyOf, lentTo, party, poolsAt, type Run, todayOf } from "./run";

const codes = emEndlessfightRet;
const { EC_SUCC_NO_UI, EC_SUCC_BUFF, EC_OTHERDAY } = pbQueryFightResultRet;

const BATTLE = 9;
/** Everything about a run is answered under this id. */
const RESULT = "13.3";

/**
 * What a battle must remember until it is settled, since the day or the run may have changed by
 * then.
 */
interface Fight {
  day: number;
  floor: number;
  /** Whose heroes fight, in the order of the side. */
  heroes: { owner: number; id: number }[];
}

const battle = battleKind<Fight>({
  type: BATTLE,
  settle(player, { win, life, data: { day, floor, heroes } }) {
    const { run, lives } = todayOf(player);
    // A battle from another day, or for a floor where the run no longer stands, changes nothing.
    if (day !== today() || run?.floor !== floor) return { thecode: EC_OTHERDAY };
    // `life.left` follows the order of `heroes`. The key includes the owner, so hired heroes keep
    // their wounds as well.
    for (const [place, { owner, id }] of heroes.entries()) lives[keyOf(owner, id)] = life.left[place];
    // This has to come before `endRun`, which pays up to `day.top`.
    if (win) reach(player, floor);
    party.tell(player);
    if (!win || !floorRow(player, floor + 1)) return endRun(player);
    const isChoice = poolsAt(player, floor + 1).length > 0;
    // The blessing goes only when the next floor offers a new one. If floors 2 and 3 have no
    // choice and floor 4 has, the blessing from floor 1 lasts through floor 3.
    Object.assign(run, { floor: floor + 1, offer: [], blessing: isChoice ? undefined : run.blessing });
    return { thecode: isChoice ? EC_SUCC_BUFF : EC_SUCC_NO_UI };
  },
});

function reach(player: Player, floor: number): void {
  const day = todayOf(player);
  const ever = kept.of(player);
  day.top = Math.max(day.top, floor);
  // The ranking is touched just for a new record; reaching the old best again leaves it alone.
  if (floor <= ever.top) return;
  ever.top = floor;
  rank(player, RankKind.ENDLESS, floor);
}

/** Pays for the floors that are new today. */
function endRun(player: Player) {
  const day = todayOf(player);
  const things: Pair[] = [];
  // With 2 floors paid and 5 reached, floors 3 to 5 are paid. If the day's best is still 2, the
  // loop doesn't run and nothing is paid twice.
  for (let floor = Math.max(day.begin, day.paid + 1); floor <= day.top; floor++)
    things.push(...floorRow(player, floor)!.pairs("每日奖励"));
  day.paid = Math.max(day.paid, day.top);
  day.run = undefined;
  // Nothing is handed over here: `13.8` rewards the things itself, and `settle` returns them with
  // the result of the battle.
  return { things };
}

function tell(player: Player): void {
  const { begin, top, paid } = todayOf(player);
  const ever = kept.of(player);
  const places = ranking(player.world, RankKind.ENDLESS, 3);
  // The lists sent below belong together by index, so they must all keep the order of `places`.
  const best = places.map(({ role }) => player.world.player(role)!);
  player.send("13.4", {
    dailyBeginIndex: begin,
    dailyTopIndex: top,
    TopIndex: ever.top,
    dailySupport: hasDispatched(player),
    rankName: best.map(({ role }) => role.name),
    rankIndex: places.map(({ value }) => value),
    rankSex: best.map(({ role }) => role.sex),
    rankHeadId: best.map(one => looksOf(one).headId),
    rankBodyId: best.map(bodyOf),
    firstdoneprize: ever.taken,
    dailyprizeindex: paid,
    myrank: placeOf(player, RankKind.ENDLESS),
  });
}

/** Tells whoever comes back that his run isn't over. */
function tellRun(player: Player): void {
  const { run } = todayOf(player);
  if (!run || !hasBegun(player)) return;
  // A run without a blessing still has its choice on this floor. Otherwise the search goes on to
  // the next floor with one, or to the number behind the last floor if none follows.
  let next = run.floor;
  if (run.blessing)
    do next++;
    while (floorRow(player, next) && !poolsAt(player, next).length);
  player.send("13.49", { curchallengeindex: run.floor, nextRandomBuffIndex: next });
}

/** The player's run; the client leads him back when it ended with its day. */
function runOf(player: Player): Run | undefined {
  const { run, begin } = todayOf(player);
  // The client has been answered with this, so the callers just return when they get no run.
  if (!run) player.send("7.13", { thecode: EC_OTHERDAY, insid: floorRow(player, begin)!.number("副本id") });
  return run;
}

/** Floor after floor with the same heroes, whose wounds don't heal on the way. */
export const endless = feature({
  enter(player) {
    tell(player);
    tellRun(player);
  },
  midnight: tell,
  newDay: rewardBest,
  "13.4": tell,

  "13.8": answeredAs(RESULT, player => {
    if (!isOpen(player, functions.ENDLESS_PRACTICE)) refuse(codes.EC_FUNC);
    // `settle` compares only the day and the floor, so a battle left over from the first floor
    // would count for the new run.
    if (waitingKinds(player).includes(BATTLE)) refuse(codes.EC_IN_FIGHT);
    const day = todayOf(player);
    if (!floorRow(player, day.begin)) refuse(codes.EC_INDEX);
    const own = player.heroes.all.map(hero => ({ hero, owner: player.id, life: party.kind.lifeOf(player, hero) }));
    const lent = lentTo(player);
    // Heroes on hire count too, so one of them alive is enough. Without any heroes at all this
    // refuses as well.
    if ([...own, ...lent].every(({ life }) => !life)) refuse(codes.EC_ALL_DIE);
    // whoever begins anew has ended what he was at
    if (day.run) {
      // The old run must be ended before the new one is set, because `endRun` clears `day.run`.
      const { things } = endRun(player);
      player.reward(things);
    }
    day.run = { floor: day.begin, offer: [] };
    // The key is the hero object itself, so a power is found only through the same object, not
    // through an equal copy.
    const powers = new Map(hiredBy(player).map(({ hero, power }) => [hero, power]));
    player.send("2.33", {
      funcType: stSyncHeroList.ET_EL,
      myHeros: own.filter(({ life }) => life < 1).map(one => showCompanion(player, one)),
      hireHrros: lent.map(one => ({
        ...showCompanion(one.lender, one),
        hireOnlyId: one.owner,
        hireScoreVal: powers.get(one.hero),
      })),
    });
    party.tell(player);
  }),

  "13.5": answeredAs(RESULT, player => {
    const run = runOf(player);
    if (!run) return;
    // the choice can't be left again, so it waits until somebody goes
    if (!party.membersOf(player).length) refuse(codes.EC_ERRO_FORMATION);
    const pools = poolsAt(player, run.floor);
    if (!pools.length) refuse(codes.EC_BUFF_LIMIT);
    if (run.blessing) refuse(codes.EC_BUFF_USED);
    // The offer is drawn once, one blessing from each pool, and kept in the run. Asking again
    // shows the same ones.
    if (!run.offer.length)
      run.offer = pools.map(pool => pick(pool)).map(({ type: id, value: level }) => ({ id, level }));
    const buff = run.offer.map(({ id, level }) => ({ itemid: id, itemcount: level }));
    player.send("13.5", { buff, nextIndex: run.floor });
  }),

  "13.6": answeredAs(RESULT, (player, { buffid }) => {
    const run = runOf(player);
    if (!run) return;
    if (run.blessing) refuse(codes.EC_BUFF_USED);
    // As long as `13.5` hasn't filled the offer, every id is refused here.
    run.blessing = run.offer.find(({ id }) => id === buffid) ?? refuse(codes.EC_ERROR_BUFF);
    return codes.EC_USE_BUFF;
  }),

  "13.10": answeredAs(RESULT, player => {
    const run = runOf(player);
    if (!run) return;
    // The default is evaluated only when no blessing is set, so a fight without one stops here,
    // before the party is looked at.
    const { floor, blessing = refuse(codes.EC_BUFF) } = run;
    if (waitingKinds(player).includes(BATTLE)) refuse(codes.EC_IN_FIGHT);
    const members = party.membersOf(player);
    if (!members.length) refuse(codes.EC_ERRO_FORMATION);
    player.send("13.7", { index: floor, buff: { itemid: blessing.id, itemcount: blessing.level } });
    const side = party.sideOf(player, BATTLE);
    // Each unit gets the blessing as its status. The heroes are noted in the order of the members,
    // by which `settle` hands out the lives.
    battle.start(player, {
      insid: floorRow(player, floor)!.number("副本id"),
      left: { ...side, units: side.units.map(unit => ({ ...unit, statuses: [blessing] })) },
      data: { day: today(), floor, heroes: members.map(({ owner, hero }) => ({ owner, id: hero.cardonlyid })) },
    });
  }),

  "13.9": answeredAs(RESULT, (player, { index }) => {
    const { top, taken } = kept.of(player);
    // A floor that doesn't exist and one without a first reward both give an empty list, and both
    // are refused below.
    const things = floorRow(player, index)?.pairs("首通奖励") ?? [];
    if (top < index || !things.length) refuse(codes.EC_TOP_INDEX);
    if (taken.includes(index)) refuse(codes.EC_FIRST_GOT);
    taken.push(index);
    player.reward(things);
    tell(player);
  }),
});

/** Each day the best are rewarded for their places. */
function rewardBest(world: World): void {
  const { rows } = world.tables.get("mydb_wujinshilianjiangli_tbl");
  for (const [index, { role }] of ranking(world, RankKind.ENDLESS).entries()) {
    // The index counts from 0 and a row's `id` is the last place it covers. With ids 1 and 3, the
    // first place gets row 1, the second and third get row 3, and the fourth ends the loop. The
    // rows must therefore be in rising order.
    const row = rows.find(row => row.number("id") > index);
    if (!row) return;
    sendMail(world.player(role)!, {
      title: "无尽试炼排名奖励",
      text: `你在{#bc3131 无尽试炼}中名列{#bc3131 第${index + 1}名}。这是今天的奖励，请查收！`,
      things: readPairs(row.text("排名奖励"), ";", ","),
    });
  }
}
