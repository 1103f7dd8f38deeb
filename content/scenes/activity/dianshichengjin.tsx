import { ActivityList, ActivityPage, Btn, RewardRow } from "#kit";

const names = { rewards: "listItem", button: "btnGet", dot: "imgTips" };

/** Goals of an event in which something is counted, and the ways to its ranking. */
export default (
  <ActivityPage
    banner="imgAD"
    buttons={
      <>
        <Btn var="btnRank" label="排行奖励" size="small" />
        <Btn var="btnRwd" label="排行榜" size="small" color="blue" />
      </>
    }
  >
    <ActivityList var="listRwd" more="imgNext" cell={<RewardRow is="loop.PointGoldBox" names={names} />} />
  </ActivityPage>
);
