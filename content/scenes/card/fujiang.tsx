/*
 * Lays out four places for deputies in a row on the sheet, then a tray with the combat power and
 * attributes they bring, and two buttons. A place is a stack drawn from back to front: ground,
 * icon, camp, the hero's card, lock and red dot. The card starts hidden, and its lock and dot must
 * stay behind it in the code to be drawn over it. The index from 0 to 3 sets both the var name and
 * the position, so box3 stands at x 60 + 3 * 164 = 552.
 */
import { cells } from "#builder/art/names";
import { Btn, Frame, HeroCell, HeroSheet, heroCell, Mark, RedDot, Sign, Strong, Text } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** A place for a deputy: somebody who serves there, whom it takes, or a lock. */
const Place = ({ index }: { index: number }) => (
  <control
    is={`${screens}.card.CardFukusho.CardFukushoCell`}
    var={`box${index}`}
    x={60 + index * 164}
    y={62}
    {...heroCell}
    mouse
  >
    <picture {...cells.item[0]} width={heroCell.width} height={heroCell.width} />
    <icon name="icon" x={11} y={10} width={105} height={104} />
    <picture name="camp" x={1} y={-3} width={36} height={42} />
    <HeroCell is={`${screens}.card.runtime.FlatCardGrid`} name="boxCard" x={0} y={0} signs={null} visible={false} />
    <Sign kind="lock" name="_imgS" x={41} y={38} />
    <RedDot name="tip" x={101} y={-6} />
  </control>
);

/**
 * Two columns take 2 * 270 + 30 = 570 of the list's 580, and two rows take 2 * 32 + 6 = 70 of its
 * 74.
 */
const attribute = (
  <control is={`${screens}.attr.AttrCellMM`} width={270} height={32}>
    <Text name="labName" sample={{ text: "攻击" }} />
    <Strong name="labAttr" x={100} sample={{ text: "480" }} />
  </control>
);

/** The deputies of a hero, on the sheet below him. */
export default (
  <scene width={750} height={450} mouseThrough>
    <HeroSheet />
    <Mark kind="help" var="btnRoutte" x={674} y={14} />
    {[0, 1, 2, 3].map(index => (
      <Place index={index} />
    ))}
    <Frame kind="tray" x={46} y={214} width={658} height={130}>
      <box width={658} height={130} mouseThrough>
        <Sign kind="fight" x={22} y={10} width={30} height={30} />
        <Text text="羁绊战力" x={58} y={12} />
        <Strong var="labCP" x={164} y={12} text="1250" />
        <list
          var="listAttrs"
          x={40}
          y={50}
          width={580}
          height={74}
          repeatX={2}
          spaceX={30}
          spaceY={6}
          cell={attribute}
        />
      </box>
    </Frame>
    <Btn var="btnAttr" label="全部属性" color="blue" x={160} y={356} />
    <Btn var="btnShop" label="战力加成" color="green" x={400} y={356} />
  </scene>
);
