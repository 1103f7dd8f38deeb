/*
 * Lists fights of the guild war and asks the server for them anew after each opening and each
 * change of tab. The request goes out through clanBattleManager; the answer comes back as an
 * INFO_CHLG_RCD notice, whose entries are copied with stars added for the list.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guildwar8UI } from "#ui/guildwar8UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { CBInfoType } from "./CBInfoType";
import { ClanBattleCmd } from "./ClanBattleCmd";

/** The fights of the player, or of his guild. */
export class CBChlgRcdPanel extends ManagerBase<guildwar8UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(CBChlgRcdPanel, guildwar8UI, undefined, "guildWar.json"));

  /**
   * An answer that arrives while the panel is closed is dropped, since afterOpen asks again
   * anyway.
   */
  protected override readonly hears = hearing({
    [ClanBattleCmd.INFO_CHLG_RCD]: ({ infos }) => {
      if (!this.isOpen) return;
      // only the attacker can win stars
      this._ui.listRcd.array = infos.map(({ info, star }) => ({
        ...info,
        attacker: { ...info!.attacker, star },
        target: { ...info!.target, star: 0 },
      }));
    },
  });

  override initPanel(): void {
    const { tabType, listRcd, imgTipMore } = this._ui;
    tabType.selectHandler = () => this.ask();
    UITools.bindListScrollTip(listRcd, imgTipMore);
  }

  override afterOpen(): void {
    this.ask();
  }

  /**
   * The index of the selected tab goes along as the last argument and decides whose fights are
   * asked for.
   */
  private ask(): void {
    SysRef.clanBattleManager.reqUIInfo(CBInfoType.CHLG_RCD, 0, "", this._ui.tabType.selectedIndex);
  }
}
