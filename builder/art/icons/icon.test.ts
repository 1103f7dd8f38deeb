/*
 * Guards against a drawing whose name no subject bears; the comparison with an empty list makes a
 * failure show the stray names.
 */
import { expect, test } from "vitest";
import { ownLooks } from "../items/own";
import { subjects } from "./subjects";

test("whatever has a look of its own is a thing of the tables", () => {
  const names = new Set([...subjects().values()].map(({ name }) => name));
  expect([...ownLooks.keys()].filter(name => !names.has(name))).toEqual([]);
});
