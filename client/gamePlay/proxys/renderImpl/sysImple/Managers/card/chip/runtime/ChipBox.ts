import type { Container } from "#engine/Container";
import { ListCell } from "../../../Others/ListCell";

/** How a cell answers to a curio that is held over it. */
export const CellState = { PLAIN: 0, FREE: 1, REFUSED: 2 } as const;

/** A cell of a hero's grid. */
export class ChipBox extends ListCell<object, { bg: Container; en: Container; dis: Container }> {
  private _state: number = CellState.PLAIN;
  private _occupied = false;

  protected override prepare(): void {
    this.state = CellState.PLAIN;
  }

  get state(): number {
    return this._state;
  }
  set state(value: number) {
    this._state = value;
    this.parts.en.visible = value === CellState.FREE;
    this.parts.dis.visible = value === CellState.REFUSED;
  }

  /** A curio covers the cell. */
  get occupied(): boolean {
    return this._occupied;
  }
  set occupied(value: boolean) {
    this._occupied = value;
    this.visible = !value;
  }
}
