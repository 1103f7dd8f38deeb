/*
 * Shows one gem with buttons for fewer and more. The cell keeps no count: a press goes to
 * GemComPanel, which changes the shared choice and refreshes its list.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";
import type { GemChoice } from "./GemComPanel";

interface Parts {
  ctn: Container;
  reduce: Button;
  add: Button;
  num: Label;
}

/** A gem that can come out of a merged bag, and how many of it are wanted. */
export class GemChooseBox extends ListCell<GemChoice, Parts> {
  protected override prepare(): void {
    this.parts.reduce.on("click", this, () => this.change(false));
    this.parts.add.on("click", this, () => this.change(true));
  }

  protected override render(choice: GemChoice): void {
    const { ctn, reduce, add, num } = this.parts;
    UITools.showItem(ctn, choice.data).canOperate = false;
    reduce.disabled = choice.cnt === 0;
    // Only a plain false leaves the button enabled. If the panel isn't found, the chain gives
    // undefined and nothing can be added.
    add.disabled = found("GemComPanel")?.getMe().setGray(choice) !== false;
    num.text = choice.cnt;
  }

  private change(add: boolean): void {
    found("GemComPanel")?.getMe().refreshSelect(this.dataSource!, add);
  }
}
