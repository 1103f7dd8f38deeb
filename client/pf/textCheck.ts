import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { TextVerdict } from "./PfApi";
import { describeRole, paidTotal, vipLevel } from "./role";

/** What the service says of a text. */
interface Reply {
  code: number;
  data?: { status: number; content: string };
}

const BLOCKED = 0;
const ONLY_SELF = 2;

/** The operating systems by `mpf`. */
const systems = ["PC", "ANDROID", "IOS"];

/** What the service calls the chat's kinds of messages; the rest is one kind to it. */
const messageKinds = new Map([
  [1, 1],
  [7, 4],
  [5, 6],
]);
const OTHER_KIND = 9;

/** Has the platform judge a text before others see it. When it can't, the text stays with the player, who may try again. */
export function checkTextSensi(text: string, verdict: TextVerdict, type = 0, more?: { msgtype?: number }): void {
  const { roleid, rolename, serverid, servername, rolelevel, fightvalue } = describeRole();
  const body = {
    gameid: LoginInfo.appID,
    channelid: LoginInfo.channel,
    content: text,
    type,
    openid: LoginInfo.qid,
    userip: LoginInfo.clientIP,
    ports: LoginInfo.srvCfg?.gamePort2,
    roleid,
    rolename,
    serverid,
    servername,
    rolelevel,
    roleviplevel: vipLevel(),
    channel: 0,
    fightvalue,
    ostype: systems[LoginInfo.mpf],
    rechargeamount: paidTotal() / 10,
    ts: Date.now(),
    ...(more && { ...more, msgtype: messageKinds.get(Number(more.msgtype)) ?? OTHER_KIND }),
  };
  const decide = (reply: Reply | null): void => {
    if (reply?.code !== 200 || !reply.data) return verdict(false, text);
    const { status, content } = reply.data;
    if (status === ONLY_SELF) verdict(false, content, true);
    else verdict(status === BLOCKED, content);
  };
  const fail = (): void => SendMsgTools.message("网络异常，请稍后再试");
  const service = `${GameArgs.dataHost ?? ""}/getInfo/getSpeech.php`;
  void SimAPI.sendURLRequest(service, JSON.stringify(body), "json", decide, fail, "post");
}
