/*
 * Shows how a match has ended: the change of points, the new total, the tier and the items that go
 * with it. showRet stores the outcome and opens the panel; afterOpen then fills the screen from
 * it, and showTier compares the tiers before and after. The effect started on opening is held in a
 * field, so that afterClose can clear it.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { readPairs } from "#client/game/resource/format/lists";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { zhengba11UI } from "#ui/zhengba11UI";
import { announceEnd, slideIn } from "../../../arena/fightEnd";
import { fitRewards } from "../../../arena/fitRewards";
import { showBasePicture } from "../../../grid/basePicture";
import { ManagerBase } from "../../../ManagerBase";
import { LastingEffect } from "../../../Others/LastingEffect";
import { single } from "../../../Others/single";

/** What the last fight of a match tells, and whether the player has won it. */
type Outcome = netData.pbZhuwangzhengbaReturnFightResult & { win: boolean };

const GAIN = { arrow: "upjiantou.png", color: "#50bc83" };
const LOSS = { arrow: "downjiantou.png", color: "#fa5050" };

/** How a match of the contest of kings has ended, and what it means for the player's tier. */
export class ZhuwangChlgRetPanel extends ManagerBase<zhengba11UI> {
  protected override readonly keepsOthers = true;

  /**
   * Has no value until showRet is called, so the panel must be opened through showRet; afterOpen
   * takes the outcome apart without a check.
   */
  private _outcome!: Outcome;
  private readonly _effect = new LastingEffect();

  static readonly getMe = single(() => create(ZhuwangChlgRetPanel, zhengba11UI, "zhengba11", "zhengba.json"));

  showRet(outcome: Outcome): void {
    // Must come before openMe, because afterOpen reads it.
    this._outcome = outcome;
    this.openMe();
  }

  override initManager(): void {
    UIStage.getInstance().registerChlgRetPanel(this);
  }

  override afterOpen(): void {
    const { _ui: ui } = this;
    const { win, oldPlayVal, newPlayVal, result } = this._outcome;
    const { arrow, color } = win ? GAIN : LOSS;
    announceEnd(win, this._effect, ui.imgEff, ui.imgBg);
    showBasePicture(ui.imgPtArrow1, arrow);
    // The sign is dropped because arrow and colour tell the direction: 110 to 140 gives 30, and
    // 140 to 110 would give 30 as well.
    ui.labAddPoints1.text = Math.abs(newPlayVal - oldPlayVal);
    ui.labAddPoints1.color = color;
    ui.labCurPoitns.text = `段位积分：${newPlayVal}`;
    // Without a result the lookup uses 0, and without a row the label stays empty.
    ui.labFuben.text = QueryTools.findTpl(result?.insid ?? 0, "mydb_fightins_tbl")?.typeName ?? "";
    this.showTier();
  }

  /** The tier after the match, beside the one before it when that was another; what was won is of the tier before. */
  private showTier(): void {
    const { _ui: ui } = this;
    const { zhuwang } = SysRef;
    const { win, oldPlayVal, newPlayVal } = this._outcome;
    const [last, now] = [oldPlayVal, newPlayVal].map(points => zhuwang.getRankIdByPoint(points));
    // Exactly one of the two boxes is visible: the single badge for an unchanged tier, the pair
    // for a change up or down.
    ui.boxLev.visible = last === now;
    ui.boxUpLev.visible = last !== now;
    showBadge(now, ui.labLev, ui.imgLev);
    showBadge(last, ui.labLastLev, ui.imgLastLev);
    showBadge(now, ui.labNewLev, ui.imgNewLev);
    if (last !== now) slideIn(ui.imgLastLev, ui.imgNewLev);
    // The row is that of the tier before the match. After a rise from one tier to the next, the
    // items are still the winItem of the lower one.
    const row = zhuwang.getTplByRankId(last);
    fitRewards(ui.listItems, readPairs(win ? row?.winItem : row?.loseItem));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnBack2Sys, btnConfirm } = this._ui;
    if (target === btnBack2Sys) SysRef.zhuwang.openMe();
    // Both buttons close the panel; btnBack2Sys has opened the contest just before.
    if (target === btnBack2Sys || target === btnConfirm) this.closeMe();
  }

  override afterClose(): void {
    this._effect.clear();
  }
}

/**
 * A tier without a row empties both name and picture, so nothing of an earlier outcome stays on
 * the badge.
 */
function showBadge(tier: number, name: Label, badge: Picture): void {
  const row = SysRef.zhuwang.getTplByRankId(tier);
  name.text = row?.rankName ?? "";
  badge.skin = row ? getFullResUrl("uiAtlasClip", "zhengba", row.rankIcon) : "";
}
