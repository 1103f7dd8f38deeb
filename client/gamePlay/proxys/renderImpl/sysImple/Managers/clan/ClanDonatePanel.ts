/*
 * Shows what the guild can gain and how often the member may still donate today. The level is
 * taken once at opening and picks the table rows for the present and the next level. A message
 * about the donations made draws everything again, and leaving the guild closes the window.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guild9UI } from "#ui/guild9UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { PrivilegeType } from "../Others/PrivilegeType";
import { single } from "../Others/single";
import { ClanCmd } from "./ClanCmd";
import { mayEnterAsMember } from "./entry";
import { MyClanData } from "./MyClanData";

const RULES = 11;

const plain = (text: string): string => RTTool.cStr(text, "#87655e");

/** Members give gold or ingots to their guild. */
export class ClanDonatePanel extends ManagerBase<guild9UI> {
  protected override readonly rules = RULES;
  /** The guild's level when it opened. */
  private _level = 0;

  static readonly getMe = single(() => create(ClanDonatePanel, guild9UI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanCmd.MSG_PLAYER_GIVE_TIMES]: () => this.refresh(),
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
  });

  override beforeOpen(): boolean {
    return mayEnterAsMember();
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.clanManager);
  }

  override afterOpen(): void {
    // Has to come before refresh, which looks up both rows by it.
    this._level = MyClanData.clanLev;
    this.refresh();
  }

  /** The hall shows what has come to the funds. */
  override afterClose(): void {
    // The window also closes when the player has left his guild. The name is then empty, and there
    // is nothing to ask for.
    if (MyClanData.ClanName) this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO);
  }

  refresh(): void {
    if (!this._ui) return;
    const { labLev, labDesc, listType, htmlDesc } = this._ui;
    // At the highest level there is no next row, and the line about more members stays blank.
    const next = QueryTools.findTpl(this._level + 1, "mydb_clanlevel_tbl");
    labLev.text = this._level;
    labDesc.text = next ? `人数上限提升至${next.limit}人` : "";
    listType.array = QueryTools.findTpl(this._level, "mydb_clanlevel_tbl")?.payGet.split(";");
    // One donation allowed and one made leave 0, which turns red. Before any count has come, none
    // is taken as made.
    const left = SysRef.othersManager.getVIPTimeByType(PrivilegeType.DONATE) - (MyClanData.GiveTime?.nTimes ?? 0);
    htmlDesc.html =
      plain("今日可捐献") + RTTool.cStr(left, left ? "#3b9063" : "#bc3131") + plain("次，每日0点重置捐献次数");
  }
}
