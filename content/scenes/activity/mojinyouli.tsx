import { ActivityList, ActivityPage, RewardRow } from "#kit";

/** Goals of treasure hunters. */
export default (
  <ActivityPage>
    <ActivityList var="listRwd" more="imgNext" cell={<RewardRow is="limit.UpStarBox" />} />
  </ActivityPage>
);
