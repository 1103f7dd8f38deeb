/*
 * Shows the one gift of the celebration with its text and the time left, and claims it at a click.
 * The first line of the tab is the gift, and further lines would not be shown. Button and dot read
 * different bits: the button what was claimed, the dot what can be claimed.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { hefuzi4UI } from "#ui/hefuzi4UI";
import type { ColorfulLab } from "../../Others/runtime/ColorfulLab";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hasBit, showCountdown, showRewards } from "../details";

/** One gift for everybody whose server was merged. */
export class HefuRewardManager extends ActivityImpl<hefuzi4UI> {
  constructor(...place: TabPlace) {
    super(hefuzi4UI, "hefuzi4", "", true, place);
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  protected override get timeLabel(): ColorfulLab {
    return this._ui.labTiemr;
  }

  protected override showLeft(label: ColorfulLab, left: number): void {
    showCountdown(label, left);
  }

  protected override renderPanel(): void {
    const [gift] = this._subTpls;
    const { htmlLab, Listitem, btnGet } = this._ui;
    const hasGet = hasBit(this._info.awardedBit, gift);
    htmlLab.html = StrTools.formatHTML(this._mainTpl.desc);
    showRewards(Listitem, gift.rwd0);
    // The gift has no condition, so it counts as ready until its bit in `awardedBit` is set.
    showClaim(btnGet, undefined, claimState(true, hasGet));
  }

  override checkTip(): void {
    // A single gift needs no look at its own bit: a set bit of the tab is enough for the dot.
    this.showTip(this._info.canAwardBit > 0);
  }

  override mouse_click({ target }: ClickEvent): void {
    const [gift] = this._subTpls;
    // Without lines there is no gift, and the click does nothing.
    if (target === this._ui.btnGet && gift) ActivityCmd.getSubActRwd(gift.mainID, gift.subID);
  }
}
