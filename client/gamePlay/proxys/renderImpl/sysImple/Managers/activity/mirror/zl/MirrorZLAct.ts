/*
 * Shows a reward pass as a page under a tab of the reward manager, and keeps the dots that belong
 * to it. The points aren't stored here: the pass reads them from the match-3 manager when asked.
 * Data of the pass comes with a notice, goes to the pass, and then refreshes the dots and, while
 * it is open, the page.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhanling6UI } from "#ui/zhanling6UI";
import { RDBinder } from "../../../Others/RDBinder";
import { RDType } from "../../../Others/RDType";
import { Pass } from "../../../reward/Pass";
import { RewardBuy } from "../../../reward/RewardBuy";
import { RewardCmd } from "../../../reward/RewardCmd";
import "../../../reward/RewardManager";
import { RewardTagType } from "../../../reward/RewardTagType";
import { RewardType } from "../../../reward/RewardType";
import { ActivityType } from "../../ActivityType";
import { SingleActBase } from "../../SingleActBase";

const RULES = 1180;
const MIRROR_LEV = 25;

/** A pass whose points are the stars of the match-3 event. */
class StarPass extends Pass {
  override get points(): number {
    // -1 while there is no such manager, which is less than a real score of 0; the page shows it
    // as 0.
    return SysRef.mirrorAct?.star ?? -1;
  }
}

/** The pass of the match-3 event, a page in the hub of passes. */
export class MirrorZLAct extends SingleActBase<zhanling6UI> {
  protected override readonly rules = RULES;
  private readonly _pass = new StarPass(RewardType.MIRROR, WealthType.MATCH_STARS);
  private _scrolled = false;

  constructor() {
    super(zhanling6UI, "zhanling6", "zhanling.json");
  }

  override get MainID(): readonly number[] {
    return [ActivityType.MIRROR_ZL];
  }
  override get ButtonID(): number {
    return 0;
  }
  override get RdType(): number {
    return RDType.MIRROR_ZL;
  }

  override initManager(): void {
    this.standOnTab(SysRef.rewardManager, "tabReward", RewardTagType.MIRROR, "boxMirror", () => this.actIsOpen);
  }

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), RewardCmd.MSG_INFO];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() !== RewardCmd.MSG_INFO) return;
    // The pass has to learn first, since the dots and the page are both worked out from it.
    this._pass.learn(notice.getBody());
    this.starsChanged();
  }

  /** The event runs, and the player has the level for it. */
  get canEnter(): boolean {
    // The level itself counts: 25 is enough, 24 isn't.
    return this.actIsOpen && MyLogicData.getLevel() >= MIRROR_LEV;
  }

  /** The player has bought the pass. */
  get acted(): boolean {
    return this._pass.isBought;
  }

  getScore(): number {
    return this._pass.points;
  }

  /** Claims all that waits. */
  reqAll(): void {
    this._pass.reqAll();
  }

  starsChanged(): void {
    this.checkRdTip();
    if (this.isOpen) this.renderInfo2();
  }

  /** Its dot follows its rewards, not the activity. */
  protected override sendTip(): void {
    this.checkRdTip();
  }

  private checkRdTip(): void {
    // Below the level both dots stay off, even when the pass has something to show.
    const on = this.canEnter && this._pass.hasDot;
    RDBinder.sendTip(this, RDType.MIRROR_ZL, on);
    RDBinder.sendTip(this, RDType.REWARD, on);
  }

  // ---- the page

  override afterOpen(): void {
    super.afterOpen();
    // Lets the list scroll by itself once more after each opening.
    this._scrolled = false;
  }

  protected override renderPanel(): void {
    this.renderInfo2();
  }

  private renderInfo2(): void {
    const { imgBg, labPoints, imgActiveTip, btnActive, listRwd } = this._ui;
    const { rows, isBought, offer } = this._pass;
    if (this._mainTpl) imgBg.skin = getFullResUrl("uiCommon", this._mainTpl.picRes);
    labPoints.text = Math.max(0, this.getScore());
    imgActiveTip.visible = !isBought;
    btnActive.label = offer;
    btnActive.disabled = isBought;
    listRwd.array = rows;
    // Later refreshes leave the list where the player has moved it. Without rows the flag stays
    // unset, so the first refresh that has some still scrolls.
    if (this._scrolled || !rows.length) return;
    this._scrolled = true;
    listRwd.scrollTo(
      Math.max(
        0,
        rows.findLastIndex(row => (row.isReached && !row.freeGot) || row.rmbGot),
      ),
    );
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnActive } = this._ui;
    const [first] = this._pass.rows;
    // The first row stands for the whole pass here, so a tap before there are rows does nothing.
    if (target === btnActive && first) RewardBuy.getMe().showMe(first.tpl);
  }
}

provideManager("mirrorZLAct", MirrorZLAct);
