/*
 * Shows two logs, one above the other, in a single panel that scrolls. Both lists repeat the same
 * line and have an empty scroll, so the panel around them is the part that scrolls. The heading of
 * the second log has a var and the first has none, since only what stands below a growing list
 * needs moving.
 */
import { colors, sizes } from "#builder/art/palette";
import { Frame, Mark, Strong } from "#kit";

/**
 * As wide as its list. With the gap, a line takes 25 + 10 = 35.
 */
const line = (
  <box width={520} height={25}>
    <html
      name="html"
      width={520}
      fontSize={sizes.small}
      sample={{ html: "晚霞<span color='#c5c5c5'>获得了</span><span color='#9e6fc1'>高级招募令*1</span>" }}
    />
  </box>
);

/** What was won lately: by the player, and by everybody. */
export default (
  <scene width={620} height={720} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="tip" width={620} height={720} mouse />
    <Strong text="抽奖记录" y={26} width={620} align="center" color={colors.gold} fontSize={sizes.heading} />
    <panel var="pLog" x={40} y={80} width={540} height={600} scroll="vertical">
      <Strong text="我的记录" x={0} y={0} color={colors.pale} />
      <list var="listSelfLog" x={10} y={40} width={520} height={80} spaceY={10} scroll="" cell={line} />
      <Strong var="labSrv" text="全服记录" x={0} y={150} color={colors.pale} />
      <list var="listSrvLog" x={10} y={210} width={520} height={80} spaceY={10} scroll="" cell={line} />
    </panel>
    <Mark kind="close" var="btnClose" x={566} y={-14} />
  </scene>
);
