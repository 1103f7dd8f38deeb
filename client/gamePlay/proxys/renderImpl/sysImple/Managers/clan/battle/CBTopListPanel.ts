import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guildwar5UI } from "#ui/guildwar5UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { CBInfoType } from "./CBInfoType";
import { ClanBattleCmd } from "./ClanBattleCmd";

/** The height of a single champion's place, and what lies around a list of several. */
const SINGLE = 451;
const AROUND = 204;

/** The hall of champions, with a place for the one who is still to come. */
export class CBTopListPanel extends ManagerBase<guildwar5UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(CBTopListPanel, guildwar5UI, undefined, "guildWar.json"));

  protected override readonly hears = hearing({
    [ClanBattleCmd.UPDATE_TOP_LIST]: ({ infos }) => {
      if (this.isOpen) this.render(infos);
    },
  });

  override afterOpen(): void {
    SysRef.clanBattleManager.reqUIInfo(CBInfoType.TOP_LIST);
  }

  private render(champions: readonly netData.stClanBattleRankTop[]): void {
    const { _ui: ui } = this;
    const { listClan } = ui;
    const next = { clanId: 0, nVal: 0, szClanName: "", nSeason: (champions.at(-1)?.nSeason ?? 0) + 1 };
    const isAlone = !champions.length;
    listClan.centerY = isAlone ? 0 : undefined;
    listClan.height = isAlone ? SINGLE : ui.height - AROUND;
    listClan.array = [...champions, next];
    listClan.scrollTo(champions.length);
  }
}
