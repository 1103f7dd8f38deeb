import { PLACES } from "#client/gamePlay/rules/lineUps";
import type { Container } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import type { Card } from "../../card/cardBase/Card";
import { CardCamp } from "../../card/type/CardCamp";
import { ListCell } from "../../Others/ListCell";
import type { FmtSlot } from "./FmtGrid";

/** One of the teams that fight a match together. */
export interface ShownTeam {
  /** Its place in the order, from 1. */
  index: number;
  zhenfatype: number;
  cp: number;
  /** Nobody sees who is in it. */
  sec?: boolean;
  /** There is nobody to be shown. */
  hide?: boolean;
  /** Its heroes by their positions. */
  fmts: readonly (Card | undefined)[];
  /** Whom to tell where the player drags it; the opponent's teams stay where they are. */
  order?: Order;
}

/** What listens to a row that is dragged; it names rows from 0. */
interface Order {
  checkDragSelect(y: number, from: number): void;
  checkDragBox(y: number, from: number): void;
}

interface Parts {
  name: Label;
  cp: Label;
  imgZhenfa: Picture;
  cards: List;
  boxPos: Container;
  /** Marks the place to which another row is dragged. */
  dragSelect?: Container;
}

/** From one row to the next, and the last of them. */
const ROW = 130;
const LAST = 2;

/** The row over which one is dragged. */
export const rowAt = (y: number): number => Math.round(y / ROW);

/** A team with its heroes, which the player may drag to another place of the order. */
export class FormatBox<Team extends ShownTeam = ShownTeam> extends ListCell<Team, Parts> {
  private readonly _drag = new Drag(this);

  protected override prepare(): void {
    this.setDragSelect(false);
    this.on("mousedown", this, this.press);
    this.on("dragmove", this, () => this.dataSource?.order?.checkDragSelect(this.y, this.dataSource.index - 1));
    this.on("dragend", this, this.release);
  }

  protected override showData(team: Team | undefined): void {
    if (team) super.showData(team);
    else this.parts.cp.text = 0;
  }

  protected override render(team: Team): void {
    const { zhenfatype, cp, sec, hide, fmts } = team;
    const { parts } = this;
    parts.name.text = this.tellName(team);
    parts.cp.text = sec ? "？？？？" : cp;
    parts.imgZhenfa.skin = CardCamp.getWordRes(zhenfatype);
    parts.boxPos.visible = !sec;
    parts.cards.array = Array.from({ length: PLACES }, (_, place): FmtSlot | undefined => {
      if (sec) return { sec: true };
      return hide ? { hide: true } : fmts[place];
    });
  }

  protected tellName({ index }: Team): string {
    return `【队伍${index}】`;
  }

  setDragSelect(isShown: boolean): void {
    if (this.parts.dragSelect) this.parts.dragSelect.visible = isShown;
  }

  private press(): void {
    if (!this.dataSource?.order) return;
    this._drag.area = { x: this.x, y: 0, width: 0, height: LAST * ROW };
    this.zOrder = 1;
    this._drag.start();
  }

  private release(): void {
    const { y } = this;
    const { order, index = 1 } = this.dataSource ?? {};
    this.zOrder = 0;
    this.y = (index - 1) * ROW;
    order?.checkDragBox(y, index - 1);
  }
}
