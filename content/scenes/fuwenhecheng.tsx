/*
 * Builds a scene of two halves: above, five places around a result, with the count, the rate and
 * the forge button; below, the bag from which stones are picked. Place draws an empty frame with a
 * box of its own over it, named imgItem0 to imgItem4 by its index in places. labTip and boxRate
 * lie at almost the same height and boxRate starts hidden, so one has to go when the other comes.
 * The bag's five columns take 5 * 106 + 4 * 22 = 618 of its 636.
 */
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Frame, Mark, OnDark, Progress, RedDot, Sign, Strong } from "#kit";

/**
 * The coordinates below are worked out for this size: 305 + 46 = 351 is the middle of 702, and the
 * outer places mirror each other, with middles at 86 and 616. Another size needs new coordinates.
 */
const slot = 92;
/** The five stones lie around what becomes of them. */
const places = [
  [40, 150],
  [120, 30],
  [305, -6],
  [490, 30],
  [570, 150],
] as const;

/**
 * The frame takes nothing but x and y, while the box takes the whole of props, var included.
 * Hiding or filling the box by its name therefore leaves the empty frame in sight. The box comes
 * second so that its content lies over the frame, and it is the part that has the mouse. The
 * caller adds 20 to y, which brings the top place from -6 to 14.
 */
const Place = (props: Common) => (
  <>
    <picture skin="ui/baseUI/kuang_bskong.png" width={slot} height={slot} x={props.x} y={props.y} />
    <box width={slot} height={slot} mouse {...props} />
  </>
);

/** Divine stones are forged into a better one, on an anvil over glowing coals. */
export default (
  <scene width={702} height={1010}>
    <Frame kind="tip" x={6} y={10} width={690} height={500} />
    <box var="boxFruit" x={0} y={30} width={702} height={470}>
      {places.map(([x, y], index) => (
        <Place var={`imgItem${index}`} x={x} y={y + 20} />
      ))}
      <picture skin="ui/baseUI/kuang_add.png" x={298} y={166} width={106} height={106} />
      <box var="imgItem" x={305} y={173} width={slot} height={slot} />
      <OnDark var="labTip" text="放入2至5块同品质的神石" x={101} y={290} width={500} align="center" />
      <row var="boxRate" x={101} y={288} width={500} gap={10} justify="center" visible={false}>
        <OnDark text="成功率" />
        <OnDark var="labSucRate" color={colors.gold} bold sample={{ text: "75%" }} />
        <box width={24} height={8} />
        <picture var="imgCost" width={36} height={36} sample={{ skin: "ui/baseUI/jinbi.png" }} />
        <OnDark var="labFruitCost" sample={{ text: "1.2万" }} />
      </row>
      <row x={60} y={334} width={330} gap={10}>
        <Mark kind="minus" var="btnDecrease" />
        <Strong var="labFruitCnt" width={40} align="center" color={colors.white} sample={{ text: "5" }} />
        <Mark kind="plus" var="btnAdd" />
        <Btn var="btnAuto" label="自动放入" size="small" color="blue" />
      </row>
      <Btn var="btnFruitCom" label="锻 造" x={440} y={326} />
      <box var="btnWish" x={60} y={404} width={400} height={52} mouse>
        <Progress var="imgPro" color="orange" x={0} y={24} width={300} />
        <OnDark text="锻造积分" x={0} y={-6} fontSize={20} />
        <OnDark var="labWish" x={92} y={-6} fontSize={20} color={colors.gold} sample={{ text: "420" }} />
        <OnDark text="兑换神石" x={312} y={22} fontSize={20} color={colors.gold} />
        <RedDot var="imgTipWish" x={384} y={4} />
      </box>
      <Mark kind="help" var="btnSkill" x={620} y={410} />
    </box>
    <box var="boxBag" x={6} y={522} width={690} height={470}>
      <Frame kind="tray" width={690} height={470} />
      <list
        var="listBag"
        x={30}
        y={24}
        width={636}
        height={424}
        repeatX={5}
        spaceX={22}
        spaceY={16}
        scroll="vertical"
        cell={
          <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Rune.RuneForgeItem" width={106} height={106} mouse>
            <box name="imgItem" width={106} height={106} />
            <Sign kind="ticked" name="select" x={25} y={29} visible={false} />
          </control>
        }
      />
      <Sign kind="more" var="imgTipNext" x={323} y={440} visible={false} />
    </box>
  </scene>
);
