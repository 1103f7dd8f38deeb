import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { challengeBook } from "#server/features/challengeBook";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import "../combat/CombatInfoManager";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { partsOf } from "../Others/ListCell";
import { MapActType } from "../Others/MapActType";
import "../video/VideoManager";
import { ChlgBookFmtTip } from "./ChlgBookFmtTip";
import "./ChlgBookManager";
import { ChlgBookRecsTip } from "./ChlgBookRecsTip";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, replays, challengeBook);
startAvatars();
standIn({ autoHuntingManager: { openMe: vi.fn(), closeMe: vi.fn() } });
tell("baseLoadingOk");

const { chlgBookManager: book, actEntranceManager: home, combatInfoManager, combatChlgManager } = SysRef;
const field = combatChlgManager.getFieldByType(MapActType.CHLG_BOOK)!;
const message = vi.spyOn(SendMsgTools, "message");
const look = () => {
  const { listItems, btnChlg, imgHidden } = screenOf(book);
  return [listItems.array.length, listItems.selectedIndex, btnChlg.label, btnChlg.disabled, imgHidden.visible];
};

async function fight(givesUp = false): Promise<void> {
  tap(screenOf(book).btnChlg);
  await play(3000);
  combatInfoManager.disContinue = givesUp;
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
}

/** The book opens with the player's fifth level. */
function begin(): void {
  open(home);
  server.change(player => player.wallet.set(WealthType.LEVEL, 5));
}

/** Puts a hero alone into the adventure's line-up, who beats the first bosses. */
const sendHero = (): void =>
  server.change(player => {
    const { cardonlyid: id } = player.heroes.add(10409, { lev: 200, insqua: 9 });
    lineUpsOf(player)[ADVENTURE].heroes = [{ id, pos: 0 }];
    tellScores(player);
  });

test("bosses are beaten one after the other", async () => {
  expect(book.openMe()).toBe(false);
  begin();
  expect([home.getBtnFuncVis(13), home.view!.labTimeChlgBook.text]).toEqual([true, "71:59:59"]);
  open(book);
  expect(look()).toEqual([8, 0, "挑战", false, false]);
  tap(screenOf(book).btnChlg);
  expect(message).toHaveBeenLastCalledWith("请先安排上阵英雄");

  sendHero();
  await fight(true);
  tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
  expect(look()).toEqual([8, 0, "挑战", false, false]);
  for (let stage = 1; stage <= 5; stage++) {
    await fight();
    tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
    // the fifth was reached in time, and brings another page
    expect([field.isOpen, ...look()]).toEqual([false, stage < 5 ? 8 : 9, stage, "挑战", false, false]);
  }
  const { listItems, imgMask, btnFmt } = screenOf(book);
  expect(imgMask.visible).toBe(true);
  pass(2000);
  expect([imgMask.visible, listItems.getCell(4)!.gray, listItems.getCell(5)!.gray]).toEqual([false, true, false]);
  listItems.selectedIndex = 8;
  expect(look()).toEqual([9, 8, "挑战", true, true]);
  tap(btnFmt);
  expect(screenOf(ChlgBookFmtTip.getMe()).listCards.array.filter(Boolean)).toHaveLength(6);
});

test("victories can be watched by those who have won too", async () => {
  begin();
  sendHero();
  open(book);
  await fight();
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  const { btnRec, listItems } = screenOf(book);
  tap(btnRec);
  expect(message).toHaveBeenLastCalledWith("通关之后才能查看战报");
  listItems.selectedIndex = 0;
  tap(btnRec);
  const tip = ChlgBookRecsTip.getMe();
  const [cell] = screenOf(tip).listRecs.cells;
  const { name, fast, min, btn } = partsOf<Record<string, Container & { text: string }>>(cell);
  expect([name.text, fast.visible, min.visible]).toEqual(["s1.晨星", true, false]);
  tap(btn);
  await play(3000);
  expect([field.isOpen, field.isVideo]).toEqual([true, 5]);
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
  expect([field.isOpen, book.isOpen, tip.isOpen]).toEqual([false, true, true]);
});

test("a round ends, and the next one begins anew", () => {
  begin();
  open(book);
  pass(3 * day - 300_000);
  pass(300_000);
  expect([book.isOpen, home.getBtnFuncVis(13)]).toEqual([false, true]);
  open(book);
  expect([...look(), screenOf(book).labRound.text]).toEqual([8, 0, "挑战", false, false, "中卷 · 出关"]);
  pass(12 * day);
  expect([book.isOpen, home.getBtnFuncVis(13), screenOf(book).labTime.text]).toEqual([false, false, "已结束"]);
});
