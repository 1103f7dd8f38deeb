/*
 * Reads the sheet of inscriptions into one record per line, with the strength of the last level
 * only; the inscriptions' step works out the lower levels from it.
 */
import { join } from "node:path";
import type { Pair } from "#client/game/resource/format/lists";
import { root } from "../files";
import { readEntries } from "../heroes/Entry";
import { attributeNames, inTables, passiveSkill } from "../heroes/passive";
import type { Skill } from "../heroes/skills";
import type { ContentError } from "../Step";

export const sheets = "content/inscriptions";

/** The types of strokes, by their words. */
const types = { 筋: 1, 骨: 2, 神: 3, 名篇: 4, 韵: 5 } as const;
const GREAT_WORK = types.名篇;
/**
 * The great work of kind 3 has skill 109403.
 */
const firstSkill = 109_400;

/** One inscription, as it is at its last level. */
export interface Kind {
  type: number;
  typeName: string;
  /**
   * Has to stay below 100: ids are type * 10000 + level * 100 + kind, so 100 at level 2 would meet
   * 0 at level 3.
   */
  kind: number;
  name: string;
  /** The letter on its stone. */
  sign: string;
  /**
   * Already in the tables' units; level 1 shows a sixth, so 600 here begins as 100.
   */
  strongest: readonly Pair[];
  /** Great works have one. */
  skill?: Skill;
  note: string;
}

export const readKinds = (errors: ContentError[]): Kind[] =>
  readEntries(join(root, sheets, "kinds.csv"), errors).map(entry => {
    const type = entry.word("type", types);
    const kind = entry.number("kind");
    return {
      type,
      typeName: entry.text("type"),
      kind,
      name: entry.text("name"),
      sign: entry.text("sign"),
      strongest: entry
        .pairs("strongest", attributeNames)
        .map(({ meaning, value }) => ({ type: meaning, value: inTables(meaning, value) })),
      skill: type === GREAT_WORK ? passiveSkill(entry, firstSkill + kind, "skill", "changes") : undefined,
      note: entry.text("note"),
    };
  });
