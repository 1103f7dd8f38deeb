import { expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/draws";
import { packs } from "#server/features/activities/packs";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { answer, pass, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { xianshizi4UI } from "#ui/xianshizi4UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import "./LimitManager";

const TICKET = 702021;
const [GOURD, JADE] = [716001, 716002];

startScreens();
startAvatars();
const server = joinWorld(role, activities, packs);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const request = vi.spyOn(SysRef, "sendRpcNotice");

const draws = () => request.mock.calls.filter(([id]) => id === "3.62").map(([, body]) => body);
const tellDraws = (freetimesused: number, oainstime: number) =>
  answer("3.64", { infos: [{ choukatype: 57, freetimesused, oainstime }] });
const tellResult = (choukatype: number, ...items: number[]) =>
  SendMsgTools.msgByOper("3.63", 0, { nParam1: choukatype, errItems: items, operItems: items.map(() => 1) });

test("the chosen treasure is drawn, and the chest opens before the player has it", () => {
  startActivity(server.world, 2049);
  SysRef.limitManager.openByType(2, 49);
  pass(1000);
  const ui = SysRef.limitManager.UI!.boxContent.children.at(-1) as xianshizi4UI;
  const promise = () => ui.descript.html.replace(/<[^>]*>/g, "");
  expect([ui.textFree.visible, ui.onceBox.visible]).toEqual([true, false]);
  // ten draws are never free
  tap(ui.btnRecovery);
  expect(draws()).toEqual([]);
  tap(ui.listItems.cells[1], ui.btnOnce);
  expect(draws()).toEqual([{ choukatype: 58, counttype: 0 }]);

  tellResult(29, GOURD);
  tellResult(58, JADE);
  tellDraws(1, 48);
  const { isOpen } = ItemGetPanel.getMe();
  expect([isOpen, promise(), ui.textFree.visible]).toEqual([false, "剩余2次必出【九龙玉佩】", false]);
  pass(5000);
  expect(ItemGetPanel.getMe().isOpen).toBe(true);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  expect(ui.treasureBox.children).toHaveLength(1);

  tellDraws(1, 50);
  expect(promise()).toBe("下次必出【九龙玉佩】");
  server.give(`${TICKET}_9`);
  tap(ui.btnRecovery);
  expect(message).toHaveBeenLastCalledWith("道具不足");
});
