/*
 * Runs a tower whose floors are fought one after the other. A request "16.24" goes by its
 * querytype to a handler; challenge starts a battle, and settle takes the result later, raises the
 * player's highest floor and passes the victory to the ranking and to the records of that floor.
 * The highest floor also decides which floors he can sweep and which goals he can claim. A
 * player's progress lies in kept, the best victories of each floor in victories, which belongs to
 * the world.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pBTowerWipeRet, pbQueryTower, pbTowerQueryTargetRet } from "#messages/codes";
import { battleKind, holdFights, waitingKinds } from "#server/battle/battles";
import {
  feature,
  type Player,
  RankKind,
  type Row,
  rank,
  ranking,
  record,
  refuseBy,
  snapshot,
  tries,
  type World,
} from "#server/feature";
import { isOpen } from "./functions";
import { scoreOf } from "./heroes/formations";
import { sideOf } from "./heroes/sides";
import { wornTitle } from "./looks/titles";
import { looksOf } from "./settings";
import { bodyOf } from "./social/rankings";
import { Privilege, privilegeOf } from "./vip";

const { QT_UI, QT_FIGHT, QT_REC, QT_BUY, QT_WIPE, QT_TARGET } = pbQueryTower;

const BATTLE = 4;
const leaders = 50;
/** Among players on one floor, fewer rounds count more. */
const mostRounds = 1000;

/** How high a player has come, the goals that he has claimed, and his victories by floor. */
const kept = record("tower", () => ({
  top: 0,
  goals: 0,
  fights: {} as Record<number, { fight: number; rounds: number }>,
}));
const sweeps = tries("towerSweeps", {
  free: ({ world }) => world.tables.constant(constants.TOWER_SWEEPS),
  buys: player => player.world.tables.constant(constants.TOWER_BUYS) + privilegeOf(player, Privilege.TOWER),
  price({ world: { tables } }, bought) {
    // The price rises with the number already bought, up to a cap. Say it starts at 50, rises by
    // 10 and is capped at 100: the third costs 70, the sixth and later ones 100.
    const price = tables.constant(constants.TOWER_PRICE) + bought * tables.constant(constants.TOWER_RAISE);
    return Math.min(price, tables.constant(constants.TOWER_MOST_PRICE));
  },
});

/** The free sweeps that he has left today, and how high he has come. */
export const freeSweeps = (player: Player): { top: number; left: number } => ({
  top: kept.seenOf(player).top,
  left: Math.min(player.world.tables.constant(constants.TOWER_SWEEPS), sweeps.left(player)),
});

interface Victory {
  role: number;
  rounds: number;
  power: number;
  fight: number;
}

const fightOf = ({ fight }: Victory): number => fight;

/** The best victories of each floor: by the fewest rounds, and by the weakest line-up. */
const victories = record("towerRecords", () => ({}) as Record<number, readonly [fastest: Victory, weakest: Victory]>);

const floorsOf = ({ tables }: World): readonly Row[] => tables.get("mydb_shilianzhitajiangli_tbl").rows;
const findFloor = ({ world }: Player, floor: number): Row | undefined =>
  world.tables.get("mydb_shilianzhitajiangli_tbl").find(floor);

const battle = battleKind<{ floor: number; power: number }>({
  type: BATTLE,
  settle(player, { win, rounds, fight, data: { floor, power } }) {
    const state = kept.of(player);
    // Has to be worked out before climbTo raises top, or it would be false for a new floor too. A
    // victory on a floor cleared before brings no reward and no record.
    const isFirst = win && floor === state.top + 1;
    const things = isFirst ? findFloor(player, floor)!.pairs("首通奖励") : [];
    if (isFirst) {
      state.fights[floor] = { fight, rounds };
      holdFights(player.world, [fight]);
      climbTo(player, floor, rounds);
      remember(player, floor, { role: player.id, rounds, power, fight });
      player.did("towerFloor", 1, { floor });
    }
    // Reads the counts when it is called and not when it is made; by then top is raised, so the
    // client gets the new topfloor.
    const afterwards = (): void => {
      const { used: donetime } = sweeps.today(player);
      const { top: topfloor } = kept.seenOf(player);
      const prizeitems = player.asItems(things);
      player.send("16.30", { donetime, topfloor, prizeitems, isfirst: isFirst, iswin: win, fightid: fight, rounds });
      if (isFirst) tellVictories(player);
    };
    return { things, afterwards };
  },
});

declare global {
  interface Deeds {
    /** A floor of the trial tower was cleared for the first time. */
    towerFloor: { floor: number };
    /** A floor was swept. */
    towerSweep: object;
  }
}

/** Makes a floor the highest one that a player has cleared, with so many rounds. */
export function climbTo(player: Player, floor: number, rounds: number): void {
  kept.of(player).top = floor;
  // One floor more outweighs any difference in rounds. Floor 12 in 7 rounds gives 12,993, which
  // listLeaders turns back into 12 and 7. Rounds have to lie between 1 and 1000: with 0 the value
  // would be 13,000 and be read as floor 13.
  rank(player, RankKind.TOWER, floor * mostRounds + mostRounds - rounds);
}

function remember({ world }: Player, floor: number, victory: Victory): void {
  const all = victories.of(world);
  // On a floor without records the new victory stands in for both and fills both places. Later
  // ones must be strictly better, so at a tie the older one stays.
  const before = all[floor] ?? [];
  const [fastest = victory, weakest = victory] = before;
  all[floor] = [victory.rounds < fastest.rounds ? victory : fastest, victory.power < weakest.power ? victory : weakest];
  // Hands over the fights now on record and those from before. One victory can fill both places,
  // so the same fight may stand in a list twice.
  holdFights(world, all[floor].map(fightOf), before.map(fightOf));
}

const tellVictories = (player: Player): void =>
  player.send("16.31", {
    infos: Object.entries(kept.seenOf(player).fights).map(([floor, { fight, rounds }]) => ({
      floor: Number(floor),
      fightid: fight,
      rounds,
    })),
  });

/** The tower's best players. */
const listLeaders = snapshot((world): netData.Body<netData.pbTowerRankSingle>[] =>
  ranking(world, RankKind.TOWER, leaders).map(({ role, value, since }) => {
    const player = world.player(role)!;
    const { headId, headframeid } = looksOf(player);
    return {
      name: player.role.name,
      icon: player.role.sex,
      record: Math.floor(value / mostRounds),
      round: mostRounds - (value % mostRounds),
      triggertime: since,
      headId,
      bodyId: bodyOf(player),
      onlyid: role,
      headframe: headframeid,
      titleId: wornTitle(player),
    };
  }),
);

function tell(player: Player): void {
  const { used: donetime, bought: buyedtime } = sweeps.today(player);
  const { top: topfloor, goals: targetindex } = kept.seenOf(player);
  const state = { donetime, buyedtime, wipetime: donetime, topfloor, targetindex };
  player.send("16.25", { ...state, rankinfo: { infos: listLeaders(player) } });
}

function challenge(player: Player, floor: number): void {
  const refuse = (code: number) => refuseBy("2.6", { maincmd: 16, subcmd: 27, code });
  const { top } = kept.seenOf(player);
  if (!isOpen(player, functions.PRACTICE_TOWER)) refuse(1);
  // A player who has cleared the last floor would pass the next check with top + 1, but there is
  // no row for it, and the battle couldn't be set up.
  if (floor > floorsOf(player.world).length) refuse(3);
  // Just the next floor can be fought: with a top of 7, floor 8 goes on, 9 gets code 2 and 7 gets
  // code 10.
  if (floor !== top + 1) refuse(floor > top ? 2 : 10);
  // Another battle of this kind has to be settled first, since top doesn't rise before that.
  if (waitingKinds(player).includes(BATTLE)) refuse(4);
  const left = sideOf(player, BATTLE);
  if (!left.units.length) refuse(6);
  player.sendResult("16.27", 0);
  const insid = findFloor(player, floor)!.number("副本编号");
  // The power is taken at the start and travels with the battle, so settle records the score that
  // the player had when he set out.
  battle.start(player, { insid, left, data: { floor, power: scoreOf(player) } });
}

function sweep(player: Player, floor: number): void {
  const { EC_CANT, EC_NODATA, EC_NOTIME } = pBTowerWipeRet;
  const refuse = (thecode: number) => refuseBy("16.34", { thecode });
  const row = findFloor(player, floor) ?? refuse(EC_NODATA);
  if (floor > kept.of(player).top) refuse(EC_CANT);
  // use spends a sweep, so it stands behind the checks that can still refuse the floor.
  if (!sweeps.use(player)) refuse(EC_NOTIME);
  const things = row.pairs("扫荡奖励");
  player.gain(things);
  player.did("towerSweep");
  player.send("16.34", { prizeitems: player.asItems(things), daywipetime: sweeps.today(player).used });
}

function buy(player: Player): void {
  const refuse = (code: number) => refuseBy("2.6", { maincmd: 16, subcmd: 33, code });
  if (!isOpen(player, functions.PRACTICE_TOWER)) refuse(1);
  sweeps.buy(player, { soldOut: () => refuse(2), tooDear: () => refuse(3) });
  player.sendResult("16.33", { code: 0, parm1: sweeps.today(player).bought });
}

function claim(player: Player, goal: number): void {
  const { EC_NODATA, EC_NOCONDTION, EC_GOT } = pbTowerQueryTargetRet;
  const refuse = (thecode: number) => refuseBy("16.35", { thecode });
  const row = player.world.tables.get("mydb_shilianzhitamubiao_tbl").find(goal) ?? refuse(EC_NODATA);
  const state = kept.of(player);
  if (goal <= state.goals) refuse(EC_GOT);
  // Goals are claimed in order: with 3 claimed, 3 and below get EC_GOT, 5 and above EC_NOCONDTION,
  // and 4 needs a top that reaches the number in its row.
  if (goal > state.goals + 1 || state.top < row.number("目标参数")) refuse(EC_NOCONDTION);
  const things = row.pairs("奖励");
  player.gain(things);
  state.goals = goal;
  player.send("16.35", { prizeitems: player.asItems(things), theindex: goal });
}

function showRecords(player: Player, floor: number): void {
  // The place in the pair becomes the rectype: 0 for the fewest rounds, 1 for the weakest line-up.
  // A floor without records gives an empty list, which is still sent.
  const infos = (victories.of(player.world)[floor] ?? []).map(({ role, rounds, power, fight }, rectype) => {
    const winner = player.world.player(role)!;
    return {
      floor,
      rectype,
      name: winner.role.name,
      icon: winner.role.sex,
      round: rounds,
      fightscore: power,
      fightid: fight,
      nheadId: looksOf(winner).headId,
      nbodyId: bodyOf(winner),
    };
  });
  player.send("16.32", { infos });
}

const requests: { readonly [kind: number]: (player: Player, parameter: number) => void } = {
  [QT_UI]: tell,
  [QT_FIGHT]: challenge,
  [QT_REC]: showRecords,
  [QT_BUY]: buy,
  [QT_WIPE]: sweep,
  [QT_TARGET]: claim,
};

/** The trial tower: floors that are fought for once, one after the other, and swept from then on. */
export const tower = feature({
  enter(player) {
    tell(player);
    tellVictories(player);
  },
  midnight: tell,
  "16.24"(player, { querytype, parm1 }) {
    // A querytype without a handler is passed over and gets no answer.
    requests[querytype]?.(player, parm1);
  },
});
