/*
 * Lists every activity level with the player's own level and whether its reward was claimed. It
 * keeps no data: refresh reads all of it from the task manager, on opening and after each update
 * from the server.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guildjiangliUI } from "#ui/guildjiangliUI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { ClanCmd } from "../ClanCmd";

/** The rewards of all activity levels. */
export class ClanActRwdPanel extends ManagerBase<guildjiangliUI> {
  static readonly getMe = single(() => create(ClanActRwdPanel, guildjiangliUI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
  });

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.clanTaskManager);
  }

  override afterOpen(): void {
    this.refresh();
  }

  refresh(): void {
    // The manager calls this on every update, even when the panel has no screen to fill.
    if (!this._ui) return;
    const { level: lev, levels } = SysRef.clanTaskManager;
    this._ui.listRwd.array = levels.map(tpl => ({ tpl, lev, gotted: SysRef.clanTaskManager.isGotted(tpl.id) }));
  }
}
