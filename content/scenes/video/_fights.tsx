/*
 * Builds the parts that screens with recorded fights share. Fights is a long list whose cell,
 * Fight, sets two FightSide boxes face to face above a line of counters and buttons. FightSide and
 * row are exported as well, so that another screen can build a cell of its own around the same two
 * sides. Sharing is a hidden panel with one button per channel. Fights and Sharing carry fixed var
 * names, so a scene has room for one of each.
 */
import { battle, replaySigns } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Frame, LineUpCell, LongList, RedDot, Small, Strong } from "#kit";

// Fights with both line-ups, as the hall of replays and the collection show them.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.video";

/**
 * Size of one fight. The left side covers 16 to 304 and the right one 348 to 636, which leaves 44
 * in the middle for the versus sign. Fights adds 28 to the width, for the padding of 14 on both
 * sides.
 */
export const row = { width: 652, height: 318 } as const;
/** Heroes stand there smaller than elsewhere. */
const cell = { size: 106, scale: 0.58, gap: 8 };
/**
 * Width that the two columns of heroes take once scaled: 0.58 * (2 * 106 + 8) = 127.6, rounded to
 * 128. The list itself is given the unscaled width of 220, since its scale shrinks it afterwards.
 */
const cards = Math.round(cell.scale * (2 * cell.size + cell.gap));
/**
 * Size of one fighter's box. Cells that put the right side against their edge subtract this width,
 * so a change here must be matched wherever that sum is written out as a number.
 */
const side = { width: 288, height: 210 } as const;
/**
 * What is left for the texts beside the heroes, after a gap of 10: 288 - 128 - 10 = 150.
 */
const words = side.width - cards - 10;

/** One of the two who fought: who he is, and his heroes as they face the others. */
export const FightSide = ({
  is = `${screens}.VideoPlayerBox`,
  right,
  ...props
}: Common & { is?: string; right?: boolean }) => {
  // The right side is mirrored, with heroes first and texts from 138 on; on the left the texts
  // start at 0 and the heroes at 160. Both line-ups thus stand next to the middle of the fight.
  const x = right ? cards + 10 : 0;
  // The caller's props are spread last, so they win over the default size. The win or loss sign
  // ends where the texts end: its x is 88 on the left and 226 on the right, each plus 62.
  return (
    <control is={is} {...side} {...props}>
      <Strong name="name" x={x} y={2} fontSize={20} sample={{ text: right ? "s1.晚霞" : "s1.慕容雪" }} />
      <Small name="lev" x={x + 100} y={4} fontSize={18} color={colors.text} sample={{ text: "36级" }} />
      <Small text="战力" x={x} y={42} />
      <Strong name="cp" x={x} y={68} fontSize={20} color={colors.amber} sample={{ text: "158200" }} />
      <Small name="rank" x={x} y={104} fontSize={18} sample={{ text: "排名：128" }} />
      <picture name="imgZhenfa" x={x} y={136} width={112} height={36} sample={{ skin: "ui/baseUI/bq_wzf.png" }} />
      <list
        name="card"
        x={right ? 0 : side.width - cards}
        y={0}
        width={2 * cell.size + cell.gap}
        height={3 * (cell.size + 16)}
        scale={cell.scale}
        repeatX={2}
        repeatY={3}
        spaceX={cell.gap}
        spaceY={cell.gap}
        cell={<LineUpCell />}
      />
      <picture
        name="state"
        x={x + words - 62}
        y={38}
        width={62}
        height={62}
        sample={{ skin: `ui/baseUI/img_${right ? "bai" : "sheng"}.png` }}
      />
    </control>
  );
};

/** What can be done with a fight, and how often others have. */
const Count = ({ name, x, children }: { name: string; x: number; children: Children }) => (
  <box x={x} y={266} width={92} height={44} mouseThrough>
    {children}
    <Small name={name} x={50} y={11} width={46} color={colors.text} sample={{ text: "12" }} />
  </box>
);

/** A fight in a list. */
const Fight = () => (
  <control is={`${screens}.VideoBox`} {...row}>
    <Frame kind="row" {...row} />
    <picture name="type" x={14} y={8} height={36} sample={{ skin: "ui/vedio/tx_jjc.png" }} />
    <Small name="time" x={220} y={14} width={220} align="center" sample={{ text: "26-01-05 12:30" }} />
    <Small name="round" x={row.width - 190} y={14} width={174} align="right" sample={{ text: "8/15回合" }} />
    <FightSide name="boxLeft" x={16} y={50} />
    <FightSide name="boxRight" x={row.width - side.width - 16} y={50} right />
    <picture {...battle.versus} x={row.width / 2 - 24} y={118} width={48} height={36} />
    <Small name="cha" text="攻" x={row.width / 2 - 20} y={88} fontSize={18} />
    <Small name="def" text="守" x={row.width / 2 + 2} y={88} fontSize={18} />
    <Count name="like" x={16}>
      <button name="btnLike" {...replaySigns.like} stateNum={1} x={0} y={0} />
      <RedDot name="tip" x={64} y={6} width={22} height={22} />
    </Count>
    <Count name="share" x={112}>
      <button name="btnShare" {...replaySigns.share} stateNum={1} x={0} y={0} />
    </Count>
    <choice name="btnCollect" {...replaySigns.collect} height={44} x={212} y={266} />
    <Small text="播放" x={286} y={277} />
    <Small name="replay" x={334} y={277} width={60} color={colors.text} sample={{ text: "128" }} />
    <Btn name="btnData" label="统 计" color="blue" size="small" x={410} y={262} width={110} height={46} />
    <Btn name="btnLook" label="观 看" size="small" x={530} y={262} width={110} height={46} />
  </control>
);

/** The list of a screen that shows fights. */
export const Fights = ({ height, nothing }: { height: number; nothing?: string }) => (
  <LongList
    var="listVideo"
    more="imgNext"
    width={row.width + 28}
    height={height}
    padding={[14, 14]}
    gap={8}
    nothing={nothing}
    cell={<Fight />}
  />
);

/**
 * The job number makes the var names, such as btnjob2 and labjob2, and also the place: y is 16 +
 * 82 * (job - 1), so 16, 98 and 180. Numbers must run on from 1 without gaps, and a fourth button
 * would end at 324, below the frame's 260.
 */
const channels = [
  { job: 1, word: "世界频道" },
  { job: 2, word: "家族频道" },
  { job: 3, word: "跨服频道" },
];

/** Where a fight can be shared; it stands beside the button that asks for it. */
export const Sharing = () => (
  <Frame kind="tip" var="imgOpt" x={180} y={500} width={210} height={260} visible={false}>
    {channels.map(({ job, word }) => (
      <Btn var={`btnjob${job}`} color="blue" size="small" x={18} y={16 + 82 * (job - 1)} width={174} height={62}>
        <Strong
          var={`labjob${job}`}
          text={word}
          width={174}
          height={58}
          align="center"
          valign="middle"
          color={colors.white}
          fontSize={sizes.text}
        />
      </Btn>
    ))}
  </Frame>
);
