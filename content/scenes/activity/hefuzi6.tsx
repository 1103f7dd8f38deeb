import { ActivityList, ActivityPage, RewardRow } from "#kit";

const names = { rewards: "listItem", button: "btnGet", dot: "imgTips" };

/** Tasks for the days of the celebration. */
export default (
  <ActivityPage banner="imgAD">
    <ActivityList var="listRwd" more="img_tips" cell={<RewardRow is="Hefu.HefuTaskBox" names={names} />} />
  </ActivityPage>
);
