/*
 * Shows the days of the month with their rewards and lets the player claim each one once for
 * coming and once for recharging. The server's month message supplies bit logs, from which the
 * list of days is computed anew at each reading, and the cells, the scrolling and the red dots all
 * follow from that list. A press on a cell comes back to checkSign, which sends a claim or
 * explains what is lacking. After a successful claim the matching bit is set locally and
 * everything is redrawn. The rows must be loaded before there are any days.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { pbSignInGetPrize } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { fuli1UI } from "#ui/fuli1UI";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { openPicks } from "../../recharge/openPicks";
import "../WelfareManager";
import type { SignDay } from "./SignInBox";
import { SignInCmd } from "./SignInCmd";
import { SignTpl } from "./SignTpl";

/** The text that leads to recharging. */
const QUESTION = 1019;
/** After so many claimed days the list shows its end. */
const FIRST_DAYS = 20;

/** A reward for each day of the month on which the player comes. */
export class SignInManager extends ManagerBase<fuli1UI> {
  private _rows: readonly RowIn<"mydb_qdjiangli_tbl">[] = [];
  /**
   * Undefined until the first month message; the days then read as neither reached nor claimed.
   */
  private _info?: netData.pbSignInInfo;

  constructor() {
    super(fuli1UI, "fuli1", "fuli.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._rows = TplTable.getTbl("mydb_qdjiangli_tbl").getTplUnits();
    },
    [SignInCmd.MSG_RWD]: info => {
      this._info = info;
      this.refresh();
    },
    // The conditions and the player's level can open the sign-in, so the dots are checked again
    // after either changes.
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkTip(),
  });

  override initManager(): void {
    this.standOnTab(SysRef.welfareManager, "tabWelfare", "sign", "boxContent", () =>
      SysRef.funcopenManager.panelCanOpen(FunID.SIGN, false),
    );
    this.registerTplParser("mydb_qdjiangli_tbl", SignTpl);
    // The answer to a claim gives its type and its day; any code but success leaves the logs as
    // they are.
    SendMsgTools.addOperMsgHandler(SignInCmd.REQ_GET_RWD, (_, code, result) => {
      if (code === pbSignInGetPrize.EC_SUCC) this.claimed(result?.nParam1, result?.nParam2);
    });
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.SIGN);
  }

  /**
   * Marks the claim in the local log, under the same bit index that days reads, so the screen is
   * right without a new month message.
   */
  private claimed(type = 0, day = 0): void {
    if (!this._info) return;
    const log = type === pbSignInGetPrize.NORMAL ? "signinprizelog" : "signinrechargeprizelog";
    this._info[log] = BitTools.setBit(this._info[log], day, 1);
    this.refresh();
  }

  // ---- the days

  private get days(): SignDay[] {
    const { monthlogindays, signinprizelog, signinrechargelog, signinrechargeprizelog } =
      this._info ?? ({} as Partial<netData.pbSignInInfo>);
    const has = (log: number | undefined, day: number): boolean => BitTools.isIndexSet(log ?? 0, day);
    // The month is taken from the server's clock, not from the device's.
    const now = new Date(world.data.srvSysSec * 1000);
    // getMonth counts from 0, so June is 5 and even by the calendar, while May is 4 and odd.
    const isEven = now.getMonth() % 2 === 1;
    // Day 0 of the next month is the last day of this one: 30 for June, 31 for December, where the
    // month number runs over into the next year.
    const length = new Date(now.getFullYear(), now.getMonth() + 1, 0).getDate();
    return this._rows.slice(0, length).map(tpl => {
      const { index: day } = tpl;
      // Whether the player recharged on that day. On the third login day, days 1 and 2 without
      // this bit count as done for the second claim, while day 3 stays open.
      const canGet2 = has(signinrechargelog, day);
      return {
        tpl,
        reward: ItemTool.splitAsItems(isEven ? tpl.rwd2 : tpl.rwd1)[0],
        canGet1: day <= (monthlogindays ?? 0),
        canGet2,
        hasGet1: has(signinprizelog, day),
        // nobody can recharge on a day that is over
        hasGet2: has(signinrechargeprizelog, day) || (day < (monthlogindays ?? 0) && !canGet2),
      };
    });
  }

  /** Claims a day, or says what it takes. */
  checkSign({ tpl, canGet1, canGet2, hasGet1, hasGet2 }: SignDay): void {
    // The reward for coming goes first, and the recharge one is reached only after it. A day with
    // both claimed falls through all branches and does nothing.
    const claim = (type: number): void => this.sendRpcNotice(SignInCmd.REQ_GET_RWD, { type, days: tpl.index });
    if (!hasGet1 && canGet1) claim(pbSignInGetPrize.NORMAL);
    else if (!hasGet1) SendMsgTools.message("未到达领取天数");
    else if (!hasGet2 && canGet2) claim(pbSignInGetPrize.RECHARGE);
    else if (!hasGet2)
      MessageBox.showMsg(this.questionFor(tpl.yb / 10), () => {
        openPicks();
        this.closeMe();
      });
  }

  /**
   * The yuan are put into the text's placeholder; checkSign passes a tenth of the ingots, so 60
   * ingots read as 6 yuan. A text that isn't found leaves the content empty.
   */
  private questionFor(yuan: number): string {
    const { content = "" } = QueryTools.findTpl(QUESTION, "mydb_String_tbl") ?? {};
    return StrTools.formatHTML(StrTools.replaceParm(content, [yuan]));
  }

  // ---- the screen

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRwd, this._ui.imgMore);
  }

  override afterOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    // The dots show outside the window too, so they are updated even while it is closed.
    this.checkTip();
    if (!this.isOpen) return;
    const { listRwd } = this._ui;
    const { days } = this;
    listRwd.array = days;
    // While one of the first 20 days lacks its first claim the list starts at the top. Once all 20
    // have it, a month of 30 days scrolls to index 29.
    listRwd.scrollTo(days.slice(0, FIRST_DAYS).every(({ hasGet1 }) => hasGet1) ? days.length - 1 : 0);
  }

  private checkTip(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.SIGN);
    SysRef.actEntranceManager?.setBtnState(BtnID.WELFARE, isOpen, this);
    // Either claim is enough to light the dots. The recharge claim counts here even if the one for
    // coming hasn't been made.
    const waits = isOpen && this.days.some(day => (day.canGet1 && !day.hasGet1) || (day.canGet2 && !day.hasGet2));
    // The sign-in's own dot and that of the welfare screen around it get the same state.
    for (const dot of [RDType.SIGN_IN, RDType.WELFARE]) RDBinder.sendTip(this, dot, waits);
  }
}

provideManager("signManager", SignInManager);
