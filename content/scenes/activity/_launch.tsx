/*
 * Arranges seven days as a block: six small ones in two columns and three rows, and the seventh
 * beside them, scaled up to the height of all three rows. The sizes at the top determine that
 * scale and the whole width, from which `Week` centres the block. All seven are fields `box1` to
 * `box7` of one class and have the same names inside.
 */
import type { Common } from "#builder/scenes/elements";
import { activityRoom, OnDark, Sign } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.preCard";
const folder = "ui/leijidenglu";

/**
 * `day` has 116 and 152 written out again, as `lastDay` has 154 and 212, so a change here must be
 * made there too.
 */
const small = { width: 116, height: 152, gap: 14 } as const;
const last = { width: 154, height: 212 } as const;
/**
 * Three rows and the two gaps between them: 3 * 166 - 14 = 484.
 */
const height = 3 * (small.height + small.gap) - small.gap;
/**
 * 484 / 212, about 2.28, for width and height alike.
 */
const lastScale = height / last.height;
/**
 * Two columns with a gap after each, then the last day as scaled: 260 + 351.6, about 611.6.
 */
const width = 2 * (small.width + small.gap) + last.width * lastScale;

/**
 * Hidden at first, and lifted above its neighbours by `zOrder`. The caller's props come last, so
 * they can override any of these.
 */
const Price = (props: Common) => (
  <picture name="img_rmb" skin="ui/baseUI/tx_12y.png" width={64} height={32} visible={false} zOrder={1} {...props} />
);

const day = (number: number, x: number, y: number) => (
  <control var={`box${number}`} is={`${screens}.PreCardRwdBox`} x={x} y={y} width={116} height={152} mouse>
    <picture skin={`${folder}/di_dengri.png`} width={116} height={152} />
    <picture
      name="imgligt"
      skin={`${folder}/img_dengguang.png`}
      x={-8}
      y={-8}
      width={132}
      height={132}
      visible={false}
    />
    <icon name="imgIcon" x={12} y={12} width={92} height={92} sample={{ resID: "702020.png" }} />
    <box name="numBg" x={60} y={80} width={46} height={26} />
    <OnDark name="num" x={30} y={82} width={74} align="right" fontSize={20} zOrder={1} sample={{ text: "5" }} />
    <picture name="day" x={12} y={110} width={92} height={34} sample={{ skin: `${folder}/img_day${number}_2.png` }} />
    <Sign kind="ticked" name="imgGot" x={30} y={34} visible={false} />
    <Price x={56} y={-8} />
  </control>
);

/** The day that is about the hero himself, as large as he deserves. */
const lastDay = (x: number, y: number) => (
  <control var="box7" is={`${screens}.PreCardRwdBox`} x={x} y={y} width={154} height={212} scale={lastScale} mouse>
    <picture skin={`${folder}/di_dengri7.png`} width={154} height={212} />
    <picture
      name="imgligt"
      skin={`${folder}/img_dengguang.png`}
      x={0}
      y={10}
      width={154}
      height={154}
      visible={false}
    />
    <icon name="imgIcon" x={7} y={8} width={140} height={168} sample={{ resID: "figure_20706.png" }} />
    <box name="numBg" x={100} y={140} width={46} height={26} />
    <OnDark name="num" x={70} y={142} width={74} align="right" fontSize={20} />
    <picture name="day" x={31} y={170} width={92} height={34} sample={{ skin: `${folder}/img_day7_2.png` }} />
    <Sign kind="ticked" name="imgGot" x={49} y={66} visible={false} />
    <Price x={92} y={-6} />
  </control>
);

/** Seven days in the middle of a page, so many pixels below its edge. */
export const Week = ({ top }: { top: number }) => {
  const left = (activityRoom.width - width) / 2;
  const days = [1, 2, 3, 4, 5, 6].map(number => {
    // Fills row by row, counting from zero: day 4 is in column 1 and row 1, day 5 in column 0 and
    // row 2.
    const [column, row] = [(number - 1) % 2, Math.floor((number - 1) / 2)];
    // Day 4 thus lies 130 to the right and 166 down; day 5 lies 332 down and ends at 484, level
    // with the last day.
    return day(number, left + column * (small.width + small.gap), top + row * (small.height + small.gap));
  });
  return (
    <>
      {days}
      {lastDay(left + 2 * (small.width + small.gap), top)}
    </>
  );
};
