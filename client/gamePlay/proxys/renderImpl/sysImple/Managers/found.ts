import { findClass } from "#client/vudra/tools/classes";
import type { CardInfo } from "./arena/CardInfo";
import type { PartnerPanel } from "./arena/PartnerPanel";
import type { CardCommentPanel } from "./card/CardCommentPanel";
import type { CardGem } from "./card/CardGem";
import type { CardPanel } from "./card/CardPanel";
import type { CardSkill } from "./card/CardSkill";
import type { ChipIntenBagTip } from "./card/chip/tip/ChipIntenBagTip";
import type { ChipIntenTip } from "./card/chip/tip/ChipIntenTip";
import type { ChipRedoManager } from "./card/chip/tip/ChipRedoManager";
import type { ChipTips } from "./card/chip/tip/ChipTips";
import type { CardLegendTip } from "./card/collect/CardLegendTip";
import type { EquiplistPanel } from "./card/equip/EquiplistPanel";
import type { FairyBagPanel } from "./card/FairyBagPanel";
import type { FairyTips } from "./card/FairyTips";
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
import type { GemBagDerive } from "./gem/GemBagDerive";
import type { GemBreakPanel } from "./gem/GemBreakPanel";
import type { GemComPanel } from "./gem/GemComPanel";
import type { GemOperPanel } from "./gem/GemOperPanel";
import type { GemTips } from "./gem/GemTips";
import type { RecastPanel } from "./gem/RecastPanel";
import type { GraphOperPanel } from "./graph/tip/GraphOperPanel";
import type { GraphResolveTip } from "./graph/tip/GraphResolveTip";
import type { GraphTips } from "./graph/tip/GraphTips";
import type { CardSoulResolveTip } from "./jewel/CardSoulResolveTip";
import type { CardSoulTip } from "./jewel/CardSoulTip";
import type { JewelListPanel } from "./jewel/JewelListPanel";
import type { JewelTip } from "./jewel/JewelTip";
import type { RuneBagPanel } from "./Rune/RuneBagPanel";
import type { RuneBreakPanel } from "./Rune/RuneBreakPanel";
import type { RuneChange } from "./Rune/RuneChange";
import type { RuneChangePanel } from "./Rune/RuneChangePanel";
import type { RuneIntensPanel } from "./Rune/RuneIntensPanel";
import type { RuneSkill } from "./Rune/RuneSkill";
import type { RuneSkillPanel } from "./Rune/RuneSkillPanel";
import type { RuneTips } from "./Rune/RuneTips";
import type { SelectRunePanel } from "./Rune/SelectRunePanel";
import type { GoodTips } from "./shop/GoodTips";
import type { JingXuanShopTip } from "./shop/limitShop/JingXuanShop/JingXuanShopTip";
import type { RandShopTip } from "./shop/randShop/RandShopTip";
import type { CardAniPanel } from "./summon/CardAniPanel";
import type { CardRecommTeamPanel } from "./summon/CardRecommTeamPanel";
import type { RiseListTips } from "./sz/rise/RiseListTips";
import type { SZIntensTip } from "./sz/tips/SZIntensTip";
import type { SZListTip } from "./sz/tips/SZListTip";
import type { SZMeltTips } from "./sz/tips/SZMeltTips";
import type { SZTips } from "./sz/tips/SZTips";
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
  /** The line-up that takes territories; its heroes may be busy defending others. */
  DomainFormat: Single<{ readonly isOpen: boolean }>;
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
  ChipIntenBagTip: typeof ChipIntenBagTip;
  ChipIntenTip: typeof ChipIntenTip;
  ChipRedoManager: typeof ChipRedoManager;
  ChipTips: typeof ChipTips;
  EquipTip: typeof EquipTip;
  FairyBagPanel: typeof FairyBagPanel;
  FairyTips: typeof FairyTips;
  EquiplistPanel: typeof EquiplistPanel;
  DivineFuseGift: typeof DivineFuseGift;
  DivineFuseManager: typeof DivineFuseManager;
  DivineFuseRuneManager: typeof DivineFuseRuneManager;
  FateDevourTip: typeof FateDevourTip;
  FateEquipTip: typeof FateEquipTip;
  FateTips: typeof FateTips;
  GraphOperPanel: typeof GraphOperPanel;
  GraphResolveTip: typeof GraphResolveTip;
  GraphTips: typeof GraphTips;
  FragmentTips: typeof FragmentTips;
  CardGem: typeof CardGem;
  GemBagDerive: typeof GemBagDerive;
  GemBreakPanel: typeof GemBreakPanel;
  GemComPanel: typeof GemComPanel;
  GemOperPanel: typeof GemOperPanel;
  GemTips: typeof GemTips;
  RecastPanel: typeof RecastPanel;
  GoodTips: typeof GoodTips;
  JingXuanShopTip: typeof JingXuanShopTip;
  LibraCardPanel: typeof LibraCardPanel;
  GetWayTip: typeof GetWayTip;
  ItemBatchUsePanel: typeof ItemBatchUsePanel;
  ItemTips: typeof ItemTips;
  CardSoulResolveTip: typeof CardSoulResolveTip;
  CardSoulTip: typeof CardSoulTip;
  JewelListPanel: typeof JewelListPanel;
  JewelTip: typeof JewelTip;
  RiseListTips: typeof RiseListTips;
  SZIntensTip: typeof SZIntensTip;
  SZListTip: typeof SZListTip;
  SZMeltTips: typeof SZMeltTips;
  SZTips: typeof SZTips;
  PartnerPanel: typeof PartnerPanel;
  RandShopTip: typeof RandShopTip;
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
  DivineFuseGift: `${screens}.fate.divine.divineFuse`,
  DivineFuseManager: `${screens}.fate.divine.divineFuse`,
  DivineFuseRuneManager: `${screens}.fate.divine.divineFuse`,
  FateBagTips: `${screens}.fate`,
  FateDevourTip: `${screens}.fate`,
  FateEquipTip: `${screens}.fate`,
  FateTips: `${screens}.fate`,
  GraphBagTip: `${screens}.graph.tip`,
  GraphOperPanel: `${screens}.graph.tip`,
  GraphResolveTip: `${screens}.graph.tip`,
  GraphTips: `${screens}.graph.tip`,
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
  JingXuanShopTip: `${screens}.shop.limitShop.JingXuanShop`,
  RandShopTip: `${screens}.shop.randShop`,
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
  CardSoulResolveTip: `${screens}.jewel`,
  CardSoulTip: `${screens}.jewel`,
  ChipIntenBagTip: `${screens}.card.chip.tip`,
  ChipIntenTip: `${screens}.card.chip.tip`,
  ChipRedoManager: `${screens}.card.chip.tip`,
  ChipTips: `${screens}.card.chip.tip`,
  EquipTip: `${screens}.tips`,
  FairyTips: `${screens}.card`,
  FragmentTips: `${screens}.tips`,
  GemTips: `${screens}.gem`,
  GemBreakPanel: `${screens}.gem`,
  RecastPanel: `${screens}.gem`,
  GetWayTip: `${screens}.tips`,
  ItemBatchUsePanel: `${screens}.tips`,
  ItemTips: `${screens}.tips`,
  JewelTip: `${screens}.jewel`,
  RuneTips: `${screens}.Rune`,
  RiseListTips: `${screens}.sz.rise`,
  SZIntensTip: `${screens}.sz.tips`,
  SZListTip: `${screens}.sz.tips`,
  SZMeltTips: `${screens}.sz.tips`,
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
