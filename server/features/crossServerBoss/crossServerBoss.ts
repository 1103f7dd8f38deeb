import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbCrossBossFightMsgRet as codes, pbCrossBossUI, pbQueryCrossBoss } from "#messages/codes";
import { keepFight } from "#server/battle/battles";
import { fight } from "#server/battle/fight";
import { monster, type Side } from "#server/battle/teams";
import {
  appointment,
  feature,
  happens,
  type Player,
  pick,
  type Row,
  record,
  refuseBy,
  roll,
  seconds,
  sendMail,
  tries,
  type World,
} from "#server/feature";
import type { Entrant } from "../contests/entrants";
import { type Stranger, strangerOf, strangerSide, strangersOf } from "../contests/strangers";
import { isOpen } from "../functions";
import { ADVENTURE, hasTeam } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { looksOf } from "../settings";
import { idOf, lifeOf, poolOf, rowsOf, stateOf, wound, woundsOf } from "./bosses";

/** As battles are numbered. */
const BATTLE = 37;
/** The boss stands in the middle of the front. */
const PLACE = 0;
const mostShown = 100;

/** How likely a player of another server fights in an hour. All of them together need about a day for all bosses. */
const eagerness = 0.06;
/** Strangers leave this part of a boss to the players of this server. */
const leftOver = 0.1;

const attempts = tries("crossServerBoss", {
  free: ({ world: { tables } }) => tables.constant(constants.CROSS_BOSS_TRIES),
  buys: () => 0,
  price: () => 0,
});

// ---- what players hear

const showState = (world: World, boss: Row): netData.Body<netData.pbSingleCrossBossInfo> => ({
  bossid: idOf(boss),
  relivetime: stateOf(world, boss).revives,
  lefthp: lifeOf(world, boss),
});

/** How somebody looks who has wounded a boss. */
function faceOf(world: World, id: Entrant) {
  const stranger = strangerOf(world, id);
  if (stranger) return { name: stranger.name, bodyid: stranger.look, headid: stranger.look };
  const player = world.player(id)!;
  const { headId, bodyId } = looksOf(player);
  return { name: player.role.name, bodyid: bodyId, headid: headId };
}

const showWounds = (world: World, boss: Row): netData.Body<netData.pbDetailCrossBossRank> => ({
  players: woundsOf(world, boss)
    .slice(0, mostShown)
    .map(({ id, damage }, index) => ({ onlyid: id, rank: index + 1, damage, ...faceOf(world, id) })),
});

const tellAttempts = (player: Player): void => player.send("16.79", { lefttime: attempts.today(player).used });

function show(player: Player, bossid: number): void {
  const { world } = player;
  const boss = rowsOf(world).find(row => idOf(row) === bossid);
  player.send("16.77", {
    infos: rowsOf(world).map(row => showState(world, row)),
    selbossid: bossid,
    onlyid: player.id,
    bossrank: boss && showWounds(world, boss),
    leftfighttime: attempts.today(player).used,
    thecode: isOpen(player, functions.CS_BOSS) ? pbCrossBossUI.EC_SUCC : pbCrossBossUI.EC_NOFUNC,
  });
}

// ---- the fight

/** Lets a team fight a boss who has what all others have left of him; gives its damage. */
function strike(world: World, boss: Row, left: Side) {
  const pool = poolOf(boss);
  const before = lifeOf(world, boss) / pool;
  const { record, life } = fight(world.tables, {
    seed: roll(2 ** 32),
    insid: boss.number("关卡id"),
    left,
    right: { units: [{ ...monster(world.tables, idOf(boss), PLACE), life: before }] },
  });
  return { record: { ...record, win: true }, damage: Math.round((before - life.right[0]) * pool) };
}

/** Whether a player has as many heroes of so many stars as a boss asks for. */
function isWorthy({ heroes }: Player, boss: Row): boolean {
  const [star, count] = boss.text("挑战条件").split("_").map(Number);
  return heroes.all.filter(hero => heroes.formOf(hero).star >= star).length >= count;
}

function challenge(player: Player, bossid: number): void {
  const { world } = player;
  const refuse = (thecode: number): never => refuseBy("16.78", { thecode, onlyid: player.id, selboss: bossid });
  if (!isOpen(player, functions.CS_BOSS)) refuse(codes.EC_NOFUNC);
  const boss = rowsOf(world).find(row => idOf(row) === bossid) ?? refuse(codes.EC_NOBOSS);
  if (stateOf(world, boss).revives) refuse(codes.EC_DIE);
  if (!isWorthy(player, boss)) refuse(codes.EC_NOCON);
  if (!hasTeam(player)) refuse(codes.EC_FIGHTERR);
  if (!attempts.use(player)) refuse(codes.EC_NOTIME);

  const { record: fightresult, damage } = strike(world, boss, sideOf(player, BATTLE));
  keepFight(player, fightresult);
  const kills = wound(world, boss, player.id, damage);
  const isLucky = happens(boss.number("奖励附加系数") / 100);
  const things = [...boss.pairs("挑战奖励"), ...(isLucky ? boss.pairs("概率奖励展示") : [])];
  player.gain(things);
  if (kills) payKiller(player, boss);
  player.did("fought", 1, { type: BATTLE });
  player.send("16.78", {
    thecode: codes.EC_SUCC,
    onlyid: player.id,
    bossrank: showWounds(world, boss),
    leftfighttime: attempts.today(player).used,
    simpleinfo: showState(world, boss),
    fightresult,
    selboss: bossid,
    killprizes: kills ? player.asItems(boss.pairs("击杀奖励")) : [],
    fightprizes: player.asItems(things),
    sendkillprize: kills,
  });
}

const payKiller = (player: Player, boss: Row): void =>
  sendMail(player, {
    title: "跨服首领击杀奖励",
    text: `您给予了跨服首领{#3b9063 ${boss.text("BOSS名称")}}最后一击，这是您的奖励。`,
    things: boss.pairs("击杀奖励"),
  });

// ---- players of other servers

function fightAsStranger(world: World, stranger: Stranger): void {
  const able = rowsOf(world).filter(boss => lifeOf(world, boss) > leftOver * poolOf(boss));
  if (!able.length) return;
  const boss = pick(able);
  const { damage } = strike(world, boss, strangerSide(world, stranger, ADVENTURE));
  const most = Math.floor(lifeOf(world, boss) - leftOver * poolOf(boss));
  wound(world, boss, stranger.id, Math.min(damage, most));
}

/** The next hour begins now: a world that was closed for a month doesn't make up for it. */
const hour = appointment("crossServerBossHour", (world: World) => {
  hour.set(world, seconds() + inSeconds.hour, {});
  const opens = world.tables.get("mydb_FunctionOpen_tbl").find(functions.CS_BOSS)!.number("开服天数");
  if (world.openDays <= opens) return;
  for (const stranger of strangersOf(world)) if (happens(eagerness)) fightAsStranger(world, stranger);
});

const begun = record("crossServerBossHours", () => ({ begun: false }));

/** Bosses whom the players of all servers fight together. */
export const crossServerBoss = feature({
  enter(player) {
    const hours = begun.of(player.world);
    if (!hours.begun) hour.set(player.world, seconds(), {});
    hours.begun = true;
    tellAttempts(player);
  },
  midnight: tellAttempts,
  "16.76"(player, { optype, bossid }) {
    if (optype === pbQueryCrossBoss.op_kill) challenge(player, bossid);
    else show(player, bossid);
  },
});
