/*
 * Lays out a page that reads downwards: a description, a panel with the next reward and the
 * progress towards it, and a button for the full list. The count is split into labCurNum and
 * labMaxNum, which an hbox sets side by side, so "25" and "/40" read as one number.
 */
import { ActivityPage, activityRoom, Btn, Frame, Heading, Html, ItemCell, Progress, RedDot, Strong, Text } from "#kit";

/**
 * Leaves 42 free on both sides, matching the x of the panel. The row and the bar within it keep 60
 * on either side.
 */
const inside = activityRoom.width - 84;

/** How many heroes the player has called, and the next of the rewards for that. */
export default (
  <ActivityPage centred>
    <Html
      var="htmlDesc"
      x={62}
      y={44}
      width={inside - 40}
      leading={10}
      align="center"
      sample={{ html: "活动期间累计招募英雄，次数越多，奖励越丰厚。" }}
    />
    <Frame kind="panel" x={42} y={176} width={inside} height={400}>
      <Heading title="下一份奖励" x={(inside - 320) / 2} y={24} />
      <list var="listPrevRwd" x={46} y={96} width={inside - 92} height={148} spaceX={26} cell={<ItemCell />} />
      <row x={60} y={276} width={inside - 120} justify="between">
        <Text text="招募次数" />
        <hbox height={30}>
          <Strong var="labCurNum" sample={{ text: "25" }} />
          <Strong var="labMaxNum" sample={{ text: "/40" }} />
        </hbox>
      </row>
      <Progress var="progRwd" color="orange" x={60} y={318} width={inside - 120} />
    </Frame>
    <Btn var="btnRwdList" label="全部奖励" size="wide" x={(activityRoom.width - 270) / 2} y={640}>
      <RedDot var="imgTipRwd" x={246} y={-4} />
    </Btn>
  </ActivityPage>
);
