import { attributesById } from "#client/gamePlay/rules/attributes";
import type { Entry } from "./Entry";
import { skillRow, type Wielder } from "./skillRows";
import type { Skill } from "./skills";
import type { Cells } from "./tableText";
import { jobs, percentages } from "./words";

// Skills that heroes have by what they wear: nobody casts them, they only change attributes.

/** Reads such a skill from a line of a sheet. */
export const passiveSkill = (entry: Entry, id: number, name: string, changes: string): Skill => ({
  id,
  name: entry.text(name),
  kind: "art",
  wait: 0,
  firstWait: 0,
  damage: 0,
  heal: 0,
  shield: 0,
  drain: 0,
  blows: 1,
  changes: entry.pairs(changes, percentages),
  icon: entry.icon,
  note: entry.text("note"),
});

const nobody: Wielder = { look: { weapon: "staff" }, campWord: "阳", job: jobs.法师, last: 1 };

export const passiveRow = (skill: Skill, level: number): Cells => skillRow(nobody, skill, level);

/** All attributes by the names that players read. */
export const attributeNames: Readonly<Record<string, number>> = Object.fromEntries(
  [...attributesById.values()].filter(({ name }) => name).map(({ id, name }) => [name, id]),
);

/** Sheets have percentages as people read them, tables hundredths of them. */
export const inTables = (attribute: number, value: number): number =>
  attributesById.get(attribute)?.percent ? value * 100 : value;
