/*
 * Plays the treasure tab against a server in the same process, from the tap on a button to the
 * panel with the winnings. The requests and messages are spied on, and time moves only by pass, so
 * a test can look at the moment while the chest is still opening. The first test follows a free
 * draw and then a refused one; the second lets two draws overlap.
 */
import { expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/draws";
import { packs } from "#server/features/activities/packs";
import { draws } from "#server/features/draws/draws";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { answer, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { xianshizi4UI } from "#ui/xianshizi4UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import "./LimitManager";

const TICKET = 702021;
const JADE = 716002;

startScreens();
startAvatars();
const server = joinWorld(role, activities, packs, draws);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const request = vi.spyOn(SysRef, "sendRpcNotice");

/**
 * The bodies of all draw requests so far, in the order they were sent. The spy is never cleared
 * here, so the second test looks only at the last two.
 */
const asked = () => request.mock.calls.filter(([id]) => id === "3.62").map(([, body]) => body);
/**
 * Answers with a record of kind 57, the one that the tab reads for its free draw and its promise.
 */
const tellDraws = (freetimesused: number, oainstime: number) =>
  answer("3.64", { infos: [{ choukatype: 57, freetimesused, oainstime }] });

test("the chosen treasure is drawn, and the chest opens before the player has it", () => {
  startActivity(server.world, 2049);
  SysRef.limitManager.openByType(2, 49);
  pass(1000);
  const ui = SysRef.limitManager.UI!.boxContent.children.at(-1) as xianshizi4UI;
  const promise = () => ui.descript.html.replace(/<[^>]*>/g, "");
  expect([ui.textFree.visible, ui.onceBox.visible]).toEqual([true, false]);
  // ten draws are never free
  tap(ui.btnRecovery);
  // Without tickets the free draw doesn't help with ten, so no request may leave.
  expect(asked()).toEqual([]);
  setChance(() => 0);
  // Choosing the second treasure first makes the request carry its own type, 58, though the record
  // has kind 57.
  tap(ui.listItems.cells[1], ui.btnOnce);
  expect(asked()).toEqual([{ choukatype: 58, counttype: 0 }]);
  // The answer is there already, but the panel has to wait until the chest is open.
  const { isOpen } = ItemGetPanel.getMe();
  expect([isOpen, promise(), ui.textFree.visible]).toEqual([false, "剩余50次必出【九龙玉佩】", false]);
  pass(5000);
  expect([ItemGetPanel.getMe().isOpen, server.player.bag.count(JADE)]).toEqual([true, 1]);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  // The opened chest must be gone once the new one stands there, or there would be two children.
  expect(ui.treasureBox.children).toHaveLength(1);

  tellDraws(1, 50);
  expect(promise()).toBe("下次必出【九龙玉佩】");
  // Nine tickets are one short of ten draws, and the free draw is used up, so the player is told
  // that he lacks items.
  server.give(`${TICKET}_9`);
  tap(ui.btnRecovery);
  expect(message).toHaveBeenLastCalledWith("道具不足");
});

test("whoever draws again before the chest has opened sees all that he has won", () => {
  startActivity(server.world, 2049);
  SysRef.limitManager.openByType(2, 49);
  pass(1000);
  const ui = SysRef.limitManager.UI!.boxContent.children.at(-1) as xianshizi4UI;
  server.give(`${TICKET}_10`);
  // While the server is late no winnings have arrived, so the second tap isn't held back by an
  // opening chest.
  server.isLate = true;
  tap(ui.btnOnce);
  tap(ui.btnRecovery);
  expect(asked().slice(-2)).toMatchObject([{ counttype: 0 }, { counttype: 1 }]);
  server.isLate = false;
  pass(5000);
  // One item from the single draw and ten from the other make 11 in a single panel.
  expect([ItemGetPanel.getMe().isOpen, screenOf(ItemGetPanel.getMe()).listRwd.array.length]).toEqual([true, 11]);
});
