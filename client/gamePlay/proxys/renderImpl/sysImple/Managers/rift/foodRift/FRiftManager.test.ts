/*
 * Plays the dreamland through its screens while a joined server answers, so a tap runs through
 * client and server code and the checks read labels, messages and the server's player. The world,
 * the player's start and the message spy are set up once at module level. Most tests begin with
 * fallAsleep, then put things, wounds or beaten foes into the server's round, tell the client of
 * them and tap on. Time is moved on by pass and play, and a step that opens or closes a screen
 * needs that before the next check.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { HtmlLine } from "#client/game/acg/render/sysTools/utils/floatingLines";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { encounters } from "#client/gamePlay/rules/dreamland";
import type { Container } from "#engine/Container";
import { Dice } from "#server/battle/dice";
import { type Player, WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { dreamland } from "#server/features/dreamland/dreamland";
import { party } from "#server/features/dreamland/party";
import { BOSS, type Encounter, foesOf, roundOf } from "#server/features/dreamland/round";
import { tellAll, tellRound } from "#server/features/dreamland/telling";
import { merchantsShops } from "#server/features/merchants";
import { parties } from "#server/features/parties";
import { role } from "#server/features/role";
import { rankings } from "#server/features/social/rankings";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, day, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { tongyongquerenkuang1UI } from "#ui/tongyongquerenkuang1UI";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import "../../combat/CombatInfoManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import "../../mythShop/MythShopManager";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { GameAction } from "../../Others/GameAction";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../RiftManager";
import type { DreamGoods } from "./dreamGoods";
import type { EventGrid } from "./EventGrid";
import { FRiftBoxPanel } from "./FRiftBoxPanel";
import type { Traveller } from "./FRiftCandiFellowCell";
import { FRiftExpelPanel } from "./FRiftExpelPanel";
import { FRiftFloorRwdPanel } from "./FRiftFloorRwdPanel";
import { FRiftGamePanel } from "./FRiftGamePanel";
import { FRiftHealPanel } from "./FRiftHealPanel";
import "./FRiftManager";
import { FRiftMerchantPanel } from "./FRiftMerchantPanel";
import { FRiftMythEventPanel } from "./FRiftMythEventPanel";
import { FRiftQuestPanel } from "./FRiftQuestPanel";
import { FRiftRankPanel } from "./FRiftRankPanel";
import "./FRiftSetOutManager";
import { FRiftShopPanel } from "./FRiftShopPanel";
import type { Party } from "./fellows";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, parties, merchantsShops, rankings, dreamland);
startAvatars();
// Client and server have to agree on who is playing, so the id and name of the server's player are
// copied into the login.
Object.assign(LoginInfo, { loginOnlyID: server.player.id, loginRole: server.player.role.name });
// Tests count on these amounts: 500 coins picked up make 100_500 gold, a won game makes 101_500.
// Eight families are two more than a party holds, so that one hero can be refused and six still
// go.
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 45);
  player.wallet.set(WealthType.GOLD, 100_000);
  player.wallet.set(WealthType.YB, 500);
  // The id is the family times 100 plus 5, so family 101 gives 10105. The first test adds that id
  // once more to get two heroes of one family.
  for (const family of [101, 104, 201, 203, 304, 405, 502, 604])
    player.heroes.add(family * 100 + 5, { lev: 120, insqua: 5 });
});
// On this notice the manager fetches its combat field and rank panel, which have to exist before
// they can hear of battles and rankings.
tell(BASE_LOADED);
/**
 * The spy records the messages and still lets them through, so the real floating lines appear as
 * well.
 */
const message = vi.spyOn(SendMsgTools, "message");
const { fRiftManager: dream, fRiftSetOutManager: departure, riftManager: hub } = SysRef;
const { PICK, QUESTION, MYTH_EVENT, BOX, GAME, SHOP, HEAL_POT } = encounters;

const map = () => screenOf(dream);
/**
 * Asked for anew at each use, so that a check sees the server's present round and not one kept
 * from before a change.
 */
const round = () => roundOf(server.player);
const ways = () => screenOf(hub).listRifts;
const question = () => ManagerBase.getOpenedUI("tongyongquerenkuang1") as tongyongquerenkuang1UI;
/**
 * For changes to heroes or wealth, after which the request "2.5" goes to the server. Changes to
 * the round are told with tellRound or tellAll instead.
 */
const change = (action: (player: Player) => void): void => {
  server.change(action);
  server.ask("2.5");
};

/** From the hub into the dreamland with the six best heroes. */
function fallAsleep(): void {
  GameAction.doAction(30);
  pass(1000);
  tap(ways().cells[0]);
  pass(1000);
  tap(screenOf(departure).btnQuickSetout);
  // A party of six sets out at once. With fewer heroes a question comes first, which the tests
  // that send one or five have to answer.
  tap(screenOf(departure).btnConfirm);
  pass(1000);
}

/** The first guard is beaten, and these things lie behind him. */
function find(...things: Encounter[]): EventGrid[] {
  // The first thing goes to place 0 of the first area, the second to place 1, and places without a
  // thing get NONE. The guard's life must be 0 too, as the things lie behind him. Telling the
  // round at the end is what brings both to the map.
  server.change(player => {
    const { foes, areas } = roundOf(player);
    foes[0] = 0;
    areas[0] = areas[0].map((_, place) => things[place] ?? { kind: encounters.NONE });
    tellRound(player);
  });
  pass(1000);
  const { boxDistrict1_1, boxDistrict1_2 } = map();
  // Child 0 of a district is its mist, so the thing found is child 1. Two districts are read,
  // hence a caller can use two results at most, and just those for which it gave a thing.
  return [boxDistrict1_1, boxDistrict1_2].map(district => district.children[1] as EventGrid);
}

/** So much is left of the first of the party; gives his place. */
function wound(life: number): number {
  // The server's order of heroes needn't be the order on show, so the place is looked up by what
  // is left of the hero: 0.3 on the server is 3000 of 10_000 in the client's list. That works as
  // long as no other hero has the same life.
  const [{ hero }] = party.allOf(server.player);
  server.change(player => {
    round().lives[hero.cardonlyid] = life;
    tellAll(player);
  });
  return (map().listFellows.array as Party).findIndex(fellow => fellow?.insData.curhp === 10_000 * life);
}

/** Closes what shows what he has got. */
function putAway(): void {
  ItemGetPanel.getMe().closeMe();
  pass(1000);
}

// The dice start from the same seed before each test, so no test depends on how many draws went
// before. It also takes back the fixed chance that the finger game sets.
beforeEach(() => setChance(new Dice(3).source));

test("a party is chosen in the hub of the rifts, and the way back leads there", () => {
  // A second hero of family 101, so that indexOf and lastIndexOf below find two different places.
  change(player => player.heroes.add(10105, { lev: 1 }));
  GameAction.doAction(30);
  pass(1000);
  tap(ways().cells[0]);
  pass(1000);
  const { listCandiFellows, listSelectedFellows, btnConfirm } = screenOf(departure);
  tap(btnConfirm);
  expect(message).toHaveBeenLastCalledWith("最少上阵一个英雄");
  const families = (listCandiFellows.array as Traveller[]).map(({ card }) => card.Sign);
  const first = families.indexOf(101);
  for (const place of [first, families.lastIndexOf(101)]) {
    // The place may lie outside the part of the list on show, so it is scrolled there before its
    // cell is asked for.
    listCandiFellows.scrollTo(place);
    pass(100);
    tap(listCandiFellows.getCell(place)!);
  }
  expect(message).toHaveBeenLastCalledWith("不能重复上阵同一英雄");
  expect(listSelectedFellows.array.filter(Boolean)).toHaveLength(1);
  tap(btnConfirm);
  // One hero isn't a full party, so the player is asked before it goes.
  tap(question().btnConfirm);
  pass(1000);
  expect([dream.isOpen, hub.isOpen, map().labFloor.text]).toEqual([true, false, "第1层"]);
  tap(map().btnClose);
  pass(1000);
  expect([dream.isOpen, hub.isOpen]).toEqual([false, true]);
});

test("who is busy elsewhere doesn't go along, and the player hears why", () => {
  const [strongest] = SysRef.cardBagManager.Cards.toSorted((one, other) => other.CP2 - one.CP2);
  // The strongest hero is taken because a quick choice would surely want him. Just isFighting is
  // given, and it answers true for his id alone.
  standIn({ domainManager: { isFighting: (hero: number) => hero === strongest.OnlyID } });
  GameAction.doAction(30);
  pass(1000);
  tap(ways().cells[0]);
  pass(1000);
  const { listCandiFellows, listSelectedFellows, btnQuickSetout } = screenOf(departure);
  tap(btnQuickSetout);
  const party = listSelectedFellows.array as Traveller[];
  expect([party.length, party.some(({ card }) => card === strongest)]).toEqual([6, false]);
  const reason = "不能出战正防守城池的英雄";
  expect(message).toHaveBeenLastCalledWith(reason);
  // The quick choice has already given the same reason. Without clearing, the exact list of calls
  // below would hold that message as well and couldn't prove that the tap gives it once.
  message.mockClear();
  tap(listCandiFellows.cells[(listCandiFellows.array as Traveller[]).findIndex(({ card }) => card === strongest)]);
  expect(message.mock.calls).toEqual([[reason]]);
});

test("whom the player has chosen sets out when he agrees, also when the line was dead meanwhile", () => {
  GameAction.doAction(30);
  pass(1000);
  tap(ways().cells[0]);
  pass(1000);
  const { btnQuickSetout, listSelectedFellows, btnConfirm } = screenOf(departure);
  // Quick choice picks six, the tap on the first selected cell takes one out again, and confirming
  // five brings up the question. It stays open while the client is told that there is no party.
  tap(btnQuickSetout, listSelectedFellows.cells[0], btnConfirm);
  // as after a login: there is no party yet
  server.change(tellAll);
  tap(question().btnConfirm);
  expect(party.membersOf(server.player)).toHaveLength(5);
});

test("one hero fights against one foe, and whoever has fallen stays behind", async () => {
  fallAsleep();
  // All guards still live, so approachBoss ends in its last branch and just gives the message.
  tap(map().btnBoss);
  expect(message).toHaveBeenLastCalledWith("需要击杀全部守卫才可挑战boss");
  const [mist] = map().boxDistrict1_1.children;
  tap(map().btnSub1);
  pass(1000);
  const fight = screenOf(dream.chlgPanel);
  tap(fight.stateNoCombat);
  tap(fight.btnChlg);
  await play(3000);
  expect(message).toHaveBeenLastCalledWith("挑战成功，可以探索守卫身后的土地了");
  expect([dream.isOpen, map().btnSub1.visible, mist.visible]).toEqual([true, false, false]);

  putAway();

  // The second fight needs a dead hero in the list. His place is kept, because the check is that a
  // tap on it leaves the selection elsewhere.
  const fallen = wound(0);
  tap(map().btnSub2);
  pass(1000);
  tap(fight.listFellows.getCell(fallen)!);
  expect(message).toHaveBeenLastCalledWith("无法选择死亡英雄");
  expect(fight.listFellows.selectedIndex).not.toBe(fallen);
});

test("potions come by themselves, and things when somebody takes them", () => {
  fallAsleep();
  const potions = map().labHealPotNum;
  expect(potions.text).toBe("3");
  // The potion is gathered as soon as the client hears of it: its grid is hidden and the count
  // goes from 3 to 4 without a tap. The coins stay until they are tapped.
  const [potion, coins] = find({ kind: HEAL_POT }, { kind: PICK, about: 701001, count: 500 });
  expect([potion.visible, potions.text, coins.visible]).toEqual([false, "4", true]);
  tap(coins);
  expect([coins.visible, server.player.wallet.get(WealthType.GOLD)]).toEqual([false, 100_500]);
});

test("what was taken before the player came back doesn't fly to him again", () => {
  // Spied on before the round is changed, so that a flight at any later step would be recorded. It
  // is restored at the end, since later tests gather things too.
  const flight = vi.spyOn(UITools, "flyDis2");
  server.change(player => {
    const { foes, areas } = roundOf(player);
    foes[0] = 0;
    areas[0] = areas[0].map(() => ({ kind: HEAL_POT, isTaken: true }));
    tellRound(player);
  });
  fallAsleep();
  expect([map().boxDistrict1_1.children[1].visible, flight.mock.calls]).toEqual([false, []]);
  flight.mockRestore();
});

test("questions", () => {
  fallAsleep();
  tap(find({ kind: QUESTION, about: 1 })[0]);
  pass(2000);
  const { listAnswers, labQuest } = screenOf(FRiftQuestPanel.getMe());
  expect(labQuest.html).toContain("什么东西越洗越脏？");
  tap(listAnswers.getCell(1)!);
  expect(message).toHaveBeenLastCalledWith("洗干净了！枕头满意地点点头");
  // The second answer was tapped, yet the mark shows on the first cell: imgRight doesn't follow
  // the tap.
  const marks = listAnswers.cells.map(cell => partsOf<{ imgRight: Container }>(cell).imgRight.visible);
  expect(marks).toEqual([true, false, false]);
});

test("who is met on the way asks for something, or has something", () => {
  fallAsleep();
  // So little gold that the first action can't be paid. The panel and the mirror then stay, and
  // the second action, which goes through, removes both.
  change(player => player.wallet.set(WealthType.GOLD, 3000));
  const [mirror] = find({ kind: MYTH_EVENT, about: 102 });
  tap(mirror);
  pass(1000);
  const panel = FRiftMythEventPanel.getMe();
  const { listAction } = screenOf(panel);
  tap(listAction.getCell(0)!);
  pass(1000);
  // he can't pay, so he chooses again
  expect([panel.isOpen, mirror.visible]).toEqual([true, true]);
  tap(listAction.getCell(1)!);
  pass(1000);
  expect([panel.isOpen, mirror.visible]).toEqual([false, false]);
});

test("a chest takes a key", () => {
  fallAsleep();
  const [chest] = find({ kind: BOX });
  const panel = FRiftBoxPanel.getMe();
  const open = (): void => {
    tap(chest);
    pass(1000);
    tap(screenOf(panel).btnOpen);
    pass(3000);
  };
  // Without a key the panel closes but the chest stays on the map. After one key is given and
  // told, the same steps remove the chest and show what was in it.
  open();
  expect([panel.isOpen, chest.visible]).toEqual([false, true]);
  server.change(player => {
    round().keys = 1;
    tellRound(player);
  });
  open();
  expect(chest.visible).toBe(false);
  expect(ItemGetPanel.getMe().isOpen).toBe(true);
});

test("fingers are guessed for a stake", () => {
  fallAsleep();
  tap(find({ kind: GAME })[0]);
  pass(1000);
  const { tabBets, tabFingers } = screenOf(FRiftGamePanel.getMe());
  tap(tabFingers.items[0]);
  expect(message).toHaveBeenLastCalledWith("请先选择下注金额");
  tap(tabBets.items[1]);
  // each hand beats the next one
  setChance(() => 1 / 3);
  // With the chance fixed, the player wins. The line shows 4500 but the purse grows by 1500, from
  // 100_000 to 101_500, so a stake of 3000 was taken before.
  tap(tabFingers.items[0]);
  const gained = () => SendMsgTools.msgTexts.some(line => line instanceof HtmlLine && line.html.includes("金币4500"));
  // The steps end at 700, 1400 and 2100 ms. As the hand comes after 1500 ms, the gain may be seen
  // in the third step and not earlier.
  const seen = [700, 700, 700].map(ms => {
    pass(ms);
    return gained();
  });
  // the hand comes after a second and a half
  expect(seen).toEqual([false, false, true]);
  expect(message).toHaveBeenLastCalledWith("哎呀，我输了！这些都给你！");
  expect(server.player.wallet.get(WealthType.GOLD)).toBe(101_500);
});

test("merchants sell what the shop of the day keeps", () => {
  fallAsleep();
  tap(find({ kind: SHOP })[0]);
  pass(1000);
  const merchant = FRiftMerchantPanel.getMe();
  const { listGoods, btnReturn } = screenOf(merchant);
  // Read from the list at each call, because the purchase changes which button is disabled.
  const buttons = () => listGoods.cells.map(cell => partsOf<{ btnBuy: Container }>(cell).btnBuy);
  expect(buttons()).toHaveLength(3);
  // The 500 given at the start are raised, so that the purchase can't fail for want of money.
  change(player => player.wallet.set(WealthType.YB, 10_000));
  tap(buttons()[1]);
  tap(question().btnConfirm);
  pass(1000);
  expect(buttons().map(({ disabled }) => disabled)).toEqual([false, true, false]);
  putAway();
  tap(btnReturn);

  tap(map().btnMerchant);
  pass(1000);
  expect([merchant.isOpen, map().labMerchantNum.text]).toEqual([true, "1"]);
  tap(btnReturn);
  pass(1000);
  tap(map().btnGoods);
  pass(1000);
  const { listGoods: all } = screenOf(FRiftShopPanel.getMe());
  // what was bought lies at the end
  expect((all.array as DreamGoods[]).map(({ insData }) => insData.bBuy)).toEqual([
    false,
    false,
    false,
    false,
    false,
    true,
  ]);
});

test("potions heal heroes and drive foes away", () => {
  fallAsleep();
  const wounded = wound(0.3);
  tap(map().btnHealPot);
  pass(1000);
  const { btnConfirm, listTroops } = screenOf(FRiftHealPanel.getMe());
  tap(btnConfirm);
  expect(message).toHaveBeenLastCalledWith("请先选中一个需要治疗的伙伴");
  tap(listTroops.getCell(wounded)!);
  tap(btnConfirm);
  pass(1000);
  // A hero in full health has no entry in lives, so a healed party leaves an empty object and not
  // an entry of 1.
  expect(round().lives).toEqual({});
  FRiftHealPanel.getMe().closeMe();

  tap(map().btnExpel);
  pass(1000);
  const expel = screenOf(FRiftExpelPanel.getMe());
  tap(expel.btnBuy);
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  pass(1000);
  expect(message).toHaveBeenLastCalledWith("购买成功");
  expect(map().labExpelPotNum.text).toBe("4");
  // One potion for each guard: the label shows 4, and the guards are the places 0 to 3 before
  // BOSS. Cell 0 is right in each turn, as a guard who was driven away drops out of the list.
  for (let guard = 0; guard < BOSS; guard++) {
    tap(expel.listSubs.getCell(0)!);
    tap(expel.btnConfirm);
    pass(1000);
    putAway();
  }
  expect(round().foes).toEqual([0, 0, 0, 0, 1]);
  // With no guard left, renderCounts offers the boss in their stead, and his flag says that he may
  // be challenged.
  expect(expel.listSubs.array).toMatchObject([{ boss: true }]);
});

test("behind the boss the way leads to the next floor, and his fall is worth something", () => {
  fallAsleep();
  const dot = (): boolean => RDBinder.tipType(RDType.FOOD_RIFT_KILLING_RWD);
  server.change(player => {
    // The client has to be told of a living boss first. Otherwise tellBoss wouldn't take his fall
    // as news, and the message expected below would be missing.
    Object.assign(round(), { foes: [0, 0, 0, 0, 1], beaten: 4 });
    tellRound(player);
  });
  SysRef.sendRpcNotice("9.28", { monsterId: foesOf(server.player, round())[BOSS] });
  pass(1000);
  putAway();
  expect(message).toHaveBeenLastCalledWith("挑战boss成功，下一层入口已出现");
  expect([map().imgBossDeco.visible, map().labKilledNum.text, dot()]).toEqual([true, "5/5", true]);
  // Five beaten foes meet the first target of 5, so this tap claims it instead of opening the
  // list. The claimed target then moves to the end, and the label shows the next one, 5/10, with
  // no dot.
  tap(map().btnKillingRwd);
  pass(1000);
  expect([map().labKilledNum.text, dot()]).toEqual(["5/10", false]);
  putAway();

  tap(map().btnBoss);
  tap(question().btnConfirm);
  pass(1000);
  expect(screenOf(FRiftFloorRwdPanel.getMe()).listRwds.array).toHaveLength(2);
  expect([map().labFloor.text, map().btnSub1.visible, map().imgBossDeco.visible]).toEqual(["第2层", true, false]);
  FRiftFloorRwdPanel.getMe().closeMe();
  pass(1000);

  tap(map().btnRank);
  pass(1000);
  const { labMyRank, labMyFloor } = screenOf(FRiftRankPanel.getMe());
  // The player already stands on floor 2, but the ranking counts the one floor he has finished.
  expect([labMyRank.text, labMyFloor.text]).toEqual(["1", "1层"]);
});

test("another day clears the map, also when it is told before the party goes", () => {
  fallAsleep();
  find({ kind: QUESTION, about: 1 });
  const { boxDistrict1_1 } = map();
  const before = boxDistrict1_1.childCount;
  // Foes are told with life again, while nothing is said of the party. The first guard was known
  // as beaten, so update must see a new day by that alone and lay out the floor anew, which leaves
  // the mist as the one child.
  answer("9.25", { monsters: foesOf(server.player, round()).map(itemid => ({ itemid, itemcount: 10_000 })) });
  expect([before, boxDistrict1_1.childCount]).toEqual([2, 1]);
});

test("all of it is over at midnight", () => {
  fallAsleep();
  // When the day is over the party is gone, which makes the manager leave the map for the hub. A
  // new start from there leads to the choice of heroes.
  pass(day);
  expect([dream.isOpen, hub.isOpen]).toEqual([false, true]);
  tap(ways().cells[0]);
  pass(1000);
  expect(departure.isOpen).toBe(true);
});

test("a merchant who was called doesn't follow the player to other screens", () => {
  fallAsleep();
  // The merchant's goods are held back until the map is closed. When they come at last, showGoods
  // has to drop them, or the merchant would open over the hub.
  server.isLate = true;
  tap(map().btnMerchant);
  tap(map().btnClose);
  pass(1000);
  expect([dream.isOpen, hub.isOpen]).toEqual([false, true]);
  server.isLate = false;
  pass(1000);
  expect([FRiftMerchantPanel.getMe().isOpen, hub.isOpen]).toEqual([false, true]);
});
