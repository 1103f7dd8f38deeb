/*
 * Lays out a page with a description, a panel for the next reward with the points towards it, and
 * a button for the full list. Points and goal share the one label labJifen, as in "250/300", so
 * both are written in a single text.
 */
import { ActivityPage, activityRoom, Btn, Frame, Heading, Html, ItemCell, Progress, RedDot, Strong, Text } from "#kit";

/**
 * Leaves 42 on both sides. The list, the row and the bar keep another 60 within the panel.
 */
const inside = activityRoom.width - 84;

/** The merge points that a player has, and the next of their rewards. */
export default (
  <ActivityPage centred>
    <Html
      var="htmlActivity"
      x={42}
      y={40}
      width={inside}
      leading={10}
      sample={{ html: "庆典期间参与玩法即可获得合服积分：" }}
    />
    <Frame kind="panel" x={42} y={196} width={inside} height={390}>
      <Heading title="下一份奖励" x={(inside - 320) / 2} y={24} />
      <list var="listPrevRwd" x={60} y={92} width={inside - 120} height={148} spaceX={26} cell={<ItemCell />} />
      <row x={60} y={262} width={inside - 120} justify="between">
        <Text text="我的积分" />
        <Strong var="labJifen" width={220} align="right" sample={{ text: "250/300" }} />
      </row>
      <Progress var="progBar" color="orange" x={60} y={304} width={inside - 120} />
    </Frame>
    <Btn var="btnLibao" label="全部奖励" size="wide" x={(activityRoom.width - 270) / 2} y={640}>
      <RedDot var="imgTipRwd" x={246} y={-4} />
    </Btn>
  </ActivityPage>
);
