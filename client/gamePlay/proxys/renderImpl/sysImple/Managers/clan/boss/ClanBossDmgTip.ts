/*
 * Shows the whole damage ranking of one boss, as the boss page hands it over. showInfo keeps the
 * ranking and opens the panel; afterOpen then fills the steps of the first three, the list and the
 * player's own row from it, so this panel asks the server for nothing itself. A tap on a row shows
 * the line-up of the member who stands there.
 */
import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { create } from "#engine/create";
import { guildboss1UI } from "#ui/guildboss1UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { ManagerBase } from "../../ManagerBase";
import { FirstThree } from "../../Others/runtime/FirstThree";
import { single } from "../../Others/single";
import { RankType } from "../../rank/RankType";
import { showLineUp } from "../../rank/visit";
import type { Wounds } from "./ClanBossManager";

/** What a row shows, by the names of its parts. */
const showRow = (rank: number, name: string, damage: number | string, icon?: string) => {
  // Without a medal the label falls back to the rank, and a rank of 0, for somebody without a
  // place, to 未上榜.
  const medal = RankType.getRankIcon(rank);
  return {
    name,
    dmg: damage,
    icon: { resID: icon },
    imgRank: { skin: medal && getFullResUrl("uiACBase", medal) },
    labRank: medal ? "" : rank || "未上榜",
  };
};

/** All who have wounded a boss, the first three on their steps. */
export class ClanBossDmgTip extends ManagerBase<guildboss1UI> {
  protected override readonly keepsOthers = true;

  private _wounds?: Wounds;
  private readonly _first = new FirstThree<Wounds["infos"][number]>(
    entry => entry?.szname ?? "虚位以待",
    ({ bodyId, titleId }) => FeatureTool.getCosUIModel(bodyId, false, titleId),
  );

  static readonly getMe = single(() => create(ClanBossDmgTip, guildboss1UI, undefined, "guild.json"));

  showInfo(wounds: Wounds): void {
    // Kept before the panel opens, because afterOpen reads it without a check.
    this._wounds = wounds;
    this.openMe();
  }

  override initPanel(): void {
    const { listRank } = this._ui;
    listRank.selectEnable = true;
    listRank.selectHandler = index => {
      if (index < 0) return;
      // Cleared so that the same row can be tapped again; a call with -1 ends at the check above.
      listRank.selectedIndex = -1;
      const { ownerId } = this._wounds!.infos[index];
      if (ownerId !== world.data.OnlyId) showLineUp(ownerId);
    };
  }

  override afterOpen(): void {
    const { listRank, boxMy } = this._ui;
    const { infos } = this._wounds!;
    this._first.show(this._ui, infos);
    const rows = infos.map(({ rank, szname, damage, headId }) =>
      showRow(rank, szname, damage, FeatureTool.getIcon(headId)),
    );
    listRank.array = rows;
    const { name } = MyLogicData;
    // The rows carry no ownerId, so the player's own is found by name.
    boxMy.dataSource = rows.find(row => MyLogicData.isMe(row.name)) ?? showRow(0, name, "--", SexType.getMyIcon());
  }
}
