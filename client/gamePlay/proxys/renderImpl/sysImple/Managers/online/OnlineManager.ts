/*
 * Counts the player's online time and offers the rewards that fall due with it. The server tells
 * the seconds so far and the claimed rewards; learn turns these into a fixed starting second and a
 * set of bits. From then on the client reckons by itself, so the header and the window can count
 * down and unlock without further messages. A claim is only sent, and shows once the server
 * reports again.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { formatDuration } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { mayBeLeftOut } from "#sys/exchange";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { fuliOnline1UI } from "#ui/fuliOnline1UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { OnlineCmd } from "./OnlineCmd";
import { OnlineTpl } from "./OnlineTpl";

type OnlineRow = TplRows["mydb_zaixianjiangli_tbl"];

const READY = "领取奖励";
const FORMAT = "[hh]:[mm]:[ss]";

/** The rewards for being online. The header of the adventure shows the next one and leads here. */
export class OnlineManager extends ManagerBase<fuliOnline1UI> {
  /** The second from which on he would have been there without a break. */
  private _since = 0;
  private _claimed = 0;

  constructor() {
    super(fuliOnline1UI);
  }

  protected override readonly hears = hearing({
    [OnlineCmd.MSG_ONLINE_INFO]: info => this.learn(info),
    [OnlineCmd.REQ_RET_ONLINE_RWD]: ({ prizeindex: code }) =>
      SendMsgTools.msgByOper(OnlineCmd.REQ_RET_ONLINE_RWD, code),
  });

  override initManager(): void {
    mayBeLeftOut(OnlineCmd.MSG_ONLINE_INFO);
    this.registerTplParser("mydb_zaixianjiangli_tbl", OnlineTpl);
  }

  private get rows(): readonly OnlineRow[] {
    return TplTable.getTbl("mydb_zaixianjiangli_tbl").getTplUnits();
  }

  /** How long the player has been there today. */
  private get seconds(): number {
    // The added millisecond keeps a reward from staying locked when its countdown ends a hair
    // early: 59.9995 would round down to 59, but 60.0005 gives 60.
    return Math.floor(fromNow(0.001) - this._since);
  }

  private isClaimed(index: number): boolean {
    // Bit 0 stands for no reward: the one at index 0 has bit 1, so a value of 2 means that just
    // the first is claimed.
    return ((this._claimed >> (index + 1)) & 1) === 1;
  }

  private learn({ onlinesec, prizegotdata }: netData.pbOnlineRewardInfo): void {
    // After 60 seconds online this is the moment one minute ago, and the time needn't be counted
    // up.
    this._since = fromNow(-onlinesec);
    this._claimed = prizegotdata;
    // Done with or without a window, since the header shows the reward on another screen.
    this.tellHeader();
    if (this._ui) this.render();
  }

  // ---- the header of the adventure

  private tellHeader(): void {
    // The first reward not claimed, even if it is due already; render looks for the first one not
    // yet due.
    const next = this.rows.find((_, index) => !this.isClaimed(index));
    const show = (text: string, isReady: boolean): void =>
      SysRef.huntHeadManager.setState4Rwd(text, next, isReady, !next);
    countDown(this, this._since + (next?.time ?? 0), left => show(left ? formatDuration(left, FORMAT) : READY, !left));
  }

  // ---- the screen

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    const { listRwd, boxTime, labTime } = this._ui;
    const { rows, seconds } = this;
    const next = rows.find(({ time }) => time > seconds);
    const show = (left: number): string => {
      labTime.visible = left > 0;
      return formatDuration(left, FORMAT);
    };
    // When the time is up, render runs again, which unlocks the reward and starts counting to the
    // next. After the last one there is nothing to wait for and no callback is given.
    countDown(labTime, this._since + (next?.time ?? 0), show, next && (() => this.render()));
    listRwd.array = rows.map((row, index) => ({
      row,
      claimed: this.isClaimed(index),
      unlocked: row.time <= seconds,
    }));
    boxTime.visible = rows.some(({ time }) => time >= seconds);
  }

  claim(prizeindex: number): void {
    // Nothing is marked as claimed here, so a refused claim leaves nothing to undo.
    this.sendRpcNotice(OnlineCmd.REQ_RET_ONLINE_RWD, { prizeindex });
  }
}

provideManager("onlineManager", OnlineManager);
