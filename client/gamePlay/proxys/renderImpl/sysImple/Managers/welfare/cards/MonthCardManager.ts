/*
 * Shows two month cards on a tab of the welfare hub, starts their payment and claims their daily
 * reward. The server's message fills `_infos`, and `refresh` then sets the red dots and, if the
 * screen is open, redraws both cards from that state and the tables. Clicks change nothing here:
 * they send a payment or a claim, and the screen moves on when the next message arrives. The order
 * of `shown` ties everything together, as place 0 is `box1` and place 1 is `box2`.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { provideManager, SysRef } from "#sys/SysRef";
import { yuekaUI } from "#ui/yuekaUI";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { claimState, showClaim } from "../../Others/showClaim";
import { RechargeType } from "../../recharge/RechargeType";
import { EconomySrv } from "../../Server/EconomySrv";
import "../WelfareManager";
import { MonthCardCmd } from "./MonthCardCmd";
import { MonthCardTpl } from "./MonthCardTpl";

const RULES = 1021;
/** The cards of this screen, by their places. */
const shown = [RechargeType.MONTHCARD_S, RechargeType.MONTHCARD_L] as const;

/** What stands on a card. */
interface Parts {
  labName: Label;
  labRwd: Label;
  /** What comes at once, and what comes each day. */
  listRwds: List;
  listDaily: List;
  labDesc: HtmlText;
  labGet: HtmlText;
  btnGet: Button;
  btnDone: Button;
  imgTip: Container;
  /** The next purchase brings more. */
  boxArrow: Container;
}

/** Cards that are bought for money and bring ingots on so many days. */
export class MonthCardManager extends ManagerBase<yuekaUI> {
  protected override readonly rules = RULES;
  /**
   * The last known state by card type. Messages overwrite single entries and remove none; a type
   * without an entry is read as zeros, like a card that was never bought.
   */
  private readonly _infos = new Map<number, netData.pbMonthCardInfo>();

  constructor() {
    super(yuekaUI);
  }

  protected override readonly hears = hearing({
    [MonthCardCmd.MSG_INFO]: ({ info }) => {
      for (const card of info) this._infos.set(card.monthcardtype, card);
      this.refresh();
    },
    // Both events can change whether the function is available, which `checkTip` asks anew. The
    // cards themselves don't depend on it, so they aren't redrawn.
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkTip(),
  });

  override initManager(): void {
    this.standOnTab(SysRef.welfareManager, "tabWelfare", "month", "boxContent", () =>
      SysRef.funcopenManager.sysAvailable(FunID.MONTH_CARD),
    );
    this.registerTplParser("mydb_yueka_tbl", MonthCardTpl);
  }

  private get boxes(): Parts[] {
    // The order must match `shown`, because callers use the index in this array as the place of
    // the card type.
    return [this._ui.box1, this._ui.box2].map(box => partsOf<Parts>(box));
  }

  /** What is paid for a card. */
  private goodsOf(chargeType: number) {
    // Takes the first recharge row of that type. The callers use the result unchecked, so the
    // table needs a row for each type in `shown`.
    return TplTable.getTbl("mydb_recharge_tbl").getTplUnits({ chargeType })[0];
  }

  override initPanel(): void {
    for (const [place, { btnDone, boxArrow }] of this.boxes.entries()) {
      btnDone.label = this.goodsOf(shown[place]).name;
      YYBling.register(boxArrow);
    }
  }

  override afterOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.checkTip();
    if (this.isOpen) for (const [place, box] of this.boxes.entries()) this.showCard(box, shown[place]);
  }

  private showCard(box: Parts, type: number): void {
    const { times = 0, left = 0, todayget = 0 } = this._infos.get(type) ?? {};
    // On the last day `left` may already be 0 while `todayget` is set; the card still counts as
    // running then and isn't put up for sale.
    const isRunning = left > 0 || todayget > 0;
    // A running card shows what its current purchase brings, an ended one what the next would
    // bring: with `times` 2 that is purchase 2 or 3.
    const purchase = isRunning ? times : times + 1;
    // The search below needs the rows in rising order of `times`. With rows for 1, 2 and 3,
    // purchase 5 takes row 3; if none fits, the first row serves.
    const rows = TplTable.getTbl("mydb_yueka_tbl").getTplUnits({ type });
    // from some purchase on they all bring the same
    const tpl = rows.findLast(row => row.times <= purchase) ?? rows[0];
    const { labName, labRwd, listRwds, listDaily, labDesc, labGet, btnGet, btnDone, imgTip, boxArrow } = box;
    labName.text = tpl.name;
    // The amount is the second part of the cell, so "3_900" shows 900.
    labRwd.text = `总计可领元宝${tpl.ybTotal.split("_")[1]}`;
    listRwds.array = ItemTool.splitAsItems(tpl.rwds);
    listDaily.array = ItemTool.splitAsItems(tpl.ybShow);
    labDesc.html = tell("之后", tpl.days, "天每天可领");
    labGet.html = isRunning ? tell("还可领", left, "天") : "";
    showClaim(btnGet, imgTip, claimState(true, todayget > 0));
    // `claimState` was told true even for a card that isn't running, so the dot and the button are
    // corrected here, after `showClaim`. The `&&=` can switch the dot off but not on.
    imgTip.visible &&= isRunning;
    btnGet.visible = isRunning;
    btnDone.visible = !isRunning;
    // The arrow needs a row made for just this purchase. With rows 1, 2 and 3 it shows before
    // purchases 2 and 3, but not before the first, nor before the fourth, which repeats row 3.
    boxArrow.visible = !isRunning && purchase > 1 && tpl.times === purchase;
  }

  private checkTip(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.MONTH_CARD);
    SysRef.actEntranceManager?.setBtnState(BtnID.WELFARE, isOpen, this);
    // One card with days left and nothing claimed today is enough to light both dots.
    const waits = shown.some(type => {
      const { left = 0, todayget = 0 } = this._infos.get(type) ?? {};
      return left > 0 && !todayget;
    });
    for (const dot of [RDType.MONTH_CARD, RDType.WELFARE]) RDBinder.sendTip(this, dot, isOpen && waits);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone1, btnDone2, btnGet1, btnGet2 } = this._ui;
    const [short, long] = shown;
    if (target === btnDone1) EconomySrv.gotoPrepay(this.goodsOf(short));
    if (target === btnDone2) EconomySrv.gotoPrepay(this.goodsOf(long));
    if (target === btnGet1) this.claim(short);
    if (target === btnGet2) this.claim(long);
  }

  /**
   * Nothing is checked here; the button is visible only while the card runs, and the answer comes
   * back as a message.
   */
  private claim(type: number): void {
    this.sendRpcNotice(MonthCardCmd.REQ_GET_PRIZE, { type });
  }
}

/**
 * A constant below the class is fine, since it is read only when a card is drawn, after the module
 * has run.
 */
const tell = (before: string, days: number, after: string): string =>
  RTTool.cStr(before, "#ffffff") + RTTool.cStr(days, "#15d334") + RTTool.cStr(after, "#ffffff");

provideManager("monthCardMan", MonthCardManager);
