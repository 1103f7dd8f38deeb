/*
 * Turns the number of an action, with the text that came along, into the opening of a feature. The
 * small factories below make the entries of the `jumps` table; they return functions that look up
 * managers in `SysRef` and panels through `found` only when the jump runs, so the table can be
 * built before those exist. Jumps that go through `enter` tell the player when the feature is
 * absent, while those with a bare `?.` then do nothing. Conditions that need more than one step
 * have functions of their own above the table.
 */
import type { Managers } from "#client/game/acg/render/managers";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import { ChatItem } from "../chat/ChatItem";
import { found } from "../found";
import { RenamePanel } from "../Seting/RenamePanel";
import { enter } from "./enter";
import { FunID } from "./FunID";

/** Leads to a feature. It gets the text that came with the action. */
type Jump = (value: string) => unknown;

/** Managers whose screen is all that an action opens. */
type Opened = {
  /**
   * A manager without `openMe` gives `never`, which drops out of the union that the index below
   * takes, so naming it in the table doesn't compile. `-?` keeps the `undefined` of optional
   * managers out of that union.
   */
  [Name in keyof Managers]-?: NonNullable<Managers[Name]> extends { openMe(): unknown } ? Name : never;
}[keyof Managers];

/** The shop's entrances: ordinary goods lie in tabs of their own. */
const GOODS = 1;
/** The kind of record that players show each other in the chat. */
const SHOWN_FIGHT = 16;
/** What a replay is for: to be looked at. */
const LOOK = 2;

/** The tab with the targets of the day. */
const TODAY = 0;
const FRIENDS = 0;

/** Buttons of the home screen. */
const LIMITED_TIME = 7;
const NEW_SERVER = 8;
const NEW_SERVER_LEVEL = 20;

const manager =
  (name: Opened): Jump =>
  () =>
    enter(SysRef[name], feature => feature.openMe());

/**
 * The names are listed because `found` knows panels of different shapes; these can be opened by a
 * plain `openMe` without arguments.
 */
const panel =
  (name: "RoseUsePanel" | "FateBagTips" | "GraphBagTip" | "RaceMainPanel" | "BossPanel" | "WarGodTopPanel"): Jump =>
  () =>
    enter(found(name), Panel => Panel.getMe().openMe());

const summon =
  (type: number): Jump =>
  () =>
    enter(SysRef.summonManager, feature => feature.openByIndex(type));

const wheel =
  (index: number): Jump =>
  () =>
    enter(SysRef.turnTableManager, feature => feature.openByIndex(index));

const dailyInstance =
  (type: number): Jump =>
  () =>
    enter(SysRef.dailyInsManager, feature => feature.openByType(type));

/**
 * Unlike its neighbours this doesn't go through `enter`: it relies on `bagManager` being there
 * when the jump runs.
 */
const bag =
  (tab: number): Jump =>
  () =>
    SysRef.bagManager.openBag(tab, 0);

const heroTab =
  (tab: number): Jump =>
  () =>
    enter(found("CardPanel"), Panel => Panel.getMe().openCardTab(tab));

const gems =
  (operation: number): Jump =>
  () =>
    enter(found("GemOperPanel"), Panel => Panel.getMe().openByIndex(operation));

/**
 * Without a `tab`, `openByType` gets `undefined` for it, which is not the same as asking for tab
 * 0.
 */
const shop =
  (type: number, tab?: number): Jump =>
  () =>
    enter(SysRef.shopManager, feature => feature.openByType(type, tab));

const welfare =
  (tag: string): Jump =>
  () =>
    enter(SysRef.welfareManager, feature => feature.openTag(tag));

/** Tells the player when a function isn't open yet. */
const ifOpen =
  (functionId: number, jump: Jump): Jump =>
  value => {
    // Asked at each tap, so a function that opens during play works without rebuilding the table.
    // The text is handed on to the inner jump unchanged.
    if (SysRef.funcopenManager?.panelCanOpen(functionId)) jump(value);
  };

/**
 * Takes the type before the index, the other way round than the text of action 101.
 */
const replay = (type: number, index: number): void => SysRef.videoManager?.replay(type, index, LOOK);

function expedition(): void {
  const { heroExpdManager } = SysRef;
  // A `stageLev` of 0 counts like a missing one, and like a missing manager: the level panel opens
  // instead of the expedition itself.
  if (heroExpdManager?.stageLev) heroExpdManager.openMe();
  else found("HeroExpdLevPanel")?.getMe().openMe();
}

function sharedHero(number: string): void {
  // The text is the number of a chat message. When no hero is found for it, nothing opens.
  const hero = ChatItem.displayByChatMsg(Number(number));
  if (hero) found("CardInfo")?.getMe().showCard(hero);
}

/** Shows a duel again. One that the player has left before its end comes back. */
function duel(index: string): void {
  const fight = SysRef.playerInter?.fightInfo[Number(index)]?.fightrecord;
  const { fightField, combatChlgManager } = SysRef;
  // This comes before the replay on purpose: a live duel that is still there wins over whichever
  // record was tapped. Only when there is none, when the field itself shows a replay, or when
  // `openByCombating` reports failure does the chosen record play. An index without a record ends
  // in nothing.
  if (fightField && !fightField.isReplay && fightField.openByCombating()) return;
  if (fight) combatChlgManager?.handleChlgCombat(fight, true);
}

/** The first weeks have activities of their own. */
function activities(): void {
  // Level 19 is told "20级开启"; level 20 goes on.
  if (MyLogicData.getLevel() < NEW_SERVER_LEVEL) return SendMsgTools.message(`${NEW_SERVER_LEVEL}级开启`);
  const { actEntranceManager: entrances, newSerManager, limitManager } = SysRef;
  // The order decides when both buttons are visible: the new server's activities win. When neither
  // is, nothing opens and no message appears.
  if (entrances?.getBtnFuncVis?.(NEW_SERVER)) newSerManager?.openMe();
  else if (entrances?.getBtnFuncVis?.(LIMITED_TIME)) limitManager?.openMe();
}

function warGodRewards(): void {
  // A missing `funcopenManager` counts as not available, so the player gets the message in that
  // case too.
  if (SysRef.funcopenManager?.sysAvailable(FunID.KINGS_ROAD)) SysRef.rewardManager?.openMeByIdx(3);
  else SendMsgTools.message("武神犒赏尚未开启");
}

/** Where each action leads. Every feature has its own conditions besides. */
export const jumps: { readonly [action: number]: Jump | undefined } = {
  // The keys are the action numbers that callers send, so an entry can't be renumbered by itself.
  // Gaps such as 59 or 103 give `undefined`, which the type of the table makes callers allow for.
  // Several numbers may share a goal, as 11 and 25 do.
  1: clanID => SysRef.sendRpcNotice("6.6", { clanID: Number(clanID) }),
  2: () => SysRef.funEntranceManager?.changeUI2CombatMode?.(),
  3: manager("quickHuntManager"),
  4: summon(3),
  5: manager("turnTableManager"),
  6: manager("arenaManager"),
  7: manager("practiceTower"),
  8: manager("dailyInsManager"),
  9: manager("cardFormatManager"),
  10: ifOpen(FunID.CHAPIONSHIP, () => SysRef.pvpParent?.openIndex(SysRef.chapionShipManager)),
  11: manager("relicManager"),
  12: () => RenamePanel.getMe().openMe(),
  13: manager("ladderManager"),
  14: manager("combineManager"),
  15: manager("clanSkillManager"),
  16: () => enter(found("ClanDonatePanel"), Panel => Panel.getMe().openMe()),
  17: manager("cardBagManager"),
  18: shop(2),
  19: () => enter(SysRef.friendManager, feature => feature.openByTab(FRIENDS)),
  20: manager("runeForge"),
  21: manager("clanManager"),
  22: manager("clanBossManager"),
  23: manager("clanRedBagManager"),
  24: manager("rechargeManager"),
  25: manager("relicManager"),
  26: manager("shopManager"),
  27: manager("wishSummonMan"),
  28: manager("divineManager"),
  29: manager("fRiftManager"),
  30: manager("riftManager"),
  31: manager("gemInsManager"),
  32: manager("clanBattleManager"),
  33: manager("krManager"),
  34: manager("endlessPractice"),
  35: manager("mythShopManager"),
  36: manager("orderManager"),
  37: shop(GOODS, 1),
  38: manager("stageRwdManager"),
  39: dailyInstance(0),
  40: dailyInstance(1),
  41: dailyInstance(2),
  42: dailyInstance(3),
  43: dailyInstance(4),
  44: dailyInstance(5),
  45: manager("relicRefineManager"),
  46: wheel(1),
  47: expedition,
  48: summon(2),
  // The text is a player's id and must be numeric; `Number` turns anything else into NaN.
  49: playerId => found("KRSeasonRstPanel")?.getMe().showRstOfTar(Number(playerId)),
  50: () => enter(SysRef.dailyTaskManager, feature => feature.openByType(TODAY)),
  51: manager("krManager"),
  52: manager("fRiftManager"),
  53: bag(4),
  54: bag(2),
  55: summon(1),
  56: manager("cardBackMan"),
  57: () => enter(found("SelectRunePanel"), Panel => Panel.getMe().openMe()),
  58: panel("FateBagTips"),
  60: heroTab(2),
  61: heroTab(4),
  62: gems(0),
  63: gems(1),
  64: panel("RaceMainPanel"),
  65: manager("peach"),
  66: wheel(2),
  67: manager("farmManager"),
  68: panel("WarGodTopPanel"),
  69: manager("csChapion"),
  70: manager("curioTrea"),
  74: manager("wishSummonMan"),
  75: sharedHero,
  81: playerId => SysRef.othersManager.reqTargetInfo(Number(playerId)),
  83: manager("cardupstarMan"),
  84: manager("csManager"),
  85: () => SysRef.csArenaManager?.open2Msg(),
  86: manager("jewCombMan"),
  87: panel("RaceMainPanel"),
  88: panel("BossPanel"),
  // Here the text is the index alone and the type is fixed: "5" becomes `replay(16, 5)`.
  90: index => replay(SHOWN_FIGHT, Number(index)),
  99: manager("trainingManager"),
  100: duel,
  // The text carries both parts, index first: "5_16" becomes `replay(16, 5)`. Without the
  // underscore the type would be `undefined`.
  101(value) {
    const [index, type] = value.split("_").map(Number);
    replay(type, index);
  },
  102: activities,
  104: manager("domainManager"),
  105: () => SysRef.funEntranceManager?.changeUI2HomeMode(true),
  107: manager("luckyWelfareBagManager"),
  108: manager("choiceNessManager"),
  109: bag(3),
  110: warGodRewards,
  111: shop(GOODS, 6),
  112: ifOpen(FunID.LIMIT_SHOP, welfare("week")),
  113: ifOpen(FunID.LIMIT_SHOP, welfare("limitmonth")),
  114: () => SysRef.festActManager?.openByType(11, 65),
  115: shop(2, 2),
  116: panel("RoseUsePanel"),
  117: panel("GraphBagTip"),
  118: shop(0),
  120: shop(GOODS, 2),
  121: shop(GOODS, 3),
  122: shop(GOODS, 4),
  123: shop(GOODS, 5),
  124: shop(GOODS, 7),
  125: shop(GOODS, 8),
  126: shop(GOODS, 9),
  127: shop(GOODS, 11),
  128: shop(2, 1),
  129: shop(4),
  130: () => SysRef.shopManager?.openPanel(),
  131: manager("wgEntranMan"),
  132: manager("worShipManager"),
  133: manager("wbInfoManager"),
  134: manager("zhenFaManager"),
  135: manager("csBossManager"),
  136: () => SysRef.liveManager?.startLive(),
  137: () => SysRef.limitManager?.OpenTabBySubType(72),
  138: manager("escort"),
  139: manager("teamArenaManager"),
  140: () => SysRef.astrologyAct?.open(),
  // `jewCombMan` is handed to `combineManager` to be opened there, so its presence is checked
  // first; action 86 opens the same manager by its own `openMe`.
  141: () => SysRef.jewCombMan && SysRef.combineManager.openMan(SysRef.jewCombMan),
  142: manager("clanTreasury"),
};
