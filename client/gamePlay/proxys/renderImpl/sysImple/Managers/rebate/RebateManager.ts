/*
 * Keeps the player's recharge sums and shows which rebates they have reached, in one tab for today
 * and one for the whole sum. The table rows arrive with BASE_LOADED and the sums with MSG_INFO;
 * rebatesOf joins the two each time it is asked, so nothing derived is stored. Every change goes
 * through refresh, which sets the entrance button and the red dots even while the screen is
 * closed, and draws the screen only if it is open.
 */
import { Global } from "#client/game/acg/bootstrap/Global";
import { PlatForm } from "#client/game/acg/login/business/PlatForm";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { huodongzi20UI } from "#ui/huodongzi20UI";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import type { Rebate } from "./RebateCell";
import { RebateCmd } from "./RebateCmd";
import { RebateTpl } from "./RebateTpl";
import { RebateType } from "./RebateType";

const { HADR_REBATE_DAY, HADR_REBATE_ACH } = FunID;
/** The tabs: what each counts, with its function, its rules and its picture. */
const tabs = [
  { type: RebateType.DAY, needs: HADR_REBATE_DAY, rules: 1167, picture: "bg_mrfl.png" },
  { type: RebateType.ACH, needs: HADR_REBATE_ACH, rules: 1168, picture: "bg_syfl.png" },
];
/**
 * These are positions in `tabs` and in the tab control, not rebate types: DAY is 0 here, while
 * RebateType.DAY is 1. Reordering `tabs` means changing them too.
 */
const [DAY, EVER] = [0, 1];

/** What comes back of recharging, on the platforms that offer it. */
export class RebateManager extends ManagerBase<huodongzi20UI> {
  protected override readonly keepsOthers = true;
  /**
   * Empty until BASE_LOADED, so a refresh before that finds no rebates and lights no dot.
   */
  private _rows: readonly Rebate["tpl"][] = [];
  /**
   * Unset until the first MSG_INFO; the sums and the claim bits count as 0 till then.
   */
  private _info?: netData.stYingHeFanLiSync;

  constructor() {
    super(huodongzi20UI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._rows = TplTable.getTbl("mydb_yinghefanli_tbl").getTplUnits();
    },
    [RebateCmd.MSG_INFO]: info => {
      this._info = info;
      this.refresh();
    },
    [RebateCmd.REQ_RWD]: ({ errcode }) => SendMsgTools.msgByOper(RebateCmd.REQ_RWD, errcode),
    [DAY_CHANGED]: () => this.closeMe(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.refresh(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.refresh(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_yinghefanli_tbl", RebateTpl);
  }

  override beforeOpen(): boolean {
    // The function of the whole sum alone decides whether the screen opens; that of the day is
    // checked again when its tab is chosen.
    return SysRef.funcopenManager.panelCanOpen(HADR_REBATE_ACH);
  }

  /** Whether this platform offers it. */
  get show(): boolean {
    return Global.CVER === Global.CVER_QMJ_HC || PlatForm.curPF === PlatForm.QMJ_OPPO;
  }

  get isDay(): boolean {
    return this._ui.tabType.selectedIndex === DAY;
  }

  private rebatesOf(type: number): Rebate[] {
    const { rmbday = 0, rmball = 0, prizelog = 0 } = this._info ?? {};
    const rmb = type === RebateType.DAY ? rmbday : rmball;
    return this._rows
      .filter(row => row.type === type)
      .map(tpl => {
        // Orders count from 1 and bit indexes from 0, so order 3 looks at index 2. Daily rebates
        // have no claim bits and are never marked as claimed.
        const isClaimed = type === RebateType.ACH && BitTools.isIndexSet(prizelog, tpl.order - 1);
        return { tpl, rmb, canget: rmb >= tpl.reqMoney, isClaimed };
      });
  }

  private refresh(): void {
    // The results stand in the order of `tabs`, which is why EVER can index them below. On a
    // platform without rebates both are false, and so the entrance button goes as well.
    const isOpen = tabs.map(({ needs }) => this.show && SysRef.funcopenManager.sysAvailable(needs));
    SysRef.actEntranceManager?.setBtnState(BtnID.REBATE, isOpen.includes(true), this);
    // Only the whole sum can leave something to claim; a daily rebate that is reached lights no
    // dot, because it comes by itself.
    const waits = isOpen[EVER] && this.rebatesOf(RebateType.ACH).some(({ canget, isClaimed }) => canget && !isClaimed);
    for (const dot of [RDType.REBATE, RDType.REBATE_ACH]) RDBinder.sendTip(this, dot, waits);
    if (this.isOpen) this.renderPanel();
  }

  // ---- the screen

  override initPanel(): void {
    const { tabType, imgTipTab2, listRwd, imgArrow } = this._ui;
    RDBinder.bindRD(imgTipTab2, RDType.REBATE_ACH);
    UITools.bindListScrollTip(listRwd, imgArrow);
    tabType.selectHandler = () => this.typeChange();
  }

  override afterOpen(): void {
    const { tabType, labTime, ani1 } = this._ui;
    // Starts on the daily tab if its function is available, otherwise on the other one, so the
    // player doesn't open on a locked tab.
    tabType.selectedIndex = SysRef.funcopenManager.sysAvailable(HADR_REBATE_DAY) ? DAY : EVER;
    countDown(labTime, TimerServer.getNextDay(), "[hh]:[mm]:[ss]");
    this.refresh();
    ani1.play();
  }

  private typeChange(): void {
    // A locked daily tab sends the selection on to the other one and draws nothing here: the
    // drawing is left to this handler running again for the new index, where isDay is false.
    if (this.isDay && !SysRef.funcopenManager.panelCanOpen(HADR_REBATE_DAY)) this._ui.tabType.selectedIndex = EVER;
    else this.renderPanel();
  }

  private renderPanel(): void {
    const { tabType, listRwd, labDay, labTime, img_BJ } = this._ui;
    const { type, picture } = tabs[tabType.selectedIndex];
    // What can be claimed comes first, then what isn't reached yet, then what is claimed, each by
    // order. If 1 is claimed, 2 reached and 3 not, the list reads 2, 3, 1. rebatesOf returns a new
    // array, so sorting in place leaves `_rows` as it was.
    listRwd.array = this.rebatesOf(type).sort(
      (a, b) =>
        Number(a.isClaimed) - Number(b.isClaimed) || Number(b.canget) - Number(a.canget) || a.tpl.order - b.tpl.order,
    );
    labDay.parent!.visible = this.isDay;
    labTime.parent!.visible = this.isDay;
    labDay.text = `${this._info?.rmbday ?? 0}元`;
    img_BJ.skin = getFullResUrl("uiCommon", picture);
    // Gray is only the look of a locked tab; typeChange is what keeps the player out.
    tabType.items[DAY].gray = !SysRef.funcopenManager.sysAvailable(HADR_REBATE_DAY);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnIntro) IntroPanel.getMe().showIntro(tabs[this._ui.tabType.selectedIndex].rules);
  }
}

provideManager("rebate", RebateManager);
