/*
 * Checks how the attribute window sorts and rounds its values, what combat power it shows, and
 * when it grows by the block for great heroes. The tests share one panel and open it again with
 * other data.
 */
import { expect, test } from "vitest";
import { startPlayer } from "#test/kit/player";
import { screenOf, startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import type { Attr } from "../attr/AttrType";
import { CardAttrPanel } from "./CardAttrPanel";
import { Card } from "./cardBase/Card";
import "./cardBase/CardFrameManager";

const [hp, hpPercent, critical, bonus] = [1, 4, 9, 999];

startScreens();
startPlayer();
// Row 609 sets the least star to 10: hero 105 with 5 stars misses it, hero 110 just reaches it.
giveTables(
  table("mydb_cardobj_tbl", "英雄ID 星级 封神属性", "105 5 2_100", "110 10 2_100"),
  table("mydb_quanju_tbl", "编号(必填，顺序)|id 值(必填)|value", "609 10"),
);
const panel = CardAttrPanel.getMe();

const show = (info: Parameters<typeof panel.open>[0]) => {
  panel.open(info);
  return screenOf(panel);
};
const types = (list: readonly unknown[]): number[] => (list as Attr[]).map(({ type }) => type);

test("attributes stand by kind; percentages give no combat power by themselves", () => {
  // 10.4 must appear as 10, and type 999 must appear in neither list.
  const attr = [hp, hpPercent, critical, bonus].map(type => ({ type, value: 10.4 }));
  const { listBaseAttr, listAttr, labCP } = show({ attr });
  expect([types(listBaseAttr.array), types(listAttr.array), (listAttr.array[0] as Attr).value]).toEqual([
    [hp],
    [hpPercent, critical],
    10,
  ]);
  show({ attr: [{ type: hpPercent, value: 500 }] });
  expect(labCP.text).toBe("0");
});

test("the window is as high as the attributes need; great heroes show what the platform gives them", () => {
  const hero = (cardid: number) => new Card({ cardonlyid: 0, cardid, lev: 1 });
  // Takes height as a number now, to compare it after the next opening; boxConfer is the live box
  // and changes with it.
  const { boxConfer, height } = show({ card: hero(105), confer: true });
  expect(boxConfer.visible).toBe(false);
  expect([show({ card: hero(110), confer: true }).height > height, boxConfer.visible]).toEqual([true, true]);
  // Enough stars alone don't show the block; confer must be asked for too.
  expect(show({ card: hero(110) }).boxConfer.visible).toBe(false);
});
