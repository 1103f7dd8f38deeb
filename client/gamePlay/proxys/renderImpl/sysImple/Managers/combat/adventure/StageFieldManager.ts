import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { storage } from "#engine/host/storage";
import { provideManager, SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { dayKey } from "../../Others/dayKey";
import { MapActType } from "../../Others/MapActType";
import { CombatFieldBase } from "../CombatFieldBase";
import type { InsInfo } from "../InsTpl";
import { ChlgFailPanel } from "../result/ChlgFailPanel";
import { StageSucPanel } from "./StageSucPanel";

/** Rows of the global constants: up to which level players are led on after a defeat, and by which guide. */
const GUIDED_LEVEL = 340;
const GUIDE = 341;
/** The same for those who know already how heroes grow; tables of other publishers lack it. */
const REMINDER = 20023;

/** The battles for the stages of the adventure. */
export class StageFieldManager extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.CHAPTER, this);
    combatChlgManager.registerChlgRetListener(MapActType.CHAPTER, this, this.handleChlgRet);
  }

  // ---- the header of the adventure stands over the battle too

  override afterOpen(): void {
    super.afterOpen();
    if (this.loading.resReady) this.showHeader(true);
  }

  override finishLoading(): void {
    super.finishLoading();
    if (this.isOpen) this.showHeader(true);
  }

  override afterClose(): void {
    super.afterClose();
    this.showHeader(false);
  }

  private showHeader(show: boolean): void {
    SysRef.huntHeadManager?.showByCmder(this, show);
  }

  // ---- the result

  override handleChlgRet(result: netData.pbQueryFightResultRet, { id }: InsInfo): void {
    if (result.thecode) return;
    if (result.win) this.celebrate(result, id);
    else this.console(id);
  }

  private celebrate({ res, items, expdetail }: netData.pbQueryFightResultRet, instance: number): void {
    const { oldlevel = 0, oldexp = 0, addexp = 0 } = expdetail ?? {};
    StageSucPanel.getMe().showInfo(oldlevel, oldexp, addexp, ItemTool.querySrvItems([...res, ...items]), instance);
  }

  private console(instance: number): void {
    ChlgFailPanel.getMe().showPanel(MapActType.CHAPTER, instance);
    if (MyLogicData.getLevel() > QueryTools.getConstant(GUIDED_LEVEL)) return;
    const key = dayKey("defeat");
    const reminder = storage.get(key) && QueryTools.getConstant(REMINDER);
    SysRef.guideManager?.pushGuide(reminder || QueryTools.getConstant(GUIDE));
    storage.set(key, true);
  }
}

provideManager("stageField", StageFieldManager);
