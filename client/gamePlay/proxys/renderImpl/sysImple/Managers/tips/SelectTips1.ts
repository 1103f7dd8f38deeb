import { create } from "#engine/create";
import { daojutips15UI } from "#ui/daojutips15UI";
import { SelectTips } from "./SelectTips";

/** The tip of a choice box that lies in another one: it only shows what there is. */
export class SelectTips1 extends SelectTips {
  private static _inner?: SelectTips1;

  static override getMe(): SelectTips1 {
    SelectTips1._inner ??= create(SelectTips1, daojutips15UI, "daojutips15", "", false);
    return SelectTips1._inner;
  }

  override initPanel(): void {
    super.initPanel();
    this._ui.boxGetWay.visible = false;
  }
}
