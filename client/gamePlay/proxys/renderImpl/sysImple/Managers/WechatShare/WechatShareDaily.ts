/*
 * Turns a count from the hub and the table rows into reward goals, which feed the list and the dot
 * alike. Goals are worked out anew at every read, so they follow the hub's counts and claims.
 * Label and count are getters so that WechatShareRegs can reuse the page for new players.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { fenxiangzi1UI } from "#ui/fenxiangzi1UI";
import { isWaiting, listGoals, type ShareGoal } from "./ShareGoal";
import { ShareTab } from "./ShareTab";
import type { WechatShareActManager } from "./WechatShareActManager";

/** Rewards for the shares of the day. */
export class WechatShareDaily extends ShareTab<fenxiangzi1UI> {
  constructor(type: number, hub: WechatShareActManager) {
    super(fenxiangzi1UI, type, hub);
  }

  /** What is counted, and how many there are. */
  protected get label(): string {
    return "今日已邀请玩家：";
  }
  protected get count(): number {
    return this._hub.dayShareNum;
  }

  private get goals(): ShareGoal[] {
    return listGoals(this._tplArr, this.count, ({ id }) => this._hub.isClaimed(id));
  }

  protected override get hasDot(): boolean {
    return this.goals.some(isWaiting);
  }

  override initPanel(): void {
    super.initPanel();
    this._ui.labStr.text = this.label;
    UITools.bindListScrollTip(this._ui.listRwd, this._ui.imgArrow);
  }

  protected override draw(): void {
    this._ui.listRwd.array = this.goals;
    // The last row supplies the total, so there must be at least one row: 3 shares with a last
    // shareNum of 10 read (3/10).
    this._ui.htmlStr.html = RTTool.cStr(`(${this.count}/${this._tplArr.at(-1)!.shareNum})`, "#ffe59e", 24);
  }
}
