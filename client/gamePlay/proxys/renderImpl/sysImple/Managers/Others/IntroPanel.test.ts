/*
 * Opens both panels of rules on a test stage and checks their layout against the height of the
 * text. Each run gives a text id, lets 600 ms pass for the opening and reads the measures from the
 * scene. Both panels are single instances, so what one opening leaves behind is there at the next,
 * and the tests check that too.
 */
import { expect, test } from "vitest";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { pass, startScreens, tap } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import type { jindan1UI } from "#ui/jindan1UI";
import type { tishiUI } from "#ui/tishiUI";
import { IntroPanel } from "./IntroPanel";
import { IntroPanel2 } from "./IntroPanel2";

startScreens();

// Text 1 has five lines and fits; text 2 has 41 and goes beyond the limit. There is no text 3,
// which stands for a missing row.
giveTables(
  table("mydb_String_tbl", "序号 内容", `1 ${"规则{br}".repeat(4)}规则`, `2 ${"规则{br}".repeat(40)}规则`),
  table("mydb_item_base_tbl_utf8", "物品编号 物品图标", "701 1", "702 2"),
);

function show(id: number): tishiUI {
  IntroPanel.getMe().showIntro(id);
  pass(600);
  return IntroPanel.getMe().uiLoader!.view as tishiUI;
}

test("the panel is as high as its text, up to a limit, and stands in the middle", () => {
  // The second value is the expected height, where `undefined` means the text's own. For text 2
  // that makes a background of 680, a scene of 700 and a y of (1334 - 700) / 2 = 317.
  for (const [id, shown] of [
    [1, undefined],
    [2, 600],
    [3, 0],
  ] as const) {
    const ui = show(id);
    const { pIntro, imgBg, htmlCotent, btnClose } = ui;
    const height = shown ?? htmlCotent.textHeight;
    expect([pIntro.height, imgBg.height, ui.height, ui.y]).toEqual([
      height,
      height + 80,
      height + 100,
      (1334 - height - 100) / 2,
    ]);
    expect(pIntro.scrollBar.max).toBe(htmlCotent.textHeight - height);
    pIntro.scrollTo(100);
    tap(btnClose);
    pass(200);
    expect(IntroPanel.getMe().isOpen).toBe(false);
  }
  // Text 2 was left scrolled down in the loop above; a new opening starts at the top.
  expect(show(2).pIntro.scrollBar.value).toBe(0);
});

test("what can be drawn stands below the rules, which leave the screen behind them open", () => {
  const items = Array.from({ length: 11 }, (_, i) => ({ dwBaseId: 701 + (i % 2), dwCount: i + 1, rate: `${i}%` }));
  show(1);
  const panel = IntroPanel2.getMe();
  panel.showIntro(2, items);
  pass(600);
  expect(IntroPanel.getMe().isOpen).toBe(true);
  const { listRate, pIntro, boxRate, htmlCotent, btnClose } = panel.uiLoader!.view as jindan1UI;
  // Eleven items in rows of five need three rows, with two gaps between them.
  const height = 3 * 132 + 2 * listRate.spaceY;
  expect([listRate.height, boxRate.y]).toEqual([height, htmlCotent.textHeight + 10]);
  expect(pIntro.scrollBar.max).toBe(boxRate.y + height - pIntro.height);

  const icon = () => UITools.getIconFromCtn(listRate.cells[1].getChildByName<Container>("imgIcon")!)!;
  const before = icon();
  tap(btnClose);
  pass(200);
  panel.showIntro(2, [...items].reverse());
  pass(600);
  // Reversed, the second place holds the item with i = 9, so its count is 10. The icon itself must
  // be the same object, filled anew.
  expect([icon() === before, icon().info.dwCount]).toEqual([true, 10]);
});
