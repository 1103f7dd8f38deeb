/*
 * Opens the boxes that ask the player something, taps their buttons and checks what is shown,
 * called and stored. `ask` and `show` open a box, let the opening pass and return its view
 * together with, or next to, a spied callback. Each box is a single object whose view is used
 * again, so ticks and texts could carry over from one question to the next, and the tests rely on
 * that.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { storage } from "#engine/host/storage";
import { pass, standIn, startScreens, tap } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import type { tishi5UI } from "#ui/tishi5UI";
import type { tongyongtishi3UI } from "#ui/tongyongtishi3UI";
import { CostMessageBox, type CostQuestion } from "./CostMessageBox";
import { type CoinQuestion, MessageBoxCostA } from "./MessageBoxCostA";
import { MessageBoxTree } from "./MessageBoxTree";

const optionFanPai = { IsTips: false };
const appraisalManager = { IsTips: false };

startScreens();
standIn({ optionFanPai, appraisalManager });
// The price picture is found in two steps: currency 2 belongs to item 702, whose picture is 42,
// hence "42.png".
giveTables(
  table("mydb_item_base_tbl_utf8", "物品编号 物品图标", "702 42"),
  table("mydb_ziyuanmeiju_tbl", "ID 对应物品 VCT", "2 702 5"),
);
// Server 7, "guest" and the id 99 together begin the storage keys: "7guest99".
Object.assign(LoginInfo, { debugSrvID: 7, qid: "guest" });
world.data.OnlyId = 99;

/**
 * The price is coloured rich text, so the tags go before comparing.
 */
const texts = (html: string): string => html.replace(/<[^>]*>/g, "");

/** Asks a question and gives the box, with `fun` spied upon. */
function ask(question: Partial<CostQuestion> = {}) {
  const fun = vi.fn();
  CostMessageBox.getMe().open({ desc: "继续？", coin: 2, num: 50, fun, ...question });
  pass(600);
  return { fun, ui: CostMessageBox.getMe().uiLoader!.view as tishi5UI };
}

test("a price stands beside the question, and only agreeing pays", () => {
  const { ui, fun } = ask({ num: 1200, desc1: "剩余1天" });
  expect([ui.imgItem.resID, ui.htmlDesc.y, texts(ui.labItem.html), ui.htmlDesc1.html]).toEqual([
    "42.png",
    142,
    "1200",
    "剩余1天",
  ]);
  expect(ui.labTips.visible).toBe(false);
  tap(ui.btnCancel);
  pass(200);
  expect([fun.mock.calls.length, CostMessageBox.getMe().isOpen]).toEqual([0, false]);

  // `ask` still passes currency 2, so this shows that `icon` wins over it. The missing `desc1`
  // must clear the text of the question before.
  const next = ask({ icon: 7001, pos: { y: 165 } });
  expect([ui.imgItem.resID, ui.htmlDesc.y, ui.htmlDesc1.html]).toEqual(["7001.png", 165, ""]);
  tap(ui.btnConfirm);
  pass(200);
  // One call without arguments.
  expect([next.fun.mock.calls, CostMessageBox.getMe().isOpen]).toEqual([[[]], false]);
});

test("the choice not to be asked again holds for the day, and for the feature that asked", () => {
  world.data.srvSysSec = new Date(2030, 0, 31, 12).getTime() / 1000;
  // After the player comes the day, with the month counted from 0 and nothing padded: 31 January
  // 2030 is "2030031", 1 February "203011".
  const keys = ["AppraisalTips", "OptionFanPaiTips"].map(name => `7guest992030031.${name}`);
  const state = () => [appraisalManager.IsTips, optionFanPai.IsTips, ...keys.map(storage.get)];
  const agree = (question: Partial<CostQuestion>): void => {
    const { fun } = ask(question);
    tap(ui.btnConfirm);
    pass(200);
    expect(fun).toHaveBeenCalledOnce();
  };
  const { ui } = ask({ isTips: true });
  // Ticking and then cancelling keeps nothing, but the box stays ticked for the questions that
  // follow.
  tap(ui.checkTips);
  tap(ui.btnCancel);
  pass(200);
  expect(state()).toEqual([false, false, undefined, undefined]);

  // Every plain object inherits "toString", so this name must not pass for a keeper. The next
  // question lacks `isTips` and keeps nothing either, despite the tick.
  agree({ isTips: true, funDesc: "toString" });
  agree({});
  expect(state()).toEqual([false, false, undefined, undefined]);
  agree({ isTips: true });
  agree({ isTips: true, funDesc: "OptionFanPai" });
  expect(state()).toEqual([true, true, "1", "1"]);

  world.data.srvSysSec = new Date(2030, 1, 1, 12).getTime() / 1000;
  // This tap removes the tick carried over, so agreeing resets the appraisal's flag and leaves no
  // entry for the new day. The card flip and the entries of 31 January stay as they were.
  tap(ask({ isTips: true }).ui.checkTips);
  tap(ui.btnConfirm);
  expect([state(), storage.get("7guest99203011.AppraisalTips")]).toEqual([[false, true, "1", "1"], undefined]);
  pass(200);
});

test("the box with a button of its own words hands over what was ticked", () => {
  const fun = vi.fn();
  const show = (question: Partial<CoinQuestion>): tishi5UI => {
    MessageBoxCostA.getMe().open({ desc: "激活？", costType: 2, costNum: 250_000, confirm: "激活", fun, ...question });
    pass(600);
    return MessageBoxCostA.getMe().uiLoader!.view as tishi5UI;
  };
  const ui = show({ tipDesc: "自动续期" });
  expect([texts(ui.labItem.html), ui.btnConfirm.label, ui.labTips.text]).toEqual(["25万", "激活", "自动续期"]);
  tap(ui.checkTips);
  tap(ui.btnConfirm);
  pass(200);
  // Without `tipDesc` there is no choice to offer, and the callback gets false although the
  // question before was ticked.
  expect(show({}).labTips.visible).toBe(false);
  tap(ui.btnConfirm);
  pass(200);
  expect(fun.mock.calls).toEqual([[true], [false]]);
});

test("three ways on", () => {
  const restart = vi.fn();
  const box = MessageBoxTree.getMe();
  const press = (button: "btn1" | "btn3"): void => {
    // `restart` belongs to the third button; the first one just closes the box.
    box.showMe("是否退出游戏", "退出", "继续", "重玩本关", null, undefined, restart);
    pass(600);
    const ui = box.uiLoader!.view as tongyongtishi3UI;
    expect([ui.labDesc.text, ui.btn1.label, ui.btn3.label]).toEqual(["是否退出游戏", "退出", "重玩本关"]);
    tap(ui[button]);
    pass(200);
    expect(box.isOpen).toBe(false);
  };
  press("btn1");
  expect(restart).not.toHaveBeenCalled();
  press("btn3");
  expect(restart).toHaveBeenCalledOnce();
});
