import { heroes, heroSigns } from "../art/names";
import { colors, sizes } from "../art/palette";
import { IconRoom } from "./cells";
import type { Common } from "./elements";
import type { Children } from "./jsx-runtime";
import { Btn, Frame, OnDark, RedDot, Sign, Small, Strong, Text } from "./parts";

// What heroes wear: the round places around them, and the pieces that can be put there.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
const size = 106;

type SlotProps = Common & {
  /** The class of the place. */
  is: string;
  /** What belongs there: 0 weapon, 1 armour, 2 boots, 3 helmet, 4 anything else. */
  kind?: number;
  children?: Children;
};

/** A round place for something that a hero wears. */
export const WearSlot = ({ is, kind = 4, children, ...props }: SlotProps) => (
  <control is={`${screens}.${is}`} width={size} height={size} mouse {...props}>
    <picture name="ctn" width={size} height={size} sample={{ skin: heroes.slots[kind].skin }} />
    {children}
    <RedDot name="tip" x={78} y={0} />
  </control>
);

/** Lies over a place that isn't open yet, and tells when it will be. */
export const SlotLock = ({ name }: { name: string }) => (
  <box name={name} width={size} height={size}>
    <Sign kind="lock" x={33} y={16} width={40} height={45} />
    <OnDark name="labTip" y={64} width={size} align="center" fontSize={18} sample={{ text: "60级开启" }} />
  </box>
);

/** The time of what lies in a place is over. */
export const SlotExpired = () => (
  <OnDark
    name="expire"
    text="已过期"
    y={40}
    width={size}
    align="center"
    fontSize={20}
    color="#ff8a7a"
    visible={false}
  />
);

/** The level of what lies in a place. */
export const SlotLevel = () => (
  <>
    <picture {...heroSigns.level} name="levBg" x={25} y={78} visible={false} />
    <OnDark name="lev" x={25} y={78} width={56} height={28} align="center" valign="middle" fontSize={18} />
  </>
);

/** How large a piece in a list is. */
export const pieceRow = { width: 590, height: 150 } as const;

/** A piece of equipment that a hero can put on, or with `worn` the one that he wears. */
export const PieceRow = ({ worn, ...props }: Common & { worn?: boolean }) => (
  <control is={`${screens}.card.equip.EquipOperCell`} {...pieceRow} {...props}>
    <Frame kind={worn ? "rowSelected" : "row"} {...pieceRow} />
    <IconRoom x={20} y={20} />
    <Strong name="name" x={144} y={16} sample={{ text: "赤焰宝剑" }} />
    <Text name="rank" x={144} y={48} fontSize={sizes.small} color={colors.amber} sample={{ text: "评分: 1580" }} />
    <Strong name="intenLev" x={300} y={48} fontSize={sizes.small} />
    <list
      name="attrs"
      x={144}
      y={78}
      width={280}
      height={60}
      repeatX={1}
      spaceY={2}
      cell={
        <control is={`${screens}.Others.AttrCell`} width={280} height={28}>
          <Text name="labName" fontSize={sizes.small} sample={{ text: "攻击:" }} />
          <Strong name="labAttr" x={60} fontSize={sizes.small} sample={{ text: "300" }} />
        </control>
      }
    />
    {worn ? (
      <>
        <Small text="穿戴中" x={446} y={28} width={124} align="center" />
        <Btn name="drop" label="卸 下" size="small" color="blue" x={446} y={62} />
      </>
    ) : (
      <>
        <Btn name="use" label="穿 戴" size="small" color="green" x={446} y={50} />
        <RedDot name="tip" x={550} y={42} />
      </>
    )}
  </control>
);
