import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell, partsOf } from "../../Others/ListCell";
import { CSArenaCmd } from "./CSArenaCmd";

/** A place of the podium, from 0; without anybody only that is told. */
export interface ThumbPlace extends Partial<netData.pbLeiTaiRankSingleInfo> {
  index: number;
}

interface Parts {
  name: Label;
  model: Container;
  title: IconApe;
  chlg: Button;
}

/** Titles of the first three stand under these keys. */
const FIRST_TITLE = 100;

/** One of the first three, to whom the player can give a thumb. Robots stand there unseen. */
export class ThumbBox extends ListCell<ThumbPlace, Parts> {
  private _figure?: Container;

  protected override prepare(): void {
    this.parts.chlg.on("click", this, () => {
      const { onlyId: targetonlyid } = this.dataSource?.sinfo ?? {};
      if (targetonlyid) SysRef.sendRpcNotice(CSArenaCmd.REQ_MSG, { querytype: CSArenaCmd.TYPE_THUMB, targetonlyid });
    });
  }

  protected override render({ index, sinfo, thumnum = 0 }: ThumbPlace): void {
    const { name, model, title, chlg } = this.parts;
    const row = QueryTools.findTpl(FIRST_TITLE + index, "mydb_tiantititle_tbl");
    const picture = row && QueryTools.findTpl(row.id, "mydb_title_tbl")?.titleRes;
    title.resID = picture;
    this._figure?.destroy();
    this._figure = sinfo ? FeatureTool.getCosUIModel(sinfo.bodyId) : undefined;
    if (this._figure) model.addChild(this._figure);
    name.text = sinfo?.myname ?? "虚位以待";
    chlg.visible = Boolean(sinfo);
    chlg.disabled = !SysRef.csArenaManager.hasThumbTime;
    const { num } = partsOf<{ num: Container }>(chlg);
    partsOf<{ num: Label }>(num).num.text = thumnum;
  }
}
