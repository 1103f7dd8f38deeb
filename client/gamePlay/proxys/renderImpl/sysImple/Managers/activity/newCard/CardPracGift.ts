/*
 * Lists a free gift and a paid pack for every chapter of the hero trial, and works out which of
 * them can be had. Three sources feed it: the trial's progress gives the chapters cleared, the
 * pack records tell what was bought, and the activity's award bits tell which gifts were claimed.
 * The first two end in changed, which redraws an open page and sets the dot. Each redraw builds
 * the tiers afresh, so the cells hold no state of their own.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { huodongzi21UI } from "#ui/huodongzi21UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { hasBit, timeLeft } from "../details";
import { CardPracCmd } from "../limit/CardPracCmd";
import { PackRecords } from "../PackRecords";
import type { Tier } from "./CardPracGiftCell";

const RULES = 1175;
/**
 * So many stages make up one chapter.
 */
const STAGES = 6;

/** What the chapters of the trial bring besides: a gift for each, and a pack that is bought. */
export class CardPracGift extends ActivityImpl<huodongzi21UI> {
  protected override readonly rules = RULES;
  /**
   * The number of chapters cleared, not the index of the current one.
   */
  private _chatper = 0;
  private readonly _chargeData = new PackRecords();

  constructor(...place: TabPlace) {
    super(huodongzi21UI, "huodongzi21", "huodong.json", false, place);
  }

  protected override readonly hears = hearing({
    [CardPracCmd.MSG_INFO]: ({ nIndex }) => {
      // 5 stages cleared give 0 chapters, 6 to 11 give 1, and 12 give 2.
      this._chatper = Math.floor(nIndex / STAGES);
      this.changed();
    },
  });

  override getNoticeList(): string[] {
    // The pack records have notices of their own, which must be listed here to reach
    // executeNotice.
    return [...super.getNoticeList(), ...PackRecords.notices];
  }

  protected override executeNotice(notice: TotemNotice): void {
    // Whatever isn't about packs goes to the base class, which must still get its own notices.
    if (!PackRecords.notices.includes(notice.getName())) return super.executeNotice(notice);
    this._chargeData.take(notice);
    this.changed();
  }

  private changed(): void {
    // Progress or pack records can come before the activity itself is known; they are kept, and
    // nothing is drawn or judged yet.
    if (!this._mainTpl) return;
    if (this.isOpen) this.renderPanel();
    this.checkTip();
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listRwd, this._ui.imgDown);
  }

  protected override renderPanel(): void {
    this.Master.Time = timeLeft(this._info);
    const tiers = this._subTpls.map(tpl => this.tierOf(tpl));
    const isDone = ({ free, rmb }: Tier): number => Number(free.hasGet && rmb.hasGet);
    // Tiers with both halves taken go to the end, the rest stay in the order of their subID. With
    // 1 done and 2 and 3 open, the order is 2, 3, 1; a claimed gift alone doesn't move its tier.
    this._ui.listRwd.array = tiers.sort((a, b) => isDone(a) - isDone(b) || a.tpl.subID - b.tpl.subID);
  }

  private tierOf(tpl: ActivityLine): Tier {
    // param2 is the number of chapters needed, and it opens the gift and the pack alike.
    const canGet = this._chatper >= tpl.param2;
    return {
      tpl,
      free: { item: ItemTool.splitAsItems(tpl.rwd0, "|", ":")[0], canGet, hasGet: this.isClaimed(tpl) },
      rmb: {
        items: ItemTool.splitAsItems(QueryTools.findTpl(tpl.param1, "mydb_rmblibao_tbl")?.rwd ?? ""),
        canGet,
        hasGet: this._chargeData.timesOf(tpl.param1) > 0,
      },
      reqRmb: QueryTools.findTpl(tpl.param1, "mydb_recharge_tbl")?.name ?? "",
    };
  }

  private isClaimed(tpl: ActivityLine): boolean {
    return hasBit(this._info.awardedBit, tpl);
  }

  /** What costs money doesn't call. */
  override checkTip(): void {
    // A gift that is ready and unclaimed calls; the pack's state isn't asked.
    this.showTip(this._subTpls.some(tpl => this._chatper >= tpl.param2 && !this.isClaimed(tpl)));
  }
}
