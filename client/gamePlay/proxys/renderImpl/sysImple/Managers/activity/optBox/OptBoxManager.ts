/*
 * Runs the tab with the packs of one activity and keeps the player's picks for them. Server
 * messages update the purchase records and, after a purchase, the picks; OptBoxTip hands in new
 * picks through setVal. Either way an open tab is drawn again from packs, which joins table rows,
 * records and this keeper into what the cells show. Each drawing also settles whether the tab
 * calls for attention.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { zixuanlibaoUI } from "#ui/zixuanlibaoUI";
import { by } from "../../bags/itemOrders";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { showCountdown, timeLeft } from "../details";
import { PackRecords } from "../PackRecords";
import { FREE } from "./OptBoxCell";
import { isSoldOut, type OpenPack, type PickKeeper, Picks } from "./Picks";

/** Packs of which the player chooses a part. */
export class OptBoxManager extends ActivityImpl<zixuanlibaoUI> implements PickKeeper {
  private readonly _data = new PackRecords();
  /**
   * The key is passed as a function, so the sub id is looked up when Picks asks for it and not
   * while the tab is being built.
   */
  private readonly _picks = new Picks(() => `optBox${this.Master.getSubID(this.MAIN_TYPE, this.SUB_TYPE)}`);

  constructor(...place: TabPlace) {
    super(zixuanlibaoUI, "zixuanlibao", "", false, place);
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listItem, this._ui.imgMore);
  }

  /**
   * Adds the messages that the records live on; without them executeNotice would not be told of
   * purchases.
   */
  override getNoticeList(): string[] {
    return [...super.getNoticeList(), ...PackRecords.notices];
  }

  protected override executeNotice(notice: TotemNotice): void {
    // packs that are offered anew are no longer among those that were bought
    if (notice.getName() === ActivityCmd.MSG_ALLCHARGE) this._data.clear();
    this._data.take(notice);
    if (notice.getName() === ActivityCmd.MSG_CHARGE) {
      const { packinfo } = notice.getBody<netData.pbSyncSingleLuaOARechargPackInfo>();
      const pack = QueryTools.findTpl(packinfo?.rechargeindex ?? 0, "mydb_rmblibao_tbl");
      // The picks are told after the records, with the new number of purchases, so that a pack can
      // be chosen anew.
      if (pack) this._picks.bought(pack, packinfo!.boughttimes);
    }
    if (this.isOpen && this._mainTpl) this.renderPanel();
  }

  getVal(pack: number): readonly number[] {
    return this._picks.of(pack);
  }

  /**
   * OptBoxTip calls this when it closes. Drawing again lets the cell swap the button for choosing
   * for the one for buying.
   */
  setVal(pack: number, picks: readonly number[]): void {
    this._picks.set(pack, picks);
    if (this.isOpen) this.renderPanel();
  }

  private get packs(): OpenPack[] {
    const rows = QueryTools.getTplList("mydb_rmblibao_tbl") ?? [];
    // Compares whole ids: "12|34" belongs to 12 and 34, but not to 1.
    const own = rows.filter(({ mainIDs }) => mainIDs.split("|").includes(String(this._subid)));
    return own.map(rTpl => ({ rTpl, times: this._data.timesOf(rTpl.id), man: this }));
  }

  protected override renderPanel(): void {
    // What can still be bought comes first, and within each half the free packs lead, followed by
    // the others by id. A free pack ranks [0, 0], pack 201901 ranks [0, 201901], and the free one
    // falls to [1, 0] once sold out.
    const rankOf = (pack: OpenPack) => [Number(isSoldOut(pack)), pack.rTpl.id >= FREE ? 0 : pack.rTpl.id];
    this._ui.listItem.array = this.packs.sort(by(rankOf));
    this.checkTip();
  }

  /** What costs money doesn't call. */
  override checkTip(): void {
    this.showTip(this.packs.some(pack => pack.rTpl.id >= FREE && !isSoldOut(pack)));
  }

  /**
   * Counts down in the tab's own label; at 0 the text for the end replaces the time.
   */
  protected override renderTime(): void {
    this.Master.Time = 0;
    const { labTime } = this._ui;
    countDown(labTime, fromNow(timeLeft(this._info)), left => {
      if (left) showCountdown(labTime, left);
      else labTime.text = "已结束";
    });
  }
}
