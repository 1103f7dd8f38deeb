import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { fuliOnline1UI } from "#ui/fuliOnline1UI";
import { ManagerBase } from "../ManagerBase";
import { OneRequest } from "../Others/OneRequest";
import { OnlineCmd } from "./OnlineCmd";
import { OnlineTpl } from "./OnlineTpl";

type OnlineRow = TplRows["mydb_zaixianjiangli_tbl"];

const SECOND = 1000;
const READY = "领取奖励";

const countdown = (): TimerServer => new TimerServer(TimerCountMode.COUNT_DOWN, true, "[hh]:[mm]:[ss]");

/** The rewards for being online. The header of the adventure shows the next one and leads here. */
export class OnlineManager extends ManagerBase<fuliOnline1UI> {
  /** How long the player had been there today when the server told last; it does so whenever a reward unlocks. */
  private _seconds = 0;
  private _claimed = 0;
  /** To the first reward that isn't claimed, for the header. */
  private readonly _untilClaim = countdown();
  /** To the next one that takes more time, for the screen. */
  private readonly _untilNext = countdown();
  private readonly _request = new OneRequest(OnlineCmd.REQ_RET_ONLINE_RWD);

  constructor() {
    super(fuliOnline1UI, "fuliOnline1");
  }

  override getNoticeList(): string[] {
    return Object.values(OnlineCmd);
  }

  override initManager(): void {
    this.registerTplParser("mydb_zaixianjiangli_tbl", OnlineTpl);
    this._untilNext.timerListener = (left, text) => this.showTime(left, text);
  }

  override exeNotice(notice: TotemNotice): void {
    if (notice.getName() === OnlineCmd.MSG_ONLINE_INFO) return this.learn(notice.getBody());
    const { prizeindex: code } = notice.getBody<netData.pbQueryGetOnlineReward>();
    SendMsgTools.msgByOper(OnlineCmd.REQ_RET_ONLINE_RWD, code);
  }

  private get rows(): readonly OnlineRow[] {
    return TplTable.getTbl("mydb_zaixianjiangli_tbl").getTplUnits();
  }

  private isClaimed(index: number): boolean {
    return ((this._claimed >> (index + 1)) & 1) === 1;
  }

  private learn({ onlinesec, prizegotdata }: netData.pbOnlineRewardInfo): void {
    this._seconds = onlinesec;
    this._claimed = prizegotdata;
    this.tellHeader();
    const next = this.rows.find(({ time }) => time > onlinesec);
    if (next) this._untilNext.startCount(SECOND * (next.time - onlinesec), 0, SECOND);
    else this._untilNext.stopCount();
    if (this._ui) this.render();
  }

  // ---- the header of the adventure

  private tellHeader(): void {
    const next = this.rows.find((_, index) => !this.isClaimed(index));
    const show = (text: string, isReady: boolean): void =>
      SysRef.huntHeadManager.setState4Rwd(text, next, isReady, !next);
    this._untilClaim.stopCount();
    if (!next || next.time <= this._seconds) return show(READY, true);
    this._untilClaim.timerListener = (left, text) => show(left ? text : READY, !left);
    this._untilClaim.startCount(SECOND * (next.time - this._seconds), 0, SECOND);
  }

  // ---- the screen

  override initPanel(): void {
    this.render();
  }

  override preOpen(): void {
    SysRef.funEntranceManager?.keepChatFrom(this._ui);
  }

  private render(): void {
    const { listRwd, boxTime, labTime } = this._ui;
    const { rows, _seconds: seconds } = this;
    labTime.visible = false;
    this._untilNext.checkTikTok(true);
    listRwd.array = rows.map((row, index) => ({
      row,
      claimed: this.isClaimed(index),
      unlocked: row.time <= seconds,
    }));
    boxTime.visible = rows.some(({ time }) => time >= seconds);
  }

  private showTime(left: number, text: string): void {
    if (!this._ui) return;
    this._ui.labTime.visible = left > 0;
    this._ui.labTime.text = text;
  }

  claim(prizeindex: number): void {
    this._request.send(() => this.sendRpcNotice(OnlineCmd.REQ_RET_ONLINE_RWD, { prizeindex }));
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnClose) this.closeMe();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    onlineManager: OnlineManager;
  }
}
provideManager("onlineManager", OnlineManager);
