/*
 * Gathers the strings under which activity messages are sent and heard, so that managers can use
 * them as keys of their hears tables and as the first argument of sendRpcNotice. Most ids begin
 * with 28, but some belong to other groups such as 4, 13 or 23. A request and its answer may have
 * one id or two, so look up both names before using them. The one method wraps the request for a
 * reward.
 */
import { SysRef } from "#sys/SysRef";

/** Messages of the activities, and the one notice that activities send each other. */
export class ActivityCmd {
  static readonly REQ_ACT_RWD = "23.1";
  static readonly RET_ACT_RWD = "23.2";
  static readonly UPDATE_MAIN_ENTR = "28.4";
  static readonly REQ_GET_FB_RWD = "28.5";
  static readonly RET_GET_FB_RWD = "28.6";
  static readonly UPDATE_RD_TIP = "28.10";
  /**
   * CustomAct sends this with the activity and the line, and hears the details under
   * UPDATE_SUB_ACT.
   */
  static readonly REQ_UPDATE_SUB_ACT = "28.21";
  static readonly UPDATE_SUB_ACT = "28.22";
  static readonly REQ_UPDATE_ACT_STATE = "28.11";
  static readonly UPDATE_SUB_ACT_STATE = "28.20";
  /**
   * Request and answer share one id here and are told apart only by their direction. Changing one
   * means changing the other.
   */
  static readonly REQ_GET_SUB_ACT_RWD = "28.12";
  static readonly RET_GET_SUB_ACT_RWD = "28.12";
  static readonly SERVER_CHANGE = "28.27";
  static readonly RET_PASS_DAY = "28.29";
  static readonly MSG_RET_OVER = "4.21";
  static readonly MSG_PRIZE_GOTED = "28.30";
  static readonly MSG_COIN = "13.40";
  /**
   * Brings the bought times of a whole list of packs; CustomAct forgets its old counts when it
   * comes. MSG_CHARGE brings a single pack and changes only that one.
   */
  static readonly MSG_ALLCHARGE = "28.14";
  static readonly MSG_CHARGE = "28.15";
  static readonly REQ_CHARGE_BOX = "28.16";
  static readonly RET_TOMB = "28.79";
  static readonly RET_TOMB_GET = "28.80";
  static readonly REQ_TOMB_GET = "28.80";
  /**
   * Unlike many pairs here, this request and its answer have different ids, 28.81 and 28.82.
   */
  static readonly REQ_YYTRANS = "28.81";
  static readonly RET_YYTRANS = "28.82";
  static readonly MSG_YYTRANS = "28.83";
  static readonly MSG_CROSS_ACT = "28.91";
  static readonly MSG_ROSE_ACT = "28.92";
  static readonly MSG_DOMAIN_RETURN = "28.97";
  static readonly MSG_UPSTAR = "13.47";
  static readonly MSG_MORE_ACT = "28.98";
  static readonly REQ_MORE_ACT = "28.99";
  static readonly RET_MORE_ACT = "28.99";
  static readonly MSG_ACTIVITY_UPDATE = "28.100";
  static readonly MSG_YLTONGYONG = "28.106";
  static readonly REQ_FASHIONLOTTERY = "28.109";
  static readonly RET_FASHIONLOTTERY = "28.110";
  static readonly MSG_FHSHIONCOME = "28.111";
  static readonly REQ_NOTICEINVITER = "2.114";
  static readonly REQ_WECHAT_SHARE = "28.116";
  static readonly RET_WECHAT_SHARE = "28.116";
  static readonly MSG_WECHAT_SHARE = "28.117";
  static readonly REQ_ZX_LOTTERY = "28.118";
  static readonly RET_ZX_LOTTERY = "28.118";
  static readonly MSG_ZX_LOTTERY = "28.119";
  static readonly MSG_BLOCK = "28.122";
  static readonly RET_NOTICEINVITER = "2.115";
  static readonly RET_LOOPEVENT_INFO = "13.50";
  static readonly REQ_CARDCONVERT = "28.123";
  static readonly RET_CARDCONVERT = "28.123";
  static readonly MSG_CARDCONVERT = "28.124";
  static readonly MSG_QIXILOOT_INFO = "28.126";
  static readonly REQ_QIXILOOT_PERATE = "28.125";
  static readonly RET_QIXILOOT_PERATE = "28.125";
  static readonly REQ_GUDONGZHIHUAN = "28.127";
  static readonly RET_GUDONGZHIHUAN = "28.127";
  static readonly MSG_GUDONGZHIHUAN = "28.128";
  static readonly MSG_PLAYERREGRESSION = "28.129";
  static readonly RET_PLAYERREGRESSION = "28.130";
  static readonly REQ_PLAYERREGRESSION = "28.130";
  static readonly REQ_OA_RETURNPRIZE = "28.131";
  static readonly RET_OA_RETURNPRIZE = "28.131";
  /**
   * A word instead of a numbered id: this is the notice between activities.
   */
  static readonly OA_COST_CHANGED = "oacostchanged";

  /** Claims a line of an activity. */
  static getSubActRwd(activity: number, line: number): void {
    // The activity goes out as mainid and the line as subid. Both are numbers, so swapped
    // arguments would not be noticed by the compiler.
    SysRef.sendRpcNotice(ActivityCmd.REQ_GET_SUB_ACT_RWD, { mainid: activity, subid: line });
  }
}
