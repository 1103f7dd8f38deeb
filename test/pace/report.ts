/*
 * Prints a player's progress to the console and writes its details into two files. The table, gaps
 * and visits come straight from his diary, while showTimes sets his victories against the ages
 * that each ladder names. listThings turns the flows, which are kept by habit, into one line for
 * each thing, and nameOf finds what to call it.
 */
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { root } from "#server/settings";
import { Diary } from "./Diary";
import type { Gamer } from "./Gamer";
import { type Ladder, ladders } from "./ladders";

const folder = join(root, "build/pace");

const line = (cells: readonly (string | number)[]): string => cells.map(cell => String(cell).padStart(8)).join("");

/** Shows what a player had when; his whole diary goes into a file. */
export function print(gamer: Gamer): void {
  const { diary } = gamer;
  console.log([Diary.headings, ...diary.table].map(line).join("\n"));
  const gaps = diary.gaps.map(({ from, minutes }) => `${minutes.toFixed(0)} from minute ${from.toFixed(0)}`);
  console.log(`\nmore than two minutes without anything new: ${gaps.join(", ") || "never"}`);
  console.log(diary.visits.summarize().join("\n"));
  for (const ladder of ladders) console.log(`${ladder.name}: ${showTimes(gamer, ladder)}`);
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, "diary.txt"), diary.lines.join("\n"));
  writeFileSync(join(folder, "things.txt"), listThings(gamer).join("\n"));
  console.log(`his diary, and where all things came from and went to: ${folder}`);
}

/** The times at which he has won the battles that a ladder names, and at which he should have. */
function showTimes({ world, diary }: Gamer, { table, battle, step, ages }: Ladder): string {
  const { rows } = world.tables.get(table);
  const times = ages.map(([named, age]) => {
    // A row of another step, or a battle without victories, gives an empty list, which flatMap
    // drops.
    const victories = rows.flatMap(
      row => (row.number(step) === named && diary.victories.get(row.number(battle))) || [],
    );
    // Without victories the minimum is Infinity, which shows as "never" below.
    const first = Math.min(...victories);
    return `${named} ${Number.isFinite(first) ? `after ${showAge(first)}` : "never"} (${showAge(age)})`;
  });
  return times.join(", ");
}

/**
 * Takes hours: 1.5 gives "90 min", 47 gives "47 h" and 60 gives "2.5 days".
 */
const showAge = (hours: number): string =>
  hours < 2
    ? `${Math.round(hours * 60)} min`
    : hours < 48
      ? `${Math.round(hours)} h`
      : `${(hours / 24).toFixed(1)} days`;

/** Everything he has, and which habits have brought and used it. */
function listThings(gamer: Gamer): string[] {
  const { flows } = gamer.diary;
  const belongings = gamer.belongings();
  // Several habits can move the same thing, so a set keeps its id from getting two lines.
  const ids = new Set([...flows.values()].flatMap(things => [...things.keys()]));
  return [...ids].sort().map(id => {
    const parts = [...flows].flatMap(([habit, things]) => {
      const flow = things.get(id);
      return flow ? [`${habit} ${flow.in ? `+${flow.in}` : ""}${flow.out ? `-${flow.out}` : ""}`] : [];
    });
    return `${nameOf(gamer, id)} (${id}): ${belongings.get(id) ?? 0} left; ${parts.join(", ")}`;
  });
}

function nameOf({ world, book }: Gamer, id: number): string {
  if (!id) return "combat power";
  const currencies = world.tables.get("mydb_ziyuanmeiju_tbl").rows;
  // A currency takes the name of the item its row refers to; without a row, or with 0 in it, the
  // id itself is looked up.
  const item = currencies.find(row => row.number("VCT") === id)?.number("对应物品") || id;
  return world.tables.get("mydb_item_base_tbl_utf8").find(item)?.text("物品名称_su8") ?? book.form(id)?.name ?? "?";
}
