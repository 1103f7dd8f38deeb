/*
 * Builds the box by hand from named parts and gives it three items in turn, checking texts,
 * colours and layout. The order matters, because the box takes its least height from the first
 * render and keeps it for the later ones.
 */
import { expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { Container } from "#engine/Container";
import { HtmlText } from "#engine/text/HtmlText";
import { Label } from "#engine/text/Label";
import { startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { ItemInfoBox } from "./ItemInfoBox";

startScreens();
giveTables(
  table(
    "mydb_item_base_tbl_utf8",
    "物品编号 物品名称_su8 道具品质 等级需求 物品下方显示文字",
    "1 乾坤戒甲·神 2 30 好剑",
    `2 书 0 0 ${"很长的说明".repeat(30)}`,
  ),
);
world.data.srvSysSec = 1000;
world.data.wealth.sv(6, 10);

test("what an item is, and when some of it expires", () => {
  const parts = {
    ctn: new Container(),
    name: new Label(),
    num: new Label(),
    req: new Container(),
    reqLev: new Label(),
  };
  const [desc, time] = [new HtmlText(), new HtmlText()];
  Object.assign(desc, { y: 50, width: 400, wordWrap: true });
  const box = new ItemInfoBox();
  for (const [name, part] of Object.entries({ ...parts, desc, time })) box.addChild(Object.assign(part, { name }));
  // The size must be set before the first item, as that render records 120 as the least height.
  box.size(400, 120);
  box.childrenMade();
  const textOf = (html: HtmlText): string => html.html.replace(/<[^>]*>/g, "");

  box.dataSource = { dwBaseId: 1 };
  const { name, num, req, reqLev } = parts;
  // Quality 2 gives the purple, and level 30 is red because the player has only 10.
  expect([name.text, name.color, num.text, req.visible, reqLev.text, reqLev.color]).toEqual([
    ...["乾坤戒甲·神", "#9e6fc1", "", true, "30", "#fa5050"],
  ]);
  expect([box.height, textOf(desc), time.visible]).toEqual([120, "好剑", false]);

  // More than a day is left, so days and hours are told and the 5 seconds are dropped.
  box.dataSource = { dwBaseId: 2, num: 4, endtick: 1000 + 2 * 86_400 + 3 * 3600 + 5 };
  expect([req.visible, textOf(time)]).toEqual([false, "注：4个物品将于2天3小时后过期"]);
  expect(box.height).toBeCloseTo(time.y + time.textHeight);
  expect(time.y).toBeCloseTo(desc.y + desc.textHeight + 3);

  // 3605 seconds are left, under a day, hence hours alone; the short text lets the box shrink back
  // to 120.
  box.dataSource = { dwBaseId: 1, num: 1, endtick: 4605 };
  expect([textOf(time), box.height]).toEqual(["注：1个物品将于1小时后过期", 120]);
});
