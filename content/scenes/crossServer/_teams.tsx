/*
 * Provides the building blocks for scenes that show whole teams, along with the sizes those scenes
 * need for their own sums. `TeamPlace` is the cell of both team lists: in `TeamRow` six stand in
 * one line, in `Side` two columns of three. Both lists shrink the list itself and not the cell, so
 * widths and gaps inside them are counted before scaling. `RecordedFight` sets two `Side`s facing
 * each other and adds what both share: time, round, the versus sign and the buttons. The numbers 1
 * and 2 end the field names and keep the sides apart.
 */
import { battle, cells } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Frame, HeroCell, heroCell, Portrait, Small, Strong } from "#kit";

// Teams of six in little room: matches of several fights show them.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.csArena";

/** A place of a team: a hero, one who is kept secret, or nobody. */
export const TeamPlace = (props: Common) => (
  <control is={`${screens}.FmtGrid`} width={heroCell.width} height={heroCell.height} {...props}>
    <picture {...cells.empty} width={heroCell.width} height={heroCell.width} />
    <box name="hide" width={heroCell.width} height={heroCell.width} visible={false}>
      <Strong text="？" width={heroCell.width} height={heroCell.width} align="center" valign="middle" fontSize={80} />
    </box>
    <HeroCell name="card" signs={null} />
  </control>
);

// ---- before a match

export const team = { width: 328, height: 390 } as const;
/**
 * Takes the width of the team, so leader and rows line up. The hero list lies in a tray 320 wide
 * and is scaled by 0.4, its gaps of 2 included. If a cell were 120 wide, six would take 0.4 × (6 ×
 * 120 + 5 × 2) = 292. The tray ends at 58 + 60 = 118, which leaves 4 below it.
 */
const teamRow = { width: team.width, height: 122 } as const;
/** Heroes stand there in one row, smaller than elsewhere. */
const rowScale = 0.4;

/** A team with its heroes, which may be dragged. */
export const TeamRow = ({ is = `${screens}.FormatBox`, text = "【队伍1】" }: { is?: string; text?: string }) => (
  <control is={is} {...teamRow} mouse>
    <Frame kind="row" {...teamRow} />
    <Frame kind="rowSelected" name="dragSelect" {...teamRow} visible={false} />
    <Strong name="name" x={14} y={10} width={170} fontSize={20} sample={{ text }} />
    <picture
      name="imgZhenfa"
      x={teamRow.width - 100}
      y={8}
      width={88}
      height={28}
      sample={{ skin: "ui/baseUI/bq_wzf.png" }}
    />
    <Frame kind="tray" name="boxPos" x={4} y={58} width={teamRow.width - 8} height={60} />
    <Small text="战力" x={14} y={38} fontSize={18} />
    <Strong name="cp" x={56} y={36} width={150} fontSize={20} color={colors.amber} sample={{ text: "158200" }} />
    <list
      name="cards"
      x={10}
      y={62}
      width={6 * heroCell.width}
      height={heroCell.height}
      scale={rowScale}
      repeatX={6}
      repeatY={1}
      spaceX={2}
      cell={<TeamPlace />}
    />
  </control>
);

/** Whose teams stand below him, and what he has won. */
export const TeamLeader = ({ side, x, text }: { side: 1 | 2; x: number; text: string }) => (
  <Frame kind="panel" x={x} width={team.width} height={116}>
    <Portrait fields icon={`imgHead${side}`} frame={`imgBorder${side}`} x={14} y={14} size={88} />
    <Strong var={`labName${side}`} x={116} y={18} width={200} sample={{ text }} />
    <row x={116} y={50} gap={6}>
      <Small text="等级" />
      <Small var={`labLev${side}`} width={60} color={colors.text} sample={{ text: "42" }} />
    </row>
    <row x={116} y={78} gap={6}>
      <Small text="积分" />
      <Small var={`labRank${side}`} width={80} color={colors.text} sample={{ text: "680" }} />
    </row>
  </Frame>
);

// ---- after it

/** Heroes stand in records smaller than elsewhere, too. */
const scale = 0.56;
/**
 * Counted before scaling, between columns as well as rows: on screen it is 6 × 0.56 = 3.36.
 */
const gap = 6;
/**
 * Width of the two columns as drawn, after scaling, rounded to whole pixels. The right list needs
 * it to find its left edge, since `x` itself is not scaled. If a cell were 120 wide, this would be
 * 0.56 × 246 = 137.76, so 138, and the list would start at 640 - 132 - 138 = 370.
 */
const heroes = Math.round(scale * (2 * heroCell.width + gap));

/**
 * Exported because the dialog that lists fights derives its own width from it. The height must
 * hold three rows of heroes from y 52 on: 254 are left, about 453 before scaling, for three cells
 * and the two gaps between them.
 */
export const recordedFight = { width: 640, height: 306 } as const;

/** One of both teams, as it faces the other one. */
const Side = ({ side, arrays }: { side: 1 | 2; arrays?: boolean }) => {
  // Decides places and sample pictures only: side 1 gets the sample `sheng`, side 2 `bai`. The
  // field names come from `side` itself.
  const isRight = side === 2;
  // Left edge of the column with the team's number and result. On the right it is 640 - 126 = 514,
  // and being 110 wide the column ends at 624, so both sides keep 16 to the edge. The result
  // picture is centred in it: 24 + 62 + 24 = 110.
  const words = isRight ? recordedFight.width - 126 : 16;
  // A fragment adds no box of its own, so these fields become direct children of the fight's
  // control, next to those of the other side. Without the numbers in their names the two would
  // collide. When `arrays` is left out, the third picture is not made at all, rather than made and
  // hidden.
  return (
    <>
      <Strong
        name={`labNum${side}`}
        x={words}
        y={58}
        width={110}
        align="center"
        fontSize={20}
        sample={{ text: "【队伍1】" }}
      />
      <picture
        name={`imgRes${side}`}
        x={words + 24}
        y={96}
        width={62}
        height={62}
        sample={{ skin: `ui/baseUI/img_${isRight ? "bai" : "sheng"}.png` }}
      />
      {arrays && (
        <picture
          name={`z${side}`}
          x={words}
          y={172}
          width={110}
          height={36}
          sample={{ skin: "ui/baseUI/bq_wzf.png" }}
        />
      )}
      <list
        name={`listFmt${side}`}
        x={isRight ? recordedFight.width - 132 - heroes : 132}
        y={52}
        width={2 * heroCell.width + gap}
        height={3 * (heroCell.height + gap)}
        scale={scale}
        repeatX={2}
        repeatY={3}
        spaceX={gap}
        spaceY={gap}
        cell={<TeamPlace />}
      />
    </>
  );
};

/** A fight of a match that is over, with both teams; `arrays` shows the words of their formation arrays. */
export const RecordedFight = ({
  is = `${screens}.RecordBox`,
  arrays,
  children,
  ...props
}: Common & { is?: string; arrays?: boolean; children?: Children }) => (
  <control is={is} {...recordedFight} {...props}>
    <Frame kind="row" {...recordedFight} />
    <Small name="labTime" x={18} y={16} sample={{ text: "2026-1-5 12:30:08" }} />
    <Small
      name="labRound"
      x={recordedFight.width - 190}
      y={16}
      width={174}
      align="right"
      sample={{ text: "8/15回合" }}
    />
    <Side side={1} arrays={arrays} />
    <Side side={2} arrays={arrays} />
    <picture {...battle.versus} x={recordedFight.width / 2 - 24} y={140} width={48} height={36} />
    <Btn name="btnData" label="统 计" color="blue" size="small" x={14} y={244} width={110} height={46} />
    <Btn name="btnPlay" label="回 放" size="small" x={recordedFight.width - 124} y={244} width={110} height={46} />
    {children}
  </control>
);
