import { ExpectedTeams, growthAt } from "#server/battle/expected";
import {
  feature,
  HeroBook,
  type Player,
  RankKind,
  type Row,
  rank,
  record,
  WealthType,
  type World,
} from "#server/feature";
import { progress, stageRow } from "./adventure/progress";
import { kept as endless } from "./endless/run";
import { ADVENTURE, lineUpsOf, tellScores } from "./heroes/formations";
import { climbTo } from "./tower";

const settled = record("neighbours", () => ({ done: false }));

/** Roles that nobody plays, so that the first players of a world aren't alone. They have come as far as players do. */
export const neighbours = feature({
  // whoever looks for others finds them
  order: 0,
  enter({ world }) {
    const kept = settled.of(world);
    if (kept.done) return;
    kept.done = true;
    const teams = new ExpectedTeams(world.tables);
    for (const row of world.tables.get("mydb_server_neighbours").rows) settle(world, row, teams);
  },
});

function settle(world: World, row: Row, teams: ExpectedTeams): void {
  const role = world.createRole("", `s1.${row.text("名字")}`, row.number("性别"));
  // a player may have the name
  if (!role) return;
  const player = world.player(role.id)!;
  const stage = row.number("冒险关卡");
  Object.assign(progress.of(player), { stage: stage + 1, cleared: stage });
  player.wallet.set(WealthType.LEVEL, stageRow(player)!.number("开启挑战所需等级"));
  rank(player, RankKind.STAGE, stage);
  endless.of(player).top = row.number("无尽试炼关卡");
  rank(player, RankKind.ENDLESS, endless.of(player).top);
  const floor = row.number("试炼塔楼层");
  if (floor) climbTo(player, floor, row.number("试炼塔回合"));
  enlist(player, teams, stage);
}

/** Gives him the heroes who are expected at his stage, in a line-up. */
function enlist(player: Player, teams: ExpectedTeams, stage: number): void {
  const book = HeroBook.of(player.world.tables);
  const { units } = teams.make(growthAt(stage), player.id);
  lineUpsOf(player)[ADVENTURE].heroes = units.map(({ cardid, lev, pos }) => {
    const { cardonlyid: id } = player.heroes.add(cardid, { lev, insqua: book.level(lev)!.insqua });
    return { id, pos };
  });
  player.atEnd(tellScores);
}
