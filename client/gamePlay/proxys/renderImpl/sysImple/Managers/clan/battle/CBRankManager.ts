/*
 * Switches between the guild ranking, the player ranking and the rewards of the stages. The two
 * rankings are requested each time their tab is shown, and their notices fill the list and the own
 * row; the stages come from templates that clanBattleManager already holds. The server sends the
 * entries without places, so placeAll numbers them by their order.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { isSameName } from "#client/game/acg/render/sysTools/utils/names";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guildwar1UI } from "#ui/guildwar1UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { MyClanData } from "../MyClanData";
import { CBInfoType } from "./CBInfoType";
import { ClanBattleCmd } from "./ClanBattleCmd";

const [CLANS, PLAYERS, STAGES] = [0, 1, 2];

/** Somebody with his place in a ranking; without one he isn't in it. */
export type Placed<Entry> = Entry & { rank?: number };

/** Everybody with his place, and the own entry with the one of whoever has this name. */
function placeAll<Entry extends { szName: string }>(
  ranks: readonly Entry[],
  own: Entry | null | undefined,
  name: string,
) {
  // The place is the index plus 1, so the order of the server's list must be kept.
  const all = ranks.map((entry, index): Placed<Entry> => ({ ...entry, rank: index + 1 }));
  // The own entry comes separately and gets its place by name: if the name stands at index 2, the
  // place is 3. If it isn't in the list, rank is undefined; if there is no own entry at all, mine
  // is undefined, which the ranking cells show as not having taken part.
  const mine: Placed<Entry> | undefined = own
    ? { ...own, rank: all.find(({ szName }) => isSameName(szName, name))?.rank }
    : undefined;
  return { all, mine };
}

/** The rankings of the season, and what its stages bring. */
export class CBRankManager extends ManagerBase<guildwar1UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(CBRankManager, guildwar1UI, undefined, "guildWar.json"));

  protected override readonly hears = hearing({
    [ClanBattleCmd.UPDATE_CLAN_RANK]: ({ ranks, myInfo }) => {
      // The answer may come after the panel was closed; the next opening asks anew.
      if (!this.isOpen) return;
      const { all, mine } = placeAll(ranks, myInfo, MyClanData.ClanName);
      this._ui.boxMyClanRankInfo.dataSource = mine;
      this._ui.listClan.array = all;
    },
    [ClanBattleCmd.UPDATE_PLAYER_RANK]: ({ ranks, myInfo }) => {
      if (!this.isOpen) return;
      const { all, mine } = placeAll(ranks, myInfo, MyLogicData.name);
      this._ui.boxMyRankInfo.dataSource = mine;
      this._ui.listPlayer.array = all;
    },
  });

  override initPanel(): void {
    const { tabRankType, listStageRwd, imgTipMoreStage } = this._ui;
    tabRankType.selectHandler = () => this.render();
    // toReversed makes a copy, so the order of the manager's own array, which others may read,
    // isn't changed.
    listStageRwd.array = SysRef.clanBattleManager.stageTplArr.toReversed();
    UITools.bindListScrollTip(listStageRwd, imgTipMoreStage);
  }

  override afterOpen(): void {
    this.render();
  }

  /**
   * Runs on opening and on each change of tab. A ranking keeps its former rows until the answer
   * arrives, while the own stage is filled in at once.
   */
  private render(): void {
    const { tabRankType, boxClanList, boxPlayerList, boxStageRwd } = this._ui;
    const tab = tabRankType.selectedIndex;
    boxClanList.visible = tab === CLANS;
    boxPlayerList.visible = tab === PLAYERS;
    boxStageRwd.visible = tab === STAGES;
    if (tab === STAGES) this.showMyStage();
    else SysRef.clanBattleManager.reqUIInfo(tab === CLANS ? CBInfoType.CLAN_RANK : CBInfoType.PLAYER_RANK);
  }

  private showMyStage(): void {
    const { name, seasonRwd } = SysRef.clanBattleManager.myStageTpl;
    this._ui.labMyStage.text = name;
    this._ui.listMyStageRwd.array = ItemTool.splitAsItems(seasonRwd);
  }
}
