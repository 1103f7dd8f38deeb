/*
 * Shows a single goal whose reward is open to owners of a certain pack, and sells that pack to
 * others. A notice lists the packs of the player; it refills a map, from which the page, the dot
 * and the click decide what applies. The goal is the first row of the activity, and its param1
 * names the pack both in that map and in the table with its price and contents.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { huodongzi5UI } from "#ui/huodongzi5UI";
import { ChoicenessTpl } from "../../choiceness/ChoicenessTpl";
import { ItemTool } from "../../item/ItemTool";
import { priceOf } from "../../recharge/price";
import { EconomySrv } from "../../Server/EconomySrv";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";

/** The packs of the daily selection that the player has. */
const MSG_PACKS = "13.35";
const EFFECT = "1041";

/** More for those who have a pack of the daily selection; others can buy it here. */
export class QuickChlgAct extends ActivityImpl<huodongzi5UI> {
  /** Until when the player has each pack. */
  private _spInfo = new Map<number, number>();

  constructor(...place: TabPlace) {
    super(huodongzi5UI, "huodongzi5", "", true, place);
  }

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), MSG_PACKS];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === MSG_PACKS) this.updatePacks(notice.getBody());
  }

  private updatePacks({ infos }: netData.pbDailyCollectionInfo): void {
    // The map is replaced, not merged: a pack that is missing from the new notice is no longer
    // owned.
    this._spInfo = new Map(infos.map(({ itemid, endtime }) => [itemid, endtime]));
    // The packs may be told before the activity has rows. They are kept for later, but isOwner and
    // pack read the first row and would fail without it.
    if (!this._subTpls.length) return;
    if (this._ui) this.renderPanel();
    // The dot does not need the page, so it is refreshed even while there is no view.
    this.checkTip();
  }

  override initManager(): void {
    super.initManager();
    this.registerTplParser("mydb_meirijingxuan_tbl", ChoicenessTpl);
  }

  override initPanel(): void {
    super.initPanel();
    ResGetTools.playSkEffect(this._ui.boxEff, EFFECT, "texiao", true);
  }

  private get pack() {
    return TplTable.getTbl("mydb_meirijingxuan_tbl").getTplInfo(this._subTpls[0].param1)!;
  }

  private get isOwner(): boolean {
    // What counts is that the pack stands in the latest notice.
    return this._spInfo.has(this._subTpls[0].param1);
  }

  private get hasGet(): boolean {
    // There is one goal, so any bit set means that its reward was taken.
    return this._info.awardedBit > 0;
  }

  protected override renderPanel(): void {
    const { listItems, boxBouns, btnDone } = this._ui;
    const { isOwner, hasGet, pack } = this;
    listItems.array = ItemTool.splitAsItems(pack.rwd);
    boxBouns.dataSource = ItemTool.splitAsItem(this._subTpls[0].rwd0, ":");
    // A claim counts as taken only together with the pack. Without it claimState gets false twice
    // and the button offers the purchase, such as "30元购买"; with it the button offers the claim, or
    // tells that it is done.
    showClaim(btnDone, undefined, claimState(isOwner, isOwner && hasGet), { open: `${priceOf(pack.rechargeid)}购买` });
  }

  override checkTip(): void {
    this.showTip(this.isOwner && !this.hasGet);
  }

  override mouse_click({ target }: ClickEvent): void {
    const [goal] = this._subTpls;
    // Clicks elsewhere on the page end here, and so does a click while the activity has no row.
    if (target !== this._ui.btnDone || !goal) return;
    // The same button claims for an owner and starts the payment for anyone else, in step with the
    // label from renderPanel.
    if (this.isOwner) ActivityCmd.getSubActRwd(goal.mainID, goal.subID);
    else EconomySrv.rechargeGoods(this.pack.rechargeid);
  }
}
