/*
 * Offers rare items as cards, marks the one that is tapped, and asks the server for it once its
 * button is pressed. Each opening starts without a choice; the list's select handler then redraws
 * the marks, while clicks decide between taking and closing. Closing without taking sends nothing.
 */
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { centreOf, fly, placeOf } from "#client/game/acg/render/sysTools/utils/flight";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yuanzheng8UI } from "#ui/yuanzheng8UI";
import { ManagerBase } from "../ManagerBase";
import { pulse } from "../Others/runtime/pulse";
import { HExpdBuffCell } from "./HExpdBuffCell";
import { HeroExpdCmd } from "./HeroExpdCmd";

const GLOW = "1063";
const GLOW_BELOW_MIDDLE = 18;
const CHOSEN = 1.1;
const FLIGHT = 600;

/** Rare items of which the player takes one. A tap beside them puts the choice off: it waits on its stage. */
export class HExpdBuffSelector extends ManagerBase<yuanzheng8UI> {
  protected override readonly keepsOthers = true;

  private _glow?: SkeletonEffect;

  static readonly getMe = single(() => create(HExpdBuffSelector, yuanzheng8UI, "yuanzheng8", "yuanzheng.json"));

  get view(): yuanzheng8UI {
    return this._ui;
  }

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { strict4Close: true, noShield: true });
    this._ui.listBuffs.selectHandler = () => this.showChosen();
  }

  override preOpen(): void {
    const { listBuffs } = this._ui;
    // Cleared before the new items come, so that the last choice doesn't fall on one of them.
    listBuffs.selectedIndex = -1;
    listBuffs.array = SysRef.heroExpdManager.canGetBuffs;
    // A card's own render leaves scale, order and button alone, so marks from an earlier choice
    // are undone here.
    this.showChosen();
  }

  override afterClose(): void {
    this.dropGlow();
  }

  private get cells(): HExpdBuffCell[] {
    return this._ui.listBuffs.cells as HExpdBuffCell[];
  }
  private get chosen(): HExpdBuffCell | undefined {
    // With nothing selected the index is -1, which gives undefined.
    return this.cells[this._ui.listBuffs.selectedIndex];
  }

  private showChosen(): void {
    const { chosen } = this;
    for (const cell of this.cells) {
      const isChosen = cell === chosen;
      cell.root.scale(isChosen ? CHOSEN : 1);
      // The enlarged card would otherwise be overlapped by neighbours drawn after it.
      cell.zOrder = Number(isChosen);
      cell.btnSelect.visible = isChosen;
    }
    // The old glow hangs on the card chosen before and has to go, even when nothing is chosen now.
    this.dropGlow();
    if (!chosen) return;
    const { root } = chosen;
    this._glow = ResGetTools.playSkEffect(root, GLOW, "texiao", true);
    this._glow?.pos(root.width / 2, root.height / 2 + GLOW_BELOW_MIDDLE);
    // At index 0 it is drawn behind the card's pictures and text.
    if (this._glow) root.setChildIndex(this._glow, 0);
  }

  private dropGlow(): void {
    this._glow?.dispose();
    this._glow = undefined;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (!HExpdBuffCell.holds(target)) this.closeMe();
    else if (target === this.chosen?.btnSelect) this.take(this.chosen);
  }

  private take(cell: HExpdBuffCell): void {
    // The flight starts from where the card stands, so it is measured before the screen closes.
    this.stow(cell);
    // The item's own index is sent, not its position in the list.
    this.sendRpcNotice(HeroExpdCmd.REQ_GET_BUFF, { pos: cell.dataSource!.index });
    this.closeMe();
  }

  /** Lets a copy of the card fly to the button with those that the player has. */
  private stow(cell: HExpdBuffCell): void {
    const map = SysRef.heroExpdManager.view;
    // Without the map there is nowhere to fly to; the item is still requested.
    if (!map) return;
    // A copy flies because the real card belongs to the list, which closes at once. It is
    // destroyed on arrival, shrunk to nothing.
    const copy = this._ui.listBuffs.makeCell() as HExpdBuffCell;
    copy.dataSource = cell.dataSource;
    const done = () => {
      copy.destroy();
      pulse(map.btnSkills, 1.5, 300, 200);
    };
    fly(copy, map, placeOf(cell), centreOf(map.btnSkills), FLIGHT, { values: { scaleX: 0, scaleY: 0 }, done });
  }
}
