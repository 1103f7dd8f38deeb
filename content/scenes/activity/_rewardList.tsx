import { Dialog, RewardRow, Sign } from "#kit";

const names = {
  goal: "labReqTitle",
  rewards: "listItem",
  button: "btnGet",
  dot: "imgTip",
  progress: "labReqNum",
};

/** A window with all rewards for something that is counted; `cell` is the class of one, within the activities' folder. */
export const RewardList = ({ title, cell }: { title: string; cell: string }) => (
  <Dialog title={title} width={690} height={960}>
    <list
      var="lisgRwd"
      width={610}
      height={782}
      spaceY={10}
      scroll="vertical"
      cell={<RewardRow is={cell} names={names} width={610} />}
    />
    <Sign kind="more" var="imgTipDown" x={323} y={906} />
  </Dialog>
);
