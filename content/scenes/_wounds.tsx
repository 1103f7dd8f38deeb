import { frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Place, Small, Strong } from "#kit";
import { OwnRank } from "./clan/_places";

// The rankings of those who have wounded a boss.

export const width = 640;
export const row = { width: 608, height: 96 } as const;
/** The second stands at the left of the first, the third at his right. */
const steps = [
  { x: 220, step: 130 },
  { x: 10, step: 104 },
  { x: 430, step: 88 },
];

/** The first three on their steps; the fields are `icon0` to `icon2` and `box0` to `box2`. */
export const FirstThree = () => (
  <box width={width} height={330}>
    {steps.map(({ x, step }, place) => (
      <box x={x} y={330 - step} width={200} height={step}>
        <picture {...frames.row} width={200} height={step} />
        <picture skin={`ui/baseUI/${["1st", "2nd", "3rd"][place]}.png`} x={78} y={8} width={44} height={44} />
        <box var={`icon${place}`} x={100} y={6} width={1} height={1} scale={0.72} />
        <box var={`box${place}`} y={54} width={200} height={30}>
          <Strong name="name" width={200} align="center" fontSize={19} sample={{ text: "s1.顾长风" }} />
        </box>
      </box>
    ))}
  </box>
);

/** What stands in a row of the ranking, or in the player's own. */
export const Wound = ({ own, isLong }: { own?: boolean; isLong?: boolean }) => (
  <>
    <picture {...(own ? frames.rowSelected : frames.row)} {...row} />
    {own ? <OwnRank x={10} y={16} isLong={isLong} /> : <Place x={12} y={16} />}
    <picture skin="ui/baseUI/icon.png" x={92} y={10} width={76} height={76} />
    <icon name="icon" x={97} y={15} width={66} height={66} sample={{ resID: "head_nzj.png" }} />
    <Strong name="name" x={184} y={34} width={220} sample={{ text: "s1.顾长风" }} />
    <Small text="伤害" x={410} y={38} />
    <Strong name="dmg" x={456} y={34} width={136} align="right" color={colors.amber} sample={{ text: "323191" }} />
  </>
);
