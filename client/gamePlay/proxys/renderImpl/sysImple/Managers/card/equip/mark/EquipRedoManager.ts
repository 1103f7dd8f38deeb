/*
 * Replaces the mark of a piece by another and lists the heroes in the team whose camp fits the
 * present one. A click sends the request, after a question if the wearer would lose a fitting
 * mark. The answer comes through equipMarkManager, which calls playEff here; the inherited roll
 * then ends in stopped().
 */
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import type { ClickEvent } from "#engine/ClickEvent";
import { stAwakenEquipRegenCampmark as codes } from "#messages/codes";
import { provideManager } from "#sys/SysRef";
import { mingkeUI } from "#ui/mingkeUI";
import { MessageBox } from "../../../messageBox/MessageBox";
import type { Card } from "../../cardBase/Card";
import { CardTool } from "../../cardBase/CardTool";
import { CardCamp } from "../../type/CardCamp";
import { wearerOf } from "../wearer";
import { MarkRoll } from "./MarkRoll";

const HELP = 1092;

/** The greatest first. */
const byRank = (a: Card, b: Card): number => b.Star - a.Star || b.Level - a.Level || b.Cp - a.Cp;

/** Gives a piece the mark of another camp, and tells who would like the one that it has. */
export class EquipRedoManager extends MarkRoll<mingkeUI> {
  protected override readonly rules = HELP;
  constructor() {
    super(mingkeUI);
  }

  override renderInfo(): void {
    const { listCard, labCamp, tabCamp } = this._ui;
    const { equipInfo, mark = -1 } = this._info;
    this.showPiece(equipInfo?.markRedo);
    listCard.array = CardTool.getCardsByCamp2(mark)
      .filter(({ OnlyID }) => CardTool.isInTeam(OnlyID))
      .sort(byRank);
    labCamp.text = `以下英雄需要这件${CardCamp.getNameTitle(mark)}印记装备`;
    // The roll sets out from the present mark: at index 2 playEff begins its count with 3, and the
    // first step moves on to the next tab.
    tabCamp.selectedIndex = CardCamp.campArr.indexOf(mark);
  }

  /**
   * The button that playEff disabled works again at once, as a piece can be redone repeatedly. The
   * mark is written now, but the redraw waits until the effect is removed, and is left out if the
   * screen has been closed by then.
   */
  protected override stopped(effect?: SkeletonEffect): void {
    this._ui.btnDone.disabled = false;
    this.playBeside(this._ui.boxEff1);
    this.tell(codes.ER_REGEN_SUCC);
    this.takeMark();
    if (effect) effect.once("removed", this, () => this.isOpen && this.renderInfo());
    else this.renderInfo();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone } = this._ui;
    if (target !== btnDone) return;
    const redo = (): void => this.request(codes.EP_REGEN);
    if (this.suitsWearer) MessageBox.showMsg("当前印记与穿戴的英雄相符，重铸后会变成其他印记，是否继续？", redo);
    else redo();
  }

  /** Only then the mark makes its hero stronger. */
  private get suitsWearer(): boolean {
    return CardTool.getCard(wearerOf(this._info) ?? 0)?.Camp === this._info.mark;
  }
}

provideManager("equipRedoManager", EquipRedoManager);
