/*
 * Draws one row of the tower list and answers its two clicks. `render` turns the flags of a
 * `Floor` into a look: cleared, open to a challenge, or under clouds. `enter` reads the same flags
 * to choose between a sweep, the challenge panel and a refusal. Both click handlers look up
 * `dataSource` when the click comes, so they act on the floor the cell holds at that moment.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import type { MonsterModel } from "./MonsterModel";
import { PracticeTowerChaPanel } from "./PracticeTowerChaPanel";
import { type Floor, monstersByPlace } from "./TowerState";

type Parts = {
  btnCha: Button;
  info: Container;
  imgBG: Container;
  imgState: Container;
  labFloor: Label;
  imgMask: Container;
} & Record<`model${0 | 1 | 2 | 3 | 4 | 5}`, MonsterModel>;

const places = [0, 1, 2, 3, 4, 5] as const;

/** A floor of the trial tower. The monsters of the next one can be seen from afar. */
export class PracticeTowerItem extends ListCell<Floor, Parts> {
  protected override prepare(): void {
    this.parts.btnCha.on("click", this, this.enter);
    this.parts.info.on("click", this, () => PracticeTowerChaPanel.getMe().showPanel(this.dataSource!, true));
  }

  protected override render({ tpl, index, com, curFloor, maxFloor, topFloor }: Floor): void {
    const { parts } = this;
    parts.labFloor.text = `第${index}层`;
    parts.imgState.visible = com;
    parts.imgBG.visible = !com;
    parts.imgMask.visible = maxFloor;
    parts.btnCha.visible = !maxFloor;
    parts.btnCha.label = com ? "扫荡" : "挑战";
    parts.btnCha.skin = getFullResUrl("uiACBase", com ? "sbtn_blue_small.png" : "sbtn_red_small.png");
    const monsters = curFloor || topFloor ? monstersByPlace(tpl.insID) : [];
    // Writes all six places each time, with 0 where no monster stands, so that a cell given
    // another floor drops the monsters it showed before.
    for (const place of places) parts[`model${place}`].dataSource = monsters[place] ?? 0;
  }

  private enter(): void {
    const floor = this.dataSource!;
    // `com` has to be asked first: a cleared floor is swept at once, without the panel.
    if (floor.com) PracticeTowerChaPanel.getMe().reqChaOrWipe(1, floor);
    else if (floor.curFloor || floor.topFloor) PracticeTowerChaPanel.getMe().showPanel(floor);
    else SendMsgTools.message("请先通关前置关卡");
  }
}
