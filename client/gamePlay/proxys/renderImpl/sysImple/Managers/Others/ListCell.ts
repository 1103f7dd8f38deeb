import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { giveData } from "#engine/controls/data";
import { followOwned } from "./followOwned";

/**
 * The base of lists' cells and of other boxes that scenes fill with named children. `Parts` tells these children, and
 * `render` shows a record on them:
 *
 *     class PriceCell extends ListCell<Price, { num: Label; sold?: Image }> {
 *       protected override render({ amount }: Price): void {
 *         this.parts.num.text = amount;
 *       }
 *     }
 *
 * Children named like a field of the record get its value before that; a boolean shows or hides them.
 */
export class ListCell<Data = unknown, Parts extends object = object> extends Box<Data> {
  /** It tells how much the player has of something: it is rendered again when he has more or less. */
  protected readonly showsOwned: boolean = false;
  private _parts?: Parts;

  /** The named children, also those in groups without a name. */
  protected get parts(): Parts {
    return (this._parts ??= partsOf<Parts>(this));
  }

  override childrenMade(): void {
    this._parts = undefined;
    this.prepare();
    if (this.showsOwned) followOwned(this, () => this.showData(this.dataSource));
  }

  /** Runs once, when the children are there. */
  protected prepare(): void {}

  protected override showData(data: Data | undefined): void {
    if (!data) return;
    this.fillParts(data);
    this.render(data);
  }

  private fillParts(data: Data): void {
    for (const [name, part] of Object.entries(this.parts) as [string, Container][]) {
      if (!Object.hasOwn(data as object, name)) continue;
      const value = data[name as keyof Data];
      if (typeof value === "boolean") part.visible = value;
      else giveData(part, value);
    }
  }

  /** Shows a record. Without one the cell keeps what it shows. */
  protected render(_data: Data): void {}
}

/** The children of a box by name, with those in groups without a name; of two with one name the first counts. */
export function partsOf<Parts extends object>(box: Container): Parts {
  const parts: Record<string, Container> = {};
  for (const child of box.children)
    if (child.name) parts[child.name] ??= child;
    else for (const [name, part] of Object.entries(partsOf(child))) parts[name] ??= part;
  return parts as Parts;
}
