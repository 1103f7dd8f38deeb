/*
 * Lists the guilds and picks out the player's own. Each opening asks with REQ_CLAN_LIST; the
 * answer arrives as RET_RANK_LIST, is numbered and kept in _clanList even while the panel is
 * closed, and is drawn only when it is open.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guild4UI } from "#ui/guild4UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import type { RankedClan } from "./box/ClanBox2";
import { ClanCmd } from "./ClanCmd";
import { MyClanData } from "./MyClanData";

/** All guilds by their combat power, with the player's own apart. */
export class ClanRankPanel extends ManagerBase<guild4UI> {
  private _clanList: readonly RankedClan[] = [];

  static readonly getMe = single(() => create(ClanRankPanel, guild4UI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanCmd.RET_RANK_LIST]: ({ infos }) => {
      // The rank is the place in the server's order, so the first entry gets 1 and the third 3;
      // nothing is sorted here.
      this._clanList = infos.map((clan, index) => ({ ...clan, rank: index + 1 }));
      if (this.isOpen) this.render();
    },
  });

  get ClanList(): readonly RankedClan[] {
    return this._clanList;
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.clanManager);
  }

  override afterOpen(): void {
    this.sendRpcNotice(ClanCmd.REQ_CLAN_LIST);
  }

  private render(): void {
    const { listClan, boxMyInfo } = this._ui;
    const mine = this._clanList.find(({ clanID }) => clanID === MyClanData.CalnId);
    // Without a match boxMyInfo stays as it was.
    if (mine) boxMyInfo.dataSource = mine;
    listClan.array = this._clanList;
  }
}
