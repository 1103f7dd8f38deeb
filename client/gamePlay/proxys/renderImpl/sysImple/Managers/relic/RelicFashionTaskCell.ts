/*
 * Asks the server to activate a skin by one of its tasks, naming both as RelicFashionManager wrote
 * them into the cell's data.
 */
import { SysRef } from "#sys/SysRef";
import { RelicFashionCmd } from "./RelicFashionCmd";
import { type RelicTask, RelicTaskBox } from "./RelicTaskBox";

/** A task that brings a skin. */
export class RelicFashionTaskCell extends RelicTaskBox {
  protected override doneClick({ fashionID, taskIndex }: RelicTask): void {
    SysRef.sendRpcNotice(RelicFashionCmd.REQ_ACTIVE, { nId: fashionID, nTaskIndex: taskIndex });
  }
}
