/*
 * Shows one inscription and offers actions that depend on how the tip was opened. openIndex and
 * openHideBtn store their mode in a field and then call open; a plain open leaves both fields at
 * their defaults. renderInfo turns the mode into visible buttons, and mouse_click runs the action
 * of the button that was hit. As getMe shares one instance, afterClose has to reset the mode, or
 * the next plain open would inherit it.
 */
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { mingwentipsUI } from "#ui/mingwentipsUI";
import { showBasePicture } from "../../grid/basePicture";
import { QualityType } from "../../item/QualityType";
import { fitBlock } from "../../Others/fitBlock";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { type GraphEntry, scoreOf, skillsOf } from "../graphEntry";
import { GraphBagTip } from "./GraphBagTip";
import { GraphResolveTip } from "./GraphResolveTip";
import { GraphUpTip } from "./GraphUpTip";

const ROW = 24;
const SKILL_ROW = 106;
const NOWHERE = -1;

/** The tip of an inscription, with what can be done with it where it was pressed. */
export class GraphTips extends TipsBase<mingwentipsUI, GraphEntry> {
  static readonly getMe = single(() => create(GraphTips, mingwentipsUI));

  /** The place of the page in which it stands. */
  private _index = NOWHERE;
  private _hideBtn = false;

  /** For one that stands in a place of the page in view. */
  openIndex(graph: GraphEntry, index: number): void {
    this._index = index;
    this.open(graph);
  }

  /** Only tells about it. */
  openHideBtn(graph: GraphEntry): void {
    this._hideBtn = true;
    this.open(graph);
  }

  override renderInfo(): void {
    const { imgCtn, imgIcon, labName, labType, labCP, boxAttr, listAttr, boxSkill, listSkill, boxAct } = this._ui;
    const { baseInfo, tpl, onlyId } = this._info;
    showBasePicture(imgCtn, QualityType.getBigGridBg(baseInfo.quality));
    imgIcon.resID = `${baseInfo.icon}.png`;
    labName.text = baseInfo.name + (Framework.getInstance().isDebug && onlyId ? ` ${onlyId}` : "");
    labName.color = QualityType.getColor(baseInfo.quality);
    labType.text = baseInfo.typeName;
    // The rank stands in the label when the score comes out as 0.
    labCP.text = scoreOf(tpl) || tpl.rank;
    fitBlock(boxAttr, listAttr, tpl.attr, ROW);
    fitBlock(boxSkill, listSkill, skillsOf(tpl), SKILL_ROW);
    // An entry without onlyId is not one the player owns, so there is nothing to act on.
    boxAct.visible = onlyId !== undefined && !this._hideBtn;
    this.refreshBtn();
  }

  private refreshBtn(): void {
    const { btnAct, btnTake, btnDrop, boxAct } = this._ui;
    // Take and drop belong to an inscription in a place, btnAct to one outside. The comparison
    // with NOWHERE, not a test for truth, makes index 0 count as a place.
    btnTake.visible = btnDrop.visible = this._index !== NOWHERE;
    btnAct.visible = !btnDrop.visible;
    boxAct.renderBtns();
  }

  override afterClose(): void {
    this._index = NOWHERE;
    this._hideBtn = false;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAct, btnUP, btnDrop, btnTake } = this._ui;
    const { _info: graph, _index: index } = this;
    // The closures hold graph and index as they are now. A click on something that is not in the
    // map leaves the tip open.
    const ways = new Map<unknown, () => void>([
      [btnAct, () => this.leaveFor(() => GraphResolveTip.getMe().open(graph))],
      [btnUP, () => this.leaveFor(() => GraphUpTip.getMe().open(graph))],
      [btnDrop, () => SysRef.graphMan.reqSet(index, graph.onlyId!)],
      [btnTake, () => SysRef.graphMan.openOper(graph, index)],
    ]);
    const act = ways.get(target);
    if (!act) return;
    // Runs before closeMe, whose afterClose sets the place back to NOWHERE.
    act();
    this.closeMe();
  }

  private leaveFor(open: () => void): void {
    GraphBagTip.getMe().closeMe();
    open();
  }
}
