/*
 * Fights the mirages against a joined server world with a weak team, a strong team and a player
 * without any team. The first two tests share one player, and each test begins with both
 * activities started anew. The fights are really played out, so results are read from the panels
 * that appear, the points in the client's wealth and the dots.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { stQueryBattleSlBoss as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { setLineUp } from "#test/kit/lineUps";
import "#server/features/activities/idleHunt";
import { mirages } from "#server/features/activities/mirages";
import { battles } from "#server/features/battles";
import { currencies } from "#server/features/currencies";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { ask, day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import "../../combat/CombatInfoManager";
import { ChlgFailPanel } from "../../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../../combat/result/ChlgRwdPanel";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { MessageBox } from "../../messageBox/MessageBox";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "./FantasyBossField";
import { FantasyBossFightPanel } from "./FantasyBossFightPanel";
import "./FantasyBossManager";

const [EVENT, SHOP] = [25055, 25056];
/** What brings the first floor's pack on the first day. */
const PACK = 2505501;

startScreens();
const server = joinWorld(role, ...heroFeatures, currencies, battles, activities, mirages);
startAvatars();
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
/**
 * The message box is replaced, so warnings open nothing and can be counted.
 */
const warning = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);
const { fantasyBossManager: page, fantasyBossField: field } = SysRef;
const panel = FantasyBossFightPanel.getMe();

const team = (lev: number) =>
  server.change(player => {
    setLineUp(player, 0, [10305, 20405, 30505, 40605], { lev, insqua: 2 });
  });

beforeEach(() => {
  // Set before the activities start, so the player has his level when they begin.
  server.change(player => player.wallet.set(WealthType.LEVEL, 40));
  for (const activity of [EVENT, SHOP]) startActivity(server.world, activity);
  pass(100);
});

const points = () => world.data.wealth.getNumByType(WealthType.SLBOSS);
const dot = () => RDBinder.tipType(RDType.FANTASY_BOSS);
/**
 * Opens the page again at each call, so the cells are read as they are now drawn.
 */
const floor = (index: number) => partsOf<{ imgKill: Container; imgDot: Container }>(open(page).listBoss.cells[index]);
const look = () => {
  tap(open(page).listBoss.cells[0]);
  pass(500);
  return screenOf(panel);
};
/** Fights the first mirage of today, to the end. */
async function fight() {
  // The button opens the line-up first, and only saving it starts the fight. After the battle has
  // played, the field is told to check for its end, which brings up the result panel.
  tap(look().btnFighting);
  pass(500);
  tap(screenOf(SysRef.cardFormatManager).btnSave);
  await play(1000);
  field.checkFinishChlg();
  await play(600);
}

test("a mirage keeps its wounds, and each part of its life is worth points", async () => {
  team(120);
  expect([dot(), floor(0).imgDot.visible]).toEqual([true, true]);
  let before = 0;
  // The loop has no condition of its own: a win breaks it, and the check on the number of tries
  // fails the test if no win has come by the twentieth defeat or so.
  for (let tries = 0; ; tries++) {
    expect(look().labName.text).toBe("灶小七");
    await fight();
    // Points grow even with a lost fight, which shows that each try wounds the mirage further.
    expect(points()).toBeGreaterThan(before);
    if (ChlgRwdPanel.getMe().isOpen) break;
    before = points();
    expect([ChlgFailPanel.getMe().isOpen, tries < 20]).toEqual([true, true]);
    ChlgFailPanel.getMe().closeMe();
    pass(500);
  }
  // However many tries it took, the whole life of the mirage is worth 100 points.
  expect(points()).toBe(100);
});

test("who has driven a mirage away buys more of it, and spends his points", async () => {
  // After a kill the same button would buy the pack, so fight() needs the first floor to stand
  // again, though the test before drove its mirage away.
  team(300);
  await fight();
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  pass(500);
  expect([page.isOpen, floor(0).imgKill.visible, screenOf(page).imgShopdot.visible]).toEqual([true, true, true]);
  // Sent past the page, which no longer offers this fight, to see that the server refuses it too.
  ask("28.78", { nindex: 1 });
  expect(message.mock.lastCall).toEqual(["这里没有可以挑战的幻影"]);

  const { btnFighting } = look();
  // The button now carries the name of the pack and can still be pressed; after the purchase it is
  // disabled.
  expect([btnFighting.label, btnFighting.disabled]).toEqual(["6元", false]);
  server.buy(PACK);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  expect(btnFighting.disabled).toBe(true);
  panel.closeMe();
  pass(500);

  tap(screenOf(page).btnShop);
  pass(500);
  ask("28.12", { mainid: SHOP, subid: 4, num: 1 });
  pass(500);
  ItemGetPanel.getMe().closeMe();
  expect(points()).toBe(40);

  // other mirages each day, and at the end nothing is left
  pass(day);
  // The next day the first floor holds a mirage that isn't killed, while the 40 points left from
  // the shop remain.
  expect([dot(), floor(0).imgKill.visible, points()]).toEqual([true, false, 40]);
  pass(5 * day);
  open(page);
  // Comparing the whole list of calls also proves that no warning came earlier.
  expect(warning.mock.calls).toEqual([["蜃龙幻境积分即将过期，请前往兑换", expect.any(Function)]]);
  // Once both have ended, the page refuses to open, the dot goes out and the remaining points are
  // gone.
  for (const activity of [EVENT, SHOP]) endActivity(server.world, activity);
  pass(500);
  expect([page.openMe(), dot(), points()]).toEqual([false, false, 0]);
});

test("a fight that can't begin says why", () => {
  const refusal = (nindex: number) => {
    const visitor = server.join("晚霞");
    server.world.change(() => visitor.player.wallet.set(WealthType.LEVEL, 40));
    // Empties what has piled up since joining, so that the next hearing brings what follows the
    // request.
    visitor.hear();
    visitor.ask("28.78", { nindex });
    // Request and answer share the id 28.78, and the answer comes only for a refusal, so a fight
    // that began would give an empty list.
    return visitor.hear().flatMap(([id, body]) => (id === "28.78" ? [(body as netData.stQueryBattleSlBoss).nRet] : []));
  };
  // The visitor has no line-up, which is what stops him at floor 1; for 4 and -1 there is no
  // mirage, and that is told even though the line-up is missing too.
  expect([refusal(1), refusal(4), refusal(-1)]).toEqual([[codes.ER_FORMATION], [codes.ER_BOSS], [codes.ER_BOSS]]);
});
