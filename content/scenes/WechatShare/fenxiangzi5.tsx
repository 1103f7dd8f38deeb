/*
 * Shows two blocks of attributes, each filled through its own html var, above a line of progress
 * and the share button.
 */
import { ActivityPage, activityRoom, Frame, Heading, Html, Mark, Strong } from "#kit";
import { ShareButton } from "./_sharing";

/**
 * Leaves 42 on both sides; the texts keep another 30 inside that.
 */
const inside = activityRoom.width - 84;
/**
 * Centres a heading 320 wide, measured from the panel's edge and not the page's.
 */
const middle = (inside - 320) / 2;

/** What friends give to all heroes of whoever has invited them. */
export default (
  <ActivityPage banner="imgAD" time={false} buttons={<Mark kind="help" var="btnIntro" />} centred>
    <Frame kind="panel" x={42} y={40} width={inside} height={222}>
      <Heading title="好友之力" x={middle} y={20} />
      <Html var="htmlAttr1Str" x={30} y={78} width={inside - 60} leading={3} />
    </Frame>
    <Frame kind="panel" x={42} y={280} width={inside} height={254}>
      <Heading title="同袍之义" x={middle} y={20} />
      <Html var="htmlAttr2Str" x={30} y={78} width={inside - 60} leading={3} />
    </Frame>
    <Strong
      var="labStr"
      x={0}
      y={574}
      width={activityRoom.width}
      align="center"
      sample={{ text: "累计邀请到达60级的新用户（2/3）" }}
    />
    <ShareButton />
  </ActivityPage>
);
