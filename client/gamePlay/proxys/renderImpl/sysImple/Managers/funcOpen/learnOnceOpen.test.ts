/*
 * Checks that the question goes out after a wait, and not once the server has told the state.
 */
import { expect, test, vi } from "vitest";
import { UINotice } from "#client/game/acg/render/UINotice";
import { answer, pass, startScreens, tell } from "#test/kit/screens";
import { FunID } from "../Others/FunID";
import { learnOnceOpen } from "./learnOnceOpen";

startScreens();

test("a server is asked how a feature stands, unless it tells that by itself", () => {
  const ask = vi.fn();
  learnOnceOpen(FunID.PRACTICE_TOWER, "16.25", ask);
  const enter = (isTold: boolean): number => {
    tell(UINotice.FUNC_CONDITION_INITED, undefined, true);
    if (isTold) answer("16.25", {});
    pass(1500);
    return ask.mock.calls.length;
  };
  // The counts add up: the first entry asks, the answer stops the second, and the third finds the
  // state known.
  expect([enter(false), enter(true), enter(false)]).toEqual([1, 1, 1]);
});
