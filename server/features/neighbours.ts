import { ExpectedTeams } from "#server/battle/expected";
import {
  feature,
  HeroBook,
  type Player,
  RankKind,
  type Row,
  rank,
  record,
  seconds,
  WealthType,
  type World,
} from "#server/feature";
import { progress } from "./adventure/progress";
import { kept as endless } from "./endless/run";
import { ADVENTURE, lineUpsOf, tellScores } from "./heroes/formations";
import { isUnplayed } from "./social/unplayed";
import { climbTo } from "./tower";

const HOUR = 3600;

/** When the first player came, and when the neighbours went on last. */
const kept = record("neighbours", () => ({ since: seconds(), last: 0 }));

/**
 * Roles that nobody plays, so that players are never alone. Some are always a little ahead of those who have begun with the
 * world, others take their time.
 */
export const neighbours = feature({
  // whoever looks for others finds them, and the rewards of the night are for those who are ahead then
  order: 0,
  enter: ({ world }) => goOn(world),
  newDay: goOn,
});

function goOn(world: World): void {
  const times = kept.of(world);
  if (seconds() - times.last < HOUR) return;
  times.last = seconds();
  const teams = new ExpectedTeams(world.tables);
  const hours = (seconds() - times.since) / HOUR;
  for (const row of world.tables.get("mydb_server_neighbours").rows) {
    const name = `s1.${row.text("名字")}`;
    const player = world.playerNamed(name) ?? world.player(world.createRole("", name, row.number("性别"))!.id)!;
    const age = row.number("领先小时") + (hours * row.number("步调")) / 100;
    // a player may have the name
    if (isUnplayed(player)) bringTo(player, teams.stageAt(age), teams);
  }
}

/** Gives him what players have who come to a stage. */
function bringTo(player: Player, row: Row, teams: ExpectedTeams): void {
  const stage = row.number("关卡");
  if (progress.of(player).stage === stage) return;
  Object.assign(progress.of(player), { stage, cleared: stage - 1 });
  player.wallet.set(WealthType.LEVEL, row.number("角色等级"));
  rank(player, RankKind.STAGE, stage - 1);
  endless.of(player).top = row.number("无尽试炼关卡");
  rank(player, RankKind.ENDLESS, endless.of(player).top);
  const floor = row.number("试炼塔楼层");
  // everybody has needed another number of rounds
  if (floor) climbTo(player, floor, 4 + (player.id % 6));
  enlist(player, row.number("战力"), teams);
}

/** Makes his heroes those of a team with this combat power. */
function enlist(player: Player, power: number, teams: ExpectedTeams): void {
  const { heroes, world } = player;
  const { units, gear } = teams.make(power, player.id);
  lineUpsOf(player)[ADVENTURE].heroes = units.map(({ cardid, lev, pos }, index) => {
    const hero = heroes.all[index] ?? heroes.add(cardid);
    const worn = gear.map(dwBaseID => ({ i64ItemID: world.newId(), dwBaseID, dwCount: 1 }));
    Object.assign(hero, { cardid, lev, insqua: HeroBook.of(world.tables).level(lev)!.insqua, worn });
    heroes.change(hero);
    return { id: hero.cardonlyid, pos };
  });
  player.atEnd(tellScores);
}
