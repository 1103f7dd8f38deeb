import { test } from "vitest";
import { WealthType, seconds } from "#server/feature";
import { inWeek } from "#server/features/contests/timetable";
import { lineUpsOf, tellLineUps } from "#server/features/heroes/formations";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
const goTo = (day: number, hour = 12) => world.letPass((inWeek(world, 1, day, hour) - seconds()) * 1000);
goTo(1);
const game = await road.visit();
await game.begin();
await game.page.setViewportSize({ width: 375, height: 812 });
const [player] = world.online;
world.change(() => {
  player.wallet.set(WealthType.LEVEL, 62);
  player.wallet.set(WealthType.KR_RANK, 300);
  player.wallet.set(WealthType.GOLD, 1_234_567_890);
  const heroes = [10316, 10416, 10516, 10616, 20316, 20416].map(id => player.heroes.add(id, { lev: 300, insqua: 6 }));
  lineUpsOf(player)[10].heroes = heroes.map(({ cardonlyid: id }, pos) => ({ id, pos }));
  tellLineUps(player);
});
let n = 0;
const W = "gamePlay.proxys.renderImpl.sysImple.Managers.wargod.";
const run = (code: string) => game.page.evaluate(code => { const S = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any; return new Function("S", "cls", code)(S, globalThis.classes); }, code);
const shot = async (name: string) => { await game.page.waitForTimeout(1800); await game.page.screenshot({ path: `/tmp/wargod/${String(++n).padStart(2, "0")}-${name}.png` }); };
async function step(name: string, ...acts: (string | object | (() => Promise<unknown>))[]) {
  try {
    for (const act of acts) {
      if (typeof act === "function") await act();
      else if (typeof act === "string" && act.startsWith("!")) await run(act.slice(1));
      else await game.tap(act as any);
    }
  } catch (e) { console.log(name, String(e).slice(0, 300)); }
  await shot(name);
}
const close = (path: string) => `!cls('${W}${path}').getMe().closeMe()`;
test("pictures", { timeout: 900_000 }, async () => {
  await game.tap("imgClose").catch(() => {});
  await step("map", "!S.wgEntranMan.openMe()");
  await step("map-right", () => game.drag("imgWorship", "imgBattle").catch(() => game.drag("imgBattle", "imgWorship")));
  await step("offering", "!S.worShipManager.openMe()");
  await step("offering-buy", { in: "进度+10", name: "btnBuy" });
  await step("offering-after", () => game.tapAway("btnConfirm"));
  await step("offering-mage", "!S.worShipManager._ui.radioSkill.selectedIndex = 1; S.worShipManager._ui.listWorship");
  await step("offering-close", "!S.worShipManager.closeMe()");
  await step("boss", `!cls('${W}boss.BossPanel').getMe().openMe()`);
  await step("boss-fight", "btnChlg");
  await step("boss-won", () => game.endBattle());
  await step("boss-after", "btnDone");
  await step("boss-records", "btnReport");
  await step("boss-records2", `!cls('${W}boss.BossChlgRcdPanel').getMe()._ui.tabType.selectedIndex = 1`);
  await step("boss-closed", close("boss.BossChlgRcdPanel"));
  world.change(() => { lineUpsOf(player)[10].heroes = [{ id: player.heroes.add(10305).cardonlyid, pos: 0 }]; tellLineUps(player); });
  await step("boss-lost", "btnChlg", () => game.endBattle());
  await step("boss-lost-return", "btnReturn");
  await step("boss-lost-after", close("boss.BossFailPanel"));
  world.change(() => { lineUpsOf(player)[10].heroes = player.heroes.all.filter(h => h.lev === 300).map(({ cardonlyid: id }, pos) => ({ id, pos })).slice(0, 6); tellLineUps(player); });
  await step("hall", close("boss.BossPanel"), `!cls('${W}top.WarGodTopPanel').getMe().openMe()`);
  await step("hall-list", "btnChoose");
  await step("field1", close("top.WarGodTopPanel"), "!S.wbInfoManager.openMe()");
  await step("field1-rwd", "btnRank");
  await step("field1-records", close("battle.WgBattleRwdTip"), "btnRecord");
  await step("field1-intro", close("battle.WgBattleRecsTip"), "btnIntro");
  await step("field9", "!cls('gamePlay.proxys.renderImpl.sysImple.Managers.Others.IntroPanel').getMe().closeMe()", async () => goTo(9));
  await step("field9-own", "btnDazen");
  await step("field9-schedule", close("battle.WgBattleRecTip"), "btnTop");
  await step("field9-match", "btnLook");
  await step("field9-bet", "btnQuizLeft");
  await step("field9-betted", "btnAdd", "btnConfim");
  await step("field9-bets", "btnRecord");
  await step("field9-bets-decided-while-open", async () => goTo(9, 23.8));
  await step("field9-records", close("battle.WbBetInfoTip"), close("battle.WgBattleVsTip"), close("battle.WgBattleGroupTip"), "btnRecord");
  await step("field9-detail", "!cls('" + W + "battle.WgBattleRecsTip').getMe()._ui.listRecs.scrollTo(7)", async () => { await run(`const l = cls('${W}battle.WgBattleRecsTip').getMe()._ui.listRecs; const c = l.cells.find(c => c.dataSource && c.dataSource.period === 5); c.look()`); });
  await step("field12", close("battle.RecTip"), close("battle.WgBattleRecsTip"), async () => goTo(12));
  await step("field12-bracket", "btnTop");
  await step("field12-types", "btnArrow2");
  await step("field16", close("battle.WgBattleGroupTip"), async () => goTo(16));
  await step("field16-bracket", "btnTop");
  await step("field18", close("battle.WgBattleGroupTip"), async () => goTo(18));
  await step("field18-last", "btnTop");
  await step("field19", close("battle.WgBattleGroupTip"), async () => goTo(19, 1));
  await step("boss19", "!S.wbInfoManager.closeMe()", `!cls('${W}boss.BossPanel').getMe().openMe()`);
  await step("boss19-fight", "btnChlg", () => game.endBattle());
  await step("boss19-after", "btnDone");
  await step("hall19", close("boss.BossPanel"), `!cls('${W}top.WarGodTopPanel').getMe().openMe()`);
  console.log("ERRORS", game.errors);
});
