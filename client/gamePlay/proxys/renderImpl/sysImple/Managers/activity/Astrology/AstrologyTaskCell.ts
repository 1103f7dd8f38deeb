/*
 * Sends the claim for a star task as an operation of the event's own message, with the task's id
 * as index.
 */
import { stZhanXingDestinyOperate as codes } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import type { EventTask } from "../EventTask";
import { TaskCell } from "../fest/runtime/TaskCell";
import { AstrologyCmd } from "./AstrologyCmd";

/** A task for the stars. */
export class AstrologyTaskCell extends TaskCell {
  protected override claim({ id: index }: EventTask): void {
    SysRef.sendRpcNotice(AstrologyCmd.REQ_ZHANXING_OPERATE, { optype: codes.OP_PRIZE, index });
  }
}
