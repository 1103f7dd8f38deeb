/*
 * Runs a daily limited fight against a boss whom the activity's only line names. A request finds
 * the boss through the player's part of the event, uses or buys an attempt, and reports the new
 * counts before it starts the battle or confirms the purchase. When the battle is over, the damage
 * done picks the reward from a table. Requests, refusals and news all go out under one message id.
 */
import { worldBoss as columns, fightPrice, type WorldBoss } from "#client/gamePlay/rules/worldBoss";
import { emWorldBossRet as codes } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { monstersOf } from "#server/battle/teams";
import { answeredAs, bulletin, feature, type Player, refuse, tries } from "#server/feature";
import { hasTeam } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { activityKind } from "./kinds";
import { Part } from "./Part";

/** As battles are numbered. */
const BATTLE = 26;
const LIFE = 1;
/** Everything about him is answered under this id. */
const RESULT = "28.66";

const event = activityKind({
  tabs: [[18, 1]],
  // its only line names the boss
  reaches: () => false,
  // The bulletin is declared further down and itself needs this event, so it may be read only
  // inside a function; naming its method here directly would fail while the module loads.
  tell: ({ player }) => news.tell(player),
  ends: world => world.online.forEach(news.tellNews),
});

/** The boss who is there, if the event runs. */
function bossOf(player: Player): WorldBoss | undefined {
  // Without a part there is no line, and the result is undefined. Whether the event is open isn't
  // asked here, but in findBoss.
  const [line] = Part.in(player, event)?.lines ?? [];
  return line && player.world.tables.get("mydb_shijieboss_tbl").find(line.param3)?.as(columns);
}

const attempts = tries<WorldBoss>("worldBoss", {
  free: (_, { freeNum }) => freeNum,
  buys: (_, { buyNum }) => buyNum,
  // The price depends on how many attempts were bought before.
  price: (_, bought, boss) => fightPrice(boss, bought),
});

const news = bulletin(RESULT, player => {
  const boss = bossOf(player);
  if (!boss) return {};
  const { used, bought } = attempts.today(player, boss);
  return { dailyBattleVal: used, dailyBuyVal: bought, oakey3: boss.id };
});

/** Nobody beats him: the more damage somebody does, the better he is paid. */
const battle = battleKind({
  type: BATTLE,
  alwaysWon: true,
  settle({ world: { tables } }, { insid, life }) {
    const [{ attrs }] = monstersOf(tables, insid).units;
    // The battle reports life as the share that is left: 0.75 of 2,000,000 means 500,000 damage.
    const damage = (1 - life.right[0]) * attrs.find(({ type }) => type === LIFE)!.value;
    // Takes the last row whose damage is reached, so the rows must ascend. Rounding matters
    // because 1 - 0.9 falls just short of 0.1 and would miss a row at exactly 100 of 1,000 life.
    // Below the first row there are no things.
    const step = tables.get("mydb_server_worldBoss").rows.findLast(row => row.number("伤害") <= Math.round(damage));
    return { things: step?.pairs("奖励") };
  },
});

function findBoss(player: Player): WorldBoss {
  const boss = Part.in(player, event)?.isOpen && bossOf(player);
  return boss || refuse(codes.EC_OPEN);
}

/** A boss whom all players fight, some times a day. */
export const worldBoss = feature({
  "28.67": answeredAs(RESULT, (player: Player) => {
    const boss = findBoss(player);
    if (!hasTeam(player)) refuse(codes.EC_FORMATION);
    if (waitingKinds(player).includes(BATTLE)) refuse(codes.EC_ING);
    // Comes after the other checks, so a missing team or a battle still waiting costs no attempt.
    if (!attempts.use(player, boss)) refuse(codes.EC_LIMITS);
    news.tell(player);
    battle.start(player, { insid: boss.insID, left: sideOf(player, BATTLE), data: {} });
  }),

  "28.68": answeredAs(RESULT, (player: Player) => {
    const boss = findBoss(player);
    // Attempts can be bought only when none are left.
    if (attempts.left(player, boss) > 0) refuse(codes.EC_MORE);
    attempts.buy(player, { soldOut: () => refuse(codes.EC_DAILY), tooDear: () => refuse(codes.EC_YB) }, boss);
    news.tell(player);
    return codes.EC_BUY_SUCC;
  }),
});
