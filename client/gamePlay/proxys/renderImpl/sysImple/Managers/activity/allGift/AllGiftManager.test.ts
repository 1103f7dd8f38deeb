/*
 * Plays the shared packs through the real window and a joined server: one test follows a purchase,
 * the chests that sales open and the end of the event, the other checks where the preview of a
 * chest is put. Time is moved on with pass, and the steps of the first test build on each other.
 */
import { expect, test } from "vitest";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { activities, startActivity } from "#server/features/activities/activities";
import { paidLines } from "#server/features/activities/paidLines";
import "#server/features/activities/sharedPacks";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "./AllGiftManager";

const EVENT = 7020;
const PACK = 702001;
const RECRUIT = 702020;

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, mail, activities, paidLines);
tell("baseLoadingOk");

interface Parts {
  buy: Button;
  count: Label;
  gift: List;
  proRwd: ProgressBar;
}
/**
 * The cells are fetched anew on each call, so a check after a purchase reads what is shown then.
 */
const pack = (index: number) => partsOf<Parts>(open(SysRef.allGift).listRwd.getCell(index)!);
const chest = (index: number, row = 0) => partsOf<{ btnRwd: Button }>(pack(row).gift.getCell(index)!).btnRwd;

test("a pack is bought once while there is stock; its sales open chests for everybody", () => {
  startActivity(server.world, EVENT);
  // The text is sold/stock, so the first number is how many are gone. It is read instead of taken
  // as 0, and the purchase must raise it by exactly one.
  const [before] = pack(0).count.text!.split("/").map(Number);
  server.buy(PACK);
  ItemGetPanel.getMe().closeMe();
  expect([pack(0).count.text, pack(0).buy.label, pack(0).buy.disabled]).toEqual([`${before + 1}/300`, "已购买", true]);
  // Buying one pack leaves the others on sale.
  expect([pack(1).buy.label, pack(1).buy.disabled]).toEqual(["30元", false]);
  expect(() => server.buy(PACK)).toThrow();
  // nothing of it waits yet: a click shows what it holds
  tap(chest(0));
  expect(screenOf(SysRef.allGift).imgPreview.visible).toBe(true);

  pass(4 * day);
  // After four days a chest is open and unclaimed, which is what lights the red dot.
  expect(RDBinder.tipType(RDType.ALLGIFT)).toBe(true);
  const recruits = server.player.bag.count(RECRUIT);
  // The bar is full only when the sales have reached the last goal, so here a chest is still shut.
  expect(pack(0).proRwd.value).toBeLessThan(1);
  // Two taps on the same chest must give its reward only once.
  tap(chest(1), chest(1));
  ItemGetPanel.getMe().closeMe();
  expect([server.player.bag.count(RECRUIT), chest(1).skin]).toEqual([
    recruits + 1,
    expect.stringContaining("img_box1"),
  ]);
  // This makes seven days in all, and the window must have closed by itself.
  pass(3 * day);
  expect(SysRef.allGift.isOpen).toBe(false);
});

test("what a chest holds is shown inside the window", () => {
  startActivity(server.world, EVENT);
  const { imgPreview, width, height } = open(SysRef.allGift);
  // The three rows put the button at different heights, so the preview has to fit below or above
  // it as well as sideways.
  for (const row of [0, 1, 2]) {
    tap(chest(2, row));
    const { visible, x, y } = imgPreview;
    expect([visible, x + imgPreview.width < width, y + imgPreview.height < height]).toEqual([true, true, true]);
  }
});
