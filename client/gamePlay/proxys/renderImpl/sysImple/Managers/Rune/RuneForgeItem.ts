/*
 * Draws one stone of the forge's bag and passes presses on to the forge panel, which owns the
 * choice. The cell asks runeForge whether its stone is chosen and keeps no mark of its own;
 * settingFruit refreshes the list while the panel is open.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import type { Stone } from "./stone";

/**
 * Equals RuneForgePanel.MAX_CNT.
 */
const MOST = 5;

/** A stone that can be forged; a press takes it into the choice or out of it. */
export class RuneForgeItem extends ListCell<Stone, { imgItem: Container; select: Container }> {
  protected override prepare(): void {
    this.on("click", this, this.onClick);
  }

  private get isChosen(): boolean {
    return SysRef.runeForge.selected(this.dataSource!.onlyid) !== undefined;
  }

  protected override render({ data }: Stone): void {
    UITools.showItem(this.parts.imgItem, data).canOperate = false;
    this.parts.select.visible = this.isChosen;
  }

  private onClick(): void {
    const stone = this.dataSource!;
    const { runeForge } = SysRef;
    // Taking out is tested first, so it still works with five stones chosen.
    if (this.isChosen) runeForge.settingFruit(stone, true);
    else if (runeForge.lenOfFruitArr === MOST) SendMsgTools.message("最多5个");
    else if (runeForge.lenOfFruitArr && stone.tpl.quality !== runeForge.quality) SendMsgTools.message("只能选择同品质");
    else runeForge.settingFruit(stone);
  }
}
