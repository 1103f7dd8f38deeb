import { divination } from "#builder/art/names";
import { colors, fonts, sizes, strokes } from "#builder/art/palette";
import type { Common, Elements } from "#builder/scenes/elements";
import { Frame, IconRoom, OnDark, Sign, Small, Strong, Text } from "#kit";
import type { Children } from "#scene/jsx-runtime";

// Fates as their screens show them: on a chart of the night, or on parchment like other things.

const fate = "gamePlay.proxys.renderImpl.sysImple.Managers.fate";
const size = 106;
/** Outlines letters on the chart. */
const deepNight = "#0b0f2e";

type CellProps = Common & { is: string; children?: Children };

/** A fate within a ring of the chart, its name on the night below. */
export const StarCell = ({ is, children, ...props }: CellProps) => (
  <control is={`${fate}.${is}`} width={130} height={142} mouse {...props}>
    <picture {...divination.place} x={12} y={0} />
    <box name="ctn" x={12} y={0} width={size} height={size}>
      <icon x={8} y={8} width={90} height={90} sample={{ resID: "fate_sword_2.png" }} />
    </box>
    <picture {...divination.band} name="nameBg" y={108} width={130} height={28} />
    <OnDark
      name="name"
      y={110}
      width={130}
      align="center"
      fontSize={sizes.small}
      stroke={strokes.button}
      strokeColor={deepNight}
      sample={{ text: "武曲高照" }}
    />
    {children}
  </control>
);

/** The level on the rim of a fate. */
export const StarLevel = () => (
  <OnDark
    name="lev"
    x={12}
    y={78}
    width={102}
    align="right"
    bold
    stroke={strokes.title}
    strokeColor={deepNight}
    sample={{ text: "10级" }}
  />
);

/** A fate in the frame of its quality, for parchment; `name` or `lev` stands below it. */
export const FateCell = ({ is, label = "name", children, ...props }: CellProps & { label?: string }) => (
  <control is={`${fate}.${is}`} width={130} height={140} mouse {...props}>
    <IconRoom x={12} y={0} />
    <Small name={label} y={112} width={130} align="center" color={colors.text} sample={{ text: "10级武曲当空" }} />
    {children}
  </control>
);

/** Marks a fate that a hero wears. */
export const WornMark = (props: Common) => (
  <Frame kind="shade" name="imgisEquip" width={54} height={28} visible={false} {...props}>
    <OnDark text="穿戴" width={54} height={28} align="center" valign="middle" fontSize={18} color={colors.gold} />
  </Frame>
);

/** A plate of night sky. Children stand where they are put. */
export const NightPlate = ({ children, ...props }: Common & { children?: Children }) => (
  <picture skin={divination.chart.skin} sizeGrid={divination.chart.sizeGrid} {...props}>
    {children}
  </picture>
);

/** A golden caption on the night. */
export const StarTitle = (props: Elements["label"]) => (
  <label
    align="center"
    font={fonts.title}
    fontSize={sizes.heading}
    color={colors.gold}
    stroke={strokes.title}
    strokeColor="#1a1444"
    {...props}
  />
);

/** Two attributes side by side, as rows of tips have them. */
export const attrRow = (is: string, width: number) => (
  <control is={`gamePlay.proxys.renderImpl.sysImple.Managers.${is}`} width={width} height={32}>
    <Text name="labName" x={0} y={2} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={70} y={2} sample={{ text: "85" }} />
  </control>
);

/** A combat power with its sign. */
export const Power = ({ gain, ...props }: Common & { gain?: boolean }) => (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.cp.CPBox" width={260} height={40} {...props}>
    <Sign kind="fight" x={0} y={0} />
    <label name="labCP" x={46} y={5} fontSize={sizes.button} bold color={colors.amber} sample={{ text: "200" }} />
    {gain && (
      <box name="boxAddCP" x={120} y={0} width={120} height={40}>
        <Sign kind="up" rotation={90} x={24} y={8} width={22} height={24} />
        <label name="labAddCP" x={30} y={5} fontSize={sizes.button} bold color={colors.good} sample={{ text: "240" }} />
      </box>
    )}
  </control>
);
