import { study } from "#builder/art/names";
import { colors, fonts, sizes, strokes } from "#builder/art/palette";
import type { Common, Elements } from "#builder/scenes/elements";
import { Frame, IconRoom, OnDark, Sign, Small, Strong, Text } from "#kit";
import type { Children } from "#scene/jsx-runtime";

// Inscriptions as their screens show them: on a rubbing, or on parchment like other things.

export const graph = "gamePlay.proxys.renderImpl.sysImple.Managers.graph";
const size = 106;
export const chalk = "#f3e8cf";
export const gold = "#ffd98a";

/** Ink on rice paper. Children stand where they are put. */
export const Rubbing = ({ children, ...props }: Common & { children?: Children }) => (
  <picture skin={study.rubbing.skin} sizeGrid={study.rubbing.sizeGrid} {...props}>
    {children}
  </picture>
);

/** A caption as it is carved. */
export const Carved = (props: Elements["label"]) => (
  <label
    align="center"
    valign="middle"
    font={fonts.title}
    fontSize={sizes.heading}
    color={gold}
    stroke={strokes.count}
    strokeColor="#1b1d21"
    {...props}
  />
);

/** A place on a page; `children` cover what stands there. */
export const PagePlace = ({ core, children, ...props }: Common & { core?: boolean; children?: Children }) => (
  <control is={`${graph}.runtime.GraphOperGrid`} width={size} height={size} mouse {...props}>
    <picture {...study.place} />
    {!core && <Sign kind="plus" name="add" x={30} y={30} visible={false} />}
    <box name="ctn" x={8} y={4} width={90} height={90} />
    <Frame kind="shade" name="levBg" x={66} y={74} width={38} height={28} visible={false} />
    <OnDark name="lev" x={66} y={74} width={38} height={28} align="center" valign="middle" fontSize={18} />
    {children}
  </control>
);

type CellProps = Common & { is?: string; children?: Children };

/** An inscription in a list: its stone in the frame of its quality, its level, and its name below. */
export const InscriptionCell = ({ is = "runtime.GraphBagGrid2", children, ...props }: CellProps) => (
  <control is={`${graph}.${is}`} width={130} height={144} mouse {...props}>
    <IconRoom x={12} y={0} />
    <Frame kind="shade" x={76} y={76} width={38} height={26} />
    <OnDark
      name="lev"
      x={76}
      y={76}
      width={38}
      height={26}
      align="center"
      valign="middle"
      fontSize={18}
      sample={{ text: "3" }}
    />
    <Small name="name" y={112} width={130} align="center" color={colors.text} sample={{ text: "势如破竹" }} />
    {children}
  </control>
);

/** An attribute in a row of its own. */
export const attribute = (width: number, is = "Others.AttrCell", color: string = colors.strong) => (
  <control is={`gamePlay.proxys.renderImpl.sysImple.Managers.${is}`} width={width} height={28}>
    <Text name="labName" fontSize={sizes.small} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={60} fontSize={sizes.small} color={color} sample={{ text: "32" }} />
  </control>
);
