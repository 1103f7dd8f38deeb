/*
 * Runs the refining page: it compares the present bonus with the next one and sends the request
 * for a step. The base class calls the rendering when the relic changes or another one is chosen,
 * and takes costs and dots from the same pair of rows that the page shows.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { shenqi4UI } from "#ui/shenqi4UI";
import { RDType } from "../../Others/RDType";
import "../RelicManager";
import type { RelicRecord } from "../Relics";
import { refineRow } from "../relicRows";
import { skillNumber } from "../skillText";
import { RelicSys } from "./RelicSys";
import { RelicTab } from "./RelicTab";

/** Refining a relic makes its skill stronger. */
export class RelicRefineManager extends RelicTab<shenqi4UI> {
  /**
   * The bonus at the last rendering, with its relic, so that a rise can be told as a difference.
   */
  private _shown = { index: 0, bonus: 0 };

  constructor() {
    super(shenqi4UI, "shenqi4", {
      type: RelicSys.REFINE,
      box: "boxRefine",
      dot: RDType.RELIC_REFINE,
      countsGold: true,
    });
  }

  protected override stepOf({ index, jllev }: RelicRecord) {
    // No row for the following level means that refining is complete.
    return { row: refineRow(index, jllev), next: refineRow(index, jllev + 1) };
  }

  protected override renderPanel(grown: boolean): void {
    const { relic } = this;
    const { box2, btnRefine, boxCost, labDesc, labFull, imgTip, imgCost1, labCost1, labCost2 } = this._ui;
    const step = this.stepOf(relic);
    const { row, next } = step;
    const bonus = row?.dmg ?? 0;
    // The relic must be the same, or switching to a stronger one would count as a rise. From 30 to
    // 45 the message says 15.
    if (grown && this._shown.index === relic.index && bonus > this._shown.bonus)
      SendMsgTools.message(`神器技能伤害 + ${bonus - this._shown.bonus}`);
    this._shown = { index: relic.index, bonus };

    this.showStage(1, row);
    box2.visible = next !== undefined;
    this.showStage(2, next);
    // The present level's row holds the condition for leaving it: if it says 20, a relic at level
    // 15 sees the hint instead of the costs.
    const needed = row?.relicLev ?? 0;
    // Costs play no part here; they only colour the labels and decide the dot.
    const canGrow = next !== undefined && needed <= relic.lev;
    btnRefine.disabled = !canGrow;
    boxCost.visible = canGrow;
    labFull.visible = !next;
    labDesc.visible = next !== undefined && !canGrow;
    labDesc.text = `神器${needed}级后可继续升级`;
    imgTip.visible = this.hasTip;
    imgCost1.resID = this.costIcon;
    this.showCosts(labCost1, labCost2, step);
  }

  /** A level with its bonus, and how strong the skill is with that. */
  private showStage(place: 1 | 2, row?: { level: number; dmg: number }): void {
    if (!row) return;
    // The number without refining, so each stage adds its own bonus: 120 with 30 gives 150.
    const power = skillNumber({ tpl: SysRef.relicManager.currTpl!, data: this.relic });
    this._ui[`labLev${place}`].text = row.level;
    this._ui[`labSkill${place}`].text = row.dmg;
    this._ui[`labDmg${place}`].text = power + row.dmg;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRefine, boxCost1, boxCost2 } = this._ui;
    if (target === btnRefine) this.request();
    else this.explainCost(target, boxCost1, boxCost2);
  }
}

provideManager("relicRefineManager", RelicRefineManager);
