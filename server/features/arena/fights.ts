import { battleKind, logFights } from "#server/battle/battles";
import { type Player, placeOf, RankKind, record, seconds, type World } from "#server/feature";
import { listFight } from "../contests/briefings";
import { type Entrant, entryOf, isRobot, playerOf, teamOf } from "../contests/entrants";
import { sideOf } from "../heroes/sides";
import { numberOfSeason, pointsOf, rewardsAt, setPoints } from "./season";

/** As battles, line-ups and lists of replays number the arena. */
export const BATTLE = 3;
const LINE_UP = 1;
const REPLAYS = 2;
export const GROUND = 19_003;

/** What a win moves between equals, the more the better the loser stood; always the same for both sides. */
const usual = 20;
const [least, most] = [5, 40];

/** So many fights a player sees. */
const mostLogs = 20;

type Log = netData.Body<netData.pbRaceFightLog>;

export const logs = record("arenaLogs", () => ({ fights: [] as Log[] }));

/** What a player has done in a season; another one begins anew. */
const seasons = record("arenaSeason", () => ({ season: -1, fights: 0, chest: 0 }));

export function seasonOf(player: Player) {
  const own = seasons.of(player);
  const season = numberOfSeason(player);
  if (own.season !== season) Object.assign(own, { season, fights: 0, chest: 0 });
  return own;
}

/** Moves points from the loser to the winner when the attacker has won; tells how many. */
function movePoints(world: World, attacker: Entrant, defender: Entrant): number {
  const [own, other] = [pointsOf(world, attacker), pointsOf(world, defender)];
  const points = Math.min(Math.max(Math.round(usual + (other - own) / usual), least), most);
  setPoints(world, attacker, own + points);
  // nobody falls out of the ranking
  setPoints(world, defender, Math.max(other - points, 1));
  return points;
}

/** Writes a fight down for one side, if that is a player's; his older ones are forgotten. */
function remember(world: World, own: Entrant, other: Entrant, resulttype: number, fight: number, points: number): void {
  const player = playerOf(world, own);
  const rival = entryOf(world, other);
  if (!player || !rival) return;
  const me = entryOf(world, own)!;
  const log: Log = {
    fightindex: fight,
    resulttype,
    changepoing: points,
    thetime: seconds(),
    myname: me.name,
    myonlyid: own,
    mylevel: me.level,
    myheadId: me.headId,
    myheadframeid: me.headframeid,
    targetname: rival.name,
    targetonlyid: rival.role,
    targetlevel: rival.level,
    targetheadId: rival.headId,
    targetheadframeid: rival.headframeid,
    targetbotid: rival.robot,
  };
  logFights(world, logs.of(player).fights, log, mostLogs, ({ fightindex = 0 }) => [fightindex]);
}

/** What follows from a fight in the arena; tells how many points it has moved. */
export function conclude(world: World, [attacker, defender]: readonly [Entrant, Entrant], fight: number, win: boolean) {
  // whoever fights there for the first time has a place from then on
  const points = win ? movePoints(world, attacker, defender) : 0;
  if (!win) setPoints(world, attacker, pointsOf(world, attacker));
  remember(world, attacker, defender, win ? 0 : 1, fight, points);
  remember(world, defender, attacker, win ? 3 : 2, fight, points);
  listFight(world, { fight, kind: REPLAYS, sides: [attacker, defender] });
  if (!isRobot(defender)) world.player(defender)?.send("16.21", {});
  return points;
}

const challenge = battleKind<{ rival: Entrant }>({
  type: BATTLE,
  settle(player, { win, fight, data: { rival } }) {
    const { world, id } = player;
    const other = entryOf(world, rival);
    if (!other) return;
    const rewards = rewardsAt(world, placeOf(player, RankKind.ARENA));
    const moved = conclude(world, [id, rival], fight, win);
    seasonOf(player).fights++;
    player.did("arenaFight");
    const things = rewards.pairs(win ? "挑战成功奖励" : "挑战失败奖励");
    const afterwards = (): void =>
      player.send("16.9", {
        thecode: 0,
        iswin: win,
        myfinalracepoint: pointsOf(world, id),
        mychangeracepoint: moved,
        targetname: other.name,
        targetlev: other.level,
        targetsex: other.sex,
        targetchangeracepoint: moved,
        targetfinalracepoint: pointsOf(world, rival),
        items: player.asItems(things),
        headid: other.headId,
        targetheadframe: other.headframeid,
      });
    return { things, afterwards };
  },
});

export const startChallenge = (player: Player, rival: Entrant): void =>
  void challenge.start(player, {
    insid: GROUND,
    left: sideOf(player, BATTLE, LINE_UP),
    right: teamOf(player.world, rival, BATTLE, LINE_UP),
    data: { rival },
  });
