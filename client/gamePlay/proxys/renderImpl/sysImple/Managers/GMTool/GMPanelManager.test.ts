/*
 * Tests the tree of operations by itself, then the panel together with a joined server, and last
 * who may run an operation. The panel tests share one server, player and message spy, so wallet
 * amounts are compared with a value read just before.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { developers } from "#server/features/developers";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { answer, ask, pass, screenOf, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { growTree } from "./commandTree";
import "./GMPanelManager";

const gold = 701001;

startScreens();
const server = joinWorld(role, developers);
const message = vi.spyOn(SendMsgTools, "message");

test("operations stand in a tree by the digits of their numbers", () => {
  // The input is unsorted: 121 comes before 12 and still has to land under it. 35 finds no 3 and
  // so hangs from the root.
  const info = [121, 11, 111, 12, 112, 2, 35, 21].map(nIndex => ({ nIndex, OperatName: "", notice: "" }));
  const childrenOf = (index: number) =>
    growTree(info)
      .get(index)
      ?.children.map(child => child.index);
  expect([1, 2, 11, 12].map(childrenOf)).toEqual([[2, 11, 12, 35], [21], [111, 112], [121]]);
});

test("a developer gives himself gold, and goes on by a day", () => {
  ask("9.9", { nIndex: 1 });
  const ui = screenOf(SysRef.gmManager);
  const click = (target: string) => ui.htmlContent.event("link", target);
  // Targets look like those in the panel's links: from 1 to 11, from 11 to 111, then "exe" runs
  // 111 with the text of the input field.
  click("1:11");
  click("11:111");
  ui.inpArg.text = `${gold}_500`;
  const before = server.player.wallet.get(3);
  click("11:exe:111");
  pass(50);
  expect([server.player.wallet.get(3) - before, message.mock.lastCall?.[0]]).toEqual([500, "已执行"]);
  // The first two are refused for the amount itself, the third for want of room in the bag.
  for (const [things, answer] of [
    ["701001_-5", "参数不正确"],
    ["701001_99999999999", "参数不正确"],
    ["703001_999999999", "背包空间不足"],
  ]) {
    ui.inpArg.text = things;
    click("11:exe:111");
    pass(50);
    expect(message).toHaveBeenLastCalledWith(answer);
  }

  const { openDays } = server.world;
  ui.inpArg.text = "";
  click("13:exe:131");
  pass(50);
  expect(server.world.openDays).toBe(openDays + 1);
  // Running an operation doesn't move the panel, so it still stands on 111 and goes back to 11,
  // although the last link named 13.
  tap(ui.btnBack);
  expect(ui.labName.text).toBe("道具");
  tap(ui.btnClose);
  expect(SysRef.gmManager.isOpen).toBe(false);
});

test("only accounts that the settings name run anything, whoever has the panel", () => {
  const { player, world } = server;
  const { developers } = world;
  // The world is shared by the tests, so the list of developers is put back even if this one
  // fails.
  onTestFinished(() => void Reflect.set(world, "developers", developers));
  Reflect.set(world, "developers", ["wanderer"]);
  // Gives the panel an operation without asking the server, as having the list must not be enough
  // to run it.
  answer("9.8", { info: [{ nIndex: 111 }] });
  takeRequests();
  const before = player.wallet.get(3);
  const give = () => ask("9.9", { nIndex: 111, szinput: `${gold}_500` });
  give();
  expect([player.wallet.get(3), message.mock.lastCall?.[0]]).toEqual([before, "没有权限"]);
  // Once the player's account carries the listed name, the same request goes through.
  world.database.prepare("INSERT INTO accounts (openid, name) VALUES (?, ?)").run(player.role.account, "wanderer");
  give();
  expect([player.wallet.get(3), message.mock.lastCall?.[0]]).toEqual([before + 500, "已执行"]);
});
