import { join } from "node:path";
import { root } from "../files";
import type { ContentError } from "../Step";
import { type Entry, readEntries } from "./Entry";
import { type Family, sheets } from "./families";
import { heroItemOf } from "./items";
import type { Cells } from "./tableText";

/** Table cells tell odds in thousandths of a percent. */
const WHOLE = 100_000;
const starWords = "零一二三四五";

interface Prize {
  item: number;
  count: number;
  camp: number;
  name: string;
}

/** What can come of each draw and how often: the server draws from these rows, and players see them before they pay. */
export function drawRows(families: readonly Family[], errors: ContentError[]): Cells[] {
  const lines = readEntries(join(root, sheets, "draws.csv"), errors);
  const draws = new Set(lines.map(line => line.number("draw")));
  const rows = [...draws].flatMap(draw =>
    rowsOf(
      draw,
      lines.filter(line => line.number("draw") === draw),
      families,
    ),
  );
  return rows.map((row, index) => ({ 索引: index + 1, ...row }));
}

function rowsOf(draw: number, lines: readonly Entry[], families: readonly Family[]): Cells[] {
  const percent = lines.reduce((sum, line) => sum + line.number("percent"), 0);
  if (Math.abs(percent - 100) > 1e-9) lines[0].wrong("percent", `draw ${draw} adds up to ${percent} percent`);
  const named = new Set<string>();
  return lines.flatMap(line => {
    const star = line.number("star");
    const group = lines.filter(other => other.number("star") === star);
    const text = describe(star, group);
    const prizes = [...heroesOf(line, families, named), ...thingsOf(line)];
    if (!prizes.length) line.wrong("heroes", "nothing comes of this line");
    const share = Math.round((line.number("percent") / 100) * WHOLE);
    return prizes.map(({ item, count, camp, name }, place) => ({
      抽卡类型: draw,
      道具ID: item,
      星级: star,
      阵营: camp,
      顺序: group.indexOf(line) * 100 + place + 1,
      道具名称: name,
      道具数量: count,
      // rounded so that the line keeps its whole share
      概率: Math.round((share * (place + 1)) / prizes.length) - Math.round((share * place) / prizes.length),
      概率文本: text,
    }));
  });
}

/** Heroes by their names, or all of a camp who are found with the line's star and stand in no line before. */
function heroesOf(line: Entry, families: readonly Family[], named: Set<string>): Prize[] {
  const words = line.parts("heroes").map(({ word }) => word);
  const known = new Set(families.flatMap(({ name, campWord }) => [name, campWord]));
  for (const word of words) if (!known.has(word)) line.wrong("heroes", `nobody knows "${word}"`);
  const heroes = families.filter(
    ({ name, campWord, first }) =>
      words.includes(name) || (words.includes(campWord) && first === line.number("star") && !named.has(name)),
  );
  for (const { name } of heroes) named.add(name);
  return heroes.map(family => ({ item: heroItemOf(family), count: 1, camp: family.camp, name: family.name }));
}

const thingsOf = (line: Entry): Prize[] =>
  line.parts("things").map(({ word }) => {
    const [item, count] = word.split("_").map(Number);
    return { item, count, camp: -1, name: "" };
  });

/** How often anything of a star comes, and what is promised besides. */
function describe(star: number, lines: readonly Entry[]): string {
  const percent = lines.reduce((sum, line) => sum + line.number("percent"), 0);
  const promise = lines.map(line => line.text("text")).find(Boolean);
  return `${starWords[star]}星 {#3b9063 ${Number(percent.toFixed(3))}%}${promise ? `　{#a57610 ${promise}}` : ""}`;
}

/** Wishes at the altar, by what camps their pools have; yin and yang share the last. */
const wishes = { first: 13, last: 17 } as const;

/** The camp of a star card, 706141 to 706146, or of a hero's pieces, 709103 for the first camp's. */
const campOfThing = (item: number): number => (item < 709_000 ? item % 10 : Math.floor((item % 1000) / 100)) - 1;

/** The same for the altar's own preview, which tells odds in hundredths of a percent. */
export function wishRows(rows: readonly Cells[]): Cells[] {
  let sum = 0;
  let told = 0;
  /** Rounded so that all together keep their sum. */
  const hundredths = (odds: number): number => {
    sum += odds;
    const part = Math.round(sum / 10) - told;
    told += part;
    return part;
  };
  return rows
    .filter(({ 抽卡类型: draw }) => Number(draw) >= wishes.first && Number(draw) <= wishes.last)
    .map(({ 道具ID, 阵营: camp, 道具数量, 星级, 概率: odds, 道具名称 }, index) => ({
      索引: index + 1,
      道具ID,
      阵营: Number(camp) < 0 ? campOfThing(Number(道具ID)) : camp,
      道具数量,
      星级,
      概率: hundredths(Number(odds)),
      商品名称: 道具名称,
    }));
}
