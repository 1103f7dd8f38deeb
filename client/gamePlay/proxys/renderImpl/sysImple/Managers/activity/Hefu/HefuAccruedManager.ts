import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { hefuzi1UI } from "#ui/hefuzi1UI";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { hasBit, showRewards } from "../details";
import type { RewardLine } from "../GoalCell";
import { HefuActGift } from "./HefuActGift";
import { HefuCmd } from "./HefuCmd";

/** The player's merge points, and the next of the rewards that they bring. */
export class HefuAccruedManager extends ActivityImpl<hefuzi1UI> {
  private _targets: readonly RewardLine[] = [];

  constructor(...place: TabPlace) {
    super(hefuzi1UI, "hefuzi1", "", true, place);
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), HefuCmd.MSG_HEFU];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === HefuCmd.MSG_HEFU) this.tellGain(notice.getBody());
  }

  /** The new amount comes with the details. */
  private tellGain({ points }: netData.stHeFuTargetSync): void {
    if (points) SendMsgTools.message(`获得${points}合服积分`);
  }

  /** The points. */
  get smNum(): number {
    return this._info.infos?.[0]?.oavalue ?? 0;
  }

  protected override renderPanel(): void {
    this._ui.htmlActivity.html = StrTools.formatHTML(this._mainTpl.desc);
    this._targets = this._subTpls.map(tpl => this.targetOf(tpl));
    this.showNext(this.next);
    if (HefuActGift.getMe().shows(this)) this.showAll();
  }

  private targetOf(tpl: ActivityLine): RewardLine {
    const { smNum: count } = this;
    return { tpl, count, total: tpl.param1, canGet: count >= tpl.param1, hasGet: hasBit(this._info.awardedBit, tpl) };
  }

  /** The first target that isn't claimed; once all are, the last. */
  private get next(): RewardLine | undefined {
    return this._targets.find(({ hasGet }) => !hasGet) ?? this._targets.at(-1);
  }

  private showNext(target?: RewardLine): void {
    if (!target) return;
    const { labJifen, progBar, listPrevRwd, imgTipRwd } = this._ui;
    const { tpl, count, total } = target;
    labJifen.text = `${count}/${total}`;
    progBar.value = Math.min(1, count / total);
    showRewards(listPrevRwd, tpl.desc);
    imgTipRwd.visible = this.isReady;
  }

  private get isReady(): boolean {
    const { next } = this;
    return Boolean(next?.canGet && !next.hasGet);
  }

  override checkTip(): void {
    this.showTip(this.isReady);
  }

  private showAll(): void {
    HefuActGift.getMe().showPanel(this._targets, this);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnLibao) this.showAll();
  }
}
