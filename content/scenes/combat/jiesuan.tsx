/*
 * Lays out a panel with the hunted time, the level with its experience bar, and a scrolling list
 * of gains, whose cells come from the template below. The panel is built from back to front: the
 * rays lie under the band, and the band under the rest. The experience text has the same box as
 * its bar (196, 212, 468 by 30) and comes after it, so the numbers stand centred on the bar; move
 * or resize the two together.
 */
import { bars, cells, frames, marks } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { IconRoom, OnDark, Ribbon, Sign, Small } from "#kit";

/**
 * The size fits the list that uses it: four cells and three gaps make 4*145 + 3*10 = 610, its full
 * width, and two rows make 2*142 + 6 = 290, its full height.
 */
const gain = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.IconGridNameCell" width={145} height={142}>
    <IconRoom x={20} y={0} />
    <Small name="name" y={112} width={145} align="center" color={colors.pale} sample={{ text: "玄铁重剑" }} />
  </control>
);

/** What the hunt has brought; a click anywhere closes it. */
export default (
  <scene width={750} height={700} pin={{ centerX: 0, centerY: 0 }}>
    <Sign kind="rays" x={95} y={-170} width={560} height={560} alpha={0.85} />
    <picture var="imgBg" {...frames.band} x={-10} y={80} width={770} height={600} mouse />
    <Ribbon title="挂机收益" x={165} y={56} />
    <picture skin={cells.item[0].skin} x={86} y={160} width={92} height={92} />
    <icon var="imgIcon" x={92} y={166} width={80} height={80} sample={{ resID: "10001.png" }} />
    <OnDark var="labLev" x={196} y={166} color={colors.gold} fontSize={28} sample={{ text: "Lv.36" }} />
    <picture {...marks.clock} x={444} y={166} />
    <OnDark var="labHuntT" x={486} y={168} width={178} sample={{ text: "11:59" }} />
    <OnDark
      var="labBonus"
      x={270}
      y={170}
      width={164}
      align="right"
      fontSize={sizes.small}
      color={colors.gold}
      sample={{ text: "含双倍2:00" }}
    />
    <bar var="progExp" skin={bars.green.skin} sizeGrid={bars.green.sizeGrid} x={196} y={212} width={468} height={30} />
    <OnDark
      var="labExp"
      x={196}
      y={212}
      width={468}
      height={30}
      align="center"
      valign="middle"
      fontSize={20}
      sample={{ text: "15820/40000" }}
    />
    <list
      var="listItems"
      y={282}
      width={610}
      height={290}
      spaceX={10}
      spaceY={6}
      scroll="vertical"
      pin={{ centerX: 0 }}
      cell={gain}
    />
    <Sign kind="more" var="imgNext" x={353} y={556} />
    <OnDark text="点击任意处关闭" y={600} fontSize={20} pin={{ centerX: 0 }} />
  </scene>
);
