import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import type { EquipRow, HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";

import type { RobotRecord } from "./Managers/arena/PartnerPanel";
import type { Card } from "./Managers/card/cardBase/Card";
import { ChoicenessTpl } from "./Managers/choiceness/ChoicenessTpl";
import type { ItemInfo } from "./Managers/item/ItemInfo";
import { MythShopTpl } from "./Managers/mythShop/MythShopTpl";

/** Managers whose screens others open, and of which nothing else is called. */
type Opened =
  | "clanSkillManager"
  | "clanManager"
  | "clanBossManager"
  | "clanRedBagManager"
  | "wishSummonMan"
  | "fRiftManager"
  | "riftManager"
  | "gemInsManager"
  | "clanBattleManager"
  | "krManager"
  | "fashionShopManager"
  | "mythShopManager"
  | "orderManager"
  | "relicRefineManager"
  | "peach"
  | "farmManager"
  | "csChapion"
  | "curioTrea"
  | "csManager"
  | "jewCombMan"
  | "luckyWelfareBagManager"
  | "choiceNessManager"
  | "worShipManager"
  | "wbInfoManager"
  | "csBossManager"
  | "escort"
  | "teamArenaManager"
  | "clanTreasury"
  | "rebate"
  | "zhuwang"
  | "chapionShipManager";

/**
 * What others already call of managers that are not built yet. When a manager lands, its line goes from here and its own
 * file declares its field instead.
 */
export interface Unbuilt extends Partial<Record<Opened, { openMe(): boolean }>> {
  /** `rankindex` is below 0 without a rank; `FightTime` counts the fights of this week. */
  arenaManager?: {
    openMe(): boolean;
    arenaInfo?: { rankindex: number; racepoint?: number };
    skip?: boolean;
    readonly FightTime?: number;
    /** All there is of a robot, whom a list only names. */
    getRobotInfo?(robot: RobotRecord): RobotRecord;
  };
  /** The territories, and whether a hero is away to hold one. */
  domainManager?: {
    openMe(): boolean;
    isFighting?(heroId: number): boolean;
    /** Whether he stands in a line-up that holds one. */
    isFight?(heroId: number): boolean;
  };
  /** Whether the player has chosen not to be asked again on this day. */
  optionFanPai?: { IsTips: boolean };
  appraisalManager?: { IsTips: boolean };
  /** `myScore`: what the player has on the ladder. */
  ladderManager?: { openMe(): boolean; readonly myScore?: number };
  turnTableManager?: { openMe(): boolean; openByIndex(wheel: number): void };
  shopManager?: { openMe(): boolean; openByType(type: number, tab?: number): void; openPanel(): void };
  pvpParent?: { openIndex(page: object | undefined): void };
  csArenaManager?: { open2Msg(): void };
  festActManager?: { openByType(main: number, type: number): void };
  newCardFrame?: { openMeByName(name: string): void; OpenTabBySubType(subType: number): void };
  astrologyAct?: { open(): void };
  /** The growth funds count stages, and have two tabs in the welfare hub. */
  fundManager?: { refreshData(): void; openMe(): boolean; openTag?(tag: string): void };
  /** The limited packs have three. */
  limitShopManager?: { openByTag(tag: string): void };
  hitRwdManager?: { autoCheck(): void };
  zhuwangField?: { openByCombating(): boolean };
  /** The line-ups of the contest of kings, and the heroes who are lent to all in a week. */
  zhuwangFmtManager?: { readonly isOpen: boolean };
  zhuwangHeroPool?: { isFree(hero: Card): boolean };
  relicManager?: { openMe(): boolean; getData(relic: number): netData.pbSingleGodWeapon };
  wgEntranMan?: { readonly isOpen: boolean; openMe(): boolean; closeMe(): void };
  /** While it runs, re-rolling divine stones takes fewer items. */
  godStoneRankManager?: { readonly actIsOpen: boolean };
  /** Gems lie in a bag of their own; `data` holds the item. */
  gemManager?: { getGemBag(): readonly { tpl: { id: number; lev: number }; data: ItemInfo }[] };
  /** His divine gear. */
  szManager?: {
    readonly isOpen: boolean;
    openCard(hero: Card): void;
    checkTip(hero: Card): boolean;
    renderPanel?(): void;
  };
  /** The score of a treasure at its level. */
  jewIntensMan?: { getJewelCP(treasure: ItemInfo): number };
  /** Inscriptions and fairy artifacts. */
  graphMan?: { openMe(): boolean; checkTip(hero: Card): boolean };
  fairyManager?: { checkTipFairy(hero: Card): boolean };
  /** `TransID` is the hero who is being converted, 0 for none. */
  fellowTransMan?: { readonly TransID: number };
  /** The models of the skin that a hero's family wears, or his own. */
  cardFeatureTip?: {
    getModelU(hero: HeroRow): string;
    getModelS(hero: HeroRow): string;
    /** Whether the player has a skin now. */
    isActivedOnce?(skin: number): boolean;
    /** The skin itself; its skills may look otherwise. */
    getFashionTpl?(hero: HeroRow): { skillIDOff: number } | undefined;
    open?(info: { card: Card }): void;
    checkTipCard?(hero: Card): boolean;
  };
  /** The curios on a hero. */
  chipManager?: {
    getItemByCard(heroId: number): readonly ItemInfo[];
    openCard?(hero: Card): void;
    checkTip?(hero: Card): boolean;
    /** True: his cabinet shows; false: what he carries. */
    collectVis?: boolean;
  };
  equipAwakeMan?: {
    checkTipEquip(row: EquipRow): boolean;
    canAwake(itemId: number): boolean;
    open(piece: ItemInfo): void;
  };
  equipMarkManager?: { checkTipEquip(item: ItemInfo): boolean; open(piece: ItemInfo): void };
  equipRedoManager?: { open(piece: ItemInfo): void };
  goldManager?: { openMe(): boolean };
}

declare module "#client/game/acg/render/managers" {
  interface Managers extends Unbuilt {}
}

/** Tables that managers will register which are not built yet; a line goes when its manager lands. */
export function registerUnbuiltTables(): void {
  TplBase.registerTpl("mydb_meirijingxuan_tbl", ChoicenessTpl); // ChoicenessManager
  TplBase.registerTpl("mydb_shenmishangdian_tbl", MythShopTpl); // MythShopManager
}
