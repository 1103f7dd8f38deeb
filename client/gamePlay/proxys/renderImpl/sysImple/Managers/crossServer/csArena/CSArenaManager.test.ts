/*
 * Plays the arena of all servers through its screens against a server in the same process:
 * challenges, cards, boxes, records, ranking, thumbs and the end of its days. Before each test the
 * player gets three teams anew, but world, clock, panels and his earlier results are shared, so
 * the order of the tests matters. Taps start requests, pass and play let answers and fights run,
 * and the checks read labels or the server's wallet. Tests that hold answers back or tick the box
 * for skipping must undo that at their end.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { type Player, WealthType } from "#server/feature";
import { strangersOf } from "#server/features/contests/strangers";
import { crossServerArena } from "#server/features/crossServerArena/crossServerArena";
import { lineUpsOf, tellLineUps } from "#server/features/heroes/formations";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, day, drag, open, pass, screenOf, startScreens, tap, tapAtOnce } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { PartnerPanel } from "../../arena/PartnerPanel";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import "../../combat/CombatInfoManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { findBot } from "./CSArenaBotTpl";
import { CSArenaFailPanel } from "./CSArenaFailPanel";
import { CSArenaSucPanel } from "./CSArenaSucPanel";
import type { PrizeCard } from "./RollBox";
import "./CSArenaManager";
import { CSArenaObsTip } from "./CSArenaObsTip";
import { CSArenaRecTip } from "./CSArenaRecTip";

const hour = 3_600_000;

startScreens();
const server = joinWorld(role, ...heroFeatures, replays, crossServerArena);
startAvatars();
/**
 * Only watched, not replaced; its last call tells which message the player has just seen.
 */
const message = vi.spyOn(SendMsgTools, "message");
const { csArenaManager } = SysRef;
// a Thursday
pass(15 * day);

/** Three teams as players have them at that time. */
function strengthen(player: Player): void {
  player.wallet.set(WealthType.LEVEL, 45);
  const teams = [
    [10305, 20405, 30505, 40605, 50305, 60305],
    [70305, 10205, 20505],
    [30405, 40405],
  ];
  // The teams go into line-ups 7, 8 and 9. The first has level 120 and the others 60, so their
  // powers differ, which the test that swaps teams needs.
  teams.forEach((forms, team) => {
    lineUpsOf(player)[7 + team].heroes = forms.map((form, pos) => {
      return { id: player.heroes.add(form, { lev: team ? 60 : 120, insqua: 3 }).cardonlyid, pos };
    });
  });
  // Tells the client once, after all three teams are in place.
  player.atEnd(tellLineUps);
}
beforeEach(() => server.change(strengthen));

type Parts = Record<string, Container & Label>;
/**
 * Looks a part up by its name within one cell of a list; the cell must already be drawn.
 */
const partOf = (list: List, cell: number, name: string) => partsOf<Parts>(list.cells[cell])[name];

/** Whichever panel tells how a challenge has ended. */
const result = () =>
  screenOf([CSArenaSucPanel, CSArenaFailPanel].map(panel => panel.getMe()).find(({ isOpen }) => isOpen)!);

/** Challenges an opponent, and skips all fights. */
async function challenge(cell: number): Promise<void> {
  const page = screenOf(csArenaManager);
  // This only opens the tip about the opponent; the challenge itself starts from the tip's own
  // button.
  tap(partOf(page.listModel, cell, "chlg2"));
  pass(500);
  tap(screenOf(CSArenaObsTip.getMe()).btnChlg2);
  await play(600);
  // The page makes way for the fights and returns after the last one.
  expect(csArenaManager.isOpen).toBe(false);
  const field = SysRef.combatChlgManager.curField!;
  // A match has at most three fights but may be decided after two, so the loop also stops when the
  // field has closed.
  for (let fight = 0; fight < 3 && field.isOpen; fight++) {
    field.checkFinishChlg();
    await play(600);
  }
  expect([field.isOpen, csArenaManager.isOpen]).toEqual([false, true]);
}

test("a challenge moves points, brings a card and a box, and can be seen again", async () => {
  // no ingots lie under the cards
  setChance(() => 0);
  const page = open(csArenaManager);
  pass(500);
  expect([page.labPos.text, page.labPoint.text, page.labTimeDesc.text, page.labNum.text]).toEqual([
    ...["暂无排名", "1000", "距本赛季结束：", "0/5"],
  ]);
  // The cells are read rather than the data, so this checks what the player really sees.
  const points = page.listModel.array.map((_, cell) =>
    Number(partsOf<Parts>(partOf(page.listModel, cell, "pt")).pt.text),
  );
  // The opponents stand in order of their points, the weakest first.
  expect(points).toEqual(points.toSorted((one, other) => one - other));
  await challenge(0);
  const { listRoll, labFree, btnDone } = result();
  expect([labFree.visible, listRoll.array.length]).toEqual([true, 3]);
  const heard = vi.fn();
  listRoll.once("click", heard, heard);
  tap(partOf(listRoll, 1, "iMask"));
  expect(heard, "the guide points at the cards until one is chosen").toHaveBeenCalled();
  // The free choice is used up by the first card, so this tap must change nothing: only the middle
  // card is turned below.
  tap(partOf(listRoll, 2, "iMask"));
  await play(1500);
  const got = () => listRoll.array.map((_, card) => partOf(listRoll, card, "got").visible);
  expect([got(), labFree.visible]).toEqual([[false, true, false], false]);
  // Another card costs ingots and is asked about first. The player has none, so the confirmed
  // purchase fails and the cards stay as they were.
  tap(partOf(listRoll, 0, "done"));
  pass(500);
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  pass(500);
  expect([got(), message.mock.lastCall?.[0]]).toEqual([[false, true, false], "元宝不足"]);
  tap(btnDone);
  pass(500);

  // One finished challenge uses a try and gives him his first place in the ranking.
  expect([page.labNum.text, page.labPos.text !== "暂无排名"]).toEqual(["1/5", true]);
  // The first box can be taken after this single challenge.
  const chest = page.listRwd.cells[0];
  tap(partsOf<Parts>(chest).btn);
  pass(500);
  expect([partsOf<Parts>(chest).gotted.visible, partsOf<Parts>(chest).tip.visible]).toEqual([true, false]);
  ItemGetPanel.getMe().closeMe();
  // The third box isn't earned yet, so a tap shows what is in it instead of opening it.
  tap(partOf(page.listRwd, 2, "btn"));
  pass(100);
  expect(partOf(page.listRwd, 2, "preview").visible).toBe(true);

  tap(page.btnRecord);
  pass(500);
  tap(partOf(screenOf(csArenaManager.recsTip).listRecs, 0, "detail"));
  pass(500);
  const { listRecs, labRes } = screenOf(CSArenaRecTip.getMe());
  // Either side may win, but the match is over as soon as one has two victories, so nothing like
  // 1:1 or 3:0 can appear.
  expect(labRes.text).toMatch(/^(2:[01]|[01]:2)$/);
  tap(partOf(listRecs, 0, "btnPlay"));
  await play(600);
  expect(SysRef.combatChlgManager.curField!.isOpen).toBe(true);
  SysRef.combatChlgManager.curField!.checkFinishChlg();
  await play(600);
  // A fight seen again ends where it was started: on the page, with the tip of its record open.
  expect([csArenaManager.isOpen, CSArenaRecTip.getMe().isOpen]).toEqual([true, true]);
});

test("the ranking tells all places and what they bring, and the first three get thumbs", () => {
  const page = open(csArenaManager);
  pass(500);
  // The dot shows that thumbs are still to be given.
  expect(page.imgTipThumb.visible).toBe(true);
  tap(page.btnRank);
  pass(500);
  const { tabCsArenaRank, boxRwds, listRank, labHis, boxMy } = screenOf(csArenaManager.RankTip);
  expect([partOf(listRank, 0, "name").text, labHis.text, partsOf<Parts>(boxMy).labRank.text]).toEqual([
    ...["s2.苏小小", "无", "未上榜"],
  ]);
  tap(tabCsArenaRank.items[1]);
  pass(500);
  expect([boxRwds.visible, listRank.parent?.visible]).toEqual([true, true]);
  csArenaManager.RankTip.closeMe();
  pass(500);

  tap(page.btnThumb);
  pass(500);
  const { box1 } = screenOf(csArenaManager.thumbTip);
  const { chlg } = partsOf<Parts>(box1);
  // The label sits in a part of the same name, hence the two steps.
  const thumbs = () => partsOf<Parts>(partsOf<Parts>(chlg).num).num.text;
  // The button must work before each of the ten taps, with the count one behind: before the third
  // tap it reads 2.
  for (let count = 1; count <= 10; count++) {
    expect([chlg.disabled, thumbs()]).toEqual([false, String(count - 1)]);
    tap(chlg);
    pass(500);
  }
  // The tenth thumb is the last, so the button is disabled and the dot goes out.
  expect([chlg.disabled, thumbs(), page.imgTipThumb.visible]).toEqual([true, "10", false]);
});

test("the last of two players who were tapped is challenged, and nobody once the page is left", () => {
  open(csArenaManager);
  const tip = CSArenaObsTip.getMe();
  const [first, last] = strangersOf(server.world);
  // Both requests leave before any answer is back, so the tip must end up with the second player,
  // not with whichever answer comes.
  for (const { id } of [first, last]) csArenaManager.asyncReqObs(id, 1, 2000);
  pass(500);
  expect([screenOf(tip).labName1.text, PartnerPanel.getMe().isOpen]).toEqual([last.name, false]);
  tip.closeMe();
  csArenaManager.asyncReqObs(first.id, 1, 2000);
  // Closed while the answer is still on its way; when it arrives it must open neither panel.
  csArenaManager.closeMe();
  pass(500);
  expect([tip.isOpen, PartnerPanel.getMe().isOpen]).toEqual([false, false]);
});

test("robots keep teams secret, and the player's own change their places", () => {
  open(csArenaManager);
  // Opens the tip for a robot at the given place and tells for each of his three teams whether its
  // power is hidden.
  const secrets = (rank: number): boolean[] => {
    CSArenaObsTip.getMe().open({ bot: findBot(-50)!, rank, point: 1500 });
    pass(500);
    const { listTeam1 } = screenOf(CSArenaObsTip.getMe());
    return [0, 1, 2].map(team => partOf(listTeam1, team, "cp").text === "？？？？");
  };
  // The border lies between places 20 and 21: up to 20 two teams are hidden, from 21 only the
  // first.
  expect([secrets(20), secrets(21)]).toEqual([
    [true, true, false],
    [true, false, false],
  ]);
  const { listTeam2 } = screenOf(CSArenaObsTip.getMe());
  const powers = () => [0, 1, 2].map(team => partOf(listTeam2, team, "cp").text);
  const [one, two, three] = powers();
  // With equal powers the swap below couldn't be seen.
  expect(one).not.toBe(two);
  // Drags the first team down by 128, onto the second; the two change places and the third stays.
  drag(listTeam2.cells[0], { x: 0, y: 128 });
  pass(500);
  expect(powers()).toEqual([two, one, three]);
});

/** Challenges somebody without watching the fights; gives the box that says so. */
function fightUnseen() {
  const page = open(csArenaManager);
  pass(500);
  tap(partOf(page.listModel, 0, "chlg2"));
  pass(500);
  const { btnSkip, btnChlg2 } = screenOf(CSArenaObsTip.getMe());
  // The tick stays on the shared tip, so the caller gets the box back to clear it.
  tap(btnSkip);
  tap(btnChlg2);
  pass(500);
  return btnSkip;
}

test("whoever skips fights sees only the result; leaving it takes the left card", () => {
  setChance(() => 0);
  const btnSkip = fightUnseen();
  const panel = [CSArenaSucPanel, CSArenaFailPanel].map(one => one.getMe()).find(({ isOpen }) => isOpen)!;
  const [card] = screenOf(panel).listRoll.array as PrizeCard[];
  // With chance fixed at 0 the left card is known beforehand: 20 of what the wallet counts as
  // JJ_POINTS.
  expect([card.dwBaseId, card.dwCount]).toEqual([701_007, 20]);
  const points = () => server.player.wallet.get(WealthType.JJ_POINTS);
  const before = points();
  // No card was chosen, so closing the panel takes the left one, and the server's wallet grows by
  // its 20.
  tap(screenOf(panel).btnClose);
  pass(500);
  expect([panel.isOpen, points()]).toEqual([false, before + 20]);
  // Otherwise the next tests would skip their fights too.
  btnSkip.selected = false;
});

test("on a slow line nobody pays more for the third card than he was asked for", () => {
  // no ingots lie under the cards
  setChance(() => 0);
  // Enough for the second card at 20 and the third at 40, so a wrong charge would show up in the
  // wallet.
  server.change(player => player.wallet.set(WealthType.YB, 100));
  const btnSkip = fightUnseen();
  const { listRoll } = result();
  // The free card is taken first; those after it cost ingots.
  tap(partOf(listRoll, 0, "iMask"));
  pass(2000);
  const ingots = () => server.player.wallet.get(WealthType.YB);
  const [before, question] = [ingots(), CostMessageBox.getMe()];
  // The purchase of the second card now stays unanswered while the player taps on.
  server.isLate = true;
  tap(partOf(listRoll, 1, "done"));
  pass(500);
  tapAtOnce(screenOf(question).btnConfirm);
  pass(1000);
  // The price of the third card depends on the answer still awaited, so no question may open yet.
  tapAtOnce(partOf(listRoll, 2, "done"));
  pass(500);
  expect(question.isOpen).toBe(false);
  server.isLate = false;
  pass(1000);
  tap(partOf(listRoll, 2, "done"));
  pass(500);
  // Just the 20 for the second card are gone, and the question now names the real price of 40.
  expect([before - ingots(), screenOf(question).labItem.html]).toEqual([20, expect.stringContaining(">40<")]);
  btnSkip.selected = false;
});

test("its days end at midnight: the dots go out, and nobody can be challenged", () => {
  const dots = () => [RDType.CS_ARENA, RDType.CS_ENTER].map(type => RDBinder.tipType(type));
  const page = open(csArenaManager);
  pass(500);
  expect(dots()).toEqual([true, true]);
  // Carries the clock past midnight, so the arena's day ends while the page is open.
  pass(13 * hour);
  expect(dots()).toEqual([false, false]);
  expect(page.labTimeDesc.text).toBe("距下赛季开始：");
  // a server that tells nothing by itself is asked
  answer("31.4", { open: true, endtime: 3 });
  expect(page.labTimeDesc.text).toBe("距本赛季结束：");
  // The season was told to last three more seconds; after four the page must have changed by
  // itself.
  pass(4000);
  expect(page.labTimeDesc.text).toBe("距下赛季开始：");
  // The opponents are still listed, but a tap gives only the message with the days of the arena,
  // and no tip opens.
  tap(partOf(page.listModel, 2, "chlg2"));
  expect([message.mock.lastCall?.[0], CSArenaObsTip.getMe().isOpen]).toEqual([
    "系统提示： 每周二、四、六开启玩法",
    false,
  ]);
});

test("another level of the world opens functions, whether the arena was open or not", () => {
  const calls = vi.spyOn(ACGRender.proxy!, "commandHandler");
  answer("31.5", { lev: 33 });
  // The level is stored for the whole client, and the same data then go on under the program's own
  // command.
  expect([world.data.worldLev, calls.mock.lastCall]).toEqual([33, ["worldlevchanged", { lev: 33 }]]);
});

test("a server may tell the player's records with the page", () => {
  const page = open(csArenaManager);
  // The records come along with the page data, so the tip can list the one match told here.
  answer("31.4", { open: true, rec: { recs: [{ fightids: [1], win: true }] } });
  tap(page.btnRecord);
  expect(screenOf(csArenaManager.recsTip).listRecs.array.length).toBe(1);
});
