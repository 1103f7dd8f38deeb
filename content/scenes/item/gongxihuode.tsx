/*
 * Lays out the popup that announces gains: a band with a ribbon, two lists over the same area, a
 * line of html, a cost row and two buttons. `listRwd` repeats `gotCell` and `listCard` repeats
 * `heroCell`. `listCard` starts hidden; both lists begin at y 162 (320 - 8 - 150 for the pinned
 * one), so whoever shows one must hide the other.
 */
import { frames } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Btn, HeroCell, Html, IconRoom, OnDark, Ribbon, Sign } from "#kit";

/**
 * Five cells fill `listRwd` exactly across, 5 * 120 + 4 * 20 = 680, and two rows fill it down, 2 *
 * 145 + 10 = 300.
 */
const gotCell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemGetBox" width={120} height={145}>
    <IconRoom name="imgIcon" x={7} y={4} anchorX={0.5} anchorY={0.5} />
    <OnDark name="labName" y={116} width={120} align="center" fontSize={sizes.small} sample={{ text: "玄铁重剑" }} />
  </control>
);

/**
 * Five fit across `listCard`, 5 * 126 + 4 * 12 = 678 of 680, and two rows take 2 * 129 + 12 = 270.
 */
const heroCell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.summon.SummonRetBox" width={126} height={129}>
    <HeroCell name="boxCard" scale={0.96} x={2} y={2} />
  </control>
);

/** What the player has got: the items drop into the band in the middle. */
export default (
  <scene width={750} height={640} pin={{ centerX: 0, centerY: 0 }}>
    <Sign kind="rays" x={95} y={-160} width={560} height={560} alpha={0.85} />
    <picture var="imgBg" {...frames.band} x={-10} y={90} width={770} height={410} mouse />
    <Ribbon title="恭喜获得" x={165} y={66} />
    <list
      var="listRwd"
      width={680}
      height={300}
      spaceX={20}
      spaceY={10}
      scroll="vertical"
      pin={{ centerX: 0, centerY: -8 }}
      cell={gotCell}
    />
    <list
      var="listCard"
      y={162}
      width={680}
      height={270}
      spaceX={12}
      spaceY={12}
      scroll="vertical"
      visible={false}
      pin={{ centerX: 0 }}
      cell={heroCell}
    />
    <Html var="htmlDesc" x={75} y={478} width={600} color="#fff5c2" sample={{ html: "再抽3次必得红色英雄" }} />
    <hbox var="boxCost" y={516} height={36} gap={8} pin={{ centerX: 0 }}>
      <icon var="imgItem" width={34} height={34} />
      <html var="labItem" y={4} fontSize={24} sample={{ html: "<span color='#fdf5c4'>12/1</span>" }} />
    </hbox>
    <Btn var="btnConfirm" label="确 定" color="green" x={158} y={562} />
    <Btn var="btnAgain" label="再来一次" x={402} y={562} />
  </scene>
);
