/*
 * Sends the request for a first mark and hears the answers to the mark command for two screens,
 * this one and equipRedoManager, since both ask under the same id. A success starts the roll on
 * the screen that still shows the piece. When the light stops there, stopped() tells the player,
 * writes the mark and redraws.
 */
import { world } from "#client/game/acg/logic/world";
import { readPairs } from "#client/game/resource/format/lists";
import type { ClickEvent } from "#engine/ClickEvent";
import { stAwakenEquipRegenCampmark as codes } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { mingke1UI } from "#ui/mingke1UI";
import type { ItemInfo } from "../../../item/ItemInfo";
import { hearing } from "../../../ManagerBase";
import { EquipMarkCmd } from "./EquipMarkCmd";
import { isMarked, MarkRoll } from "./MarkRoll";

/** Equipment that can carry a mark. */
const AWAKENED = 3;
const HELP = 1091;

/** Engraves the first mark of a camp into a piece. */
export class EquipMarkManager extends MarkRoll<mingke1UI> {
  protected override readonly rules = HELP;
  constructor() {
    super(mingke1UI);
  }

  protected override readonly hears = hearing({
    [EquipMarkCmd.RET_MARK]: answer => this.handleMark(answer),
  });

  private handleMark({ errCode, markVal, itemOnlyId }: netData.stAwakenEquipRegenCampmark): void {
    if (errCode === codes.ER_NEW_SUCC && this.shows(itemOnlyId)) this.playEff(markVal);
    else if (errCode === codes.ER_REGEN_SUCC && SysRef.equipRedoManager.shows(itemOnlyId))
      SysRef.equipRedoManager.playEff(markVal);
    else {
      this.tell(errCode);
      // Either screen may have put the hero's panel on hold with its request, so both let go when
      // no roll will do it.
      for (const roll of [this, SysRef.equipRedoManager]) roll.reveal();
    }
  }

  /** Whether a piece can get its first mark now. */
  checkTipEquip(piece: ItemInfo): boolean {
    const { type, markCost } = piece.equipInfo ?? {};
    if (type !== AWAKENED || isMarked(piece)) return false;
    return readPairs(markCost).every(one => world.data.bag.getItemCountByBaseId(one.type) >= one.value);
  }

  /**
   * With no tab selected, playEff counts from 0 and its first step lights index 0.
   */
  override afterOpen(): void {
    this._ui.tabCamp.selectedIndex = -1;
    super.afterOpen();
  }

  override renderInfo(): void {
    this.showPiece(this._info.equipInfo?.markCost);
  }

  /**
   * The success is told only now, so that the message doesn't give the camp away during the roll.
   */
  protected override stopped(): void {
    this.tell(codes.ER_NEW_SUCC);
    this.takeMark();
    this.renderInfo();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone } = this._ui;
    if (target === btnDone) this.request(codes.EP_NEW);
  }
}

provideManager("equipMarkManager", EquipMarkManager);
