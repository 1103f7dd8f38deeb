import { PLACES } from "#client/gamePlay/rules/lineUps";
import type { Container } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import type { Card } from "../card/cardBase/Card";
import { CardCamp } from "../card/type/CardCamp";
import type { FmtSlot } from "../crossServer/csArena/FmtGrid";
import { ListCell } from "../Others/ListCell";

/** A member of a team with his line-up. */
export interface OrderMember {
  /** His place in the order, from 0. */
  index: number;
  name: string;
  zhenfatype: number;
  cp: number;
  /** Only his name is known. */
  sec: boolean;
  /** His heroes by their positions. */
  fmts: readonly (Card | undefined)[];
  /** Whom to tell where the player drags him; the opponents stay where they are. */
  order?: Order;
}

/** What listens to a row that is dragged. */
interface Order {
  checkDragSelect(y: number, index: number): void;
  checkDragBox(y: number, index: number): void;
}

interface Parts {
  name: Label;
  cp: Label;
  imgZhenfa: Picture;
  cards: List;
  boxPos: Container;
  /** Marks the place to which another one is dragged. */
  dragSelect: Container;
}

/** The height of a row, and of all places among which one can be dragged. */
export const ROW = 130;
const LAST = 2;

/** A member of a team, whom the player can drag to another place. */
export class TeamArenaOrderBox extends ListCell<OrderMember, Parts> {
  private readonly _drag = new Drag(this);

  protected override prepare(): void {
    this.setDragSelect(false);
    this.on("mousedown", this, this.press);
    this.on("dragmove", this, () => this.dataSource?.order?.checkDragSelect(this.y, this.dataSource.index));
    this.on("dragend", this, this.release);
  }

  protected override showData(member: OrderMember | undefined): void {
    if (member) super.showData(member);
    else this.parts.cp.text = 0;
  }

  protected override render({ name, zhenfatype, cp, sec, fmts }: OrderMember): void {
    const { parts } = this;
    parts.name.text = name;
    parts.cp.text = sec ? "？？？？" : cp;
    parts.imgZhenfa.skin = CardCamp.getWordRes(zhenfatype);
    parts.boxPos.visible = !sec;
    parts.cards.array = Array.from({ length: PLACES }, (_, place): FmtSlot | undefined =>
      sec ? { sec: true } : fmts[place],
    );
  }

  setDragSelect(isShown: boolean): void {
    this.parts.dragSelect.visible = isShown;
  }

  private press(): void {
    if (!this.dataSource?.order) return;
    this._drag.area = { x: this.x, y: 0, width: 0, height: LAST * ROW };
    this.zOrder = 1;
    this._drag.start();
  }

  private release(): void {
    const { y } = this;
    const { order, index = 0 } = this.dataSource ?? {};
    this.zOrder = 0;
    this.y = index * ROW;
    order?.checkDragBox(y, index);
  }
}
