import { cells } from "#builder/art/names";
import { colors, strokes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { IconRoom, OnDark, Small, Strong, Text } from "#kit";
import type { Children } from "#scene/jsx-runtime";

// Curios as their screens show them: on velvet in the collector's room, or on parchment in its windows.

export const chip = "gamePlay.proxys.renderImpl.sysImple.Managers.card.chip";
export const brass = "#ffd98a";
const badge = 32;

type CellProps = Common & { is?: string; onDark?: boolean; children?: Children };

/** A curio in a list: whom it is for, its level, its name, and the head of who has it. */
export const CurioCell = ({ is = "runtime.ChipItemGrid", onDark, children, ...props }: CellProps) => (
  <control is={`${chip}.${is}`} width={106} height={142} {...props}>
    <IconRoom x={0} y={0} />
    {["camp", "job"].map((name, index) => (
      <>
        <picture name={`${name}Bg`} x={index * 72 + 1} y={1} width={badge} height={badge} />
        <picture name={name} x={index * 72 + 1} y={1} width={badge} height={badge} />
      </>
    ))}
    <OnDark
      name="lev"
      y={76}
      width={98}
      align="right"
      fontSize={20}
      bold
      stroke={strokes.title}
      sample={{ text: "+3" }}
    />
    <picture name="cardCtn" x={2} y={62} width={42} height={42} visible={false}>
      <icon name="card" x={4} y={4} width={34} height={34} />
    </picture>
    <Small
      name="name"
      y={110}
      width={106}
      align="center"
      color={onDark ? "#e9d9c0" : colors.text}
      sample={{ text: "青铜酒爵" }}
    />
    {children}
  </control>
);

/** The same with a box to mark it. */
export const MarkedCurio = ({ is }: { is: string }) => (
  <CurioCell is={is} mouse>
    <picture name="imgMask" {...cells.selected} x={-2} y={-2} width={110} height={110} visible={false} />
    <check name="checkBox" skin="ui/baseUI/check.png" x={66} y={-6} width={42} height={42} mouse />
  </CurioCell>
);

/** An attribute with the sign of whom it is for. */
export const gain = (width: number, onDark = false) => (
  <box width={width} height={26}>
    <icon name="type" width={26} height={26} baseUI sample={{ baseUI: true, resID: "img_job0.png" }} />
    <Text
      name="desc"
      x={34}
      width={width - 34}
      height={26}
      valign="middle"
      fontSize={20}
      color={onDark ? colors.white : colors.strong}
      sample={{ text: "火系:攻击+35" }}
    />
  </box>
);

/** The curio that a window is about, with its name, which may be a field of the screen. */
export const CurioHead = ({ title, children, ...props }: Common & { title?: string; children?: Children }) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemInfoBox"
    var="boxItem"
    width={570}
    height={112}
    {...props}
  >
    <IconRoom x={0} y={0} />
    <Strong var={title} name="name" x={126} y={8} fontSize={28} sample={{ text: "炎·虎符" }} />
    {children}
  </control>
);
