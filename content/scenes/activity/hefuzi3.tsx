import { Dialog, RewardRow, Sign } from "#kit";

const names = {
  goal: "labReqTitle",
  rewards: "listItem",
  button: "btnGet",
  dot: "imgTip",
  progress: "labReqNum",
};

/** All rewards for merge points. */
export default (
  <Dialog title="积分奖励" width={690} height={960}>
    <list
      var="lisgRwd"
      width={610}
      height={782}
      spaceY={10}
      scroll="vertical"
      cell={<RewardRow is="Hefu.HefuGiftCell" names={names} width={610} />}
    />
    <Sign kind="more" var="imgTipDown" x={323} y={906} />
  </Dialog>
);
