/*
 * Shows one team of a group as a row and lets the player hide it, open its relic panel or drag it.
 * Rendering turns the record's card ids into heroes, from whom both the list and the summed power
 * come. A drag passes through press, moved and dropped, which share a flag and the starting
 * height; the row only reports its height, and MultiFmtSumPanel handles the exchange.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import { Drag } from "#engine/controls/Drag";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell, partsOf } from "../../../Others/ListCell";
import { CardCamp } from "../../type/CardCamp";
import { CardFormatType } from "../CardFormatType";
import { findOwned } from "../FormatStore";
import { MultiFmtSumPanel } from "../MultiFmtSumPanel";
import type { TeamRecord } from "../TeamGroupDraft";

interface TeamParts {
  fmt: List;
  imgRelicName: Picture;
  /** Opponents don't see the team. */
  hide: CheckBox;
  cp: Label;
  btnIndex: Label;
  imgZhenfa: Picture;
  /** Lights up while another team is dragged here. */
  dragSelect: Container;
}

const NO_RELIC = "bq_wzb.png";
const IN_HAND = 1000;

/** A team of a group. Dragged to another one, it changes places with that. */
export class CardFormatCell extends ListCell<TeamRecord, { boxDrag: Container }> {
  private readonly _drag = new Drag(this);
  private _team!: TeamParts;
  private _draging = false;
  private _home = 0;

  protected override prepare(): void {
    const { boxDrag } = this.parts;
    this._team = partsOf<TeamParts>(boxDrag);
    this._team.dragSelect.visible = false;
    this._team.hide.on("change", this, this.toggleHidden);
    boxDrag.on("mousedown", this, this.press).on("click", this, this.click);
    this.on("dragmove", this, this.moved).on("dragend", this, this.dropped);
  }

  protected override render({ cards, type, ishide, relic, zhenfatype, teamIndex }: TeamRecord): void {
    const { fmt, imgRelicName, hide, cp, btnIndex, imgZhenfa } = this._team;
    // One entry for each place, so the list keeps its length when places are empty. An empty place
    // is looked up with id 0, and a hero who isn't found adds 0 to the power: 500 and 300 with
    // nobody else give 800.
    const heroes = Array.from({ length: PLACES }, (_, place) => findOwned(cards[place]?.cardonlyid ?? 0));
    fmt.array = heroes.map(card => ({ card }));
    cp.text = heroes.reduce((sum, hero) => sum + (hero?.Cp ?? 0), 0);
    btnIndex.text = teamIndex;
    imgZhenfa.skin = CardCamp.getWordRes(zhenfatype);
    const relicName = QueryTools.findTpl(relic, "mydb_shenqi_tbl")?.nameRes;
    imgRelicName.skin = getFullResUrl("uiACBase", relicName ?? NO_RELIC);
    hide.visible = CardFormatType.needHide(type);
    hide.selected = ishide;
  }

  private toggleHidden(): void {
    const { type } = this.dataSource!;
    const { selected } = this._team.hide;
    // The record is changed along with the manager, so that rendering it again keeps the player's
    // choice.
    this.dataSource!.ishide = selected;
    SysRef.cardFormatManager.setHide(type, selected);
  }

  private click({ target }: ClickEvent): void {
    if (target === this._team.imgRelicName) SysRef.cardFormatManager.openRelicPanel(this.dataSource!.type);
  }

  // ---- dragging

  /** Another team can be dropped here. */
  set isTarget(isTarget: boolean) {
    this._team.dragSelect.visible = isTarget;
  }

  private press({ target }: ClickEvent): void {
    // Only a press on the box itself starts a drag; one whose target is the check box or the relic
    // picture doesn't move the row.
    if (target !== this.parts.boxDrag) return;
    this._draging = true;
    this._home = this.y;
    this.zOrder = IN_HAND;
    this._drag.start();
  }

  private moved(): void {
    if (this._draging) MultiFmtSumPanel.getMe().checkExchangePos(this, this.y);
  }

  private dropped(): void {
    if (!this._draging) return;
    this._draging = false;
    // The height must be read before the row jumps back, or the panel would get the starting
    // height instead of where the finger let go. A row that starts at 120 and is dropped at 310
    // stands at 120 again, and 310 is reported.
    const { y } = this;
    this.pos(0, this._home);
    this.zOrder = 0;
    MultiFmtSumPanel.getMe().checkExchange(this, y);
  }
}
