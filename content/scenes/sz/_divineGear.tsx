import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Frame, IconRoom, pieceRow, RedDot, Small, Strong, Text } from "#kit";

// Divine gear as its windows show it.

export const gear = "gamePlay.proxys.renderImpl.sysImple.Managers.sz";

/** The skill of a piece by its name, which opens its tip. */
const skill = (
  <control is={`${gear}.runtime.SkillBtnBox`} width={170} height={28} mouse>
    <box name="skill" width={170} height={28}>
      <Strong name="name" fontSize={sizes.small} sample={{ text: "[破军]" }} />
    </box>
  </control>
);

/** A piece with what it gives; what can be done with it stands at the right. */
export const GearRow = ({
  is = "SZListCell",
  worn,
  children,
  ...props
}: Common & { is?: string; worn?: boolean; children?: Children }) => (
  <control is={`${gear}.${is === "SZListCell" ? "runtime" : "rise"}.${is}`} {...pieceRow} {...props}>
    <Frame kind={worn ? "rowSelected" : "row"} {...pieceRow} />
    <IconRoom x={20} y={20} mouse />
    <Strong name="name" x={144} y={14} sample={{ text: "乾坤护腕+3" }} />
    <list
      name="attrs"
      x={144}
      y={50}
      width={290}
      height={58}
      repeatX={1}
      spaceY={2}
      cell={
        <control is="gamePlay.proxys.renderImpl.sysImple.Managers.attr.AttrCellA" width={280} height={28}>
          <Text name="labName" fontSize={sizes.small} sample={{ text: "攻击" }} />
          <Strong name="labAttr" x={60} fontSize={sizes.small} sample={{ text: "585" }} />
        </control>
      }
    />
    <list name="skill" x={144} y={112} width={170} height={28} repeatX={1} repeatY={1} cell={skill} />
    {children}
  </control>
);

/** The piece that a hero wears. */
export const WornGear = (props: Common) => (
  <GearRow worn {...props}>
    <Small text="穿戴中" x={446} y={28} width={124} align="center" />
    <Btn name="drop" label="卸 下" size="small" color="blue" x={446} y={62} />
  </GearRow>
);

/** A piece that he can put on. */
export const SpareGear = () => (
  <GearRow>
    <Btn name="use" label="穿 戴" size="small" color="green" x={446} y={50} />
    <RedDot name="tip" x={550} y={42} />
  </GearRow>
);

/** A plain attribute in one of two columns. */
export const gearAttribute = (is: string, width = 230, color: string = colors.strong) => (
  <control is={`gamePlay.proxys.renderImpl.sysImple.Managers.${is}`} width={width} height={30}>
    <Text name="labName" sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={118} color={color} sample={{ text: "1250" }} />
  </control>
);
