import { test } from "vitest";
import { lastOrderOf, payOrder, WealthType } from "#server/feature";
import { endActivity, startActivity } from "#server/features/activities/activities";
import { RoadWorld } from "#test/kit/road";
const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));
const road = await RoadWorld.open({ beginners: true });
const game = await road.visit(() => { globalThis.pageSpeed = 1; });
const WAY = 250;
await game.page.routeWebSocket("**", line => {
  const server = line.connectToServer();
  line.onMessage(m => void pause(WAY).then(() => server.send(m)));
  server.onMessage(m => void pause(WAY).then(() => line.send(m)));
});
await game.page.reload();
await game.begin();
const { world } = await road.game;
let n = 0;
const shot = async (name = "") => { await game.page.screenshot({ path: `/tmp/stars/shots/${String(++n).padStart(2, "0")}-${name}.png` }); };
const tap = async (...names: any[]) => { for (const x of names) { try { await game.tap(x); } catch (e) { console.log("FAILED", JSON.stringify(x), String(e)); await shot("failed"); } } };
const hammer = async (wanted: any, taps = 8) => { const { x, y } = await game.see(wanted); await pause(400); for (let i = 0; i < taps; i++) { await game.page.touchscreen.tap(x, y); await pause(90); } };
const sys = (code: string) => game.page.evaluate(code => { const S = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any; return new Function("S", code)(S); }, code);
const clear = async () => { for (const button of ["btnConfirm", "btnClose", "imgClose"]) if (await game.see(button, 1200).catch(() => undefined)) await game.tap(button).catch(() => {}); };
test("exam", { timeout: 400_000 }, async () => {
  const [player] = world.online;
  const P = () => ["plates", player.bag.count(702238), "light", player.bag.count(702239)].join(" ");
  world.change(() => { player.wallet.set(WealthType.LEVEL, 20); });
  startActivity(world, 46104);
  await pause(2500); await clear();
  await sys("S.astrologyAct.open()"); await pause(2500); await shot("wheel");
  await hammer("btn1"); await shot("drawing"); await pause(1500); await shot("drawing2"); await pause(3500); await shot("prize"); console.log("free draw hammered", P());
  // no plates: again
  await hammer("btnAgain").catch(() => console.log("no btnAgain")); await pause(1500); await shot("again"); console.log(P());
  await clear();
  world.change(() => { player.bag.add(702238, 45); });
  await pause(800);
  await sys("S.astrologyAct.open()"); await pause(1500);
  await hammer("btn10"); await sys("S.astrologyAct._astrology.closeMe()"); await pause(2500); await shot("closedInDraw"); console.log("10, closed", P());
  await clear(); await shot("after");
  // closing before the answer comes
  await sys("S.astrologyAct.open()"); await pause(1800);
  await sys("S.astrologyAct._astrology.draw(true); S.astrologyAct._astrology.closeMe()"); await pause(2500); await shot("closedBeforeAnswer"); console.log("10, closed before", P());
  await clear();
  await sys("S.astrologyAct.open()"); await pause(1800); await shot("wheelRecords");
  await tap("btnPreview"); await pause(900); await shot("preview"); await sys("S.astrologyPreview.closeMe()"); await pause(600);
  await tap("labRecord"); await pause(1200); await shot("records"); await tap("btnClose"); await pause(600);
  await tap("btnRecord"); await pause(900); await shot("rules"); await tap("btnClose"); await pause(600); await shot("afterRules");
  await tap("btnTask"); await pause(1200); await shot("tasks"); await hammer("oper"); await pause(1200); await shot("taskHammered"); console.log("task", P());
  await clear(); await sys("S.astrologyAct.open()"); await pause(1500);
  await sys("S.astrologyAct._astrologyTask.openMe()"); await pause(1300); await sys("S.astrologyAct._astrologyTask._ui.tabContentType.selectedIndex = 1"); await pause(800); await shot("tasksWeek");
  await sys("S.astrologyAct._astrologyTask.closeMe()"); await pause(600);
  await tap("btnWeekCard"); await pause(1300); await shot("card"); await hammer("btnDone", 4); await pause(1200); await shot("pay");
  const order = lastOrderOf(player); if (order) payOrder(world, order); await pause(1500); await shot("paid"); await clear();
  console.log("paid", P());
  await sys("S.astrologyAct._astrologyWeekCard.openMe()"); await pause(1300); await shot("cardBought"); await hammer("btnOper", 8); await pause(1500); await shot("cardClaimed"); console.log("card day", P());
  await clear();
  await sys("S.astrologyAct.open()"); await pause(1500);
  await tap("btnShop"); await pause(1300); await shot("shop"); await sys("S.astrologyAct._astrologyShop.closeMe()"); await pause(600);
  await tap("btnGift"); await pause(1300); await shot("gift"); await sys("S.astrologyAct._astrologyGift.closeMe()"); await pause(600);
  // tall
  await game.page.setViewportSize({ width: 375, height: 812 }); await pause(1500); await shot("tallWheel");
  await tap("btnTask"); await pause(1000); await shot("tallTasks"); await sys("S.astrologyAct._astrologyTask.closeMe()");
  await sys("S.astrologyAct._astrologyWeekCard.openMe()"); await pause(1000); await shot("tallCard"); await sys("S.astrologyAct._astrologyWeekCard.closeMe()"); await pause(600);
  // a new day while open, in the middle of a draw
  await tap("btn10"); world.letPass(13 * 3600 * 1000); await pause(4000); await shot("midnight"); console.log("midnight", P());
  await clear();
  // a reload in the middle of a draw
  await sys("S.astrologyAct.open()"); await pause(1500); await tap("btn1"); await game.page.reload();
  await tap("btnConfirmNotice", "btnEnterGame"); await game.enter(); await pause(2000); await clear(); await shot("home"); console.log("reloaded", P());
  await sys("S.astrologyAct.open()"); await pause(2000); await shot("reloaded");
  // the event ends while open
  endActivity(world, 46104); await pause(2000); await shot("ended"); await hammer("btn1", 3); await pause(1000); await shot("endedDraw");
  console.log("ERRORS", game.errors);
});
