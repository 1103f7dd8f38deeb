/*
 * Plays the races through the real screens against a server in the same process, from spending to
 * the top three, the prize window and the mail. The tests share one server, one player and one
 * clock, so time passed and things spent in one are still there in the next. Each test therefore
 * starts the race it needs, and the ingot race's screen is dropped before each.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { neighbours } from "#server/features/neighbours";
import "#server/features/activities/races";
import { role } from "#server/features/role";
import { settings } from "#server/features/settings";
import { rankings } from "#server/features/social/rankings";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { stopCountDown } from "../../Others/countDown";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../ActivityManager";
import { GodStoneRankGift } from "../godStoneRank/GodStoneRankGift";
import "../ybPayRank/YBPayRank";
import { FateRankList } from "./FateRankList";
import "./FateRankManager";
import { FateRankRwd, rangesOf } from "./FateRankRwd";
import "./MoJinRankManager";
import "./QiankunDashi";
import "./WishRankManager";

const [INGOTS, WISHES, TOMBS, LOTTERY] = [23001, 28001, 39001, 41001];

startScreens();
const setEndTime = vi.fn();
const divineManager = { openMe: vi.fn() };
// Mocks take the place of the home screen's entrances and of the divinations, so that the calls
// made to them can be checked.
standIn({ actEntranceManager: { setEndTime, setBtnState: () => {} }, divineManager });
const server = joinWorld(role, settings, neighbours, activities, packs, rankings);
tell("baseLoadingOk");
/** Begins a race; the screens hear of it. */
const start = (activity: number) => {
  startActivity(server.world, activity);
  pass(100);
};
const rise = (player = server.player) => server.world.change(() => player.wallet.set(WealthType.LEVEL, 45));
rise();

/**
 * Gives the amount and takes it again in one change, so the purse ends as it began and is never
 * short, while the race still counts the spending.
 */
const spend = (amount: number, player = server.player) =>
  server.world.change(() => {
    player.wallet.add(WealthType.YB, amount);
    player.wallet.spend(WealthType.YB, amount);
  });
const dot = () => RDBinder.tipType(RDType.YB_PAY_RANK);
const close = (window: { closeMe(): void }) => {
  window.closeMe();
  pass(500);
};

beforeEach(() => {
  // the game has just started: nobody has looked at the race, so its screen isn't made yet
  const { UI: ui } = SysRef.ybPayRank;
  // The countdown is tied to the label, so it has to be stopped while the screen can still be
  // reached through _ui.
  if (ui) stopCountDown(ui.labTime);
  // Race asks for its dot only while _ui is unset, so a screen left from an earlier test would
  // keep it dark. Reflect.set gets at the fields although they aren't public.
  for (const field of ["_ui", "_uiLoader"]) Reflect.set(SysRef.ybPayRank, field, undefined);
});

test("who spends most ingots in a week leads, and all have their prizes in the mail, also those who are away", () => {
  const rivals = ["晚霞", "远山", "孤雁"].map(name => server.join(name).player);
  start(INGOTS);
  expect([SysRef.ybPayRank.actIsOpen, dot()]).toEqual([true, true]);
  expect(setEndTime).toHaveBeenLastCalledWith(4, "6天12小时");
  spend(20_000, rivals[0]);
  spend(120_000, rivals[1]);
  spend(499, rivals[2]);
  spend(500);

  const ui = open(SysRef.ybPayRank);
  const top = () =>
    ui.listRank.cells.map(cell => {
      const { labName, labFloor } = partsOf<Record<"labName" | "labFloor", Label>>(cell);
      return `${labName.text}${labFloor.text}`;
    });
  // 120000 is shortened to "12万" while 20000 stays in full. 500 earns a place and 499 doesn't, so
  // three names stand there. Opening the page has built its screen, which puts out the dot.
  expect([top(), ui.labTime.text, dot()]).toEqual([
    ["s1.远山[12万元宝]", "s1.晚霞[20000元宝]", "s1.晨星[500元宝]"],
    "6天11小时",
    false,
  ]);
  expect(ui.listRwd.array).toHaveLength(4);

  tap(ui.labRankDetail);
  const ranking = screenOf(FateRankList.getMe());
  // He is third with 500, so the medal's picture is shown, and his score comes from his row in the
  // ranking.
  expect([ranking.listRank.array.length, ranking.imgRank.skin, ranking.myClanScore.text]).toEqual([
    3,
    expect.stringContaining("3rd"),
    "500",
  ]);
  tap(ranking.btnClose);
  pass(500);

  // past the first one, and he sees it when he comes back to the page
  spend(130_000);
  // Longer than the pause of 300 after which an open race asks for the places again. He now has
  // 500 + 130000 = 130500, which passes 120000 and reads "13万".
  pass(1000);
  expect(top()[0]).toBe("s1.晨星[13万元宝]");
  close(SysRef.ybPayRank);

  // The rival with 20000 goes before the race ends, to show that his prize reaches him by mail all
  // the same.
  server.world.leave(rivals[0]);
  pass(7 * day);
  expect(SysRef.ybPayRank.actIsOpen).toBe(false);
  const prizeOf = (id: number) =>
    server.world.change(() =>
      mailbox
        .of(server.world.player(id)!)
        .letters.filter(({ title }) => title === "元宝争霸")
        .map(({ things }) => things[0]),
    );
  // In order of spending: 130500 gets two, 120000 and 20000 get one each, and 499 gets no letter.
  expect([server.player.id, rivals[1].id, rivals[0].id, rivals[2].id].map(prizeOf)).toEqual([
    [{ type: 706150, value: 2 }],
    [{ type: 706150, value: 1 }],
    [{ type: 706150, value: 1 }],
    // one ingot too few
    [],
  ]);
});

test("nobody races alone, and whoever has taken part gets the last prize behind all places", () => {
  start(INGOTS);
  pass(3 * day);
  spend(600);
  const ui = open(SysRef.ybPayRank);
  const first = partsOf<{ labFloor: Label }>(ui.listRank.cells[0]).labFloor.text;
  // match gives a list with one entry, which Number reads through its text. The leader has more
  // than the 600 spent here, so somebody else is in the race.
  expect(Number(first.match(/\d+/))).toBeGreaterThan(600);

  // These ids are zero or negative, so the player isn't found among them until lookAt puts his own
  // id on a place.
  const places = Array.from({ length: 50 }, (_, index) => ({ szName: `s1.${index}`, guid: -index, dwValue: 9000 }));
  // Closes the window first, since it reads the standing when it opens. Then it feeds in the fifty
  // places, with the player at the given one or at none, and returns his rank text, whether a
  // medal shows, and the size of his prize.
  const lookAt = (mine?: number) => {
    close(FateRankRwd.getMe());
    const info = places.map((place, index) => (index + 1 === mine ? { ...place, guid: world.data.OnlyId } : place));
    answer("16.2", { retmsgValid: true, _type: 28, info });
    tap(ui.btnRwd);
    const { labRank, listMyItem, imgMyRank } = screenOf(FateRankRwd.getMe());
    return [labRank.text, Boolean(imgMyRank.skin), listMyItem.visible && listMyItem.array.length];
  };
  // Without a place his 600 are above the threshold, so he gets the last row, 21-50. Second place
  // shows a medal and no text, fourth shows its number, and fiftieth falls in the last row too.
  expect([lookAt(), lookAt(2), lookAt(4), lookAt(50)]).toEqual([
    ["21-50", false, 2],
    ["", true, 3],
    ["4", false, 3],
    ["50", false, 2],
  ]);
  lookAt();
  close(FateRankRwd.getMe());
  // the answers of other rankings come under the same id
  answer("16.2", { retmsgValid: true, _type: 27, info: [] });
  // One below the threshold of 500, so he counts as not having taken part. The list still has
  // fifty rows, as the empty answer of type 27 was passed over.
  answer("2.110", { num: 499 });
  tap(ui.labRankDetail);
  const ranking = screenOf(FateRankList.getMe());
  expect([ranking.listRank.array.length, ranking.myClanRank.text]).toEqual([50, "未上榜"]);
  close(FateRankList.getMe());
  answer("2.110", { num: 500 });
  lookAt();
  close(FateRankRwd.getMe());
  tap(ui.labRankDetail);
  expect(ranking.myClanRank.text).toBe("已参与");
  close(FateRankList.getMe());
  close(SysRef.ybPayRank);
});

test("places belong to the row behind the one before", () => {
  const ranges = (...ranks: number[]) =>
    rangesOf(ranks.map(rank => ({ rank, rwds: "" }) as never)).map(({ param1, param2 }) => `${param1}-${param2}`);
  // A row starts one behind the rank of the row before: 10 after 3 gives 4-10. The first has none
  // before it and starts at 0 + 1.
  expect(ranges(1, 2, 3, 10, 50)).toEqual(["1-1", "2-2", "3-3", "4-10", "11-50"]);
  expect(ranges(3, 5)).toEqual(["1-3", "4-5"]);
});

test("each race counts its own, shows its packs, and leads to where one spends", () => {
  start(32001);
  // Of the 200000 gained, the 150000 spent are what counts, hence "15万". The draws come before the
  // wish and lottery races have begun, and those must not count them later.
  server.change(player => {
    player.wallet.add(WealthType.EXPERIENCE, 200_000);
    player.wallet.spend(WealthType.EXPERIENCE, 150_000);
    player.did("draw", 3, { type: 14 });
    player.did("draw", 5, { type: 2072 });
  });
  const ui = open(SysRef.fateRankManager);
  expect([ui.labTitle.text, ui.labNum.text, ui.labNumTitle.text, ui.btnGift.visible]).toEqual([
    "占卜大师",
    "15万",
    "阅历消耗数量：",
    true,
  ]);
  tap(ui.btnStone);
  expect(divineManager.openMe).toHaveBeenCalledOnce();
  tap(ui.btnGift);
  const packsUI = screenOf(GodStoneRankGift.getMe());
  // Strips the tags, so that the text is compared without its colours and sizes.
  const left = () => partsOf<{ html: { html: string } }>(packsUI.listGift.cells[0]).html.html.replace(/<.*?>/g, "");
  expect([packsUI.labPanelTitle.text, packsUI.listGift.array.length, left()]).toEqual(["占卜礼包", 3, "剩余5次"]);
  server.buy(3200101);
  // The window is still open, so the number left has to fall from 5 to 4 without opening it again.
  expect(left()).toBe("剩余4次");
  close(GodStoneRankGift.getMe());
  close(SysRef.fateRankManager);

  for (const race of [WISHES, TOMBS, LOTTERY]) start(race);
  server.change(player => {
    player.did("draw", 3, { type: 14 });
    player.did("draw", 5, { type: 2072 });
    player.did("treasureHunt", 7);
  });
  const counts = [SysRef.wishRankManager, SysRef.mojinRank, SysRef.qiankundashi].map(race => {
    const { labNum, btnGift } = open(race);
    const seen = [labNum.text, btnGift.visible];
    close(race);
    return seen;
  });
  // The wishes show 3 and the lottery 5, not 6 and 10, so the draws made before the start were
  // left out. The lottery is the one without a packs button.
  expect(counts).toEqual([
    ["3", true],
    ["7", true],
    ["5", false],
  ]);
});
