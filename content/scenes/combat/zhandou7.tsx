import { Dialog, Sign, StageReward, stageReward } from "#kit";

/** The chests that stand along the way of the adventure. */
export default (
  <Dialog title="通关奖励" width={690} height={1000}>
    <box {...stageReward} height={850}>
      <list
        var="listRwds"
        width={stageReward.width}
        height={820}
        spaceY={10}
        scroll="vertical"
        cell={<StageReward />}
      />
      <Sign kind="more" var="imgTipNext" x={(stageReward.width - 44) / 2} y={818} />
    </box>
  </Dialog>
);
