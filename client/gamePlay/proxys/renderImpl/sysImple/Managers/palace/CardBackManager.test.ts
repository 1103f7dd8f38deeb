/*
 * Plays the sacrifice screen against a test server and checks what the player sees, what he is
 * asked and how his belongings change. enlist sets the heroes on the server, open brings up the
 * screen, tap presses buttons and pass lets time go by. The server, the manager and the message
 * spy are shared by the tests, so each test begins with the screen closed, no recorded messages
 * and no requests left over.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import { changesOf, inOrder } from "#test/kit/belongings";
import { heroFeatures } from "#test/kit/heroes";
import { open, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { Card } from "../card/cardBase/Card";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import type { ItemInfo } from "../item/ItemInfo";
import { MessageBox } from "../messageBox/MessageBox";
import { BackPrevTip2 } from "./BackPrevTip2";
import "./CardBackManager";
import "./CardPalaceManager";

// heroes of one star, three and five, one of chaos with three stars, and one who has too many to be given up
const [boy, maid, cook, imp, king] = [10101, 10203, 10305, 70203, 10310];

startScreens();
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures);
const message = vi.spyOn(SendMsgTools, "message");
const sacrifice = SysRef.cardBackMan;

/**
 * Count and level fall back to 1, so [boy, 2] makes two boys of level 1. All former heroes go
 * first, so a second call within a test doesn't add to the first.
 */
function enlist(...heroes: [template: number, count?: number, lev?: number][]): void {
  server.change(player => {
    player.heroes.remove(player.heroes.all);
    for (const [template, count = 1, lev = 1] of heroes)
      for (let i = 0; i < count; i++) player.heroes.add(template, { lev });
  });
}

const starsOf = (ids: readonly number[]) => ids.map(id => SysRef.cardBagManager.CardDic.get(id)!.Star);
const shown = (items: readonly unknown[]) =>
  (items as ItemInfo[]).map(({ dwBaseId: type, dwCount: value = 0 }) => ({ type, value }));

beforeEach(() => {
  sacrifice.closeMe();
  message.mockClear();
  takeRequests();
});

test("the player gets what he was shown for the heroes whom he has chosen", () => {
  enlist([boy, 2], [cook, 1, 41], [king]);
  const { listCard, labNum, btnUndo, btnDone } = open(sacrifice);
  const press = (index: number) => tap(listCard.cells[index].getChildByName("icon")!);
  // The king is refused, so three of the four heroes go in; the second press on index 1 takes that
  // one out again, and 3 - 1 = 2 gives "2/15".
  for (const index of [0, 1, 2, 3, 1]) press(index);
  expect([labNum.text, btnUndo.visible, message.mock.lastCall?.[0]]).toEqual(["2/15", true, "只能献祭9星及以下的英雄"]);
  tap(btnDone);
  const { listItems, btnDone: btnSure } = screenOf(BackPrevTip2.getMe());
  const promised = shown(listItems.array);
  const showMsg = vi.spyOn(MessageBox, "showMsg");
  const give = () => {
    // one has five stars: the player is asked once more
    tap(btnSure);
    // The second question holds back its yes for one second, so that time has to pass first. Until
    // the player confirms there, no request may have gone out.
    pass(1500);
    expect(takeRequests()).toEqual([]);
    tap(screenOf(showMsg.mock.results[0].value as MessageBox).btnConfirm);
  };
  // The promised items were read from the tip before give runs, so the real changes are measured
  // against what the player saw.
  expect(changesOf(server.player, give)).toEqual(
    inOrder([...promised, { type: 708101, value: -1 }, { type: 708103, value: -1 }]),
  );
  expect([labNum.text, listCard.array.length]).toEqual(["0/15", 2]);
});

test("by itself the choice fills up with the least heroes", () => {
  enlist([maid, 9], [boy, 8], [cook]);
  const { btnAuto, btnUndo, listCard, labCount, labStarNum } = open(sacrifice);
  tap(btnAuto);
  // The 8 heroes of one star go first and leave 15 - 8 = 7 places for the 9 with three stars.
  expect(starsOf(sacrifice.Backs)).toEqual([...Array(8).fill(1), ...Array(7).fill(3)]);
  // 9 + 8 + 1 = 18 heroes are listed, and the cook with his five stars isn't among the 17 low
  // ones.
  expect([labCount.text, labStarNum.text].map(Number)).toEqual([18, 17]);
  // The last hero in the list isn't chosen yet, so the refusal comes from the full 15 places and
  // not from his being in already.
  expect(sacrifice.addBack((listCard.array.at(-1) as Card).OnlyID)).toBe(false);
  expect(message).toHaveBeenCalledWith("最多放入15个");
  tap(btnUndo);
  expect(sacrifice.Backs).toEqual([]);
  enlist([cook]);
  // The list is redrawn through callLater, and btnAuto picks from the heroes last drawn; without
  // this wait it would still see the former ones.
  pass(100);
  tap(btnAuto);
  expect(message).toHaveBeenLastCalledWith("只能放入1~3星英雄");
});

test("of those whom the player hardly needs each camp keeps two, and chaos all", () => {
  enlist([maid, 5], [imp, 4], [boy, 20], [20203, 1]);
  const { btnAll, tabBelong } = open(sacrifice);
  tap(btnAll);
  // Two of the 5 maids stay, so 5 - 2 = 3 are offered after all 20 boys; the 4 imps of chaos
  // aren't offered.
  expect(starsOf(BackPrevTip2.getMe().info.backs)).toEqual([...Array(20).fill(1), 3, 3, 3]);
  BackPrevTip2.getMe().closeMe();
  pass(500);
  // water has the second tab
  tabBelong.selectedIndex = 1;
  pass(100);
  tap(btnAll);
  expect(message).toHaveBeenLastCalledWith("无可献祭英雄");
});
