import { Dialog, RewardRow } from "#kit";

const names = { rewards: "rewardList", button: "btnGet", dot: "imgTip", progress: "current", goal: "condition" };

/** All rewards of a ladder on the path of immortals. */
export default (
  <Dialog title="奖励预览" titleVar="labPanelTitle" width={720} height={1000}>
    <list
      var="rewards"
      width={640}
      height={836}
      spaceY={10}
      scroll="vertical"
      cell={<RewardRow is="findGod.TotalChargeCell" names={names} width={640} />}
    />
  </Dialog>
);
