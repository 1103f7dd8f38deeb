/*
 * Plays the fusion through its screens against a server world: the tests tap, let time pass, and
 * compare labels, messages and the server's bag. They share that world and the single panels, so
 * openWith brings level, material, fates and panels to a known state at the start of each test,
 * and once more within the last.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Box } from "#engine/controls/Box";
import { WealthType } from "#server/feature";
import { divination } from "#server/features/fates/divination";
import { addFate, fateBag, fates, removeFates } from "#server/features/fates/fates";
import { fusion } from "#server/features/fates/fusion";
import { heroFeatures } from "#test/kit/heroes";
import { day, know, pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../../activity/loop/LoopDivine";
import "../../../card/cardBase/CardBagManager";
import "../../../card/format/CardFormatManager";
import { MessageBox } from "../../../messageBox/MessageBox";
import { partsOf } from "../../../Others/ListCell";
import "../../../sound/SoundCtrl";
import "../../FateMainManager";
import "../DivineManager";
import "../../FateManager";
import type { FateEntry } from "../../fateEntry";
import { DivineFuseGift } from "./DivineFuseGift";
import { DivineFuseManager } from "./DivineFuseManager";
import { DivineFusePanel } from "./DivineFusePanel";
import { DivineFuseRuneManager } from "./DivineFuseRuneManager";

/** 武曲 goes with 贪狼 and with 天府. */
const [warrior, wolf, house, sand] = [600014, 600054, 600034, 702201];

startScreens();
know(DivineFuseManager, DivineFuseGift, DivineFuseRuneManager);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures, fates, divination, fusion);
tell(BASE_LOADED);
/**
 * The real message still runs; the spy only records its calls.
 */
const message = vi.spyOn(SendMsgTools, "message");
/** All questions are answered with yes. */
vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, yes) => yes?.(true) as never);

function openWith(...ids: number[]) {
  // fusion opens on the eighth day
  if (server.world.openDays < 8) pass(8 * day);
  // Closed first, so that openMe opens the panel afresh and afterOpen empties the places left by
  // an earlier test.
  DivineFuseGift.getMe().closeMe();
  DivineFuseManager.getMe().closeMe();
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 60);
    // Whatever sand is left goes, so that each opening starts without material.
    player.bag.take(sand, player.bag.count(sand));
    removeFates(player, fateBag(player));
    for (const id of ids) addFate(player, id, 10, 4000);
  });
  DivineFuseManager.getMe().openMe();
  pass(500);
  return screenOf(DivineFuseManager.getMe());
}

const offered = () => (screenOf(DivineFuseGift.getMe()).FateList.array as FateEntry[]).map(({ tpl }) => tpl!.name);
function choose(index: number): void {
  // The cell listens for clicks on its picture, not on the whole cell.
  tap(partsOf<{ imgRune: Container }>(screenOf(DivineFuseGift.getMe()).FateList.cells[index]).imgRune);
  pass(500);
}

// The void matters: mockClear returns the mock, which is a function, and vitest would call a
// returned function as a cleanup.
beforeEach(() => void message.mockClear());

test("two stars in any order find their pattern, and become one", () => {
  const { imgSkill1, imgSkill2, labName3, btnComp, html } = openWith(warrior, wolf);
  tap(btnComp);
  expect(message.mock.lastCall).toEqual(["最少选择两个运势才能融合"]);
  tap(imgSkill1);
  // Nobody wears either, so rank alone decides the order.
  expect(offered()).toEqual(["贪狼当空", "武曲当空"]);
  choose(0);
  tap(imgSkill2);
  expect(offered()).toEqual(["武曲当空"]);
  choose(0);
  // Two fates at level 10 make one at level 8, as the new level follows from their joint
  // experience.
  expect(labName3.text).toBe("8级武贪同行");
  // Empties the record, so that the empty list below proves that nothing was sent without
  // material.
  takeRequests();
  tap(btnComp);
  expect([message.mock.lastCall, takeRequests()]).toEqual([["合成材料不足无法合成"], []]);
  server.change(({ bag }) => bag.add(sand, 20));
  expect(html.html).toContain("0/20");
  tap(btnComp);
  pass(500);
  expect((screenOf(DivineFusePanel.getMe()).listItems.array as FateEntry[]).map(({ tpl }) => tpl!.name)).toEqual([
    "武贪同行",
  ]);
  // Two fates went and one came; the success also closed the fusion panel.
  expect([fateBag(server.player).length, DivineFuseManager.getMe().isOpen]).toEqual([1, false]);
  DivineFusePanel.getMe().closeMe();
});

test("whoever knows what he wants is offered nothing else", () => {
  const { imgRune, imgSkill1, imgSkill2, labName3 } = openWith(warrior, wolf, house);
  tap(imgRune);
  const { listEquip } = screenOf(DivineFuseRuneManager.getMe());
  const wanted = (listEquip.array as FateEntry[]).findIndex(({ tpl }) => tpl!.name === "武府同临");
  listEquip.scrollTo(wanted);
  pass(500);
  const cell = listEquip.cells.find(one => (one as Box<FateEntry>).dataSource?.tpl?.name === "武府同临")!;
  tap(partsOf<{ use: Container }>(cell).use);
  pass(500);
  expect(labName3.text).toBe("武府同临");
  tap(imgSkill1);
  // 贪狼 is owned too, but doesn't serve this recipe.
  expect(offered()).toEqual(["天府当空", "武曲当空"]);
  choose(1);
  tap(imgSkill2);
  // 贪狼 would go with 武曲 as well, but the wanted recipe rules it out.
  expect(offered()).toEqual(["天府当空"]);
});

test("a fate that a hero wears is taken off him first", () => {
  const { imgSkill1, labName1 } = openWith(warrior, wolf);
  const hero = server.world.change(() => server.player.heroes.add(10308).cardonlyid);
  const { onlyId: item64Id } = fateBag(server.player)[0];
  server.change(player => {
    const record = player.heroes.find(hero)!;
    const [fate] = fateBag(player);
    record.fates = [fate];
    removeFates(player, [fate]);
    player.heroes.tell(record);
  });
  tap(imgSkill1);
  // The worn one comes first now, against the order by rank in the first test.
  expect(offered()).toEqual(["武曲当空", "贪狼当空"]);
  choose(0);
  // The question was answered with yes, the fate went back into the server's bag, and only then
  // did it reach the place.
  expect([labName1.text, fateBag(server.player).map(({ onlyId }) => onlyId)]).toEqual([
    "10级武曲当空",
    expect.arrayContaining([item64Id]),
  ]);
});

test("without the right fates there is nothing to choose", () => {
  const { imgSkill1, imgSkill2 } = openWith(warrior);
  tap(imgSkill1);
  choose(0);
  tap(imgSkill2);
  // 武曲 could come first because some recipe uses it, though no partner is owned.
  expect(message.mock.lastCall).toEqual(["缺少另一种可以融合的运势"]);
  const empty = openWith();
  tap(empty.imgSkill1);
  expect(message.mock.lastCall).toEqual(["缺少可以融合的运势"]);
});
