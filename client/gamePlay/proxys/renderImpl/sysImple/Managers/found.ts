import type { LevelRowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { findClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import type { SkillInfo } from "./grid/SkillGrid";
import type { ItemInfo } from "./item/ItemInfo";

/** A class with one object. */
interface Single<T> {
  getMe(): T;
}

/** A hero. */
export interface Card {
  readonly Data: { iscrystalslothero?: number };
}

type OpenTip = {
  open(item: ItemInfo, attachObj?: Container, canOper?: boolean, takeOff?: boolean, hide?: boolean): void;
};

/** Panels that others open, and of which nothing else is called. */
export type OpenedPanel =
  | "BossPanel"
  | "ClanDonatePanel"
  | "FateBagTips"
  | "GraphBagTip"
  | "HeroExpdLevPanel"
  | "RaceMainPanel"
  | "RenamePanel"
  | "RoseUsePanel"
  | "SelectRunePanel"
  | "WarGodTopPanel";

/** What the shared functions, cells and tips call of each. */
export interface Features extends Record<OpenedPanel, Single<{ openMe(): unknown }>> {
  /** A line that tells of a status. */
  BuffUI: new () => Container & { setData(row: LevelRowIn<"mydb_status_tbl">): void };
  BatchComPanel: Single<{ closeMe(): void }>;
  CardAniPanel: Single<{ closeMe(): void }>;
  CardGem: Single<{ checkEquipGem(piece: ItemInfo): boolean }>;
  /** The hero of another player whom the line-up viewer shows. */
  CardInfo: Single<{ getEquip(slot: number): ItemInfo | undefined; showCard(hero: object): void }>;
  /** The hero's screen; `currID` is -1 for no hero. */
  CardPanel: Single<{
    currID: number;
    isGem?: boolean;
    openCardTab(tab: number): void;
    openID(templateId: number): void;
  }>;
  CardTool: {
    getCard(heroId: number): { Cp: number; Tpl: { id: number } } | undefined;
    getEquip(heroId: number, slot: number): ItemInfo | undefined;
    genCard(templateId: number, level?: number): Card;
    /** The realm that a hero of so many stars has reached. */
    getRiseTxt(star: number): string;
  };
  /** The lines of the chat; heroes that players show there have numbers. */
  ChatItem: { displayByChatMsg(number: number): object | undefined };
  EquiplistPanel: Single<{ open(place: { index: number; equip: ItemInfo; cardid: number }): void }>;
  GemComPanel: Single<object>;
  GemBagDerive: Single<{ showMe(piece: ItemInfo): void }>;
  GemOperPanel: Single<{ checkComOpen(): boolean; openByIndex(operation: number, gem?: ItemInfo): void }>;
  GameAction: { doAction(id: number, args?: ItemInfo): void };
  /** Sells so many of one thing. */
  GoodTips: Single<{ openByID(itemId: number): void }>;
  KRSeasonRstPanel: Single<{ showRstOfTar(playerId: number): void }>;
  MyClanData: { MyContribute: number };
  PartnerPanel: Single<{ isOpen: boolean }>;

  // tips
  CardSoulResolveTip: Single<OpenTip>;
  CardSoulTip: { getIns(): { openTips(item: ItemInfo, attachObj: Container, canOper: boolean): void } };
  ChipTips: Single<OpenTip>;
  EquipTip: Single<{ openTips(item: ItemInfo, showBtn: boolean, openByBag: boolean): void }>;
  FairyTips: Single<{ openTips(item: ItemInfo, showBtn: boolean, openByBag: boolean): void }>;
  FragmentTips: Single<{ openTips(item: ItemInfo, attachObj: Container, canOper: boolean): void; closeMe(): void }>;
  GemTips: Single<OpenTip>;
  GetWayTip: Single<{ openID(itemId: number): void }>;
  ItemGetPanel: Single<{ isOpen: boolean }>;
  ItemBatchUsePanel: Single<{ batchUse(item: ItemInfo): void }>;
  ItemTips: {
    getIns(): { openTips(item: ItemInfo, attachObj: Container, canOper: boolean): void; openId(itemId: number): void };
  };
  JewelTip: Single<{ openTips(item: ItemInfo, showBtn: boolean, openByBag: boolean): void }>;
  RuneTips: Single<OpenTip>;
  SZTips: Single<{
    open(item: ItemInfo, attachObj: undefined, canOper: boolean, index: number, hide: boolean): void;
  }>;
  SelectTips: Single<OpenTip>;
  SelectTips1: Single<OpenTip>;
  SkillTips: Single<{ open(skill: SkillInfo | undefined): void }>;
  VaultTips: Single<OpenTip>;
}

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** The packages of these classes. */
export const packages: { readonly [Name in keyof Features]: string } = {
  BossPanel: `${screens}.wargod.boss`,
  ClanDonatePanel: `${screens}.clan`,
  FateBagTips: `${screens}.fate`,
  GraphBagTip: `${screens}.fate`,
  HeroExpdLevPanel: `${screens}.expedition`,
  RaceMainPanel: `${screens}.raceTower`,
  RenamePanel: `${screens}.Seting`,
  RoseUsePanel: `${screens}.activity.fest.rose`,
  SelectRunePanel: `${screens}.Rune`,
  WarGodTopPanel: `${screens}.wargod.top`,
  ChatItem: `${screens}.chat`,
  KRSeasonRstPanel: `${screens}.crossServer.kingsRoad`,
  BatchComPanel: `${screens}.combine`,
  BuffUI: `${screens}.skill`,
  CardAniPanel: `${screens}.summon`,
  CardGem: `${screens}.card`,
  CardInfo: `${screens}.arena`,
  CardPanel: `${screens}.card`,
  CardTool: `${screens}.card.cardBase`,
  GemOperPanel: `${screens}.gem`,
  GameAction: `${screens}.Others`,
  GoodTips: `${screens}.shop`,
  MyClanData: `${screens}.clan`,
  EquiplistPanel: `${screens}.card.equip`,
  GemComPanel: `${screens}.gem`,
  GemBagDerive: `${screens}.gem`,
  PartnerPanel: `${screens}.arena`,
  CardSoulResolveTip: `${screens}.tips`,
  CardSoulTip: `${screens}.tips`,
  ChipTips: `${screens}.card.chip.tip`,
  EquipTip: `${screens}.tips`,
  FairyTips: `${screens}.card`,
  FragmentTips: `${screens}.tips`,
  GemTips: `${screens}.gem`,
  GetWayTip: `${screens}.tips`,
  ItemGetPanel: `${screens}.item`,
  ItemBatchUsePanel: `${screens}.tips`,
  ItemTips: `${screens}.tips`,
  JewelTip: `${screens}.tips`,
  RuneTips: `${screens}.Rune`,
  SZTips: `${screens}.sz.tips`,
  SelectTips: `${screens}.tips`,
  SelectTips1: `${screens}.tips`,
  SkillTips: `${screens}.tips`,
  VaultTips: `${screens}.vault`,
};

/**
 * Classes of features that the shared parts call, though they stand below them: an import would go in a circle. Nothing
 * while a class isn't built.
 */
export function found<Name extends keyof Features>(name: Name): Features[Name] | undefined {
  return findClass(`${packages[name]}.${name}`) as unknown as Features[Name] | undefined;
}
