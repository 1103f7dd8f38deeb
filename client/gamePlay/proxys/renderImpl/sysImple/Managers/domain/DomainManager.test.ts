/*
 * Plays the territories through their screens against a server that runs in the same process. The
 * tests press buttons, let time pass and then read the panels, the red dots and the server's own
 * state. World, player and panels are shared by all tests, so beforeEach gives the player fresh
 * heroes and clears holdings and protection, and tests close what would stand in the way later.
 * server.change alters the server's side, answer puts in a single message, and isLate holds
 * answers back to test their order.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { pbTerritoryErrCode } from "#messages/codes";
import { type Player, seconds, WealthType } from "#server/feature";
import { strangersOf } from "#server/features/contests/strangers";
import { parties } from "#server/features/parties";
import { role } from "#server/features/role";
import { findRow, holdingAt, holdingsOf, occupy, stateOf } from "#server/features/territories/cells";
import { ownOf, tellOwn } from "#server/features/territories/own";
import { attack } from "#server/features/territories/raids";
import { territories } from "#server/features/territories/territories";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, day, open, pass, screenOf, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { ChlgSucRetPanel } from "../clan/battle/ChlgSucRetPanel";
import "../combat/CombatInfoManager";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import "../crossServer/CrossServerManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { AvoidPanel } from "./AvoidPanel";
import { DomainChaPanel } from "./DomainChaPanel";
import { DomainFormat } from "./DomainFormat";
import { DomainGift } from "./DomainGift";
import { DomainListPanel } from "./DomainListPanel";
import "./DomainManager";
import { DomainTreasure } from "./DomainTreasure";
import { DomainTypePanel } from "./DomainTypePanel";
import { MyDomainPanel } from "./MyDomainPanel";

/**
 * Has to fit openMap, which presses the second entry of the list of areas.
 */
const AREA = 2;
const hour = 3_600_000;

startScreens();
const server = joinWorld(role, ...heroFeatures, parties, territories);
const { world, player } = server;
startAvatars();
LoginInfo.loginRole = player.role.name;
const { domainManager: manager, domainField: field } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");
vi.spyOn(MessageBox, "showMsg");
tell(BASE_LOADED);
pass(14 * day);

const forms = [10305, 20405, 30505, 40605, 50305, 60305];
/**
 * Adds the six heroes at the same strength and returns their ids, which the tests look for among
 * the holders of cells.
 */
const arm = (one: Player): number[] => forms.map(form => one.heroes.add(form, { lev: 300, insqua: 10 }).cardonlyid);
let team: number[];
beforeEach(() => {
  // A fixed chance makes fights and finds come out the same in every run.
  setChance(() => 0.99);
  server.change(one => {
    team = arm(one);
    one.wallet.set(WealthType.LEVEL, 45);
    // The area counts as entered, so its map opens whatever the player's strength.
    ownOf(one).entered.push(AREA);
  });
  // Cells and protection belong to the world and not to the player, so they would last from one
  // test into the next.
  server.change(() => void Object.assign(stateOf(world), { holdings: [], protection: {} }));
});

function confirm(): void {
  // The spy lets the real call through, so its last result is the box that is on the screen now.
  tap(screenOf(vi.mocked(MessageBox.showMsg).mock.results.at(-1)!.value as MessageBox).btnConfirm);
  pass(500);
}
const map = () => screenOf(DomainListPanel.getMe());
const cellParts = (box: Container) => partsOf<Record<string, Container>>(box);
const textOf = (part: Container): string => String((part as Label).text);

function openMap(): ReturnType<typeof map> {
  // Goes the way of a player, from the main screen over the list of areas, so the map is awaited
  // when its list arrives.
  tap(open(manager).btnFloor);
  tap(screenOf(DomainTypePanel.getMe()).listType.cells[1]);
  return map();
}

/** Plays the battle to its end. */
async function fight(): Promise<void> {
  await play(600);
  field.checkFinishChlg();
  await play(600);
}

test("an area opens before his eyes when he is strong enough for it", () => {
  // With the level at 50 only the power still decides: 179999 leaves the third area locked and
  // 180000 opens it.
  server.change(one => one.wallet.set(WealthType.LEVEL, 50));
  tap(open(manager).btnFloor);
  const area = screenOf(DomainTypePanel.getMe()).listType.cells[2];
  const isLocked = (power: number): boolean => {
    answer("2.60", { scores: [power] });
    pass(100);
    return cellParts(area)["lock"].visible;
  };
  expect([isLocked(179_999), isLocked(180_000)]).toEqual([true, false]);
});

test("his territory grows a treasure, pays it and rises", () => {
  // An hour more than the territory earns for, so the time shown stops at 12:00:00.
  pass(13 * hour);
  // what was found there, of a kind that comes by itself, too
  server.change(one => ownOf(one).claim.finds.push({ type: 721001, value: 3 }));
  const page = open(manager);
  expect([page.labLev.text, page.labTime.text, page.btnUp.disabled]).toEqual(["1", "12:00:00", true]);
  expect(RDBinder.tipType(RDType.DOMAIN)).toBe(true);
  tap(page.boxTreasure);
  const treasure = screenOf(DomainTreasure.getMe());
  // Twelve hours are 720 minutes, so 720 is one a minute and the thirteenth hour adds nothing. The
  // three finds are added to those of their kind that time brings, which is why the list has three
  // entries and not four.
  expect(treasure.listRwd.array).toMatchObject([{ dwCount: 36_000 }, { dwCount: 720 }, { dwCount: 10 }]);
  tap(treasure.btnGetRwd);
  expect(DomainTreasure.getMe().isOpen).toBe(false);
  // The second entry of the treasure is the currency that raises the territory, and it arrives in
  // the wallet in full.
  expect(player.wallet.get(WealthType.DOMAIN)).toBe(720);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  // Exactly the price of level 2: having as much as the cost is enough, and rising leaves 0
  // towards the 2200 of the next level.
  server.change(one => one.wallet.set(WealthType.DOMAIN, 2000));
  expect([page.btnUp.disabled, RDBinder.tipType(RDType.DOMAIN_UP)]).toEqual([false, true]);
  tap(page.btnUp);
  expect([page.labLev.text, page.labSrc.text]).toEqual(["2", "0/2200"]);
});

test("what he has collected is gone from his list, also when the server only says that it went well", () => {
  const { btnGetRwd } = open(MyDomainPanel.getMe());
  pass(500);
  // The server swallows this one request, so no new state comes with the success that is put in
  // below.
  vi.spyOn(server, "ask").mockReturnValueOnce();
  tap(btnGetRwd);
  // Takes away the requests made so far, so that the last line sees only what the success causes.
  takeRequests();
  answer("2.6", { maincmd: 31, subcmd: 59, parm1: 1 });
  pass(1000);
  // As no MSG_MYINFO has come by itself, askMine sends its two requests, for the player's own
  // territory and for his cells.
  expect(takeRequests()).toEqual([7, 8].map(opttype => ["31.59", { opttype }]));
});

test("he beats the guards of a cell, and those who hold it can't go for another", async () => {
  const page = openMap();
  expect([page.labName.text, page.labFree.text]).toEqual(["青石滩", "5"]);
  tap(page.box0);
  const cell = screenOf(DomainChaPanel.getMe());
  // Guards have a power but no holder, so the box for a holder is hidden and the panel is lower.
  expect([cell.labCp.text, cell.box1.visible, cell.height]).toEqual([
    `战力: ${findRow(world, AREA, 1)!.cp}`,
    false,
    580,
  ]);
  tap(cell.btnCha);
  const editor = screenOf(DomainFormat.getMe());
  // Nobody is placed yet, and an empty line-up is refused before anything goes to the server.
  tap(editor.btnSave);
  expect(message.mock.lastCall?.[0]).toBe("至少需要上阵1个英雄");
  tap(editor.btnAuto);
  tap(editor.btnSave);
  // The server settles the fight when the line-up is saved; the battle that follows only shows it.
  expect(holdingsOf(world, player.id)).toHaveLength(1);
  await fight();
  const result = screenOf(ChlgSucRetPanel.getMe());
  tap(result.btnBack);
  pass(1000);
  expect(DomainListPanel.getMe().isOpen).toBe(true);
  expect(textOf(partsOf<{ name: Label }>(cellParts(map().box0).info).name)).toBe(player.role.name);
  // The two methods draw on different messages, the player's own state and the line-ups in his
  // cells, and both have to know the whole team.
  expect(team.every(id => manager.isFighting(id) && manager.isFight(id))).toBe(true);

  tap(map().box1);
  tap(screenOf(DomainChaPanel.getMe()).btnCha);
  // All of the team hold the first cell, so the automatic choice places nobody and saving is
  // refused again.
  tap(screenOf(DomainFormat.getMe()).btnAuto, editor.btnSave);
  expect(message.mock.lastCall?.[0]).toBe("至少需要上阵1个英雄");
  DomainFormat.getMe().closeMe();
  DomainChaPanel.getMe().closeMe();
  pass(500);

  // his own cell leads to what lies there, and he gives it up
  tap(map().box0);
  const mine = screenOf(MyDomainPanel.getMe());
  expect(mine.listDomain.array).toHaveLength(1);
  tap(cellParts(mine.listDomain.cells[0]).btnCancel);
  confirm();
  // The answer to giving up closes the list of his cells, and refreshList empties the cell on the
  // map.
  expect([MyDomainPanel.getMe().isOpen, holdingsOf(world, player.id).length]).toEqual([false, 0]);
  expect([cellParts(map().box0).noHost.visible, manager.isFighting(team[0])]).toEqual([true, false]);
});

test("he robs a stranger, though he gives up his protection for it", async () => {
  const weakest = strangersOf(world).at(-1)!;
  server.change(() => {
    // Two defenders with hardly any life left make sure that the player wins.
    const defenders = [0, 1].map(pos => ({ hero: 0, pos, life: 0.01 }));
    occupy(world, findRow(world, AREA, 1)!, { holder: weakest.id, defenders });
    stateOf(world).protection[player.id] = seconds() + 5000;
  });
  server.change(one => tellOwn(one));
  // Half an hour is 1800 of the 5000 seconds of protection, so it still holds, and the cell has
  // earned for 30 minutes.
  pass(hour / 2);
  const page = openMap();
  expect(page.labState.text).toBe("保护中");
  tap(page.box0);
  const cell = screenOf(DomainChaPanel.getMe());
  expect([cell.labName.text, cell.labClan.text, cell.labTipRefresh.visible]).toEqual([weakest.name, "暂无家族", false]);
  expect(Number(cell.labCP.text)).toBeGreaterThan(10_000);
  const loot = cell.listItem.array;
  // A robber gets a share of 0.3333: 30 minutes at 40 make 1200, of which 399.96 is cut to 399.
  // The 9 is 9.999 cut in the same way, from one a minute.
  expect(loot).toMatchObject([{ dwCount: Math.floor(30 * 0.3333 * 40) }, { dwCount: 9 }]);
  tap(cell.btnCha);
  pass(1000);
  // The box asks whether he gives up his protection; only then does the line-up open.
  confirm();
  const editor = screenOf(DomainFormat.getMe());
  tap(editor.btnAuto);
  tap(editor.btnSave);
  pass(100);
  expect(holdingsOf(world, player.id)).toHaveLength(1);
  await fight();
  // With loot the field shows the panel of rewards, while the win over guards, which brought none,
  // led to ChlgSucRetPanel.
  const { listRwd, btnDone } = screenOf(ChlgRwdPanel.getMe());
  expect(listRwd.array).toHaveLength(2);
  tap(btnDone);
  pass(1000);
  // The attack has cost him his protection and one of his five challenges.
  expect([DomainListPanel.getMe().isOpen, map().labState.text, map().labFree.text]).toEqual([true, "点击使用", "4"]);
});

test("a cell that has changed while he chose his heroes leads back to the map", () => {
  const [strongest, weakest] = [strangersOf(world)[0], strangersOf(world).at(-1)!];
  const take = (holder: number): void => {
    const defenders = [0, 1].map(pos => ({ hero: 0, pos, life: 0.01 }));
    occupy(world, findRow(world, AREA, 1)!, { holder, defenders });
  };
  // Each key is the message expected after its change to the server's state.
  const changes = {
    该领地无人占领: () => void Object.assign(stateOf(world), { holdings: [] }),
    该领地已被他人占领: () => take(strongest.id),
    "该城池正处于保护状态，无法掠夺": () =>
      void Object.assign(stateOf(world), { protection: { [weakest.id]: seconds() + 5000 } }),
  };
  for (const [text, change] of Object.entries(changes)) {
    // Gives the cell back to the weakest stranger, because the change of the round before has
    // emptied it or passed it on.
    server.change(() => take(weakest.id));
    tap(openMap().box0);
    tap(screenOf(DomainChaPanel.getMe()).btnCha);
    // The change has to come after the cell was opened and before the line-up is saved; earlier,
    // the player would see it on the map.
    server.change(change);
    const { btnAuto, btnSave } = screenOf(DomainFormat.getMe());
    tap(btnAuto, btnSave);
    pass(500);
    const open = [DomainFormat, DomainChaPanel, DomainListPanel].map(panel => panel.getMe().isOpen);
    // The line-up and the cell close while the map stays open and is asked for anew.
    expect([message.mock.lastCall?.[0], ...open]).toEqual([text, false, false, true]);
    DomainListPanel.getMe().closeMe();
    pass(500);
  }
  // some servers refuse him with the fight's own message
  answer("31.65", { errcode: pbTerritoryErrCode.EC_NOTIMES });
  // An errcode ends the handler before a result is kept or a battle begins, so only the message
  // shows.
  expect(message.mock.lastCall?.[0]).toBe("挑战次数不足");
});

test("a late answer doesn't put another cell in the place of the one that he looks at", () => {
  const defenders = [{ hero: 0, pos: 0, life: 0.01 }];
  server.change(() => occupy(world, findRow(world, AREA, 1)!, { holder: strangersOf(world).at(-1)!.id, defenders }));
  const { box0, box1 } = openMap();
  server.isLate = true;
  // The held cell has to be asked for, and its answer waits. The empty one opens at once and makes
  // position 2 the one looked at.
  tap(box0, box1);
  const { labPanelTitle } = screenOf(DomainChaPanel.getMe());
  const title = labPanelTitle.text;
  server.isLate = false;
  // Now the answer for position 1 arrives and is dropped, since it isn't the position pressed
  // last; otherwise the title would change.
  pass(500);
  expect([title, labPanelTitle.text]).toEqual(["挑战", "挑战"]);
});

test("who has left isn't called back to the map of an area", () => {
  tap(open(manager).btnFloor);
  server.isLate = true;
  tap(screenOf(DomainTypePanel.getMe()).listType.cells[1]);
  // Closing the main screen withdraws the wish for a map, so the list that arrives afterwards
  // opens nothing.
  manager.closeMe();
  server.isLate = false;
  pass(500);
  expect(DomainListPanel.getMe().isOpen).toBe(false);
});

test("somebody attacks him: he hears of it and reads it; protection keeps others away", () => {
  server.change(one => {
    one.bag.add(702_004, 3);
    const defenders = team.map((hero, pos) => ({ hero, pos, life: 1 }));
    occupy(world, findRow(world, AREA, 1)!, { holder: one.id, defenders });
  });
  const page = openMap();
  // The attack happens on the server alone; the client learns of it by message, which lights the
  // dots.
  server.change(() => attack(world, strangersOf(world).at(-1)!, holdingAt(world, AREA, 1)!));
  // neither news nor a full treasure puts out the other's dot
  pass(13 * hour);
  expect([RDBinder.tipType(RDType.DOMAIN_REC), page.imgTipRecord.visible]).toEqual([true, true]);
  tap(page.btnReport);
  const reports = screenOf(DomainGift.getMe());
  // Opening the reports puts out the dot for news.
  expect([reports._box.childCount, RDBinder.tipType(RDType.DOMAIN_REC)]).toEqual([1, false]);
  // The main dot stays lit all the same, because the full treasure is a reason of its own.
  expect([manager.maxTime, RDBinder.tipType(RDType.DOMAIN)]).toEqual(["12:00:00", true]);
  tap(reports.btnClose);
  pass(500);
  // Two uses reach the limit of the day, so the third press brings the message and AvoidPanel
  // stays closed.
  for (let left = 2; left > 0; left--) {
    tap(page.boxTip);
    tap(screenOf(AvoidPanel.getMe()).btnConfirm);
    pass(500);
  }
  expect(page.labState.text).toBe("保护中");
  tap(page.boxTip);
  expect([message.mock.lastCall?.[0], AvoidPanel.getMe().isOpen]).toEqual(["已超出当日使用上限", false]);
  // a list that comes late doesn't bring the map back
  DomainListPanel.getMe().closeMe();
  answer("31.66", { areatype: AREA });
  expect(DomainListPanel.getMe().isOpen).toBe(false);
});
