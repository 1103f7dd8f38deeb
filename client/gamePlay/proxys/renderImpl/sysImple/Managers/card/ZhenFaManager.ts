/*
 * Holds the state of the formation arrays, keeps it in step with the server and tells the red dots
 * when there is something to do. One FormationArrays is shared by the manager, which writes server
 * answers into it, and the page, which draws from it. Notices that may change what is possible
 * lead through checkSoon to checkTip, which works out the tips and redraws the page if it is open.
 * Presses and chosen heroes are passed straight on to the page.
 */
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { pbZhenFaQuery, pbZhenFaQueryRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhenfaUI } from "#ui/zhenfaUI";
import { ItemCmd } from "../item/ItemCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { DailyTaskCmd } from "../task/DailyTaskCmd";
import { CardCmd } from "./cmd/CardCmd";
import { ZhenFaCmd } from "./cmd/ZhenFaCmd";
import type { IStarUp, Selection, SlotCounts } from "./IStarUp";
import { type ArrayKind, ZhenFaActTpl } from "./tpl/ZhenFaActTpl";
import { ZhenFaTpl } from "./tpl/ZhenFaTpl";
import { ZhenFaUpTpl } from "./tpl/ZhenFaUpTpl";
import { arrayKinds, FormationArrays } from "./zhenfa/FormationArrays";
import { ZhenFaPage } from "./zhenfa/ZhenFaPage";

const TAB = 3;
const RULES = 1098;

/** Formation arrays: patterns that strengthen the places of line-ups. They are activated one by one, and share a level. */
export class ZhenFaManager extends ManagerBase<zhenfaUI> implements IStarUp {
  protected override readonly rules = RULES;
  private readonly _arrays = new FormationArrays();
  /**
   * Missing until the panel is first built, while notices and answers can come earlier; that is
   * why most uses allow for its absence.
   */
  private _page?: ZhenFaPage;

  constructor() {
    super(zhenfaUI, "zhenfa", "zhenfa.json");
  }

  protected override readonly hears = hearing({
    [ZhenFaCmd.MSG_INFO]: info => {
      this._arrays.read(info);
      this.checkSoon();
    },
    [ZhenFaCmd.RET_OPER]: answer => {
      // The result goes into the arrays first, so that the check after it already sees the new
      // level.
      this.showResult(answer);
      this.checkSoon();
    },
    [DAY_CHANGED]: () => this.checkSoon(),
    [BASE_LOADED]: () => this.checkSoon(),
    [CardCmd.MSG_BAG_INFO]: () => this.checkSoon(),
    [CardCmd.MSG_CARD_UPDATE]: () => this.checkSoon(),
    [DailyTaskCmd.UPDATE_ACH_INFO]: () => this.checkSoon(),
    [UINotice.UPDATE_WEALTH]: () => this.checkSoon(),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkSoon(),
    [UINotice.PLAYER_LEVEL_CHANGE]: () => this.checkSoon(),
  });

  private checkSoon(): void {
    // Every notice heard by this manager ends here, and the check is put off instead of run inside
    // the handler.
    timer.callLater(this, this.checkTip);
  }

  override initManager(): void {
    this.registerTplParser("mydb_zhenfa_tbl", ZhenFaTpl);
    this.registerTplParser("mydb_zhenfaact_tbl", ZhenFaActTpl);
    this.registerTplParser("mydb_zhenfashengji_tbl", ZhenFaUpTpl);
    this.setMasterManager(SysRef.cardFrame);
    TabNav.addCoInfo("tabCardFunc", TAB, this, "boxContent", undefined, SysRef.cardFrame);
  }

  private showResult({ thecode, querytype, parm2, parm3 }: netData.pbZhenFaQueryRet): void {
    SendMsgTools.msgByOper(ZhenFaCmd.RET_OPER, thecode);
    // Every answer gets its message, but only a successful raise goes further. In other answers
    // parm2 and parm3 aren't read as exp and level.
    if (thecode !== pbZhenFaQueryRet.EC_SUCC || querytype !== pbZhenFaQuery.QT_UP) return;
    this._arrays.exp = parm2;
    // Exp and level must both be stored before the page celebrates, since it shares this object.
    this._arrays.level = parm3;
    this._page?.celebrate();
  }

  // ---- questions

  isAct(type: number): boolean {
    return this._arrays.isAct(type);
  }

  /** Whether the player has what it takes to activate an array, or to raise the level of all. */
  canAct(type: number): boolean {
    return this._arrays.canAct(type);
  }
  canUp(): boolean {
    return this._arrays.canUp();
  }

  getActTpl(type: number): ArrayKind | undefined {
    return arrayKinds().find(kind => kind.type === type);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.ZHENFA);
  }

  override initPanel(): void {
    const { boxContent } = SysRef.cardFrame.View;
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: boxContent, noTween: true });
    this._page = new ZhenFaPage(this._ui, this._arrays, this);
  }

  override afterOpen(): void {
    // Taken at each opening, because the frame's height may differ from the last time.
    this._ui.height = SysRef.cardFrame.View.height;
    this._page!.open();
    // Called directly, not through checkSoon, so the page is drawn with its tips as part of
    // opening.
    this.checkTip();
  }

  /** The picker tells which heroes are chosen. */
  refreshCardData(counts: SlotCounts, selection: Selection): void {
    this._page?.choose(counts, selection);
  }

  override mouse_click({ target }: ClickEvent): void {
    this._page?.press(target);
  }

  // ---- red dots

  /** Finds out what there is to do, and shows it with all that has changed. */
  checkTip(): void {
    // A manager that isn't there yet gives undefined, which counts as closed. The set of tips is
    // then empty, and the dots are switched off instead of left as they were.
    const isOpen = SysRef.funcopenManager?.sysAvailable(FunID.ZHENFA) === true;
    const tips = new Set(isOpen ? arrayKinds().filter(kind => this._arrays.hasTip(kind)) : []);
    // Both dots get the same answer: two kinds with something to do light them just as one does,
    // and only an empty set puts them out.
    for (const dot of [RDType.ZHENFA_TAB, RDType.CARD]) RDBinder.sendTip(this, dot, tips.size > 0);
    // The dots are kept up to date while the panel is closed too; only the drawing needs it open.
    // The page gets the whole set, so it can tell which kinds have a tip.
    if (this.isOpen) this._page!.render(tips);
  }
}

provideManager("zhenFaManager", ZhenFaManager);
