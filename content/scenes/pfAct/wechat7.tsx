import { Btn, Dialog, Html, Mark, Strong } from "#kit";
import { PerkHead, PerkRow, perkButton, perkRow } from "./_perks";

const LIVE_COIN = 702031;

const task = (
  <PerkRow is="LiveTaskCell">
    <Strong name="labProg" {...perkButton} y={34} align="center" sample={{ text: "12/30" }} />
  </PerkRow>
);

/** What players can do in a live stream of the game, and how long they have streamed today. */
export default (
  <Dialog title="直播任务" width={720} height={1110}>
    <PerkHead icon={LIVE_COIN}>
      <Html
        var="labDailyTime"
        x={140}
        y={48}
        width={260}
        color="#fdf5c4"
        sample={{ html: "已直播<span color='#50bc83'>2</span>小时<span color='#50bc83'>5</span>分钟" }}
      />
      <Mark kind="help" var="btnIntro" x={382} y={39} />
      <Btn var="btnShop" label="积分商店" color="green" x={444} y={28} width={176} />
    </PerkHead>
    <list var="listTask" width={perkRow.width} height={800} spaceY={10} scroll="vertical" cell={task} />
  </Dialog>
);
