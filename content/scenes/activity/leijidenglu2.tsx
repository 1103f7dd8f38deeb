/*
 * Shows the time left above the shared Week, and keeps img5 and imgSelect only as hidden boxes of
 * one pixel, so that both vars exist.
 */
import { ActivityPage, activityRoom, Frame, Html, Small } from "#kit";
import { Week } from "./_launch";

/**
 * Matches the x of 42 with an equal margin on the right.
 */
const inside = activityRoom.width - 84;

/** A reward for each day after a hero has come. */
export default (
  <ActivityPage time={false} centred>
    <Frame kind="panel" x={42} y={34} width={inside} height={62} />
    <Html var="labTime" x={42} y={52} width={inside} align="center" sample={{ html: "剩余时间：5天03小时" }} />
    <box var="img5" width={1} height={1} visible={false} />
    <box var="imgSelect" width={1} height={1} visible={false} />
    <Week top={124} />
    <Small text="每登录一天，便可领取下一份奖励" x={42} y={640} width={inside} align="center" />
  </ActivityPage>
);
