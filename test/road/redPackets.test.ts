/*
 * Follows a player from the link that brought him, through a paid task, to the withdrawal of the
 * cash. The tests build on each other: the 0.38 earned in the first is what the second withdraws
 * and finds again in both logs after a reload.
 */
import { expect, test } from "vitest";
import { runRedPackets } from "#server/features/platform/redPackets";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open({ platform: true });
const game = await road.visit(undefined, "username=5&springMod=2&springActiveNum=123456");
await game.begin();
const { world } = await road.game;
const textOf = async (...wanted: Parameters<typeof game.see>) => (await game.see(...wanted)).text;

test("who comes by a link is greeted; a task that he does pays cash", async () => {
  // The address says 123456, which is shown in units of ten thousand and cut: 12.
  expect(await textOf("labPlayerNum")).toBe("12万");
  await game.tap("btnClose");
  runRedPackets(world, true);
  await game.tap("btnQQHongbao");
  // The task is fulfilled on the server, without any hunting on the page.
  world.change(() => world.online[0].did("quickHunt", 3));
  await game.tap({ in: "快马加鞭", name: "btnOper" });
  expect(await textOf("labTaskRMB")).toBe("0.38元");
  await game.tap("btnConfirm");
  expect(await textOf("labRestRMB")).toBe("0.38元");
});

test("the money is withdrawn and written down, also for those who come back", async () => {
  await game.tap("btnGetRMB");
  expect(await textOf({ in: "本次到账金额", name: "labRMB" })).toBe("0.38");
  await game.tap("btnClose");

  await game.page.reload();
  for (const button of ["btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  for (const button of ["btnClose", "btnQQHongbao"]) await game.tap(button);
  // He is the one person in this world who has withdrawn anything, hence the 1.
  expect(await textOf("labGotPlayerNum")).toBe("当前已有1人成功领取现金红包");
  await game.tap("labLog");
  expect(await textOf({ in: "成功提现", name: "labNum" })).toBe("0.38元");
  await game.tap({ in: "任务", name: "item1" });
  expect(await textOf({ in: "快马加鞭", name: "labNum" })).toBe("0.38元");
  expect(game.errors).toEqual([]);
});
