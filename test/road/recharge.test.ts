/*
 * Orders goods on the page and watches the player's balance on the server. An order by itself
 * changes nothing; a notice sent from the page then has it paid. The second test continues in the
 * same world with the same player, so its order is number 2, and a reload in between shows what
 * has been kept.
 */
import { expect, test } from "vitest";
import type { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const PAY_LAST_ORDER = 141;
/** The points of the daily pass. */
const POINTS = 701_019;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
/**
 * A function, since the balance has to be read anew before and after the payment.
 */
const ingots = () => player.wallet.get(WealthType.YB);

/** Waits until a text floats over the screen. */
const hear = (text: string) =>
  game.page.waitForFunction(text => {
    // This runs inside the page, where the test's variables and imports don't exist: the text
    // comes in as an argument and the class from the page's own registry.
    const tools = globalThis.classes!("game.acg.render.sysTools.utils.SendMsgTools") as unknown as typeof SendMsgTools;
    return tools.msgTexts.some(({ children }) => children.some(child => Reflect.get(child, "text") === text));
  }, text);

test("an order waits for its payment; then the ingots come, and with them the second VIP level", async () => {
  const before = ingots();
  await game.tap("btnCharge");
  await game.tap({ in: "300元宝", name: "btn" });
  await hear("订单1已提交，等待支付");
  // Submitting the order must not bring any ingots yet.
  expect(ingots()).toBe(before);
  await game.page.evaluate(nIndex => {
    const screens = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    screens.sendRpcNotice("9.9", { nIndex, szinput: "" });
  }, PAY_LAST_ORDER);
  await game.tap("btnConfirm");
  await game.see({ in: "300 / 1000", name: "labVal" });
  // The offer of 300 brings 600 ingots, while the VIP progress rises by 300.
  expect(ingots()).toBe(before + 600);
  await game.tap("btnVIP");
  await game.tap("btnFuli");
  await game.tap({ in: "【VIP1】特权", name: "btnGet" });
  await game.tap("btnConfirm");
  await game.tap({ in: "等级福利", name: "btnClose" });
  await game.tap("btnClose");
});

test("points of the day open the free track of the pass, and it is so after a reload", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 10);
    player.gain([{ type: POINTS, value: 120 }]);
  });
  await game.tap("btnOffer");
  await game.tap({ in: "一键领取", name: "btnGet" });
  await game.tap("btnConfirm");
  // The reload drops what the page held, so the score and the claimed reward must come back from
  // the server.
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  await game.tap("btnOffer");
  expect((await game.see("labScore")).text).toBe("120");
  // Here the failure is what is wanted: the button must not turn up, and the short limit keeps the
  // wait brief.
  await expect(game.see({ in: "一键领取", name: "btnGet" }, 500)).rejects.toThrow();
  await game.tap("btnAct");
  await game.tap({ in: "激活战令", name: "btnBuy" });
  await hear("订单2已提交，等待支付");
  expect(game.errors).toEqual([]);
});
