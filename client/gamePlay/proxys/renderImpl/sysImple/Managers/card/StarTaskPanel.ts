import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { StarTask } from "#client/gamePlay/rules/heroTables";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { shengxingrenwuUI } from "#ui/shengxingrenwuUI";
import { ManagerBase } from "../ManagerBase";
import { ItemTips } from "../tips/ItemTips";
import type { Card } from "./cardBase/Card";
import { CardCmd } from "./cmd/CardCmd";
import type { Cost } from "./costs/CostEntry";
import { CostList } from "./costs/CostList";
import { findReady } from "./costs/readiness";
import type { IStarUp, Selection, SlotCounts } from "./IStarUp";
import { isCrystalOk, readTaskCosts } from "./starUp/starUps";

/** One of the tasks that lead a hero to his next star. */
export interface StarTaskInfo {
  /** Its place among them. */
  index: number;
  tpl: StarTask;
  /** The hero, and whether he has done it. */
  data: Card;
  com: boolean;
  /** The player has all that it takes. */
  tip: boolean;
}

/** Whether the player has all that a star task takes. */
export function canDoTask(task: StarTask, hero: Card): boolean {
  const { listed, extra } = readTaskCosts(task);
  return isCrystalOk(hero) && findReady(extra ? [...listed, extra] : listed, hero.OnlyID).every(Boolean);
}

const SHORT = "#bc3131";
const TEXT = 24;

/** A star task of a hero: what it takes, and what it gives. */
export class StarTaskPanel extends ManagerBase<shengxingrenwuUI> implements IStarUp {
  protected override readonly keepsOthers = true;

  private _info!: StarTaskInfo;
  private _costs!: CostList;
  /** An item that it takes besides, in a place of its own. */
  private _extra?: Cost;

  static readonly getMe = single(() => create(StarTaskPanel, shengxingrenwuUI));

  showMe(info: StarTaskInfo): void {
    this._info = info;
    this.openMe();
  }

  /** The player's things have changed, or the hero: it goes on with his task of the same place. */
  refresh(infos: readonly StarTaskInfo[]): void {
    if (!this.isOpen) return;
    const { tpl, com, index } = this._info;
    const info = infos[index];
    if (!info) return this.closeMe();
    this._info = info;
    this.showTask();
    // what is chosen stays while it is the same task
    if (info.tpl === tpl && info.com === com) this._costs.refresh();
    else this.showCosts();
  }

  /** The picker tells what is chosen. */
  refreshCardData(counts: SlotCounts, selection: Selection): void {
    this._costs.refreshCardData(counts, selection);
  }

  // ---- the screen

  override initPanel(): void {
    this._costs = new CostList(this._ui.listCost, () => this.showButton(), true);
  }

  override afterOpen(): void {
    this.showTask();
    this.showCosts();
  }

  private showTask(): void {
    const { imgItem, labTitle, labUpAttr, labLev1 } = this._ui;
    const { tpl, data, index } = this._info;
    imgItem.resID = data.Tpl.icon;
    labTitle.text = `任务${index + 1}`;
    labUpAttr.html = StrTools.formatHTML(tpl.desc);
    labLev1.text = tpl.levMax;
    this._extra = readTaskCosts(tpl).extra;
    this.showExtra();
  }

  private showExtra(): void {
    const { boxCost, imgCostRes, htmlCost } = this._ui;
    const { item, count = 0 } = this._extra ?? {};
    boxCost.visible = item !== undefined;
    imgCostRes.resID = item && `${item.icon}.png`;
    const held = this.heldExtra;
    const parts = [RTTool.cStr(held, held < count ? SHORT : "#87655e", TEXT), RTTool.cStr("/", "#000000")];
    htmlCost.html = item ? parts.join("") + RTTool.cStr(count, "#493333", TEXT) : "";
  }

  private get heldExtra(): number {
    return world.data.bag.getItemCountByBaseId(this._extra?.item?.id ?? 0);
  }

  private showCosts(): void {
    const { tpl, data, com } = this._info;
    this._costs.show(readTaskCosts(tpl).listed, data, com);
  }

  private showButton(): void {
    const { btnSure } = this._ui;
    const { com, data } = this._info;
    btnSure.disabled = com || !this._costs.isPaid || !isCrystalOk(data);
    btnSure.label = com ? "已完成" : "确 定";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, imgCostRes } = this._ui;
    if (target === imgCostRes && this._extra?.item) ItemTips.getIns().openId(this._extra.item.id);
    if (target === btnSure) this.reqComTask();
  }

  private reqComTask(): void {
    const { tpl, data } = this._info;
    if (SysRef.cardFukushoGrid?.isSISCard(data.OnlyID)) return SendMsgTools.message("羁绊英雄不能升星");
    if (this.heldExtra < (this._extra?.count ?? 0)) return SendMsgTools.message("升星条件不足");
    const body = { taskID: tpl.id, onlyID: data.OnlyID, ...this._costs.chosen };
    this.sendRpcNotice(CardCmd.REQ_STAR_TASK, body);
  }
}
