import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import type { EquipRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";

import { OperTipTpl } from "./Managers/chat/OperTipTpl";
import { FeatureTpl } from "./Managers/feature/FeatureTpl";
import { PortBorderTpl } from "./Managers/feature/PortBorderTpl";
import { ActHideTpl } from "./Managers/Others/tpl/ActHideTpl";
import { GetItemTpl } from "./Managers/Others/tpl/GetItemTpl";
import { LimitFuncTpl } from "./Managers/Others/tpl/LimitFuncTpl";
import { LocalizationTpl } from "./Managers/Others/tpl/LocalizationTpl";
import { SelectBoxTpl } from "./Managers/Others/tpl/SelectBoxTpl";
import { SkipBattleTpl } from "./Managers/Others/tpl/SkipBattleTpl";
import { StringTpl } from "./Managers/Others/tpl/StringTpl";
import type { ItemInfo } from "./Managers/item/ItemInfo";
import { CoinTpl } from "./Managers/shop/CoinTpl";
import { SummonTpl } from "./Managers/summon/SummonTpl";

/**
 * What others already call of managers that are not built yet. When a manager lands, its line goes from here and its own
 * file declares its field instead.
 */
export interface Unbuilt {
  soundCtrl?: {
    playEffectSound(name: string): void;
    checkPlayBGM(instance?: object, music?: string): void;
  };
  funEntranceManager?: {
    changeUI2HomeMode(home: boolean, commander: unknown): void;
    checkShowCPChangeTips(): void;
    hideByCmder(commander: unknown, hide: boolean): void;
    /** With the bottom bar of the home screen. */
    uiLoader?: { view?: Container };
  };
  /** The battle of the stages; the opening story is one. */
  stageField?: object;
  actEntranceManager?: { hideByCmder(commander: unknown, hide: boolean): void };
  combatChlgManager?: { curField?: object };
  combatInfoManager?: { autoHunting: boolean };
  funcopenManager?: { checkAwaitSysGuide(): void; sysAvailable(funId: number): boolean };
  othersManager?: {
    bindWealth(wealthType: number, label: Label, buy?: Container): void;
    click2CloseMe(manager: object, view: Container): void;
  };
  roleInfoManager?: {
    borderID: number;
    openMe(): boolean;
    /** What the player has set, by the names of `stCretUserConfig`; 0 before the server has told it. */
    getSetting(name: string): number;
    changeSetting(name: string, value: number): void;
  };
  borderSetManager?: { getExpreT(frame: number): number };
  titleManager?: { usedTitle: number; hasTitle: { readonly [id: number]: unknown } };
  /** Divine stones and gems lie in bags of their own; `data` holds the item. */
  runeManager?: { allRune: readonly { tpl: { id: number }; data: ItemInfo & { lev: number } }[] };
  gemManager?: { getGemBag(): readonly { tpl: { id: number; lev: number }; data: ItemInfo }[] };
  equipAwakeMan?: { checkTipEquip(row: EquipRow): boolean };
  equipMarkManager?: { checkTipEquip(item: ItemInfo): boolean };
  goldManager?: { openMe(): boolean };
  rechargeManager?: { openMe(): boolean };
  payManager?: { openMe(): boolean; addData(goods: { readonly id: number }, extra: string): void };
  guideManager?: { pushGuide(id: number): void; getComponent?(name: string): Container | undefined };
}

declare module "#client/game/acg/render/managers" {
  interface Managers extends Unbuilt {}
}

/** Tables that managers will register which are not built yet; a line goes when its manager lands. */
export function registerUnbuiltTables(): void {
  TplBase.registerTpl("mydb_tishipiaozi_tbl", OperTipTpl); // ChatManager
  // OthersManager
  TplBase.registerTpl("mydb_huoqutujing_tbl", GetItemTpl);
  TplBase.registerTpl("mydb_jiemianguihua_tbl", ActHideTpl);
  TplBase.registerTpl("mydb_String_tbl", StringTpl);
  TplBase.registerTpl("mydb_tiaoguozhandou_tbl", SkipBattleTpl);
  TplBase.registerTpl("mydb_localization_tbl", LocalizationTpl);
  TplBase.registerTpl("mydb_OptionsBox_tbl", SelectBoxTpl);
  TplBase.registerTpl("mydb_ziyuanmeiju_tbl", CoinTpl);
  TplBase.registerTpl("mydb_xianshiwanfa_tbl", LimitFuncTpl);
  // HeadSetManager, BorderSetManager
  TplBase.registerTpl("mydb_changeappearance_tbl", FeatureTpl);
  TplBase.registerTpl("mydb_touxiangkuang_tbl", PortBorderTpl);
  TplBase.registerTpl("mydb_lotterycontrol_tbl", SummonTpl); // SummonManager
}
