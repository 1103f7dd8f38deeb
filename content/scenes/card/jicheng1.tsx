/*
 * Lays out a page where the hero who is used up and the one he becomes stand side by side, above
 * the cost, the button and a list of heroes with camp tabs. Side draws both halves and makes the
 * names of its parts from an index, so a name changed there changes on both sides. The frames and
 * the list are pinned at top and bottom, so they stretch with the page while the tabs keep their
 * distance from its lower edge.
 */
import { colors, fonts } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import {
  Btn,
  CampTabs,
  CostCell,
  CostLine,
  EmptyPlace,
  Frame,
  HeroChoice,
  HeroStand,
  Mark,
  OnDark,
  ShrinePage,
  Sign,
  StarList,
  Text,
} from "#kit";

/**
 * Whatever Common brings is spread on the outer box, so the var given to a Side names the whole
 * area that can be tapped. The places passed as children have the mouse turned off and leave the
 * tap to that box.
 */
type SideProps = Common & {
  /**
   * Ends the names of the parts as it is, but the light counts from one: index 0 gives imgRing0
   * and boxEff1, index 1 gives imgRing1 and boxEff2.
   */
  index: 0 | 1;
  /** The field of what is there only with a hero. */
  shown: string;
  /**
   * The first text of the name label. That label stands outside the hidden box, so it can be read
   * before a hero is chosen, and it comes after the box so that it lies over the flag.
   */
  caption: string;
  /** What stands there without one. */
  children?: Children;
};

/** One of the two heroes. */
const Side = ({ index, shown, caption, children, ...props }: SideProps) => (
  <box width={300} height={290} mouse {...props}>
    <HeroStand figure={`imgRing${index}`} light={`boxEff${index + 1}`} x={55} y={0} scale={0.45} />
    <box var={shown} width={300} height={290} visible={false} mouseThrough>
      <icon
        var={`imgFlag${index}`}
        baseUI
        x={30}
        y={4}
        width={240}
        height={40}
        sizeGrid="0,14,0,14"
        sample={{ resID: "di_job0.png" }}
      />
      <icon var={`imgType${index}`} baseUI x={22} y={2} width={36} height={42} sample={{ resID: "head_job0.png" }} />
      <StarList var={`listStar${index}`} size={28} y={248} pin={{ centerX: 0 }} />
      <OnDark
        var={`labLev${index}`}
        x={184}
        y={206}
        width={80}
        align="right"
        fontSize={24}
        color={colors.gold}
        sample={{ text: "240级" }}
      />
    </box>
    <OnDark
      var={`labName${index}`}
      y={4}
      width={300}
      height={40}
      align="center"
      valign="middle"
      font={fonts.title}
      fontSize={24}
      color={colors.white}
      text={caption}
    />
    {children}
  </box>
);

/** The swap: a hero becomes another one of the same star. */
export default (
  <ShrinePage>
    <Mark kind="help" var="btnTip" x={30} y={136} />
    <Side var="btnBag" index={0} shown="boxLeft" caption="继承消耗：？？？？" x={24} y={206}>
      <EmptyPlace var="imgOpenCard" text="选择英雄" x={65} y={50} mouse={false} />
    </Side>
    <Sign kind="right" x={349} y={310} />
    <Side var="boxCard1" index={1} shown="boxTar" caption="继承目标：？？？？" x={426} y={206}>
      <EmptyPlace var="imgNil" text="选择目标" x={65} y={50} mouse={false} visible={false} />
    </Side>
    <Frame kind="dialog" x={4} y={504} width={742} height={496} pin={{ top: 504, bottom: 334 }} />
    <Text var="labHint" text="先选择一名培养过的英雄，再选择他要成为的英雄" y={596} width={750} align="center" />
    <CostCell var="boxMat" x={120} y={530} />
    <CostLine var="boxCost" x={300} y={586} />
    <Btn var="btnTrans" label="继 承" x={484} y={568} />
    <Frame kind="tray" x={24} y={698} width={702} height={286} pin={{ top: 698, bottom: 350 }} />
    <list
      var="listBag"
      nothing="没有可以继承的英雄"
      x={39}
      y={712}
      width={674}
      height={262}
      spaceX={9}
      spaceY={12}
      scroll="vertical"
      selectEnable
      pin={{ top: 712, bottom: 360 }}
      cell={<HeroChoice />}
    />
    <CampTabs var="tabBelong" selectedIndex={-1} y={1012} pin={{ centerX: 0, bottom: 250 }} />
  </ShrinePage>
);
