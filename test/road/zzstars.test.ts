/*
 * Cuts the connection at awkward moments, in an opening, in a draw and with a shop, card or gift
 * window just opened, and looks at whether the game can be carried on afterwards. The routed
 * sockets are collected as they open, and breakLine closes them and confirms the notice that may
 * follow. After the main stages the player's stock is printed from the server's side, so a draw
 * that was lost or paid twice can be told from the numbers.
 */
import { test } from "vitest";
import { lastOrderOf, payOrder, WealthType } from "#server/feature";
import { endActivity, startActivity } from "#server/features/activities/activities";
import { RoadWorld } from "#test/kit/road";
const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));
const road = await RoadWorld.open({ beginners: true });
const game = await road.visit(() => { globalThis.pageSpeed = 1; });
const WAY = 250;
/**
 * Every connection the page opens is added, including those made after a break, so there is always
 * a current one to close.
 */
const lines: any[] = [];
await game.page.routeWebSocket("**", line => {
  lines.push(line);
  const server = line.connectToServer();
  line.onMessage(m => void pause(WAY).then(() => server.send(m)));
  server.onMessage(m => void pause(WAY).then(() => line.send(m)));
});
await game.page.reload();
await game.begin();
const { world } = await road.game;
let n = 0;
const shot = async (name = "") => { await game.page.screenshot({ path: `/tmp/stars/shots2/${String(++n).padStart(2, "0")}-${name}.png` }); };
/**
 * Failures are printed with a picture and don't end the run, since a window may be gone after a
 * break.
 */
const tap = async (...names: any[]) => { for (const x of names) { try { await game.tap(x); } catch (e) { console.log("FAILED", JSON.stringify(x), String(e)); await shot("failed"); } } };
const hammer = async (wanted: any, taps = 8) => { const { x, y } = await game.see(wanted); await pause(400); for (let i = 0; i < taps; i++) { await game.page.touchscreen.tap(x, y); await pause(90); } };
/**
 * The text is turned into a function inside the page with S as its one parameter. Without a return
 * in the text the result is undefined, and what the code starts is not waited for, hence the
 * pauses after most calls.
 */
const sys = (code: string) => game.page.evaluate(code => { const S = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any; return new Function("S", code)(S); }, code);
/**
 * With no window open this takes about 3.6 seconds, 1.2 for each name.
 */
const clear = async () => { for (const button of ["btnConfirm", "btnClose", "imgClose"]) if (await game.see(button, 1200).catch(() => undefined)) await game.tap(button).catch(() => {}); };
test("exam", { timeout: 400_000 }, async () => {
  const [player] = world.online;
  // Counted anew on each call. "quick" is followed by two numbers, one for each of two items.
  const P = () => ["plates", player.bag.count(702238), "light", player.bag.count(702239), "quick", player.bag.count(704013), player.bag.count(702020)].join(" ");
  // splice(0) empties the list while closing, so a socket is closed once and the list is ready for
  // the reconnect. The notice gets 4 seconds to appear, and the run goes on without it if it
  // doesn't.
  const breakLine = async () => { for (const line of lines.splice(0)) await line.close({ code: 1011 }); const b = await game.see("sureBtn", 4000).catch(() => undefined) ; if (b) await game.tap("sureBtn"); };
  // Stock for all draws below; the first two counts printed by P are these items.
  world.change(() => { player.wallet.set(WealthType.LEVEL, 20); player.bag.add(702238, 30); player.bag.add(702239, 2000); });
  startActivity(world, 46104);
  await pause(2500); await clear();
  // the line breaks while the first opening asks for the level
  await sys("S.astrologyAct.open()"); await pause(600); await breakLine(); await pause(5000); await shot("brokenAtOpening");
  // A single draw right after the break shows whether the new connection is usable.
  await tap("btn1"); await pause(4000); await shot("drawAfterBreak"); console.log("draw after break", P());
  await clear(); await sys("S.astrologyAct.open()"); await pause(2000);
  // the line breaks in a draw
  await tap("btn10"); await breakLine(); await pause(5000); await shot("brokenInDraw"); console.log("broken in draw", P());
  // The same draw of ten on an unbroken line, to hold its numbers against those of the broken one.
  await clear(); await sys("S.astrologyAct.open()"); await pause(2000); await tap("btn10"); await pause(4500); await shot("drawAgain"); console.log("again", P()); await clear();
  await sys("S.astrologyAct.open()"); await pause(2000);
  // tasks and card
  await tap("btnTask"); await pause(1000); await hammer({ in: "登录游戏", name: "oper" }); await pause(1500); await shot("task"); console.log("task", P()); await clear();
  await sys("S.astrologyAct.open()"); await pause(1500);
  await tap("btnShop"); await pause(1500); await breakLine(); await pause(5000); await shot("shopAfterBreak");
  // The break may or may not have closed the shop, so it is opened only if it isn't open already.
  await sys("S.astrologyAct._astrologyShop.isOpen || S.astrologyAct._astrologyShop.openMe()"); await pause(800);
  await tap({ in: "高级招募令", name: "btnGet" }); await pause(800); await shot("buy"); await hammer("btnBuy", 6); await pause(2000); await shot("bought"); console.log("bought", P());
  await tap("btnConfirm"); await pause(800); await shot("shopThen");
  await sys("S.astrologyAct._astrologyShop.closeMe()"); await pause(700);
  await tap("btnWeekCard"); await pause(1200); await breakLine(); await pause(5000);
  // The taps on the button should leave an order, which is then paid on the server directly.
  // Without one, "order false" is printed and the payment is left out.
  await hammer("btnDone", 3); await pause(1500); const order = lastOrderOf(player); console.log("order", Boolean(order)); if (order) payOrder(world, order); await pause(1500); await tap("btnConfirm"); await pause(700); await shot("card");
  await hammer({ in: "第1天", name: "btnOper" }); await pause(1500); await shot("cardDay"); console.log("day", P());
  await clear(); await sys("S.astrologyAct.open()"); await pause(2000);
  // The line breaks 1.2 seconds after the gift window was asked for, and the purchase is tried
  // after 5 seconds more.
  await tap("btnGift"); await pause(1200); await breakLine(); await pause(5000); await tap({ in: "剩余", name: "btnBuy" }).catch(() => {}); await pause(1000); await shot("gift");
  console.log("ERRORS", game.errors);
});
