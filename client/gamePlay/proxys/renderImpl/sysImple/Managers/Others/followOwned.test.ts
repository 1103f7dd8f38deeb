/*
 * Checks when `followOwned` calls its `show`: changes are counted also while the part is off the
 * stage, but shown only once it is on it.
 */
import { expect, test, vi } from "vitest";
import { UINotice } from "#client/game/acg/render/UINotice";
import { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { pass, startScreens, tell } from "#test/kit/screens";
import { followOwned } from "./followOwned";

startScreens();

function change(times = 1): void {
  for (let time = 0; time < times; time++) tell(UINotice.UPDATE_WEALTH, { type: 3 }, true);
  pass(20);
}

test("it is shown again once a frame while somebody looks, and once when he comes back to something old", () => {
  const part = new Container();
  const show = vi.fn();
  followOwned(part, show);
  const shown = [
    () => change(),
    () => stage.addChild(part),
    () => change(3),
    () => part.removeSelf(),
    () => change(3),
    () => stage.addChild(part),
    () => part.removeSelf(),
    () => stage.addChild(part),
  ].map(step => {
    show.mockClear();
    step();
    pass(20);
    return show.mock.calls.length;
  });
  // Three changes within a step give one call. The sixth step catches up on what changed during
  // the absence; the last gives 0, since nothing changed since then.
  expect(shown).toEqual([0, 1, 1, 0, 0, 1, 0, 0]);
});
