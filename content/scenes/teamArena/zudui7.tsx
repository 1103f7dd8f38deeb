/*
 * Lays out the dialog in which two teams of three face each other, with a countdown, two buttons
 * and the number of searches left. One cell, `member`, serves both lists, and their size is
 * derived from that of the cell. An almost empty box in the middle of the tray marks the point for
 * an effect.
 */
import { battle } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Portrait, Small, Strong } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.teamArena";

/**
 * Width of the tray and of the rows below it. Half of it, 335, together with half the tray's
 * height, 230, places `boxFindEff` at the centre.
 */
const width = 670;
/**
 * Size of a member's cell. The portrait of 92 leaves 16 above and below it, and the texts end at
 * 116 + 156 = 272, inside the 278.
 */
const row = { width: 278, height: 124 } as const;
/**
 * Each list is 50 wider than its cells, and its height counts a gap of 14 with each of three rows:
 * 3 * 138 = 414. That 14 must match `spaceY`. From y = 24 the lists end at 438, within the tray's
 * 460.
 */
const list = { width: row.width + 50, height: 3 * (row.height + 14) } as const;

/** A member of one of the teams. */
const member = (
  <control is={`${screens}.TeamArenaMatchBox`} {...row}>
    <Frame kind="row" {...row} />
    <box name="boxMember" x={12} y={16} width={92} height={92}>
      <Portrait icon="imgHead" frame="imgBorder" level="labLev" size={92} />
    </box>
    <Strong name="labName" x={116} y={18} width={156} fontSize={20} sample={{ text: "s1.慕容雪" }} />
    <Small name="labCP" x={116} y={52} width={156} color={colors.text} sample={{ text: "战力:158200" }} />
    <Small name="labPoint" x={116} y={82} width={156} color={colors.text} sample={{ text: "积分:680" }} />
  </control>
);

/** Opponents who were found: they can be taken, or others be looked for. */
export default (
  <Dialog title="匹配对手" width={740} height={810}>
    <Frame kind="tray" width={width} height={460}>
      <list var="listLeft" {...list} x={2} y={24} repeatX={1} repeatY={3} spaceY={14} cell={member} />
      <list var="listRight" {...list} x={width - list.width} y={24} repeatX={1} repeatY={3} spaceY={14} cell={member} />
      <picture {...battle.versus} width={64} height={48} pin={{ centerX: 0, centerY: 0 }} />
      <box var="boxFindEff" x={width / 2} y={230} width={1} height={1} scale={0.7} />
    </Frame>
    <box width={width} height={36}>
      <row var="boxFightCD" width={width} height={36} gap={6} justify="center">
        <Strong var="labTime" width={46} align="right" fontSize={28} color={colors.amber} sample={{ text: "58" }} />
        <Small text="秒内确认对手" />
      </row>
    </box>
    <row gap={40} height={72}>
      <Btn var="btnMatch" label="重新匹配" color="blue" width={220} />
      <Btn var="btnSure" label="确认对手" width={220} />
    </row>
    <row gap={6}>
      <Small text="剩余重新匹配次数" />
      <Strong var="labCnt" width={30} sample={{ text: "3" }} />
    </row>
  </Dialog>
);
