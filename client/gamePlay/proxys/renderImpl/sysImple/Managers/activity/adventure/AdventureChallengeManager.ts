/*
 * Shows the fight that waits on the player's cell of the dice board: its reward and the enemy's
 * line-up. The cell's `param1` leads to a robot row, whose `copyid` leads to the monsters. The
 * challenge goes through the line-up screen, which gets `board.process` to call. A cell that is
 * already dealt with leaves the button disabled.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { maoxianzi2UI } from "#ui/maoxianzi2UI";
import type { Partner } from "../../arena/PartnerItem";
import { CardFormatType } from "../../card/format/CardFormatType";
import { ItemTool } from "../../item/ItemTool";
import { single } from "../../Others/single";
import { BoardWindow } from "./BoardWindow";
import { board } from "./board";

/** The cell of the list for each position of a line-up. */
const pos2Index = [1, 0, 2, 4, 3, 5] as const;

/** Somebody stands in the way. */
export class AdventureChallengeManager extends BoardWindow<maoxianzi2UI> {
  static readonly getMe = single(() => create(AdventureChallengeManager, maoxianzi2UI));

  override refreshPanel(): void {
    const { listRwd, listRobot, btnChallenge } = this._ui;
    // Without a cell, or without its `param1`, robot 1 is shown.
    const { param1: robotid = 1, bprocess } = board.here ?? {};
    const { reward, copyid } = TplTable.getTbl("mydb_qimiaorobot_tbl").getTplInfo(robotid)!;
    listRwd.array = ItemTool.splitAsItems(reward);
    // An own empty object for each of the six cells, so that positions without a monster still
    // take up their place.
    const partners: Partner[] = pos2Index.map(() => ({}));
    // `value` is the position in the line-up and `type` the creature. Position 3, for instance,
    // goes to cell 4 of the list.
    for (const { type, value } of readPairs(QueryTools.findTpl(copyid, "mydb_insgenmon_tbl")?.monInfo))
      partners[pos2Index[value]] = { tpl: QueryTools.getCretTpl(type), noClick: true };
    listRobot.array = partners;
    btnChallenge.disabled = bprocess === true;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnChallenge, btnCancel } = this._ui;
    if (target === btnCancel) this.closeMe();
    if (target === btnChallenge) SysRef.cardFormatManager.openID(CardFormatType.HUNT, () => board.process());
  }
}
