import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { create } from "#engine/create";
import { AdvFmtManager } from "../card/format/AdvFmtManager";
import { single } from "../Others/single";

/** The line-up that goes out for a cell. Those who hold others stay where they are. */
export class DomainFormat extends AdvFmtManager {
  static readonly getMe = single(() => create(DomainFormat));

  /** The line-up begins without anybody: who went last is away now, or has lost. */
  override afterOpen(): void {
    this._store.forget(this._openType);
    super.afterOpen();
  }

  protected override reqSave(): void {
    if (this.placed.length) super.reqSave();
    else SendMsgTools.message("至少需要上阵1个英雄");
  }
}
