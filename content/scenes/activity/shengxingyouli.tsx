import { ActivityList, ActivityPage, RewardRow } from "#kit";

/** Goals with their rewards, as most activities have them. */
export default (
  <ActivityPage>
    <ActivityList var="listRwd" more="imgNext" cell={<RewardRow is="limit.UpStarBox" />} />
  </ActivityPage>
);
