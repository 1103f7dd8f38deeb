/*
 * Plays the farm's screens against the server's farm features, joined in one world: taps send
 * requests, the server changes its player, and the answers redraw the plots. The checks therefore
 * compare both ends, the cells on the screen and the wallet and bag on the server. Time moves only
 * where a step passes it, which makes rests, daily limits and the card's month countable. Most
 * steps go through choose, sow and harvest, which need the farm to be open already.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { pbFarmQueryRet as codes, pbFarmQuery } from "#messages/codes";
import { INGOT, WealthType } from "#server/feature";
import { farm } from "#server/features/farm/farm";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { monthCards } from "#server/features/welfare/monthCards";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, screenOf, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../welfare/cards/MonthCardManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { CostMessageBox } from "../Others/CostMessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { AllSeedPanel } from "./AllSeedPanel";
import { FarmCardPanel } from "./FarmCardPanel";
import "./FarmManager";
import type { Field, LandCell } from "./LandCell";
import { LandUpPanel } from "./LandUpPanel";
import { SeedPanel } from "./SeedPanel";

const hour = day / 24;
const SOIL = 702221;
const CARD = 22124;
/**
 * Places in the seed list, counted from 0. The ids that fields and requests carry are one higher:
 * RICE is seed 1, TEA seed 2, GINSENG seed 3.
 */
const [RICE, TEA, GINSENG, STAR] = [0, 1, 2, 3];

startScreens();
const server = joinWorld(role, mail, monthCards, farm);
tell("baseLoadingOk");

const { wallet, bag } = server.player;
/**
 * Gold first, ingots second, so purse()[1] reads the ingots.
 */
const purse = (): number[] => [WealthType.GOLD, WealthType.YB].map(type => wallet.get(type));
const message = vi.spyOn(SendMsgTools, "message");
/**
 * The spy lets the real box open and keeps what was returned, which is how confirm finds the last
 * question.
 */
const asked = vi.spyOn(MessageBox, "showMsg");
const hear = (): unknown => message.mock.lastCall?.[0];

beforeEach(() => {
  // the card belongs to a line
  tell("logicShowOffLine");
  // Level 38 opens the first three plots; tests that need five raise it to 45.
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 38);
    player.wallet.set(WealthType.GOLD, 0);
    player.wallet.set(WealthType.YB, 2000);
  });
  // Forgets old messages but keeps the spy, so hear can't return one from an earlier test.
  message.mockClear();
});

const screen = () => screenOf(SysRef.farmManager);
const plots = (): LandCell[] => {
  const { box0, box1, box2, box3, box4, box5 } = screen();
  return [box0, box1, box2, box3, box4, box5];
};
/**
 * Plots are numbered from 1 and the array from 0. This reads what the cell shows, which may lag
 * behind the server.
 */
const fieldOf = (plot: number): Field => plots()[plot - 1].dataSource!;
const parts = (plot: number) => partsOf<Record<string, Container>>(plots()[plot - 1]);
/**
 * What a press does depends on the plot and the mode: it offers seeds, harvests, asks to pay for
 * the rest or opens the land's improvement.
 */
const press = (plot: number): void => tap(parts(plot).click);
/** Opens a seed for a plot. */
function choose(plot: number, seed: number) {
  press(plot);
  pass(200);
  tap(screen().listSeed.cells[seed]);
  return screenOf(SeedPanel.getMe());
}
function sow(plot: number, seed: number): void {
  tap(choose(plot, seed).btnSow);
  // FarmManager leaves a freshly sown plot as it was until the sowing effect is gone, so the wait
  // has to come before the cell is read or pressed.
  pass(2000);
}

/** Says yes to the last question. */
const confirm = (): void => tap(screenOf(asked.mock.results.at(-1)!.value as MessageBox).btnConfirm);

/** Takes home what grows on a plot. */
function harvest(plot: number): void {
  press(plot);
  // The reward panel is closed so that it doesn't stay over the farm for the next step.
  ItemGetPanel.getMe().closeMe();
  pass(100);
}

test("what is sown is ripe at once; after the harvest the land rests, or the player pays for it", () => {
  open(SysRef.farmManager);
  // A field without lock is open, hence the false in its place.
  expect(plots().map(({ dataSource }) => dataSource!.lock ?? false)).toEqual([false, false, false, true, true, true]);
  press(4);
  expect(hear()).toBe("41级可开垦");

  sow(1, RICE);
  expect([fieldOf(1).growupseed, parts(1).get.visible]).toEqual([1, true]);
  harvest(1);
  expect(purse()).toEqual([8000, 2000]);
  // A rest of eight hours has just begun, so a moment later the clock reads 07:59.
  expect([parts(1).pro.visible, (parts(1).cd as Label).text]).toEqual([true, expect.stringMatching(/^07:59:/)]);
  // the less there is to wait for, the less it costs
  pass(hour * 7.5);
  press(1);
  // Half an hour of the eight is left, and 30 ingots are asked for it: 2000 becomes 1970.
  expect(screenOf(CostMessageBox.getMe()).htmlDesc.html).toContain("30元宝");
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  expect([purse()[1], parts(1).pro.visible]).toEqual([1970, false]);
});

test("rested land calls the player", () => {
  open(SysRef.farmManager);
  // All three open plots must be used, since a single idle one would keep the tip on and hide what
  // is tested.
  for (const plot of [1, 2, 3]) sow(plot, RICE);
  for (const plot of [1, 2, 3]) harvest(plot);
  expect(RDBinder.tipType(RDType.FARM)).toBe(false);
  pass(8 * hour);
  expect([parts(1).pro.visible, RDBinder.tipType(RDType.FARM)]).toEqual([false, true]);
});

test("a better seed brings more, once; a try may fail, and costs all the same", () => {
  open(SysRef.farmManager);
  server.give(`${SOIL}_2`);
  const { btnRefresh, labGetName, btnSow } = choose(1, RICE);
  // A roll of 0.99 fails and one of 0 succeeds. The failure still takes one of the two things and
  // leaves the gain at 8000.
  setChance(() => 0.99);
  tap(btnRefresh);
  expect([hear(), bag.count(SOIL), labGetName.text]).toEqual(["这次没能提升品质", 1, "[金币*8000]"]);
  setChance(() => 0);
  tap(btnRefresh);
  // the next one is paid for in ingots
  tap(btnRefresh);
  // Two successes lead from quality 1 to 3, worth 8000, 12000 and 16000. The first used the last
  // thing, the second cost 10 ingots.
  expect([bag.count(SOIL), purse()[1], labGetName.text]).toEqual([0, 1990, "[金币*16000]"]);
  tap(btnSow);
  pass(2000);
  harvest(1);
  expect(purse()[0]).toBe(16_000);
  // Sowing uses the raised quality up, so the same seed starts at 8000 again for the next plot.
  expect(choose(2, RICE).labGetName.text).toBe("[金币*8000]");
});

test("a seed that wants better land grows when the player improves his", () => {
  open(SysRef.farmManager);
  const { btnSow, btnRefresh, labTip } = choose(1, STAR);
  expect([labTip.text, btnSow.disabled, btnRefresh.disabled]).toEqual(["需土地升级到红土地", true, true]);
  SeedPanel.getMe().closeMe();

  // In this mode a press on a plot opens its improvement and not the seeds; the second tap on
  // btnUp below ends the mode so that seeds can be chosen again.
  tap(screen().btnUp);
  press(1);
  const { btnDone, labQuaCur, labQuaNext, labGetNext } = screenOf(LandUpPanel.getMe());
  expect([labQuaCur.text, labQuaNext.text, labGetNext.text]).toEqual(["黄土地", "红土地", "120%"]);
  tap(btnDone);
  confirm();
  // The better land costs 50 ingots of the 2000, and success closes the panel.
  expect([purse()[1], fieldOf(1).fieldlandindex, LandUpPanel.getMe().isOpen]).toEqual([1950, 2, false]);
  tap(screen().btnUp);
  expect(choose(1, STAR).btnSow.disabled).toBe(false);
});

test("a seed can be sown so often a day", () => {
  server.change(player => player.wallet.set(WealthType.LEVEL, 45));
  open(SysRef.farmManager);
  // The limit for this seed is 4 a day, so four plots use it up and the fifth finds its buttons
  // disabled.
  for (const plot of [1, 2, 3, 4]) sow(plot, GINSENG);
  const { labCount, btnSow, btnRefresh } = choose(5, GINSENG);
  expect([labCount.text, btnSow.disabled, btnRefresh.disabled]).toEqual(["0", true, true]);
  // nobody gets around it
  SysRef.farmManager.reqSow(5, 3, 1);
  pass(100);
  expect([hear(), fieldOf(5).growupseed]).toEqual(["今天这种种子的种植次数已用完", 0]);
  // whoever looks at it at midnight can sow it again
  pass(day);
  // The panel was never closed: the labels taken before midnight must change in place.
  expect([labCount.text, btnSow.disabled]).toEqual(["4", false]);
});

test("the card opens a plot and lets the player choose what is sown next", () => {
  open(SysRef.farmManager);
  tap(screen().btnPre);
  expect(hear()).toBe("预设功能需开通农场月卡");
  tap(screen().btnMonCard);
  expect(screenOf(FarmCardPanel.getMe()).btnGet.label).toBe("30元");
  server.buy(CARD);
  ItemGetPanel.getMe().closeMe();
  // News of the card close its panel and bring plot 6, which no longer carries a lock.
  expect([FarmCardPanel.getMe().isOpen, fieldOf(6).lock]).toEqual([false, undefined]);

  sow(6, RICE);
  harvest(6);
  // The same seed in the same quality gave 8000 on plot 1 without the card.
  expect(purse()[0]).toBe(12_000);
  tap(screen().btnPre);
  const { btnSow, labPanelTitle } = choose(6, TEA);
  expect(labPanelTitle.text).toBe("种植预设");
  tap(btnSow);
  // The land still rests, so tea is only noted as seed 2 and marked on the plot.
  expect([fieldOf(6).prepireseed, parts(6).boxPre.visible]).toEqual([2, true]);
  pass(7 * hour + 2000);
  // Once the rest is over the noted seed is sown by itself, and the note goes back to 0.
  expect([fieldOf(6).growupseed, fieldOf(6).prepireseed]).toEqual([2, 0]);
});

test("the card pays for each day of a month, also for those on which nobody came", () => {
  server.buy(CARD);
  ItemGetPanel.getMe().closeMe();
  open(SysRef.farmManager);
  const { boxCardRwd, labGot } = screen();
  // Taken after the purchase, so only what is claimed counts.
  const [, before] = purse();
  const claim = (): string => {
    tap(boxCardRwd);
    ItemGetPanel.getMe().closeMe();
    pass(500);
    return `${labGot.text}: ${purse()[1] - before}`;
  };
  // With 30 days left of 30 the label counts 30 - 30 + 1 = 1.
  expect(claim()).toBe("1/30: 30");
  tap(boxCardRwd);
  expect(hear()).toBe("今日已领取");
  pass(3 * day);
  // Three days later the claim also pays for the two days skipped: 4 * 30 = 120 in all.
  expect(claim()).toBe("4/30: 120");
  pass(26 * day);
  expect(boxCardRwd.visible).toBe(true);
  pass(day);
  expect([boxCardRwd.visible, fieldOf(6).lock]).toEqual([false, true]);
  // Days 5 to 30 were never claimed. When the card ends, their 26 * 30 = 780 ingots come by mail,
  // and plot 6 is locked again.
  expect(mailbox.of(server.player).letters.at(-1)?.things).toEqual([{ type: INGOT, value: 26 * 30 }]);
});

test("all plots are sown and harvested at once", () => {
  server.change(player => player.wallet.set(WealthType.LEVEL, 45));
  server.give(`${SOIL}_1`);
  open(SysRef.farmManager);
  tap(screen().btnAllSow);
  const { listSeed, listQua, labTip, labGetName, btnSow } = screenOf(AllSeedPanel.getMe());
  tap(listSeed.cells[RICE]);
  tap(listQua.cells[1]);
  // Five plots in the second quality bring 12000 each.
  expect([labTip.text, labGetName.text]).toEqual(["可种植地块数量：5", "[金币*60000]"]);
  const [, ingots] = purse();
  tap(btnSow);
  // one thing for each plot, and four are missing
  expect([purse()[1] - ingots, bag.count(SOIL)]).toEqual([-40, 0]);
  expect(plots().map(({ dataSource }) => dataSource!.growupseedqua)).toEqual([2, 2, 2, 2, 2, undefined]);
  tap(screen().btnAll);
  expect(purse()[0]).toBe(60_000);
});

test("the seed for all plots stays chosen in its quality, also when it is looked at while the land rests", () => {
  server.change(player => player.wallet.set(WealthType.LEVEL, 45));
  open(SysRef.farmManager);
  // Opens the panel anew, while the parts taken from the first opening stay valid because the same
  // panel is used again.
  const look = () => {
    tap(screen().btnAllSow);
    return screenOf(AllSeedPanel.getMe());
  };
  const { listSeed, listQua, labName, btnSow } = look();
  tap(listSeed.cells[TEA]);
  tap(listQua.cells[1]);
  const name = labName.text;
  tap(btnSow);
  pass(2000);
  // Harvesting makes the land rest, so no seed can be sown at the next look. A choice made afresh
  // would then fall back to RICE, which the last check would notice.
  tap(screen().btnAll);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  look();
  expect([listSeed.selectedIndex, listQua.selectedIndex, labName.text]).toEqual([TEA, 1, name]);
});

test("an answer that is lost with the line doesn't keep the plots from changing", () => {
  open(SysRef.farmManager);
  const { player } = server;
  // The real send is kept before the spy replaces it, and is called on the player so that it keeps
  // its this.
  const { send } = player;
  const line = vi.spyOn(player, "send").mockImplementation((id, body) => {
    // Only the answer is dropped; the news of the changed fields still arrive.
    if (id !== "2.79") send.call(player, id, body);
  });
  SysRef.farmManager.reqSow(2, 1, 1);
  pass(100);
  // The client knows the new fields but waits for the answer to its sowing, and so leaves the
  // plots as they were.
  expect(fieldOf(2).growupseed).toBe(0);
  line.mockRestore();
  // This ends the waiting, and the plot is drawn from the fields that came earlier.
  tell("2.47");
  expect(fieldOf(2).growupseed).toBe(1);
});

test("an answer counts before the farm is told anew, and news of other cards take nothing away", () => {
  open(SysRef.farmManager);
  choose(1, RICE);
  // No news of the farm come with this answer, so the quality 2 can only have been taken from the
  // answer itself.
  answer("2.79", { querytype: pbFarmQuery.QT_UPSEED, parm1: 1, parm2: 2 });
  expect(SeedPanel.getMe().curQua).toBe(2);
  // The second message tells only of card 2; it must not wipe out card 29, which the first one
  // brought.
  for (const monthcardtype of [29, 2]) answer("13.21", { info: [{ monthcardtype, left: 30 }] });
  tell("2.47");
  expect(SysRef.farmManager.isAct).toBe(true);
  tell("logicShowOffLine");
  expect(SysRef.farmManager.isAct).toBe(false);
});

test("what can't be done is refused, and nothing changes", () => {
  const neighbour = server.join("晚霞");
  server.world.change(() => neighbour.player.wallet.set(WealthType.LEVEL, 33));
  // Empties what the neighbour was told so far, so that the loop hears only the answers to its own
  // requests.
  neighbour.hear();
  const { QT_UPSEED, QT_PLAT, QT_GET, QT_CD, QT_UPLAND, QT_SETPRESEED, QT_ONEKEY_GET } = pbFarmQuery;
  // For QT_PLAT the parameters are seed, quality and plot: 1, 1, 2 asks for seed 1 in quality 1 on
  // plot 2. The other kinds read them differently.
  const cases: [code: number, querytype: number, parm1: number, parm2?: number, parm3?: number][] = [
    [codes.EC_NOFIELD, QT_PLAT, 1, 1, 2],
    [codes.EC_NOSEED, QT_PLAT, 99, 1, 1],
    [codes.EC_UPPSEED, QT_PLAT, 1, 5, 1],
    [codes.EC_FIELDERR, QT_PLAT, 4, 1, 1],
    [codes.EC_NOCARDSEED, QT_PLAT, 8, 1, 1],
    [codes.EC_NOFIELDGROW, QT_GET, 1],
    [codes.EC_CANTKILLCD, QT_CD, 1],
    [codes.EC_NOYB, QT_UPLAND, 1],
    [codes.EC_NOYB, QT_UPSEED, 1],
    [codes.EC_NOCARD, QT_SETPRESEED, 1, 1, 1],
    [codes.EC_ETC, QT_ONEKEY_GET, 0],
    [codes.EC_ETC, 99, 0],
  ];
  for (const [thecode, querytype, parm1, parm2, parm3] of cases) {
    neighbour.ask("2.78", { querytype, parm1, parm2, parm3 });
    // The list must hold exactly one message. News of a changed farm beside the refusal would make
    // it longer and fail here.
    expect(neighbour.hear()).toMatchObject([["2.79", { thecode, querytype }]]);
  }
});

test("the answer for one plot doesn't close the seeds of the next", () => {
  open(SysRef.farmManager);
  const { btnSow } = choose(1, RICE);
  // From here answers are held back, so the one for plot 1 arrives while the seeds of plot 2 are
  // open.
  server.isLate = true;
  tap(btnSow);
  SeedPanel.getMe().closeMe();
  pass(500);
  choose(2, RICE);
  server.isLate = false;
  pass(1000);
  // The late answer fills plot 1, but the panel stays, because it now stands for another plot than
  // the one that was sown.
  expect([fieldOf(1).growupseed, SeedPanel.getMe().isOpen]).toEqual([1, true]);
  tap(btnSow);
  pass(2000);
  expect([fieldOf(2).growupseed, SeedPanel.getMe().isOpen, screen().boxSeed.visible]).toEqual([1, false, false]);
});

test("on a slow line no ingots go for things that were shown and are already being taken", () => {
  server.give(`${SOIL}_5`);
  server.change(player => player.wallet.set(WealthType.LEVEL, 45));
  open(SysRef.farmManager);
  const { btnRefresh } = choose(1, RICE);
  const [, before] = purse();
  server.isLate = true;
  // The server takes one of the five things at once, while the client, still without an answer,
  // goes on counting five.
  tap(btnRefresh);
  SeedPanel.getMe().closeMe();
  pass(500);
  tapAtOnce(screen().btnAllSow);
  pass(500);
  const { listSeed, listQua, btnSow } = screenOf(AllSeedPanel.getMe());
  // Quality 2 on five plots needs five things. The client would show no price, yet the server has
  // four left and would take ingots for the fifth.
  for (const button of [listSeed.cells[RICE], listQua.cells[1], btnSow]) {
    tapAtOnce(button);
    pass(500);
  }
  // The tap on btnSow was ignored while the raise was under way: no ingots are gone and the panel
  // is still open.
  expect([bag.count(SOIL), purse()[1], AllSeedPanel.getMe().isOpen]).toEqual([4, before, true]);
  server.isLate = false;
  pass(500);
  tap(btnSow);
  // With the answer there the price is right: four things and 10 ingots for the fifth.
  expect([bag.count(SOIL), before - purse()[1]]).toEqual([0, 10]);
});
