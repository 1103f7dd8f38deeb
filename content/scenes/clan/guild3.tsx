/*
 * Shows the members in a scrolling list, with counts and guild-wide buttons below. A single menu
 * of operations, imgOpt, stands outside the list and serves whichever row it is opened for, so it
 * does not itself say which member is meant. The menu starts hidden, as do the buttons for
 * applications and recruiting; the one for leaving is visible from the start.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, OnDark, Portrait, RedDot, Small, Strong, Text } from "#kit";
import { boxes } from "./_clan";

const width = 640;
/**
 * Fits the tray of 640 with 12 on either side. The list's 716 shows a little less than five rows,
 * since those need 5 * 138 + 4 * 8 = 722.
 */
const row = { width: 616, height: 138 };

/**
 * Its operation button is placed from the right edge, at 616 - 142 = 474, so it follows when the
 * row's width changes.
 */
const member = (
  <control is={`${boxes}.ClanPalBox`} {...row} mouse>
    <Frame kind="row" {...row} />
    <Portrait icon="imgIcon" x={16} y={25} level="labLev" />
    <Strong name="labName" x={120} y={18} sample={{ text: "s1.顾长风" }} />
    <Small name="labState" x={250} y={22} sample={{ text: "（在线）", color: "#3b9063" }} />
    <Small name="job" x={120} y={58} width={180} color={colors.text} sample={{ text: "职位：族长" }} />
    <Small name="labActiveLev" x={310} y={58} width={170} color={colors.text} sample={{ text: "活跃等级：3" }} />
    <Small name="labContr" x={120} y={94} width={180} color={colors.text} sample={{ text: "总贡献：1580" }} />
    <Small name="labCurContr" x={310} y={94} width={170} color={colors.text} sample={{ text: "今日贡献：120" }} />
    <Btn name="btnOper" label="操 作" size="small" color="blue" x={row.width - 142} y={44} />
  </control>
);

/** Beside them the rows' own buttons stay free. */
const operation = { x: 8, width: 134 };

/**
 * With text given, the button's own label stays empty and the caption becomes a child with its own
 * var, so that it can be changed by itself; setting both would draw the words twice. Without text
 * the label is used directly. The colour depends on the exact name "btnfire", so renaming that
 * button would turn it blue.
 */
const Operation = ({ name, label, text, y }: { name: string; label: string; text?: string; y: number }) => (
  <Btn
    var={name}
    label={text ? "" : label}
    size="small"
    color={name === "btnfire" ? "red" : "blue"}
    width={operation.width}
    x={operation.x}
    y={y}
  >
    {text && (
      <OnDark
        var={text}
        text={label}
        y={0}
        width={operation.width}
        height={50}
        fontSize={21}
        align="center"
        valign="middle"
      />
    )}
  </Btn>
);

/** The members of the guild. Leaders manage them here. */
export default (
  <Dialog title="家族成员" width={710} height={1030}>
    <box width={width} height={740}>
      <Frame kind="tray" x={0} y={0} width={width} height={740} />
      <list var="listMass" x={12} y={12} width={row.width} height={716} spaceY={8} scroll="vertical" cell={member} />
    </box>
    <Text var="labMemNum" x={42} y={860} width={180} sample={{ text: "人数:8/16" }} />
    <Text var="labViceNum" x={488} y={860} width={190} align="center" sample={{ text: "副族长:1/2" }} />
    <Btn var="btnApp" label="申请列表" color="green" x={32} y={904} visible={false}>
      <RedDot var="imgTipApply" x={168} y={-6} />
    </Btn>
    <Btn var="btnRecruit" label="招募设置" color="blue" x={240} y={904} visible={false} />
    <Btn var="btnLeave" label="退出" color="red" x={488} y={904} />
    <Frame var="imgOpt" kind="tip" x={330} y={240} width={150} height={258} mouse visible={false}>
      <Operation name="btnjob1" label="转让族长" y={14} />
      <Operation name="btnjob2" label="升为副族长" text="labjob2" y={74} />
      <Operation name="btnjob3" label="降为成员" text="labjob3" y={134} />
      <Operation name="btnfire" label="踢出家族" y={194} />
    </Frame>
  </Dialog>
);
