/*
 * Shows one lap reward with its progress and a button to claim it. A press sends the request
 * through the board, and the window's refresh after the answer shows the new state.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { LapReward } from "#client/gamePlay/rules/diceBoard";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { pbFAQueryOperate } from "#messages/codes";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { claimState, showClaim } from "../../Others/showClaim";
import { board } from "./board";

interface Parts {
  listRound: List;
  desc: HtmlText;
  progress: Label;
  btnGet: ScaleButton;
  imgRed: Container;
}

/** What so many laps earn. */
export class AdventureRoundRewardCell extends ListCell<LapReward, Parts> {
  protected override prepare(): void {
    this.parts.btnGet.on("click", this, () => {
      // The id goes out as param1; when the claim succeeds, the board adds the answer's param1 to
      // its claimed laps.
      board.ask(pbFAQueryOperate.EOT_GETROUNDPRIZE, this.dataSource!.id);
    });
  }

  protected override render({ id, reward }: LapReward): void {
    const { listRound, desc, progress, btnGet, imgRed } = this.parts;
    listRound.array = ItemTool.splitAsItems(reward);
    desc.html = `【行走圈数到达${id}圈】`;
    // The progress stops at the goal: for id 5, 3 laps give 3/5 and 7 laps give 5/5.
    progress.text = `${Math.min(board.laps, id)}/${id}`;
    showClaim(btnGet, imgRed, claimState(board.laps >= id, board.claimed.includes(id)), { wait: "领取" });
  }
}
