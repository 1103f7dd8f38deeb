/*
 * Draws one cell of a monster list from a monster's id. Level, camp and job are set anew each
 * time, while the figure is kept as long as the id stays the same.
 */
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { CardCamp } from "../card/type/CardCamp";
import { CardJob } from "../card/type/CardJob";
import { showBasePicture } from "../grid/basePicture";
import { ListCell } from "../Others/ListCell";

interface Parts {
  imgInfoBg: Container;
  model: Container;
  camp: Image;
  level: Label;
  job: Image;
}

/** A monster as a figure, with its level, camp and job; its data is the monster's id, 0 for an empty place. */
export class MonsterModel extends ListCell<number, Parts> {
  private _shown = 0;
  private _figure?: Container;

  protected override showData(monster = 0): void {
    const { imgInfoBg, model, camp, level, job } = this.parts;
    const tpl = monster ? QueryTools.findTpl(monster, "mydb_monster_tbl") : undefined;
    // An id without a template counts as an empty place too.
    for (const part of [imgInfoBg, camp, job]) part.visible = tpl !== undefined;
    level.text = tpl?.level ?? "";
    if (tpl) {
      showBasePicture(camp, CardCamp.getGridFlagRes(tpl.camp));
      showBasePicture(job, CardJob.getIcon(tpl.job));
    }
    // Spares building the same figure again. `_shown` starts at 0, so a cell that is empty from
    // the start stops here as well.
    if (monster === this._shown) return;
    this._shown = monster;
    // The old figure goes first, also when the new id has none; otherwise it would stay in
    // `model`.
    this._figure?.destroy();
    this._figure = tpl && ModelType.getUIModelOfSceneID(monster, true);
    if (this._figure) model.addChild(this._figure);
  }
}
