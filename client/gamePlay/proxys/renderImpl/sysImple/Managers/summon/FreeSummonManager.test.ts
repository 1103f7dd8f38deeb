/*
 * Plays the free choice through its screens, with the server's own features answering. Two sets
 * are called, an early attempt to keep one is refused, and after the stage is raised a set of ten
 * heroes stays with the player. The steps build on each other, because they share one player, one
 * world and the spies that are set up before the test.
 */
import { expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { adventure } from "#server/features/adventure/adventure";
import { progress, tellProgress } from "#server/features/adventure/progress";
import { draws } from "#server/features/draws/draws";
import { freeChoice } from "#server/features/draws/freeChoice";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, know, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import "../combat/adventure/AutoHuntingManager";
import "../funEntrance/ActEntranManager";
import { BtnID } from "../funEntrance/BtnID";
import { MessageBox } from "../messageBox/MessageBox";
import { CardAniPanel } from "./CardAniPanel";
import "./FreeSummonManager";
import { FreeSummonRetPanel } from "./FreeSummonRetPanel";
import "./SummonManager";
import { SummonRetPanel } from "./SummonRetPanel";

startScreens();
startAvatars();
know(CardAniPanel);
standIn({
  funcopenManager: { panelCanOpen: () => true, sysAvailable: () => true },
  roleInfoManager: { AutoSaf: false },
});
/**
 * The spy has to be in place before BASE_LOADED is told, or the first offer of the entrance would
 * be missed.
 */
const setBtnState = vi.spyOn(SysRef.actEntranceManager, "setBtnState");
/**
 * Reads the newest call for this button, as others may be set in between; undefined when there was
 * none.
 */
const offered = () => setBtnState.mock.calls.findLast(([button]) => button === BtnID.FREE_SUMMON)?.[1];
const server = joinWorld(role, ...heroFeatures, adventure, draws, freeChoice);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const ask = vi.spyOn(MessageBox, "showMsg");
/**
 * Kept now, because offered() would give a later state by the end of the test.
 */
const isOfferedAtFirst = offered();
const sets = FreeSummonRetPanel.getMe();

/** Looks at everybody who appears, until the set is there. */
function watch(): void {
  // After 60 rounds it gives up, so a reveal that never ends fails in the checks instead of
  // hanging the test.
  for (let i = 0; i < 60 && !sets.isOpen; i++) {
    pass(900);
    const { boxSuper, imgShield } = screenOf(CardAniPanel.getMe());
    if (boxSuper.visible) tap(imgShield);
  }
  pass(1500);
}

test("four sets are turned over, and one of them stays", async () => {
  const ui = open(SysRef.freeSummon);
  expect([isOfferedAtFirst, ui.boxCardWater.visible]).toEqual([true, false]);
  for (const button of [ui.btnFire, ui.imgWater]) {
    tap(button);
    watch();
    const { listCard, btnGet, btnClose } = screenOf(sets);
    expect([listCard.array.length, btnGet.visible, btnClose.x]).toEqual([10, false, 365]);
    tap(btnClose);
    pass(600);
    expect(CardAniPanel.getMe().isOpen).toBe(false);
  }
  // A card shows only if its set holds a hero of five stars or more; Wind hasn't been called yet,
  // so it has none.
  expect([ui.boxCardFire, ui.boxCardWater, ui.boxCardWind].map(card => card.visible)).toEqual([true, true, false]);

  // too early: the server says so, too
  const before = server.player.heroes.all.length;
  SysRef.freeSummon.askToKeep(45);
  expect(message).toHaveBeenLastCalledWith("需冒险达到13关领取");
  // Sent directly, since askToKeep stops before its request while the stage isn't reached.
  SysRef.sendRpcNotice("3.135", { thetype: 45 });
  pass(100);
  expect(server.player.heroes.all).toHaveLength(before);

  server.change(player => {
    // Stage 13 is exactly what the message above names, and it is enough: isReached compares with
    // >=.
    progress.of(player).stage = 13;
    tellProgress(player);
  });
  // Water was called before, so its heroes are shown from memory, without another reveal.
  tap(ui.btnWater);
  pass(1500);
  tap(screenOf(sets).btnGet);
  pass(600);
  // there is time to think
  const question = screenOf(ask.mock.results[0].value as MessageBox);
  expect(question.btnConfirm.disabled).toBe(true);
  // The question holds its button back for five seconds, and this wait goes just beyond them.
  pass(5500);
  tap(question.btnConfirm);
  pass(1500);
  expect([SummonRetPanel.getMe().isOpen, SysRef.freeSummon.isOpen, offered()]).toEqual([true, false, false]);
  expect(server.player.heroes.all).toHaveLength(before + 10);
  SummonRetPanel.getMe().closeMe();
  pass(600);
  // other servers may name heroes by their templates
  answer("3.136", { gotcards: [20405, 10305] });
  pass(1500);
  // Plain template ids must become cards as well, in the order of the answer.
  expect(screenOf(SummonRetPanel.getMe()).listCard.array).toMatchObject([
    { card: { CardID: 20405 } },
    { card: { CardID: 10305 } },
  ]);
});
