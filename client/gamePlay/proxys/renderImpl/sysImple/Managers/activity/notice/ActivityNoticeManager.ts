/*
 * Keeps the table of announced activities, shows the entrance button for them and lists those that
 * are still to come. The rows are taken over once the base data is loaded; from then on coming
 * works out the list anew at each reading, from the server's clock and age. Opening, drawing and
 * refreshing all go through it, so an activity that has begun drops out at the next refresh, and
 * the panel closes when none is left.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { hearing } from "#sys/Managers/ManagerBase";
import { provideManager, SysRef } from "#sys/SysRef";
import { huodongyugaoUI } from "#ui/huodongyugaoUI";
import { BtnID } from "../../funEntrance/BtnID";
import { FunID } from "../../Others/FunID";
import { TipsBase } from "../../tips/TipsBase";
import { ActivityNoticeTpl } from "./ActivityNoticeTpl";

/** An activity that is still to come. */
export interface ComingActivity {
  readonly tpl: TplRows["mydb_huodongyugao_tbl"];
  /** The beginning, in seconds. */
  readonly begins: number;
}

const CELL = 151;
const MOST_HEIGHT = 827;

/** The second at which an activity begins, or has begun when it doesn't come again. */
function nextBegin({ beginTime, openSrvSec, period }: ComingActivity["tpl"]): number {
  if (openSrvSec) return world.data.openSrvSec + openSrvSec * inSeconds.day;
  const [year, month, day, ...time] = beginTime.split("-");
  // Gives the beginning of a given round by adding whole periods to the day of the month. The sum
  // may pass the month's end: 19 April plus one round of 28 days is day 47, which getTimeByDay has
  // to carry over to 17 May. Dividing by 1000 turns milliseconds into the seconds used elsewhere.
  const beginIn = (round: number): number =>
    TimerServer.getTimeByDay([year, month, String(Number(day) + round * period), ...time]) / 1000;
  const passed = (world.data.srvSysSec - beginIn(0)) / inSeconds.day;
  // Rounds up to the next round: 25.75 days into a period of 28 gives round 1. A first date still
  // ahead stays at round 0, and so does a period of 0, which is never divided by.
  return beginIn(period && passed > 0 ? Math.ceil(passed / period) : 0);
}

/** Tells which activities begin soon. */
export class ActivityNoticeManager extends TipsBase<huodongyugaoUI, object> {
  private _tpls: readonly TplRows["mydb_huodongyugao_tbl"][] = [];

  constructor() {
    super(huodongyugaoUI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => void (this._tpls = TplTable.getTbl("mydb_huodongyugao_tbl").getTplUnits()),
    [SERVER_READY]: () => this.setBtnVis(),
    // The server's age decides which rows are announced, so a panel left open would show the list
    // of the day before.
    [DAY_CHANGED]: () => {
      this.closeMe();
      this.setBtnVis();
    },
    [UINotice.MASTER_BASE_ATTRI_CHANGE]: () => this.setBtnVis(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_huodongyugao_tbl", ActivityNoticeTpl);
  }

  /**
   * The button depends on the function being available, not on whether anything is coming;
   * beforeOpen deals with an empty list.
   */
  private setBtnVis(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.ACTIVITYNOTICE);
    SysRef.actEntranceManager?.setBtnState(BtnID.ACTIVITYNOTICE, isOpen, this);
  }

  /** What is to come, the soonest first; what comes round is told a week before. */
  private get coming(): ComingActivity[] {
    const { openSrvDay, srvSysSec } = world.data;
    return this._tpls
      .filter(({ isOpen }) => openSrvDay > isOpen)
      .map(tpl => ({ tpl, begins: nextBegin(tpl) }))
      .filter(({ tpl, begins }) => begins > srvSysSec && !(tpl.period && begins > srvSysSec + inSeconds.week))
      .sort((a, b) => a.begins - b.begins);
  }

  override beforeOpen(): boolean {
    if (this.coming.length) return true;
    SendMsgTools.message("暂无最新活动预告");
    return false;
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listImage, this._ui.imgArrow);
  }

  override renderInfo(): void {
    const { listImage } = this._ui;
    const { coming } = this;
    listImage.array = coming;
    // There is one gap fewer than there are cells. With a spacing of 10, three rows need 3 * 161 -
    // 10 = 473, while six would need 956 and are held at 827.
    listImage.height = Math.min(MOST_HEIGHT, coming.length * (CELL + listImage.spaceY) - listImage.spaceY);
  }

  /** One has begun. */
  refreshList(): void {
    if (!this.coming.length) return this.closeMe();
    this.renderInfo();
    // Has to follow renderInfo, which sets the list's new height.
    this.resizePanel();
  }
}

// Importing the module is enough to register the manager; ActivityNoticeBox then reaches it
// through SysRef.
provideManager("activityNotice", ActivityNoticeManager);
