import { expect, test } from "vitest";
import { UINotice } from "#client/game/acg/render/UINotice";
import { answer, pass, startScreens, takeRequests, tell } from "#test/kit/screens";
import "../friend/FriendManager";
import "../levCrystal/LevCrystalManager";
import "../practice/PracticeTowerManager";

startScreens();

/** What is asked for when the player comes into the game. */
function enter(told = (): void => {}): (object | undefined)[] {
  tell(UINotice.FUNC_CONDITION_INITED, undefined, true);
  told();
  pass(1500);
  return takeRequests();
}

test("a server that tells nothing is asked for what other screens need: friends, the crystal, the floor of the tower", () => {
  expect(enter()).toEqual([["10.1", { btType: 0 }], ["16.24", { querytype: 0 }], ["3.110"]]);
  const told = (): void => {
    answer("10.2", {});
    answer("16.25", {});
    answer("3.110", { lev: 180 });
  };
  expect([enter(told), enter()]).toEqual([[], []]);
});
