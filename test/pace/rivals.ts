// Writes the members of the guilds of other servers, against which those of this world fight when there is no other with
// players. A guild of the tenth level is as strong as one whose members have played for three months.
//
//   npm run pace -- robots
import { join } from "node:path";
import { Dice } from "#server/battle/dice";
import { ExpectedTeams } from "#server/battle/expected";
import { root } from "#server/settings";
import { Tables } from "#server/world/tables";
import { writeTable } from "./tables";

const tables = new Tables(join(root, "build/server/tables"));
const teams = ExpectedTeams.of(tables);
const dice = new Dice(25);

const positions = 30;
/** The strongest of the first and of the last level, and what the last member has of that. */
const [first, last] = [60_000, 800_000];
const levels = 10;
const weakest = 0.55;

const powerAt = (level: number, pos: number): number =>
  Math.round(
    (first * (last / first) ** ((level - 1) / (levels - 1)) * (1 - ((1 - weakest) * (pos - 1)) / (positions - 1))) /
      100,
  ) * 100;

/** Merit for one, two and three stars: the better somebody stands, the more. */
const merits = (level: number, pos: number): readonly number[] =>
  [0.3, 0.6, 1].map(part => Math.round(part * (30 + level + positions - pos)));

/** Parts of names, as players get them when they choose by chance. */
const words = tables.get("mydb_playername_tbl_utf8").rows;
const wordsOf = (kind: number): string[] =>
  words.filter(row => row.number("字库标志") === kind).map(row => row.text("字库内容_su8"));
const [families, calls] = [wordsOf(1), [...wordsOf(2), ...wordsOf(3)]];
const known = new Set<string>();
const pick = (list: readonly string[]): string => list[Math.floor(dice.next() * list.length)];

function makeName(): string {
  const name = pick(families) + pick(calls);
  if (known.has(name)) return makeName();
  known.add(name);
  return name;
}

const rows = tables.get("mydb_server_rivals").rows.flatMap(rival => {
  const level = rival.number("等级");
  const [server] = rival.text("名字").split(".");
  return Array.from({ length: positions }, (_, index) => {
    const pos = index + 1;
    const id = 100 * rival.number("编号") + pos;
    const power = powerAt(level, pos);
    const [simple, normal, hard] = merits(level, pos);
    return {
      主键: id,
      公会等级: level,
      位置编号: pos,
      机器人阵容: teams
        .make(power, id)
        .units.map(unit => `${unit.cardid}_${unit.pos}`)
        .join("|"),
      机器人战斗力: power,
      机器人名字: `${server}.${makeName()}`,
      简单难度功勋: simple,
      普通难度功勋: normal,
      困难难度功勋: hard,
    };
  });
});

writeTable("guildWar/mydb_guildWar_tbl_utf8", rows);
