/*
 * Lays out a furnace scene 702 wide: five places for stones and one for the result in the upper
 * 510, a scrolling bag of stones below. The places get the vars `imgItem0` to `imgItem4` from
 * their order in `places`, while plain `imgItem` is the result in the middle, so reordering the
 * array moves the numbers too. `labTip` and `boxRate` lie on the same strip and `boxRate` starts
 * hidden; showing both would print one over the other. The bag is pinned at the top and at the
 * bottom, the furnace is not, so spare height belongs to the bag.
 */
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Frame, Mark, OnDark, RedDot, Sign, Strong } from "#kit";

/**
 * Side of the square that holds a stone, for the five places and the result alike. The fixed
 * positions count on it: 305 is (702 - 92) / 2, and the outer pair mirror each other because 52 +
 * 92 + 558 = 702.
 */
const slot = 92;
/** The five stones lie around the mouth of the furnace. */
const places = [
  [52, 214],
  [128, 74],
  [305, 16],
  [482, 74],
  [558, 214],
] as const;

/**
 * Draws a tray with the stone's box on it. The tray is 100 wide and the box 92, so it starts 4
 * earlier on both axes: for [52, 214] it stands at 48, 210. `x` and `y` are taken out of the props
 * because both parts need them; the rest, `var` among them, goes to the box alone.
 */
const Place = ({ x = 0, y = 0, ...props }: Common & { x?: number; y?: number }) => (
  <>
    <picture skin="ui/combine/img_shicao.png" x={x - 4} y={y - 4} width={100} height={100} />
    <box width={slot} height={slot} mouse x={x} y={y} {...props} />
  </>
);

/** Divine stones are given into the star furnace, from which a better one comes. */
export default (
  <scene width={702} height={1010} pin={{ top: 0, bottom: 0 }}>
    <picture skin="ui/combine/di_xinglu.png" x={6} y={10} width={690} height={500} />
    <box var="boxFruit" width={702} height={510}>
      {places.map(([x, y], index) => (
        <Place var={`imgItem${index}`} x={x} y={y} />
      ))}
      <box var="imgItem" x={305} y={164} width={slot} height={slot} />
      <OnDark var="labTip" text="放入2至5块同品质的神石" x={151} y={320} width={400} align="center" />
      <row var="boxRate" x={151} y={318} width={400} gap={10} justify="center" visible={false}>
        <OnDark text="成功率" />
        <OnDark var="labSucRate" color={colors.gold} bold sample={{ text: "75%" }} />
        <box width={16} height={8} />
        <picture var="imgCost" width={36} height={36} sample={{ skin: "ui/baseUI/jinbi.png" }} />
        <OnDark var="labFruitCost" sample={{ text: "1.2万" }} />
      </row>
      <row x={44} y={380} width={180} gap={10} justify="center">
        <Mark kind="minus" var="btnDecrease" />
        <Strong var="labFruitCnt" width={36} align="center" color={colors.white} sample={{ text: "5" }} />
        <Mark kind="plus" var="btnAdd" />
      </row>
      <Btn var="btnAuto" label="自动放入" size="small" color="blue" x={72} y={434} />
      <Btn var="btnFruitCom" label="锻 造" x={256} y={394} />
      <box var="btnWish" x={514} y={356} width={150} height={140} mouse>
        <picture skin="ui/combine/di_jifenhuan.png" x={22} width={106} height={106} />
        <picture var="imgPro" skin="ui/combine/img_jifenhuan.png" x={22} width={106} height={106} />
        <picture skin="icon/stone_gem_3.png" x={46} y={14} width={58} height={58} />
        <OnDark var="labWish" y={68} width={150} align="center" fontSize={20} bold sample={{ text: "420" }} />
        <OnDark text="积分兑换" y={108} width={150} align="center" fontSize={20} color={colors.gold} />
        <RedDot var="imgTipWish" x={106} y={-2} />
      </box>
      <Mark kind="help" var="btnSkill" x={630} y={26} />
    </box>
    <box var="boxBag" x={6} y={522} width={690} height={470} pin={{ top: 522, bottom: 18 }}>
      <Frame kind="tray" width={690} height={470} pin={{ top: 0, bottom: 0 }} />
      <list
        var="listBag"
        nothing="没有可锻造的神石，挂机和试炼塔都能找到"
        x={30}
        y={24}
        width={636}
        height={424}
        repeatX={5}
        spaceX={22}
        spaceY={16}
        scroll="vertical"
        pin={{ top: 24, bottom: 22 }}
        cell={
          <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Rune.RuneForgeItem" width={106} height={106} mouse>
            <box name="imgItem" width={106} height={106} />
            <Sign kind="ticked" name="select" x={25} y={29} visible={false} />
          </control>
        }
      />
      <Sign kind="more" var="imgTipNext" x={323} y={440} visible={false} pin={{ bottom: -2 }} />
    </box>
  </scene>
);
