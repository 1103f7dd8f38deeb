/*
 * Shows the days of the event with the state of their rewards, how far they are claimed, and the
 * button that leads to payment. A sync message replaces the stored state as a whole, and both a
 * sync on an open page and the opening itself redraw everything from it. The claim for a day is
 * sent by `AstrologyWeekTaskCell`, so what is claimed changes here only with the next sync.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { isDayClaimed } from "#client/gamePlay/rules/astrology";
import type { ClickEvent } from "#engine/ClickEvent";
import { zhanxing3UI } from "#ui/zhanxing3UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { EconomySrv } from "../../Server/EconomySrv";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { AstrologyCmd } from "./AstrologyCmd";
import type { CardDay } from "./AstrologyWeekTaskCell";

const [WHITE, GREEN, SIZE] = ["#ffffff", "#50bc83", 26] as const;

/** A card that brings something for each day of the event, also for those before it was bought. */
export class AstrologyWeekCard extends ActivityImpl<zhanxing3UI> {
  protected override readonly keepsOthers = true;
  private _player?: netData.stZhanXingDestinySync;

  constructor(...place: TabPlace) {
    super(zhanxing3UI, "zhanxing3", "", false, place);
  }

  protected override readonly hears = hearing({
    [AstrologyCmd.MSG_ZHANXING_SYNC]: told => {
      // Kept while the page is closed too, because `afterOpen` draws from it; only the drawing
      // needs an open page.
      this._player = told;
      if (this.isOpen) this.renderPanel();
    },
  });

  /** The card opens over the wheel. */
  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listTask, this._ui.imgArrow);
  }

  override afterOpen(): void {
    super.afterOpen();
    this.renderPanel();
  }

  private get days(): CardDay[] {
    const { day = 0, weekcard = false, weeklog = 0 } = this._player ?? {};
    // With the card on day 3, the rows for days 1 to 3 can be got and day 4 cannot. `canGet` stays
    // true after a claim, so look at `hasGet` as well.
    return (QueryTools.getTplList("mydb_zhanxingzhouka_tbl") ?? []).map(tpl => ({
      tpl,
      canGet: weekcard && day >= tpl.days,
      hasGet: isDayClaimed(weeklog, tpl),
    }));
  }

  /** What is paid for the card. */
  private get goods() {
    // The id of the recharge row is read as a number from `bgRes`. Callers check first that
    // `_subTpls` has an entry.
    return TplTable.getTbl("mydb_recharge_tbl").getTplInfo(Number.parseInt(this._subTpls[0].bgRes, 10))!;
  }

  protected override renderPanel(): void {
    const { days } = this;
    const { listTask, htmlStr, btnDone, listRwd } = this._ui;
    // Unclaimed days come first, among them those that can be got, then the lower day. On day 3
    // with day 1 claimed the order is 2, 3, 4 and so on, with 1 last.
    listTask.array = days.toSorted(
      (a, b) => Number(a.hasGet) - Number(b.hasGet) || Number(b.canGet) - Number(a.canGet) || a.tpl.days - b.tpl.days,
    );
    const { weekcard = false, day = 0 } = this._player ?? {};
    // Counted on `days` in table order, since the sorted copy has the claimed rows at its end.
    // With rows 1 and 2 claimed this gives 1 + 1 = 2, with none -1 + 1 = 0.
    const [before, count, after] = weekcard
      ? ["已领", days.findLastIndex(({ hasGet }) => hasGet) + 1, "天"]
      : ["现在购买直接领取", day, "天奖励"];
    htmlStr.html = [
      RTTool.cStr(before, WHITE, SIZE),
      RTTool.cStr(count, GREEN, SIZE),
      RTTool.cStr(after, WHITE, SIZE),
    ].join("");
    // `goods` reads the first sub-template, so without one the button and the rewards are left as
    // they are.
    if (!this._subTpls.length) return;
    const { id, needMoney } = this.goods;
    btnDone.label = `${needMoney}元`;
    btnDone.visible = !weekcard;
    listRwd.array = ItemTool.splitAsItems(TplTable.getTbl("mydb_rmblibao_tbl").getTplInfo(id)?.rwd);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnDone && this._subTpls.length) EconomySrv.gotoPrepay(this.goods);
  }
}
