import type { Pair } from "#client/game/resource/format/lists";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { stage } from "#engine/Stage";
import type { Label } from "#engine/text/Label";
import { AttrType } from "../attr/AttrType";
import { partsOf } from "../Others/ListCell";

/** An attribute that can be chosen. */
export interface AttrOption extends Pair {
  /** How near it comes to the best value. */
  per?: string;
}

interface Row {
  options: readonly AttrOption[];
  index: number;
}

const OPTION = 36;
const colors = { chosen: "#493333", other: "#b6a198" };

/** Rows in each of which one attribute is chosen from a list that drops down; none is chosen twice. */
export class AttrChoice {
  private _pools: readonly (readonly AttrOption[])[] = [];
  private _chosen: (AttrOption | undefined)[] = [];
  private _open = -1;

  /** @param valueOf what a chosen attribute will be worth */
  constructor(
    private readonly _rows: List,
    private readonly _drop: List,
    private readonly _valueOf: (option: AttrOption) => number = ({ value }) => value,
  ) {
    _rows.renderHandler = cell => this.renderRow(cell);
    _drop.renderHandler = cell => this.renderOption(cell);
    _drop.visible = false;
  }

  /** The chosen types in the order of the rows; nothing while a row is open. */
  get types(): number[] | undefined {
    const types = this._pools.flatMap((_, index) => this._chosen[index]?.type ?? []);
    return types.length === this._pools.length ? types : undefined;
  }

  /** Offers other attributes, none of them chosen. */
  offer(pools: readonly (readonly AttrOption[])[]): void {
    this._pools = pools;
    this._chosen = [];
    this._rows.array = pools.map((options, index): Row => ({ options, index }));
    this.close();
  }

  close(): void {
    this._drop.visible = false;
    this._open = -1;
  }

  /** A press beside the lists closes the one that has dropped down. */
  pressed(target: Container): void {
    if (!this._rows.contains(target) && !this._drop.contains(target)) this.close();
  }

  private renderRow(cell: Container): void {
    const row = (cell as Container & { dataSource?: Row }).dataSource;
    if (!row) return;
    const { btnChoose, labCon, attr, per } = partsOf<{
      btnChoose: Container;
      labCon: Label;
      attr: Label;
      per?: Label;
    }>(cell);
    const chosen = this._chosen[row.index];
    labCon.text = chosen ? AttrType.toName(chosen.type, false) : "请选择";
    attr.text = chosen ? AttrType.toStr(chosen.type, this._valueOf(chosen)) : "";
    if (per) per.text = chosen?.per;
    btnChoose.off("click", this).on("click", this, () => this.drop(row, cell));
  }

  private drop({ options, index }: Row, cell: Container): void {
    const list = this._drop;
    const taken = this._chosen.filter((_, row) => row !== index).map(option => option?.type);
    this._open = index;
    list.array = options.filter(({ type }) => !taken.includes(type));
    list.height = list.array.length * OPTION;
    const { x, y } = list.parent!.globalToLocal(cell.localToGlobal({ x: 0, y: cell.height }));
    const bottom = list.parent!.globalToLocal({ x: 0, y: stage.height }).y;
    list.pos(x, Math.min(y, bottom - list.height));
    list.visible = true;
  }

  private renderOption(cell: Container): void {
    const option = (cell as Container & { dataSource?: AttrOption }).dataSource;
    if (!option) return;
    const { desc } = partsOf<{ desc: Label }>(cell);
    desc.text = AttrType.toName(option.type, false);
    desc.color = this._chosen[this._open]?.type === option.type ? colors.chosen : colors.other;
    cell.off("click", this).on("click", this, () => {
      this._chosen[this._open] = option;
      this.close();
      this._rows.refresh();
    });
  }
}
