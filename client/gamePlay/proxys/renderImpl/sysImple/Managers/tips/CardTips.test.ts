/*
 * Checks two kinds of tips on small tables made for it: CardTips for where a thing can be got, and
 * SkillTips for a skill's conditions and the states it puts on. In both, a local show() opens the
 * tip, lets time pass until its view can be read, and returns what the checks need.
 */
import { expect, test } from "vitest";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { pass, startScreens } from "#test/kit/screens";
import { giveTables, table, tableFor } from "#test/kit/tables";
import type { daojutips16UI } from "#ui/daojutips16UI";
import type { jinengtips1UI } from "#ui/jinengtips1UI";
import "../combat/CombatChlgManager";
import type { SkillInfo } from "../grid/SkillGrid";
import { StatusTpl } from "../skill/StatusTpl";
import { CardTips } from "./CardTips";
import { SkillTips } from "./SkillTips";

startScreens();
giveTables(
  table("mydb_item_base_tbl_utf8", "物品编号 物品名称_su8 获取途径 卡片id", "1 宝石 12_0_15_x 0", "2 英雄卡 12 31"),
  table("mydb_cardobj_tbl", "英雄ID 英雄名称", "31 慕容雪"),
  table("mydb_huoqutujing_tbl", "行为id 获取途径", "4 招募 ", "12 秘境 ", "15 商城 ", "47 远征 "),
  table("mydb_quanju_tbl", "编号(必填，顺序)|id 值(必填)|value 说明|des", "689 0 4_47"),
  tableFor("mydb_status_tbl", StatusTpl, ...[1, 2].map(level => ({ id: 7, level, name: "灼烧", desc: "灼伤" }))),
);

test("where something can be got; heroes have the same ways all", () => {
  const show = (id: number, name?: string): unknown[] => {
    CardTips.getMe().openID(id, "宝石背包", name);
    pass(600);
    const { labTitle, labName, listGetWay, imgCtn } = CardTips.getMe().uiLoader!.view as daojutips16UI;
    icon = UITools.getIconFromCtn(imgCtn);
    return [labTitle.text, labName.text, listGetWay.array.map(way => (way as { id: number }).id)];
  };
  // show() assigns this, which works because it is first called below; a call above this line
  // would throw.
  let icon: unknown;
  // The item lists "12_0_15_x"; the 0 and the x name no way in the table, so 12 and 15 are left.
  expect(show(1)).toEqual(["宝石背包", "宝石", [12, 15]]);
  const before = icon;
  expect([show(1, "任意宝石"), icon === before]).toEqual([["宝石背包", "任意宝石", [12, 15]], true]);
  // Item 2 lists way 12 itself, but it has card 31, so the ways come from constant 689, "4_47".
  // The hero's own name also wins over the one handed in, unlike for the gem above.
  expect([show(2, "任意英雄"), icon === before]).toEqual([["宝石背包", "慕容雪", [4, 47]], false]);
});

test("what a skill still takes, and what it puts on", () => {
  const row = { name: "烈焰", level: 3, resID: "skill_1.png", typeName: "主动", effDesc: "伤害" };
  const show = (act: boolean, texts: object): jinengtips1UI => {
    // The texts come last and replace the "0" entries, which stand for having no such text.
    SkillTips.getMe().open({
      act,
      baseInfo: { ...row, showBuff: "0", upDesc: "0", alvieDesc: "0", ...texts },
    } as SkillInfo);
    pass(600);
    return SkillTips.getMe().uiLoader!.view as jinengtips1UI;
  };
  const condition = (act: boolean, texts: object): string => {
    const { boxUp, htmlUp } = show(act, texts);
    return boxUp.visible ? htmlUp.html.replace(/<.*?>/g, "") : "";
  };
  // An active skill shows only what its next level takes, so an activation text alone leaves the
  // box hidden. An inactive one shows what activates it, even where both texts are there.
  expect([
    condition(true, { alvieDesc: "激活" }),
    condition(true, { upDesc: "升级" }),
    condition(false, { upDesc: "升级", alvieDesc: "激活" }),
  ]).toEqual(["", "升级", "激活"]);

  // Taken once and read again after later calls of show(), which fill the same view with another
  // skill.
  const { boxBuff, pBuff, bBuff } = show(true, {});
  expect(boxBuff.visible).toBe(false);
  show(true, { showBuff: "7_1|7_2" });
  const [first, second] = bBuff.children;
  expect([boxBuff.visible, first.height]).toEqual([true, 58]);
  // With two states the box ends where the second one ends.
  expect(boxBuff.height).toBe(pBuff.y + second.y + second.height);
  // Ten states would need more room than there is, so the box stops at the full height of the
  // panel `pBuff`.
  show(true, { showBuff: Array(10).fill("7_1").join("|") });
  expect(boxBuff.height).toBe(pBuff.y + pBuff.height);
});
