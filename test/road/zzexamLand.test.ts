/*
 * Takes pictures of the territories in many states: free and held cells, reports, the player's own
 * cells, the line-up and a battle's result. The player is equipped on the server first; halfway
 * through, the holdings are rewritten there and a stranger attacks, so that the later pictures
 * have something to show. Only the errors gathered by the game are asserted at the end.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { HeroBook, type Player, seconds, WealthType } from "#server/feature";
import { strangersOf } from "#server/features/contests/strangers";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { findRow, holdingAt, holdingsOf, occupy, stateOf } from "#server/features/territories/cells";
import { ownOf } from "#server/features/territories/own";
import { attack } from "#server/features/territories/raids";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
world.letPass(15 * inMs.day);
const game = await road.visit();
await game.begin();
await game.page.setViewportSize({ width: 375, height: 812 });
const [player] = world.online;
/**
 * The 2.5 seconds let a window finish opening before it is pictured.
 */
const shot = async (name: string) => { await game.page.waitForTimeout(2500); await game.page.screenshot({ path: `/tmp/exam-a/${name}.png` }); };
const run = (code: string) => game.page.evaluate(code => { const S = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any; return new Function("S", "cls", code)(S, globalThis.classes); }, code);
/**
 * Changes the player's state, so it is called within world.change. Of up to 18 new heroes the
 * first six form the line-up, and the others are left to defend cells.
 */
function arm(one: Player): void {
  one.wallet.set(WealthType.LEVEL, 45);
  one.wallet.set(WealthType.DOMAIN, 2100);
  const forms = HeroBook.of(world.tables).forms.filter(({ star, camp }) => star === 5 && camp < 6);
  // Later forms replace earlier ones with the same sign, so each sign comes once; the first 18 are
  // taken.
  const families = [...new Map(forms.map(form => [form.sign, form])).values()].slice(0, 18);
  const heroes = families.map(({ id }) => one.heroes.add(id, { lev: 300, insqua: 10 }));
  lineUpsOf(one)[ADVENTURE].heroes = heroes.slice(0, 6).map(({ cardonlyid: id }, pos) => ({ id, pos }));
  tellScores(one);
  ownOf(one).claim.since = seconds() - 13 * 3600;
}
const P = "gamePlay.proxys.renderImpl.sysImple.Managers.domain.";
test("pictures", { timeout: 400_000 }, async () => {
  world.change(() => arm(player));
  for (const button of ["btnConfirm", "btnClose", "imgClose"]) if (await game.see(button, 1500).catch(() => undefined)) await game.tap(button);
  await run("S.domainManager.openMe()");
  await game.see("btnUp"); await shot("t1-main");
  await game.tap("btnFloor"); 
  // If the area can't be tapped by its name, choose is tapped instead.
  await game.tap({ in: "青石滩", name: "bg" }).catch(() => game.tap("choose"));
  await game.see("boxFree");
  await game.tap("boxFree"); await game.tap("boxClick"); 
  console.log(JSON.stringify(stateOf(world).holdings.map(h => [h.area, h.pos, h.holder])));
  // own cells and news
  world.change(() => {
    const heroes = player.heroes.all.slice(-12);
    // Clears the cells up to 4 in area 2, which are filled anew below, and keeps all other
    // holdings.
    stateOf(world).holdings = stateOf(world).holdings.filter(h => h.area !== 2 || h.pos > 4);
    // Life rises with the place, from 1/6 for the first defender to 1 for the sixth, so one
    // picture shows many stages.
    occupy(world, findRow(world, 2, 1)!, { holder: player.id, defenders: heroes.slice(0, 6).map((h, pos) => ({ hero: h.cardonlyid, pos, life: (pos + 1) / 6 })) });
    occupy(world, findRow(world, 2, 2)!, { holder: player.id, defenders: heroes.slice(6, 8).map((h, pos) => ({ hero: h.cardonlyid, pos, life: 1 })) });
    // Moves the start back, so that the cells count as held for longer than they have been.
    for (const pos of [1, 2]) { holdingAt(world, 2, pos)!.since -= 40000; }
    const weakest = strangersOf(world).at(-1)!;
    occupy(world, findRow(world, 2, 3)!, { holder: weakest.id, defenders: [0, 1, 2, 3, 4, 5].map(pos => ({ hero: 0, pos, life: 0.5 })) });
    holdingAt(world, 2, 3)!.since -= 40000;
    stateOf(world).protection[weakest.id] = 0;
    // The target is looked up in each turn, because an attack may change the holder: cell 2 as
    // long as the player has it, then cell 1.
    for (let i = 0; i < 12; i++) attack(world, weakest, holdingAt(world, 2, 2)!.holder === player.id ? holdingAt(world, 2, 2)! : holdingAt(world, 2, 1)!);
  });
  // A change of its own, after the attacks, so the notice goes out when their results already
  // stand.
  world.change(() => player.atEnd(p => { p.send("31.91", { playeronlyid: p.id }); }));
  await run("S.domainManager.openArea(2)");
  await shot("t7-map-own");
  // The pause after closing keeps the next tap from meeting a window that is still going away.
  await game.tap("box2"); await shot("t8-held"); await game.tap("btnClose"); await game.page.waitForTimeout(800);
  await game.tap("box4"); await shot("t9-free");
  await run(`cls('${P}DomainChaPanel').getMe().closeMe()`);
  await game.page.waitForTimeout(800);
  await game.tap("btnReport"); await shot("t10-reports"); await game.tap("btnClose"); await game.page.waitForTimeout(800);
  await game.tap("btnEarn"); await shot("t11-mine"); await game.tap("btnClose"); await game.page.waitForTimeout(800);
  await game.tap("boxTip"); await shot("t12-avoid"); await game.tap("btnCancel"); await game.page.waitForTimeout(800);
  await game.tap("box2"); await game.tap("btnCha"); await shot("t13-format");
  await game.tap("btnAuto"); await shot("t13b-format"); await game.tap("btnSave");
  await game.endBattle(); await shot("t14-result");
  expect(game.errors).toEqual([]);
});
