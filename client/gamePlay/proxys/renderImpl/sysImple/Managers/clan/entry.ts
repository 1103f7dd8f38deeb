import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import { FunID } from "../Others/FunID";
import { MyClanData } from "./MyClanData";

/** Whether the player can come to what only members do; if not, he is told why. */
export function mayEnterAsMember(): boolean {
  if (!SysRef.funcopenManager.panelCanOpen(FunID.CLAN)) return false;
  if (!MyClanData.ClanName) SendMsgTools.message("尚未加入家族");
  return MyClanData.ClanName !== "";
}
