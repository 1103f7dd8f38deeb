import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { describeRole } from "#client/pf/role";
import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { device } from "#engine/host/device";

type TaskRow = TplRows["mydb_meirimubiao_tbl"];

/** Platforms count by their own numbers. */
const [IOS, OTHERS] = [1, 2];

/** Tells the platform's data service, where there is one, of a live task; nobody waits for the answer. */
function report(path: string, { rwd }: TaskRow, more: object): void {
  const { dataHost } = GameArgs;
  if (!dataHost) return;
  const { openid, roleid, rolename, serverid, servername } = describeRole();
  const body = {
    openid,
    roleid: String(roleid),
    rolename,
    serverid,
    servername,
    // how many live coins it brings: they stand first
    amount: rwd.split(/[_|]/)[1],
    gameid: LoginInfo.appID,
    platformid: device.iOS ? IOS : OTHERS,
    ...more,
  };
  void SimAPI.sendURLRequest(dataHost + path, JSON.stringify(body), "json", undefined, undefined, "post");
}

export const reportDone = (task: TaskRow): void =>
  report("/getInfo/getTask.php", task, { taskcode: task.index, taskname: task.name });

export const reportClaimed = (task: TaskRow): void => report("/getInfo/getExchange.php", task, { name: "直播币" });
