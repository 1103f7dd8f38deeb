import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import type { EquipRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";

import { EquipSuitTpl } from "./Managers/card/EquipSuitTpl";
import { OperTipTpl } from "./Managers/chat/OperTipTpl";
import { FeatureTpl } from "./Managers/feature/FeatureTpl";
import { PortBorderTpl } from "./Managers/feature/PortBorderTpl";
import type { ItemInfo } from "./Managers/item/ItemInfo";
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
  actEntranceManager?: {
    hideByCmder(commander: unknown, hide: boolean): void;
    setBtnState?(entrance: number, visible: boolean, sender: object): void;
  };
  combatChlgManager?: { curField?: object; handleChlgCombat?(fight: object, isReplay: boolean): void };
  autoHuntingManager?: { stageID: number };
  practiceTower?: { myInfo?: { topfloor: number }; openMe(): boolean };
  combatInfoManager?: { autoHunting: boolean };
  funcopenManager?: {
    checkAwaitSysGuide(): void;
    sysAvailable(funId: number): boolean;
    /** The same, and tells the player why not. */
    panelCanOpen(funId: number): boolean;
  };
  roleInfoManager?: {
    borderID: number;
    openMe(): boolean;
    /** What the player has set, by the names of `stCretUserConfig`; 0 before the server has told it. */
    getSetting(name: string): number;
    /** Whether it was sent. */
    changeSetting(name: string, value: number): boolean;
  };
  borderSetManager?: { getExpreT(frame: number): number };
  titleManager?: { usedTitle: number; hasTitle: { readonly [id: number]: unknown } };
  /** Divine stones and gems lie in bags of their own; `data` holds the item. */
  runeManager?: { allRune: readonly { tpl: { id: number }; data: ItemInfo & { lev: number } }[] };
  gemManager?: { getGemBag(): readonly { tpl: { id: number; lev: number }; data: ItemInfo }[] };
  /** What heroes wear. */
  cardEquipManager?: {
    /** The hero who wears a piece; -1 for nobody. */
    getOnlyidByEquipId(itemId: number): number;
    getEquipCP(piece: ItemInfo, heroTemplate?: number): number;
  };
  equipAwakeMan?: {
    checkTipEquip(row: EquipRow): boolean;
    canAwake(itemId: number): boolean;
    open(piece: ItemInfo): void;
  };
  equipMarkManager?: { checkTipEquip(item: ItemInfo): boolean; open(piece: ItemInfo): void };
  equipRedoManager?: { open(piece: ItemInfo): void };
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
  // HeadSetManager, BorderSetManager
  TplBase.registerTpl("mydb_changeappearance_tbl", FeatureTpl);
  TplBase.registerTpl("mydb_touxiangkuang_tbl", PortBorderTpl);
  TplBase.registerTpl("mydb_lotterycontrol_tbl", SummonTpl); // SummonManager
  TplBase.registerTpl("mydb_item_equiptz_tbl", EquipSuitTpl); // CardFrameManager
}
