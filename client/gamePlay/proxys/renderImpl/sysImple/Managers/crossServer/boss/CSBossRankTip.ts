import { world } from "#client/game/acg/logic/world";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { kuafuboss1UI } from "#ui/kuafuboss1UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { partsOf } from "../../Others/ListCell";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { Wound } from "./BossRankCell";

/** All who have wounded a boss, the first three on their steps. */
export class CSBossRankTip extends TipsBase<kuafuboss1UI, { infos: readonly Wound[] }> {
  private readonly _figures: (PlayerUIRole | undefined)[] = [];

  static readonly getMe = single(() => create(CSBossRankTip, kuafuboss1UI));

  override renderInfo(): void {
    const { listRank, boxMy, icon0, icon1, icon2, box0, box1, box2 } = this._ui;
    const { infos } = this._info;
    listRank.array = infos;
    boxMy.dataSource = infos.find(({ onlyid }) => onlyid === world.data.OnlyId);
    for (const figure of this._figures.splice(0)) figure?.dispose();
    [icon0, icon1, icon2].forEach((place, index) => {
      const entry = infos[index];
      partsOf<{ name: Label }>([box0, box1, box2][index]).name.text = entry?.name ?? "";
      const figure = entry && FeatureTool.getUIModel(FeatureTool.getCosModelID(entry.bodyid));
      if (figure) place.addChild(figure);
      this._figures.push(figure);
    });
  }
}
