import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../../Others/ListCell";

export type StageRow = RowIn<"mydb_yuansudazhansanxiao_tbl">;

/** A stage, and how far the player is with it. */
export interface MirrorStage {
  readonly tpl: StageRow;
  /** Nothing before his first game. */
  readonly data?: netData.stXiaoXiaoleGameLevel;
  readonly canEnter: boolean;
}

/** A stage on the map of its chapter. */
export class MirrorStageBox extends ListCell<MirrorStage, { stars: Container; name: Label }> {
  protected override prepare(): void {
    this.on("click", this, this.press);
  }

  protected override render({ tpl, data, canEnter }: MirrorStage): void {
    const { stars, name } = this.parts;
    const [x, y] = tpl.pos.split("_").map(Number);
    this.pos(x, y);
    this.gray = !canEnter;
    name.text = `第${tpl.stage}关`;
    for (const [index, star] of stars.children.entries()) star.gray = !(data && data.star > index);
  }

  private press(): void {
    // the server hasn't told yet what is open
    if (!this.dataSource) return;
    const { tpl, canEnter } = this.dataSource;
    if (canEnter) SysRef.mirrorAct.openInfoTip(tpl);
    else SendMsgTools.message("请通过前置关卡");
  }
}
