/*
 * Lays out the guild's daily activity: the level with its progress, attributes and reward on top,
 * and the scrolling list of today's tasks below. A bar and the text on it are separate elements,
 * so both have to be updated when progress changes. OnBar spreads its props last, which lets a
 * caller override its defaults, and it stands after its bar with the same x, y and width so that
 * it is drawn over it. The task rows are filled by their own class through names, the rest through
 * vars.
 */
import { bars } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import type { Elements } from "#builder/scenes/elements";
import { Btn, Dialog, Frame, IconCell, OnDark, RedDot, Sign, Small, Strong, Text } from "#kit";

/**
 * Package part of the row's class path; the control joins it with ".ClanTaskCell" to get the full
 * path.
 */
const tasks = "gamePlay.proxys.renderImpl.sysImple.Managers.clan.task";
/**
 * Shared by the upper frame, the heading row and the task box, so their edges line up. Positions
 * inside the upper frame are plain numbers and don't follow it: the bar, for one, ends at 220 +
 * 396 = 616, 24 before the edge.
 */
const width = 640;
/**
 * The width leaves 12 on both sides of the 640 wide box. Six rows with gaps of 8 take 6 * 96 + 5 *
 * 8 = 616, so they fit the list's height of 620 without scrolling.
 */
const row = { width: 616, height: 96 };

/** What stands on a bar. */
const OnBar = (props: Elements["label"]) => (
  <OnDark height={26} align="center" valign="middle" fontSize={sizes.small} {...props} />
);

/**
 * The tick for a finished task lies over the place of btnAct and starts hidden, so the two are
 * meant to take turns: showing one calls for hiding the other. The bar's value is a fraction from
 * 0 to 1, as the sample pair shows with 0.5 beside "1/2".
 */
const task = (
  <control is={`${tasks}.ClanTaskCell`} {...row}>
    <Frame kind="row" {...row} />
    <Strong name="desc" x={24} y={16} width={250} sample={{ text: "挑战家族首领" }} />
    <bar {...bars.green} name="barTime" x={24} y={54} width={240} value={0.5} />
    <OnBar name="time" x={24} y={54} width={240} sample={{ text: "1/2" }} />
    <Small text="每次活跃" x={296} y={37} />
    <Strong name="val" x={390} y={34} width={60} color={colors.good} sample={{ text: "10" }} />
    <Btn name="btnAct" label="前 往" size="small" color="blue" x={474} y={23} />
    <Sign kind="ticked" name="finish" x={508} y={24} visible={false} />
  </control>
);

/** What members do every day for their guild, and the level that it brings them. */
export default (
  <Dialog title="家族活跃" width={710} height={1120}>
    <Frame width={width} height={268}>
      <Text text="活跃等级" x={24} y={22} />
      <Strong var="labLev" x={130} y={12} fontSize={sizes.title} color={colors.amber} sample={{ text: "3" }} />
      <Text var="imgLev" text="级" x={160} y={22} />
      <bar {...bars.orange} var="barProgress" x={220} y={24} width={396} value={0.4} />
      <OnBar var="labProgress" x={220} y={24} width={396} sample={{ text: "40/140" }} />
      <box var="boxAttr" x={24} y={66} width={592} height={32}>
        <Small text="全体英雄" x={0} y={4} />
        <list
          var="listAttrs"
          x={100}
          y={0}
          width={492}
          height={32}
          repeatX={3}
          repeatY={1}
          spaceX={6}
          scroll=""
          cell={<Strong width={160} height={32} fontSize={sizes.small} color={colors.good} />}
        />
      </box>
      <Frame kind="tray" x={16} y={106} width={608} height={146}>
        <list
          var="listRwd"
          x={16}
          y={20}
          width={354}
          height={106}
          repeatX={3}
          repeatY={1}
          spaceX={14}
          scroll=""
          cell={<IconCell />}
        />
        <Small var="labEff" x={380} y={22} width={214} align="center" sample={{ text: "活跃等级4级可领" }} />
        <Btn var="btnGet" label="领取" x={392} y={58}>
          <RedDot var="imgTipGet" x={168} y={-6} />
        </Btn>
      </Frame>
    </Frame>
    <row width={width} justify="between">
      <row gap={8}>
        <Strong text="今日任务" />
        <Small var="labAct" width={260} sample={{ text: "(今日获得活跃45)" }} />
      </row>
      <box width={180} height={34}>
        <Text var="labPreview" text="查看全部奖励 >" width={180} color={colors.good} mouse />
        <RedDot var="imgTipTask" x={160} y={-14} />
      </box>
    </row>
    <box width={width} height={644}>
      <Frame kind="tray" x={0} y={0} width={width} height={644} />
      <list var="listTask" x={12} y={12} width={row.width} height={620} spaceY={8} scroll="vertical" cell={task} />
    </box>
  </Dialog>
);
