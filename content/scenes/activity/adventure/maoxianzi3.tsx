/*
 * Lists lap rewards as scrolling rows whose inner parts get the names given in one table.
 */
import { Dialog, RewardRow, Sign } from "#kit";

/**
 * Shared by list and row, so that a row fills the list exactly.
 */
const width = 640;
const names = { rewards: "listRound", button: "btnGet", dot: "imgRed", progress: "progress", goal: "desc" };

/** The rewards for laps on the dice board. */
export default (
  <Dialog title="圈数奖励" width={720} height={1000}>
    <list
      var="listRounds"
      width={width}
      height={816}
      spaceY={10}
      scroll="vertical"
      cell={<RewardRow is="adventure.AdventureRoundRewardCell" names={names} width={width} />}
    />
    <Sign kind="more" var="imgTipNext" x={338} y={940} />
  </Dialog>
);
