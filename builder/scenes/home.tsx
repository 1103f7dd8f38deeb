import type { EntranceName } from "../art/entrances";
import { entrances, marks, towns } from "../art/names";
import { fonts } from "../art/palette";
import type { Common } from "./elements";
import { OnDark, RedDot, Small } from "./parts";

// Parts of the home page: the ways into features, and what stands in its town.

type EntranceProps = Common & {
  kind: EntranceName;
  /** The field of its red dot. */
  dot?: string;
  /** The field of the count on the red dot. */
  count?: string;
  /** The field of the label that counts down. */
  time?: string;
  /** What the button leads to opens later. */
  closes?: boolean;
};

/** The round button of a feature. */
export const Entrance = ({ kind, dot, count, time, closes, children, ...props }: EntranceProps) => (
  <button {...entrances[kind]} stateNum={1} {...props}>
    {children}
    {time && <OnDark var={time} name="time" y={86} width={100} align="center" fontSize={16} />}
    {dot && <RedDot var={dot} tag="dot" x={68} y={0} />}
    {closes && <DoorLock x={7} y={38} width={86} />}
    {count && <Small var={count} x={66} y={2} width={30} align="center" color="#ffffff" fontSize={17} />}
  </button>
);

/** Lies on a button while what it leads to is closed, and tells when that opens. */
export const DoorLock = ({ width = 100, ...props }: Common & { width?: number }) => (
  <box name="lock" visible={false} width={width} height={28} {...props}>
    <picture {...towns.closed} width={width} height={28} />
    <OnDark name="desc" width={width} height={27} align="center" valign="middle" fontSize={16} />
  </box>
);

/** Where the streets of the town run, from its window's upper edge. */
const streets = { back: 870, middle: 1050, front: 1230 };
/** How far a building's foot stands above its picture's lower edge. */
const footing = 18;
const aboveRoof = 34;

type HouseProps = {
  kind: keyof typeof towns;
  var: string;
  dot: string;
  /** The middle of its foot. */
  x: number;
  street: keyof typeof streets;
  title: string;
  /** The field of the title, where the game hides it by itself. */
  label?: string;
};

/** A building of the town. Over it stands its name, or why it is closed. */
export function House({ kind, var: name, dot, x, street, title, label }: HouseProps) {
  const { skin, width, height } = towns[kind];
  const plate = { x: (width - towns.plate.width) / 2, y: -aboveRoof, width: towns.plate.width, height: 40 };
  const text = {
    width: plate.width,
    height: 38,
    align: "center",
    valign: "middle",
    font: fonts.title,
    fontSize: 25,
  } as const;
  return (
    <picture
      var={name}
      skin={skin}
      x={x - width / 2}
      y={streets[street] - height + footing}
      width={width}
      height={height}
    >
      <box name="content" mouse {...plate}>
        <picture {...towns.plate} />
        {!label && <OnDark {...text} text={title} />}
      </box>
      <box name="lock" mouse visible={false} {...plate} x={plate.x - 12} width={plate.width + 24}>
        <picture {...towns.closed} width={plate.width + 24} />
        <picture skin={marks.lock.skin} x={14} y={6} width={24} height={27} />
        <OnDark name="desc" x={38} width={plate.width - 28} height={38} align="center" valign="middle" fontSize={19} />
      </box>
      {label && <OnDark var={label} {...text} x={plate.x} y={plate.y} text={title} />}
      <RedDot var={dot} x={plate.x + plate.width - 20} y={plate.y - 8} />
    </picture>
  );
}

/** Something that lives in the town; the table of its effects tells what. It looks from its first point to its second. */
export const Life = ({ scale, ...props }: Common & { var: string; scale?: number }) => (
  <picture width={1} height={1} {...props}>
    <box name="path0" x={0} y={0} />
    <box name="path1" x={1} y={0} />
    <box name="model" scale={scale} />
  </picture>
);
