/*
 * Lists missed activities as rows, each with a line of html, its rewards and a button to get them
 * back, under two tabs for the free way and the paid one. The button holds both faces: its label,
 * and a cost line that is hidden at first.
 */
import { buttonColors, colors, strokes } from "#builder/art/palette";
import {
  ActivityList,
  ActivityPage,
  activityRoom,
  Btn,
  Choice,
  CostLine,
  Frame,
  Html,
  IconCell,
  Mark,
  Tabs,
} from "#kit";

/**
 * Start of the class path that the cell completes.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * The cell measures from this width, so it follows the room. The rewards end at width - 218 and
 * the button starts at width - 206, which leaves 12 between them and 22 at the right.
 */
const width = activityRoom.width - 40;

/** Something that was missed, and what one time of it would have brought. */
const Missed = () => (
  <control is={`${screens}.ResRecovery.ResRecoveryBox`} width={width} height={172}>
    <Frame kind="row" width={width} height={172} />
    <Html name="name" x={26} y={14} width={width - 52} sample={{ html: "日常副本·聚宝洞　可找回2次" }} />
    <list
      name="listItem"
      x={22}
      y={52}
      width={width - 240}
      height={106}
      spaceX={10}
      scroll="horizontal"
      cell={<IconCell />}
    />
    <Btn name="btnGet" label="免费找回" x={width - 206} y={70} width={184} height={68}>
      <CostLine
        name="iconBox"
        y={14}
        color={colors.white}
        stroke={strokes.button}
        strokeColor={buttonColors.orange.outline}
        pin={{ centerX: 0 }}
        visible={false}
      />
    </Btn>
  </control>
);

/** What was left unplayed yesterday, and how it comes back. */
export default (
  <ActivityPage
    skin="ui/common/bg_zhaohui.png"
    time={false}
    buttons={
      <Tabs var="tabRecoveryType" width={376} height={58} gap={12}>
        <Choice label="免费找回" width={182} />
        <Choice label="元宝找回" width={182} />
      </Tabs>
    }
  >
    <Mark kind="help" var="btnIntro" x={682} y={-280} />
    <ActivityList var="listItem" nothing="昨天没有错过任何奖励" more="imgTip" cell={<Missed />} />
  </ActivityPage>
);
