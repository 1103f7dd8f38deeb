/*
 * Fills the ranking, the player's own row and the figures of the first three from the one list
 * with which the tip is opened, taking its order and places as they are.
 */
import { world } from "#client/game/acg/logic/world";
import { create } from "#engine/create";
import { kuafuboss1UI } from "#ui/kuafuboss1UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { FirstThree } from "../../Others/runtime/FirstThree";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { Wound } from "./BossRankCell";

/** All who have wounded a boss, the first three on their steps. */
export class CSBossRankTip extends TipsBase<kuafuboss1UI, { infos: readonly Wound[] }> {
  private readonly _first = new FirstThree<Wound>(
    entry => entry?.name ?? "",
    ({ bodyid }) => FeatureTool.getUIModel(FeatureTool.getCosModelID(bodyid)),
  );

  static readonly getMe = single(() => create(CSBossRankTip, kuafuboss1UI));

  override renderInfo(): void {
    const { listRank, boxMy } = this._ui;
    const { infos } = this._info;
    listRank.array = infos;
    // Finds nothing for a player who has done no damage, because such entries are left out when
    // places are given; his row then gets no data.
    boxMy.dataSource = infos.find(({ onlyid }) => onlyid === world.data.OnlyId);
    this._first.show(this._ui, infos);
  }
}
