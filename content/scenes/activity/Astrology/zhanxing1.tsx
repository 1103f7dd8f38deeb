/*
 * Shows the prizes in two groups, one below the other. Each group has its own list field, but both
 * use the same cell.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, IconRoom, Strong } from "#kit";

/**
 * Also sets the list's width: 4 * 106 + 72 = 496, where 72 is three gaps of 24.
 */
const size = 106;

/** A prize, and how likely it is. */
const prize = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.Astrology.AstrologyPreviewCell"
    width={size}
    height={140}
    mouse
  >
    <IconRoom name="imgQua" x={0} y={0} />
    <Strong name="labName" y={110} width={size} align="center" fontSize={22} sample={{ text: "2.50%" }} />
  </control>
);

/**
 * A row takes 154, the cell's 140 and a gap of 14. `count` only fills the sample: 6 leaves two
 * places of the second row empty.
 */
const Prizes = ({ title, list, rows, count }: { title: string; list: string; rows: number; count: number }) => (
  <>
    <Strong text={title} color={colors.bad} />
    <Frame kind="tray" width={570} height={rows * 154 + 22} align="center" padding={[18, 0]}>
      <list
        var={list}
        width={4 * size + 72}
        height={rows * 154}
        repeatX={4}
        repeatY={rows}
        spaceX={24}
        spaceY={14}
        cell={prize}
        sample={{ array: Array.from({ length: count }, () => ({})) }}
      />
    </Frame>
  </>
);

/** All prizes of the wheel. */
export default (
  <Dialog title="奖励预览" width={650} height={1040} align="center">
    <Prizes title="内圈奖励" list="listNQ" rows={2} count={6} />
    <Prizes title="外圈奖励" list="listNormalCard" rows={3} count={12} />
  </Dialog>
);
