import { ActivityList, ActivityPage, RewardRow } from "#kit";

const names = { rewards: "listItem", button: "btnGet", dot: "tip", progress: "pro" };

/** Amounts to be paid in all, with their rewards. */
export default (
  <ActivityPage>
    <ActivityList var="listRwd" more="imgNext" cell={<RewardRow is="newSer.SuperChargeBox" names={names} />} />
  </ActivityPage>
);
