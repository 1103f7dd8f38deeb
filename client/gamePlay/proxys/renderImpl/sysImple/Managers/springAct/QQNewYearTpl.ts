/*
 * Derives the task table's row class from the shared column rules.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { redPacketTask } from "#client/gamePlay/rules/redPackets";

export class QQNewYearTpl extends rowsOf(redPacketTask) {}
