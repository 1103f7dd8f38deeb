/*
 * Shows the chests' rewards in a panel, then a bar with five chests and the points so far, with
 * the maximum as a text of its own. A small preview panel is hidden at first; it comes last, so it
 * lies over the rest once it is shown.
 */
import { ActivityPage, activityRoom, ChestBar, Frame, IconCell, Strong, Text } from "#kit";

/**
 * The panel starts at 42, half of what is taken off here, and so stays centred.
 */
const inside = activityRoom.width - 84;

/** Chests for the activity points that returned players earn day by day. */
export default (
  <ActivityPage centred banner="imgAD">
    <Frame kind="panel" x={42} y={70} width={inside} height={226}>
      <Strong text="宝箱中的重礼" y={24} width={inside} align="center" />
      <list
        var="listPrevRwd"
        x={20}
        y={82}
        width={inside - 40}
        height={106}
        spaceX={14}
        repeatY={1}
        cell={<IconCell />}
      />
    </Frame>
    <box var="boxPro" x={(activityRoom.width - 640) / 2} y={372} width={640} height={180} mouseThrough>
      <ChestBar
        is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.PlayerRegression.PlayerRegreHYCell"
        bar="proRwd"
        points="labProRwd"
        chests="listRwd"
        count={5}
        label=""
      />
      <Text var="labMax" y={94} width={108} align="center" sample={{ text: "/1000" }} />
    </box>
    <Text text="完成每日目标可获得活跃度" y={312} width={activityRoom.width} align="center" />
    <Frame var="imgPreview" kind="panel" x={200} y={150} width={252} height={136} visible={false}>
      <list var="listShowItem" x={15} y={15} width={600} height={106} repeatY={1} spaceX={5} cell={<IconCell />} />
    </Frame>
  </ActivityPage>
);
