/*
 * Walks the kinds made from the sheet and collects those whose shown values repeat.
 */
import { expect, it } from "vitest";
import { AttrType } from "#sys/Managers/attr/AttrType";
import { kindsOf, levelsOf, valueAt } from "./kinds";
import { readThings } from "./things";

it("shows a gain in each attribute with each level, as players read it", () => {
  const standing = kindsOf(readThings([])).flatMap(kind =>
    [kind.campAttribute, kind.jobAttribute].filter(Boolean).flatMap(attribute => {
      // Rounding can make two levels read alike; the set then holds fewer texts than there are
      // levels.
      const texts = levelsOf(kind).map(level => AttrType.toStr(attribute, valueAt(kind, attribute, level)));
      return new Set(texts).size < texts.length ? `${kind.name}: ${texts}` : [];
    }),
  );
  expect(standing).toEqual([]);
});
