/*
 * Draws a stage with its stars and, on a click, makes it the dungeon's current one and opens the
 * fight panel.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { GemFightPanel } from "./GemFightPanel";
import type { GemStage } from "./GemProgress";
import { litStars } from "./litStars";

/** A stage on the map of its chapter. */
export class GemStageBox extends ListCell<GemStage, { bg: Picture; name: Label; star: List }> {
  protected override prepare(): void {
    this.on("click", this, () => this.dataSource && this.choose(this.dataSource));
  }

  protected override render({ tpl, cnt, info }: GemStage): void {
    const { bg, name, star } = this.parts;
    name.text = `第${tpl.pass}关`;
    // Only 0 is grey. The next stage to be played has -1, so it keeps its colour but shows no
    // stars.
    bg.gray = !cnt;
    star.visible = cnt > 0;
    litStars(star, info);
  }

  private choose(stage: GemStage): void {
    const { gemInsManager: dungeon } = SysRef;
    // A stage with 0 stars is still let through when the dungeon's own `data` points at it.
    if (!stage.cnt && dungeon.data?.tpl !== stage.tpl) return SendMsgTools.message("请通关前置关卡");
    dungeon.curData = stage;
    GemFightPanel.getMe().openMe();
  }
}
