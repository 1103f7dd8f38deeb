/*
 * Lists the applicants, each with buttons to refuse or accept, and puts the count and the two
 * buttons for all of them below the list.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Portrait, Small, Strong, Text } from "#kit";
import { boxes } from "./_clan";

const width = 640;
/**
 * The list must keep this width too, as 12 + 616 + 12 fills the tray. Five rows with gaps of 8
 * take 592 of its 636, so part of a sixth shows.
 */
const row = { width: 616, height: 112 };

/**
 * The answer buttons belong to the row and carry names, while btnRefuse and btnAgree are vars of
 * the dialog and appear once.
 */
const applicant = (
  <control is={`${boxes}.ClanApplyBox`} {...row}>
    <Frame kind="row" {...row} />
    <Portrait icon="imgIcon" x={16} y={12} level="labLev" />
    <Strong name="labName" x={120} y={22} sample={{ text: "s1.慕容雪" }} />
    <Small name="labCP" x={120} y={64} color={colors.text} sample={{ text: "战斗力:158200" }} />
    <Btn name="btnNo" label="拒 绝" size="small" color="red" x={342} y={31} />
    <Btn name="btnYes" label="同 意" size="small" color="green" x={474} y={31} />
  </control>
);

/** Players who want to join the guild. */
export default (
  <Dialog title="申请列表" width={710} height={900}>
    <box width={width} height={660}>
      <Frame kind="tray" x={0} y={0} width={width} height={660} />
      <list
        var="listApply"
        nothing="还没有人申请加入"
        x={12}
        y={12}
        width={616}
        height={636}
        spaceY={8}
        scroll="vertical"
        cell={applicant}
      />
    </box>
    <row width={width} justify="between">
      <Text var="labAppNum" width={200} sample={{ text: "申请者：3/100" }} />
      <row gap={14}>
        <Btn var="btnRefuse" label="全部拒绝" color="red" />
        <Btn var="btnAgree" label="全部同意" color="green" />
      </row>
    </row>
  </Dialog>
);
