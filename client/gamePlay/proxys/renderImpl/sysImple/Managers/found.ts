import { findClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import type { CardInfo } from "./arena/CardInfo";
import type { PartnerPanel } from "./arena/PartnerPanel";
import type { CardCommentPanel } from "./card/CardCommentPanel";
import type { CardPanel } from "./card/CardPanel";
import type { CardSkill } from "./card/CardSkill";
import type { Card } from "./card/cardBase/Card";
import type { CardLegendTip } from "./card/collect/CardLegendTip";
import type { EquiplistPanel } from "./card/equip/EquiplistPanel";
import type { CardFormatManager } from "./card/format/CardFormatManager";
import type { LibraCardPanel } from "./card/LibraCardPanel";
import type { MonsCardPanel } from "./card/MonsCardPanel";
import type { SkillLearn } from "./card/SkillLearn";
import type { SkillUp } from "./card/SkillUp";
import type { StarTaskPanel } from "./card/StarTaskPanel";
import type { DivineFuseGift } from "./fate/divine/divineFuse/DivineFuseGift";
import type { DivineFuseManager } from "./fate/divine/divineFuse/DivineFuseManager";
import type { DivineFuseRuneManager } from "./fate/divine/divineFuse/DivineFuseRuneManager";
import type { FateDevourTip } from "./fate/FateDevourTip";
import type { FateEquipTip } from "./fate/FateEquipTip";
import type { FateTips } from "./fate/FateTips";
import type { ActADTipPanel } from "./funEntrance/ActADTipPanel";
import type { ItemInfo } from "./item/ItemInfo";
import type { RuneBagPanel } from "./Rune/RuneBagPanel";
import type { RuneBreakPanel } from "./Rune/RuneBreakPanel";
import type { RuneChange } from "./Rune/RuneChange";
import type { RuneChangePanel } from "./Rune/RuneChangePanel";
import type { RuneIntensPanel } from "./Rune/RuneIntensPanel";
import type { RuneSkill } from "./Rune/RuneSkill";
import type { RuneSkillPanel } from "./Rune/RuneSkillPanel";
import type { RuneTips } from "./Rune/RuneTips";
import type { SelectRunePanel } from "./Rune/SelectRunePanel";
import type { CardAniPanel } from "./summon/CardAniPanel";
import type { CardRecommTeamPanel } from "./summon/CardRecommTeamPanel";
import type { EquipTip } from "./tips/EquipTip";
import type { FragmentTips } from "./tips/FragmentTips";
import type { GetWayTip } from "./tips/GetWayTip";
import type { ItemBatchUsePanel } from "./tips/ItemBatchUsePanel";
import type { ItemTips } from "./tips/ItemTips";
import type { SelectTips } from "./tips/SelectTips";
import type { SelectTips1 } from "./tips/SelectTips1";
import type { SkillTips } from "./tips/SkillTips";

/** A class with one object. */
interface Single<T> {
  getMe(): T;
}

type OpenTip = {
  open(item: ItemInfo, attachObj?: Container, canOper?: boolean, takeOff?: boolean, hide?: boolean): void;
};

/** A line-up that gets a relic, and the one that it has. */
interface RelicChoice {
  /** Hears what is chosen. */
  man: CardFormatManager;
  fmtType: number;
  index: number;
  /** For a team of a group: what all teams have, and their line-up types. */
  saveRelic?: Readonly<Record<number, number>>;
  types?: readonly number[];
}

/** Panels that others open, and of which nothing else is called. */
export type OpenedPanel =
  | "BossPanel"
  | "ClanDonatePanel"
  | "FateBagTips"
  | "GraphBagTip"
  | "HeroExpdLevPanel"
  | "RaceMainPanel"
  | "RoseUsePanel"
  | "WarGodTopPanel";

/** What others already call of each. */
export interface Features extends Record<OpenedPanel, Single<{ openMe(): unknown }>> {
  /** Lines that pass over the screen, from the replay hall and from the championship. */
  BarrageManager: Single<{ pushOne(line: { desc: string }): void }>;
  BarrageChild: Single<{ pushOne(line: { desc: string }): void }>;
  CardGem: Single<{
    showMe(hero: Card): void;
    checkEquipGem(piece: ItemInfo): boolean;
    /** Shows the red dots of the hero's gems, and whether there are any. */
    checkTipGem(hero: Card): boolean;
  }>;
  /** The line-up that takes territories; its heroes may be busy defending others. */
  DomainFormat: Single<{ readonly isOpen: boolean }>;
  /** The choice of a line-up's relic, and of the one that is fused into it. */
  RelicOperPanel: Single<{ open(choice: RelicChoice): void }>;
  SubRelicOperPanel: Single<{ open(relic: netData.pbSingleGodWeapon): void }>;
  /** The treasures that a hero may wear, and his artifacts. */
  JewelListPanel: Single<{ open(place: { index: number; equip?: ItemInfo }): void; closeMe(): void }>;
  FairyBagPanel: Single<{ showMe(worn?: ItemInfo): void }>;
  GemComPanel: Single<object>;
  GemBagDerive: Single<{ showMe(piece: ItemInfo): void }>;
  GemOperPanel: Single<{ checkComOpen(): boolean; openByIndex(operation: number, gem?: ItemInfo): void }>;
  /** Sells so many of one thing. */
  GoodTips: Single<{ openByID(itemId: number): void }>;
  KRSeasonRstPanel: Single<{ showRstOfTar(playerId: number): void }>;
  /** The player's guild: its level, its members and how many it can have, its combat power, and what he has given it. */
  MyClanData: { clanLev: number; nowNum: number; maxNum: number; CP: number; MyContribute: number };
  /** What the levels of the peach garden bring. */
  PeachRwdPanel: Single<{ closeMe(): void }>;
  /** Where the heroes of the contest of kings get their skills; `ListSelect` is the hero's place. */
  ZhuwangCardSkill: Single<{ readonly ListSelect: number }>;
  /** The event that turns heroes of the sun and the moon into each other. */
  YYTransAct: { isAdded(heroId: number): boolean };

  // tips
  CardSoulResolveTip: Single<OpenTip>;
  CardSoulTip: { getIns(): { openTips(item: ItemInfo, attachObj: Container, canOper: boolean): void } };
  ChipTips: Single<OpenTip>;
  FairyTips: Single<{ openTips(item: ItemInfo, showBtn: boolean, openByBag: boolean): void }>;
  GemTips: Single<OpenTip>;
  JewelTip: Single<{ openTips(item: ItemInfo, showBtn: boolean, openByBag: boolean): void }>;
  SZTips: Single<{
    open(item: ItemInfo, attachObj: undefined, canOper: boolean, index: number, hide: boolean): void;
  }>;

  // built; cells open them, and their own screens are made of cells, so that an import would go in a circle
  ActADTipPanel: typeof ActADTipPanel;
  CardAniPanel: typeof CardAniPanel;
  CardCommentPanel: typeof CardCommentPanel;
  CardInfo: typeof CardInfo;
  CardLegendTip: typeof CardLegendTip;
  CardPanel: typeof CardPanel;
  RuneBagPanel: typeof RuneBagPanel;
  RuneBreakPanel: typeof RuneBreakPanel;
  RuneChange: typeof RuneChange;
  RuneChangePanel: typeof RuneChangePanel;
  RuneIntensPanel: typeof RuneIntensPanel;
  RuneSkill: typeof RuneSkill;
  RuneSkillPanel: typeof RuneSkillPanel;
  RuneTips: typeof RuneTips;
  SelectRunePanel: typeof SelectRunePanel;
  CardRecommTeamPanel: typeof CardRecommTeamPanel;
  CardSkill: typeof CardSkill;
  EquipTip: typeof EquipTip;
  EquiplistPanel: typeof EquiplistPanel;
  DivineFuseGift: typeof DivineFuseGift;
  DivineFuseManager: typeof DivineFuseManager;
  DivineFuseRuneManager: typeof DivineFuseRuneManager;
  FateDevourTip: typeof FateDevourTip;
  FateEquipTip: typeof FateEquipTip;
  FateTips: typeof FateTips;
  FragmentTips: typeof FragmentTips;
  LibraCardPanel: typeof LibraCardPanel;
  GetWayTip: typeof GetWayTip;
  ItemBatchUsePanel: typeof ItemBatchUsePanel;
  ItemTips: typeof ItemTips;
  PartnerPanel: typeof PartnerPanel;
  MonsCardPanel: typeof MonsCardPanel;
  SelectTips: typeof SelectTips;
  SelectTips1: typeof SelectTips1;
  SkillLearn: typeof SkillLearn;
  SkillTips: typeof SkillTips;
  SkillUp: typeof SkillUp;
  StarTaskPanel: typeof StarTaskPanel;
}

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** The packages of these classes. */
export const packages: { readonly [Name in keyof Features]: string } = {
  BossPanel: `${screens}.wargod.boss`,
  ClanDonatePanel: `${screens}.clan`,
  DomainFormat: `${screens}.domain`,
  RelicOperPanel: `${screens}.relic`,
  SubRelicOperPanel: `${screens}.relic`,
  DivineFuseGift: `${screens}.fate.divine.divineFuse`,
  DivineFuseManager: `${screens}.fate.divine.divineFuse`,
  DivineFuseRuneManager: `${screens}.fate.divine.divineFuse`,
  FateBagTips: `${screens}.fate`,
  FateDevourTip: `${screens}.fate`,
  FateEquipTip: `${screens}.fate`,
  FateTips: `${screens}.fate`,
  GraphBagTip: `${screens}.fate`,
  HeroExpdLevPanel: `${screens}.heroExpd`,
  RaceMainPanel: `${screens}.race`,
  RoseUsePanel: `${screens}.activity.fest.rose`,
  RuneSkillPanel: `${screens}.Rune`,
  SelectRunePanel: `${screens}.Rune`,
  WarGodTopPanel: `${screens}.wargod.top`,
  ActADTipPanel: `${screens}.funEntrance`,
  BarrageManager: `${screens}.barrage`,
  BarrageChild: `${screens}.barrage`,
  CardRecommTeamPanel: `${screens}.summon`,
  KRSeasonRstPanel: `${screens}.crossServer.kingsRoad`,
  CardAniPanel: `${screens}.summon`,
  CardGem: `${screens}.card`,
  CardInfo: `${screens}.arena`,
  CardCommentPanel: `${screens}.card`,
  CardLegendTip: `${screens}.card.collect`,
  LibraCardPanel: `${screens}.card`,
  RuneSkill: `${screens}.Rune`,
  RuneIntensPanel: `${screens}.Rune`,
  RuneChangePanel: `${screens}.Rune`,
  RuneChange: `${screens}.Rune`,
  RuneBreakPanel: `${screens}.Rune`,
  CardPanel: `${screens}.card`,
  MonsCardPanel: `${screens}.card`,
  ZhuwangCardSkill: `${screens}.zhuwang`,
  CardSkill: `${screens}.card`,
  SkillLearn: `${screens}.card`,
  SkillUp: `${screens}.card`,
  GemOperPanel: `${screens}.gem`,
  GoodTips: `${screens}.shop`,
  MyClanData: `${screens}.clan`,
  EquiplistPanel: `${screens}.card.equip`,
  JewelListPanel: `${screens}.jewel`,
  FairyBagPanel: `${screens}.card`,
  RuneBagPanel: `${screens}.Rune`,
  GemComPanel: `${screens}.gem`,
  GemBagDerive: `${screens}.gem`,
  PartnerPanel: `${screens}.arena`,
  PeachRwdPanel: `${screens}.peach`,
  YYTransAct: `${screens}.activity.yyTrans`,
  CardSoulResolveTip: `${screens}.tips`,
  CardSoulTip: `${screens}.tips`,
  ChipTips: `${screens}.card.chip.tip`,
  EquipTip: `${screens}.tips`,
  FairyTips: `${screens}.card`,
  FragmentTips: `${screens}.tips`,
  GemTips: `${screens}.gem`,
  GetWayTip: `${screens}.tips`,
  ItemBatchUsePanel: `${screens}.tips`,
  ItemTips: `${screens}.tips`,
  JewelTip: `${screens}.tips`,
  RuneTips: `${screens}.Rune`,
  SZTips: `${screens}.sz.tips`,
  SelectTips: `${screens}.tips`,
  SelectTips1: `${screens}.tips`,
  SkillTips: `${screens}.tips`,
  StarTaskPanel: `${screens}.card`,
};

/**
 * A class that is not built yet, or a tip that a cell opens; nothing while it isn't there. When a class lands, its lines go
 * and its callers import it.
 */
export function found<Name extends keyof Features>(name: Name): Features[Name] | undefined {
  return findClass(`${packages[name]}.${name}`) as unknown as Features[Name] | undefined;
}
