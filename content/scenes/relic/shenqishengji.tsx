/*
 * Shows a short notice, raised 60 above the middle of the screen: the old and the new level in a
 * shaded strip, and below it a list with each attribute before and after.
 */
import { colors } from "#builder/art/palette";
import { Frame, OnDark, Sign } from "#kit";
import { Engraved, jade, night, Plate } from "./_relics";

/**
 * Only the name and the two values are named; the arrow between them is fixed. The new value is
 * set apart by jade letters with a dark outline. Three rows of 34 with gaps of 8 take 118 of the
 * list's 130.
 */
const row = (
  <box width={440} height={34}>
    <OnDark name="name" y={3} width={150} align="right" sample={{ text: "攻击：" }} />
    <OnDark name="val1" x={160} y={3} width={90} align="center" sample={{ text: "320" }} />
    <OnDark text="➜" x={250} y={3} width={40} align="center" color={colors.gold} />
    <OnDark
      name="val2"
      x={290}
      y={3}
      width={110}
      align="center"
      color={jade}
      strokeColor={night}
      sample={{ text: "341" }}
    />
  </box>
);

/** A relic has reached another level. */
export default (
  <scene width={560} height={270} pin={{ centerX: 0, centerY: -60 }}>
    <Plate width={560} height={270} mouse />
    <Frame kind="shade" x={40} y={26} width={480} height={64} />
    <Engraved var="labName" x={50} y={38} width={250} fontSize={30} sample={{ text: "昆仑镜等级：" }} />
    <Engraved var="labLev1" x={300} y={34} width={70} fontSize={36} color={colors.white} sample={{ text: "12" }} />
    <Sign kind="right" x={376} y={42} width={26} height={34} />
    <Engraved var="labLev2" x={410} y={34} width={80} fontSize={36} sample={{ text: "13" }} />
    <list var="listAttrs" x={60} y={112} width={440} height={130} repeatX={1} spaceY={8} scroll="" cell={row} />
  </scene>
);
