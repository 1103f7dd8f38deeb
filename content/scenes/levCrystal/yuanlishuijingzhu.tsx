/*
 * Draws the crystal's screen as two full pages in the same place: Level, with the heroes who carry
 * the crystal and its slots, and Bonus, with the attributes it gives. Level is visible at first
 * and matches the tab selected at the start; Bonus is hidden until code switches them. Both pages
 * take their figures' places from stands and share the components for the crystal and for costs.
 * The boxes that span the page are mouseThrough, so their empty areas don't keep clicks from what
 * lies below.
 */
import { companions, frames, marks, titles } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Choice, Frame, HeroCell, Html, Mark, OnDark, RedDot, Sign, StarList, Strong, Text } from "#kit";

/**
 * Root of all class names used here, including the cells of the slots and attributes, the hero
 * cell and the coin script.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
const runtime = `${screens}.levCrystal.runtime`;
/**
 * Attaches the script without settings of its own; the pictures of costs and of the slot item use
 * it.
 */
const coin = { [`${screens}.shop.CoinIcon`]: {} };

/** Where the six stand around the crystal: their feet. */
const stands = [
  [205, 500],
  [545, 500],
  [88, 420],
  [662, 420],
  [88, 614],
  [662, 614],
] as const;

/** Heads don't cover the levels of those above. */
const fromBelow = [4, 5, 0, 1, 2, 3];

/** The badges of the ascended are made for larger figures. */
const badge = 0.65;

/** A figure with a small plate below it. */
const Standing = ({ index, figure, children }: { index: number; figure: string; children: Children }) => {
  // The index must be 0 to 5; beyond that there is no pair to unpack and building the scene fails.
  const [x, y] = stands[index];
  // The box is shifted so that the figure, at 70, 150 inside it, lands on its stand. For index 0
  // the box is at 135, 350 and the feet are at 205, 500. The 56 below the feet hold the stars and
  // the plate.
  return (
    <box x={x - 70} y={y - 150} width={140} height={206} mouseThrough>
      <box var={figure} x={70} y={150} width={1} height={1} scale={0.62} mouseEnabled={false} />
      {children}
    </box>
  );
};

/**
 * Fields count from 1, so index 0 fills boxTopLev1. The star lists run from listStar21 to
 * listStar26: the 2 is part of the prefix and keeps them apart from listStar1 to listStar6 on the
 * other page. The order of fromBelow decides who covers whom, because later figures are drawn over
 * earlier ones, but it doesn't change the numbers.
 */
const Carrier = ({ index }: { index: number }) => (
  <Standing index={index} figure={`boxTopLev${index + 1}`}>
    <StarList var={`listStar2${index + 1}`} size={30} scale={badge} y={150} pin={{ centerX: 0 }} />
    <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={14} y={180} width={112} height={30} />
    <icon var={`imgTopLev${index + 1}`} baseUI x={10} y={177} width={32} height={36} />
    <OnDark
      var={`labTopLev${index + 1}`}
      x={40}
      y={180}
      width={60}
      height={30}
      align="center"
      valign="middle"
      color={colors.white}
      sample={{ text: "120" }}
    />
    <icon var={`imgTopJob${index + 1}`} baseUI x={98} y={179} width={32} height={32} />
  </Standing>
);

/**
 * Has stars but no plate, level or job; its fields are separate from those of the carriers, since
 * both pages exist at once.
 */
const StarHero = ({ index }: { index: number }) => (
  <Standing index={index} figure={`boxStar${index + 1}`}>
    <StarList var={`listStar${index + 1}`} size={36} scale={badge} y={154} pin={{ centerX: 0 }} />
    <box width={1} height={1} />
  </Standing>
);

/** The crystal, and a number in it. */
const Heart = ({ level, word }: { level: string; word: string }) => (
  <box x={245} y={238} width={260} height={340} mouseEnabled={false}>
    <picture skin="ui/yuanlishuijing/img_shuijing.png" width={260} height={340} />
    <OnDark text={word} y={112} width={260} align="center" color="#dffbff" />
    <OnDark
      var={level}
      y={134}
      width={260}
      height={76}
      align="center"
      valign="middle"
      font={fonts.title}
      fontSize={66}
      color={colors.white}
      stroke={5}
      strokeColor="#23306e"
      sample={{ text: "120" }}
    />
  </box>
);

/** What something takes: a picture, and what the player has beside it. */
const Need = ({ icon, label, ...props }: { icon: string; label: string; x?: number; y?: number }) => (
  <box width={210} height={42} {...props}>
    <picture var={icon} width={40} height={40} mouse scripts={coin} sample={{ skin: "icon/702006.png" }} />
    <Strong var={label} x={48} y={7} width={160} sample={{ text: "120/300" }} />
  </box>
);

/**
 * A ready element, passed to the list as its cell. The states of a slot lie over each other: the
 * hero, the lock, the plus sign and the hourglass with its time. Plus, hourglass and time start
 * hidden, the lock doesn't, so code that fills a slot has to set each of them. Five cells and four
 * gaps fill the list's width: 5 * 127 + 4 * 8 = 667.
 */
const Slot = (
  <control is={`${runtime}.LCSlotCell`} width={127} height={134} mouse>
    <picture {...companions.slot} />
    <HeroCell is={`${screens}.card.runtime.FlatCardGrid`} name="boxCard" x={0} y={0} signs={null} />
    <Sign kind="lock" name="imgLock" x={43} y={42} width={41} height={46} />
    <picture {...marks.plus} name="imgAddCard" x={41} y={42} width={46} height={46} visible={false} />
    <picture skin="icon/hourglass.png" name="imgCD" x={38} y={24} width={52} height={52} visible={false} />
    <OnDark name="labCD" y={88} width={127} align="center" fontSize={20} visible={false} />
    <RedDot name="imgTipUnlock" x={101} y={-4} />
  </control>
);

/**
 * The breakthrough button and the upgrade box both start hidden and overlap, so at most one should
 * be shown. The upgrade box ends at 591 + 96 = 687, just above the panel at 690. The carriers have
 * a box of their own, boxTopLev, and can be hidden together; the lowest plates reach 614 + 56 =
 * 670 of its 680.
 */
const Level = () => (
  <box var="boxCrystalLev" width={750} height={1334} mouseThrough>
    <Heart level="labLev" word="共鸣等级" />
    <box var="boxTopLev" width={750} height={680} mouseThrough>
      {fromBelow.map(index => (
        <Carrier index={index} />
      ))}
    </box>
    <Mark kind="help" var="btnLevIntro" x={24} y={132} />
    <Btn var="btnBreakLev" label="水晶突破" size="wide" x={240} y={598} visible={false} />
    <picture
      var="boxUpgradeLev"
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={130}
      y={591}
      width={490}
      height={96}
      visible={false}
    >
      <Frame kind="row" x={8} y={8} width={318} height={80} />
      <Need icon="imgLevTool" label="labLevToolNum" x={20} y={8} />
      <Need icon="imgLevGold" label="labLevGoldNum" x={20} y={46} />
      <Btn var="btnLevUp" goesInSteps label="升 级" size="normal" x={334} y={18} width={148} />
    </picture>
    <OnDark var="labMaxLev" y={562} width={750} align="center" fontSize={20} />
    <Frame kind="panel" x={20} y={690} width={710} height={396} mouse>
      <box width={710} height={396} mouseThrough>
        <Text text="共鸣槽位" x={30} y={24} />
        <Strong var="labSlotNum" x={136} y={24} text="2/20" />
        <box var="btnSlotItem" x={330} y={12} width={150} height={48} mouse>
          <picture var="imgSlotItem" y={2} width={44} height={44} scripts={coin} sample={{ skin: "icon/702121.png" }} />
          <Strong var="labSlotItemNum" x={52} y={12} text="12" />
        </box>
        <Btn var="btnAddSlot" label="开启槽位" size="small" color="green" x={530} y={14} width={150} />
        <list
          var="listSlot"
          x={22}
          y={72}
          width={667}
          height={306}
          repeatX={5}
          spaceX={8}
          spaceY={14}
          scroll="vertical"
          cell={Slot}
        />
      </box>
    </Frame>
  </box>
);

/**
 * Three of these fill a list exactly: 3 * 44 + 2 * 4 = 140.
 */
const attribute = (
  <control is={`${runtime}.LCBuffAttrCell`} width={300} height={44}>
    <picture name="imgIcon" y={6} width={32} height={32} sample={{ skin: "ui/baseUI/attr2.png" }} />
    <Text name="labName" x={42} y={10} sample={{ text: "攻击" }} />
    <Html name="labAttr" x={108} y={5} width={200} wordWrap={false} sample={{ html: "460(+20)" }} />
  </control>
);

/**
 * The props come last and may replace the defaults. Of the three lists, the current one spans 32
 * to 332 and the next one 388 to 688; the single one, from 210 to 510, crosses both, so it can't
 * be shown together with them.
 */
const Attributes = (props: { var: string; x: number; width?: number }) => (
  <list y={92} width={300} height={140} repeatX={1} spaceY={4} cell={attribute} {...props} />
);

/**
 * Compares the current bonus with the next one. labMaxBuffLev runs across the line of both level
 * labels, so it needs them hidden when it has text. The figures are drawn in the plain order of
 * stands, so here the lowest two come last.
 */
const Bonus = () => (
  <box var="boxBufflev" width={750} height={1334} mouseThrough visible={false}>
    <Heart level="labBuffLev" word="加成等级" />
    {stands.map((_, index) => (
      <StarHero index={index} />
    ))}
    <Mark kind="help" var="btnBuffIntro" x={24} y={132} />
    <Frame kind="panel" x={20} y={690} width={710} height={396} mouse>
      <box width={710} height={396} mouseThrough>
        <Html
          var="labBuffStarRate"
          x={20}
          y={18}
          width={670}
          align="center"
          sample={{ html: "水晶英雄历史最高总星级为62，属性加成2%" }}
        />
        <Strong var="labCurBuffLev" x={30} y={58} width={300} align="center" sample={{ text: "5" }} />
        <Strong var="labNextBuffLev" x={380} y={58} width={300} align="center" sample={{ text: "6" }} />
        <Strong var="labMaxBuffLev" y={58} width={710} align="center" />
        <picture {...marks.up} var="imgBuffLevArrow" x={355} y={72} rotation={90} anchorX={0.5} anchorY={0.5} />
        <Attributes var="listCurBuffAttr" x={32} />
        <Sign kind="right" var="imgBuffAttrArrow" x={338} y={140} width={34} height={44} />
        <Attributes var="listNextBuffAttr" x={388} />
        <Attributes var="listBuffAttr" x={210} />
        <box var="boxUpgradeReq" x={130} y={248} width={470} height={44}>
          <Need icon="imgBuffStuff" label="labBuffStuff" x={20} />
          <Need icon="imgBuffGold" label="labBuffGold" x={260} />
        </box>
        <Btn var="btnUpgradeBuff" label="提 升" size="wide" x={220} y={300} />
        <RedDot var="imgTipUpgradeBuff" x={468} y={296} />
      </box>
    </Frame>
  </box>
);

/**
 * Takes dot out of the props, because it names the field of the red dot and not a property of the
 * choice. Two tabs of 180 and the space of 10 make up the 370 of the bar, which is why the second
 * one stands at 190.
 */
const Tab = ({ dot, ...props }: { var: string; dot: string; label: string; x: number }) => (
  <Choice width={180} y={0} {...props}>
    <RedDot var={dot} x={156} y={-6} />
  </Choice>
);

/** The resonance crystal, on a page of the hero shrine: those who carry it and its slots, and what it gives to all. */
export default (
  <scene width={750} height={1334} mouseThrough>
    <picture var="imgAdptBg" skin={companions.grotto.skin} width={750} height={1334} mouse />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Level />
      <Bonus />
      <tabs var="tabLevCrystalSys" x={190} y={196} width={370} height={52} space={10} selectedIndex={0}>
        <Tab var="btnLev" dot="imgTipLev" label="共鸣水晶" x={0} />
        <Tab var="btnBuff" dot="imgTipBuff" label="水晶加成" x={190} />
      </tabs>
      <Btn var="btnStuff" label="炼 丹" size="small" color="blue" x={602} y={200} visible={false}>
        <RedDot var="imgTipMakeStuff" x={100} y={-8} />
      </Btn>
    </box>
  </scene>
);
