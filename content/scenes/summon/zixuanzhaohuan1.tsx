/*
 * Shows one set of heroes on a band that takes the taps, with a line of text beneath them. The two
 * buttons stand below the band, which ends at y 560, while their row starts at 592.
 */
import { frames } from "#builder/art/names";
import { Btn, HeroCell, Html, Ribbon, Sign } from "#kit";

/**
 * Five cells of 126 with gaps of 12 make 678, and two rows of 129 make 270, so the list holds
 * exactly ten.
 */
const hero = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.summon.SummonRetBox" width={126} height={129}>
    <HeroCell name="boxCard" scale={0.96} x={2} y={2} />
  </control>
);

/** A set of ten heroes, and the way to keep them. */
export default (
  <scene width={750} height={640} pin={{ centerX: 0, centerY: 0 }}>
    <Sign kind="rays" x={95} y={-160} width={560} height={560} alpha={0.85} />
    <picture var="imgBg" {...frames.band} x={-10} y={90} width={770} height={470} mouse />
    <Ribbon title="十连英雄" x={165} y={66} />
    <list var="listCard" y={162} width={678} height={270} spaceX={12} spaceY={12} pin={{ centerX: 0 }} cell={hero} />
    <Html
      var="htmlDesc"
      x={75}
      y={486}
      width={600}
      align="center"
      color="#fff5c2"
      sample={{ html: "4个十连只能选择获得1个" }}
    />
    <box x={10} y={592} width={730} mouseThrough>
      <Btn var="btnClose" label="再看看" color="green" x={148} />
      <Btn var="btnGet" label="就选他们" x={392} />
    </box>
  </scene>
);
