import { marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import type { Children } from "#builder/scenes/jsx-runtime";
import { activityRoom, Btn } from "#kit";

// Cards that bring something each day.

export const width = 694;
const height = 366;
const button = { x: width - 222, y: 264, width: 190, height: 68 };

type Props = {
  /** 1 or 2, from above. */
  place: number;
  ground: string;
  /** What its class calls the button that leads to it, the one that claims, and the red dot. */
  names: Record<"done" | "get" | "tip", string>;
  offer: string;
  children?: Children;
};

/** A card on silk. Until it runs, one button offers it; then another one claims what it brings each day. */
export const Card = ({ place, ground, names, offer, children }: Props) => (
  <box
    var={`box${place}`}
    x={(activityRoom.width - width) / 2}
    y={22 + (place - 1) * (height + 12)}
    {...{ width, height }}
  >
    <picture skin={`ui/fuli/${ground}${place}.png`} width={width} height={height} />
    {children}
    <Btn var={`btnDone${place}`} name={names.done} label={offer} {...button} />
    <Btn var={`btnGet${place}`} name={names.get} label="领取" color="red" {...button} visible={false} />
    <picture name={names.tip} {...marks.redDot} x={width - 50} y={258} visible={false} />
  </box>
);

/** Words on silk. */
export const onSilk = { color: colors.white, stroke: 2, strokeColor: "#2a1430" };
