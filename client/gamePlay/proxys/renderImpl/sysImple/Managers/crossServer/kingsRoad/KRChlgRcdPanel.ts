/*
 * Asks for the duels of the selected tab on opening and at each change of tab. The answer comes
 * separately as INFO_CHLG_RCD and replaces the whole list, without a check of which tab asked for
 * it.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chaofanduanwei7UI } from "#ui/chaofanduanwei7UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { KingsRoadCmd } from "./KingsRoadCmd";
import { KROperType } from "./KROperType";

/** What each tab asks for. */
const requests = [KROperType.MY_CHLG_RCD, KROperType.MASTER_CHLG_RCD];

/** The player's duels, and those of the masters. */
export class KRChlgRcdPanel extends ManagerBase<chaofanduanwei7UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(KRChlgRcdPanel, chaofanduanwei7UI));

  protected override readonly hears = hearing({
    [KingsRoadCmd.INFO_CHLG_RCD]: ({ info }) => {
      // The message can arrive before the panel's screen exists.
      if (!this._ui) return;
      const { listRcd } = this._ui;
      // Entries with fightId -1 are left out. The filter makes a new array, so sorting the latest
      // duels to the top doesn't reorder the message.
      const duels = info.filter(({ fightId }) => fightId !== -1);
      listRcd.array = duels.sort((one, other) => other.dwTime - one.dwTime);
    },
  });

  override initPanel(): void {
    const { tabRcdType, listRcd, imgTipMore } = this._ui;
    tabRcdType.selectHandler = () => this.ask();
    UITools.bindListScrollTip(listRcd, imgTipMore);
  }

  override afterOpen(): void {
    this._ui.labMyLev.text = `当前您的段位：${SysRef.krManager.levTpl?.name ?? "无"}`;
    this.ask();
  }

  private ask(): void {
    // The order of requests has to match the order of the tabs.
    SysRef.krManager.sendOper(requests[this._ui.tabRcdType.selectedIndex]);
  }
}
