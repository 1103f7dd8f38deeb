/*
 * Builds the page where a job is picked on a ring and offerings raise its level. The ring's radio
 * group chooses the job; below it stand that job's progress and attributes, then two goods to buy,
 * then the refresh counts and buttons. Several parts share a place and one of them starts hidden:
 * labProg and imgMax on the bar, btnRefresh and btnRefresh2, and btnAll, which overlaps btnSP.
 * Code that shows one of such a pair has to hide the other, or they cover each other.
 */
import { money } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, CostLine, Frame, IconRoom, OnDark, Progress, RedDot, Small, Strong } from "#kit";
import { AltarPage, screens } from "./_altar";

/** The ring, on which the jobs stand around its middle. */
const ring = { width: 475, height: 473 };
/**
 * Half of the ring's width and height, written out, so it must change along with ring. The wheel
 * picture is 475 high against the ring's 473 and therefore begins at y -1. The radius runs to the
 * middle of a job's button: 165 + 56 = 221 keeps the buttons inside the ring.
 */
const centre = { x: 237.5, y: 236.5, radius: 165 };
/**
 * Side of a job's square button. The points inside it are reckoned from this: the selection effect
 * at 56, 56, the number 34 above the lower edge and the red dot 26 from the right one.
 */
const item = 112;
/**
 * The order decides three things at once: the index in the button's name, its place on the ring
 * and, through the job's own name, its picture. Reordering moves jobs to other item numbers, which
 * the radio group may go by.
 */
const jobs = ["zhan", "fa", "ta", "fu"];

/**
 * Passed straight to map, so it relies on getting the job first and its index second. The index
 * becomes the name, item0 to item3.
 */
const choice = (job: string, index: number) => {
  // A quarter turn for each index, clockwise from the top: 0 is up, 1 right, 2 down and 3 left.
  // This fits exactly four jobs; a fifth would land on the first.
  const angle = (index * Math.PI) / 2;
  // Sine gives x, and cosine is subtracted for y because y grows downwards. Taking off half an
  // item turns the button's middle into its upper left corner: index 0 gets 237.5 - 56 = 181.5 and
  // 236.5 - 165 - 56 = 15.5, index 1 gets 346.5 and 180.5.
  return (
    <choice
      name={`item${index}`}
      skin={`ui/wushenjitan/tx_js${job}.png`}
      stateNum={1}
      anchorX={0.5}
      anchorY={0.5}
      x={centre.x + centre.radius * Math.sin(angle) - item / 2}
      y={centre.y - centre.radius * Math.cos(angle) - item / 2}
      width={item}
      height={item}
    >
      <box name="selectBox" x={item / 2} y={item / 2} width={1} height={1} mouseEnabled={false} />
      <OnDark
        name="num"
        y={item - 34}
        width={item}
        align="center"
        fontSize={26}
        color={colors.gold}
        sample={{ text: "12" }}
      />
      <RedDot name="tip" x={item - 26} y={0} />
    </choice>
  );
};

/**
 * One line of listUplevAttr: name, present value and what is added, in fixed columns at 6, 112 and
 * 190, so a long name would run into the value. Two cells of 310 with a gap of 20 fit the list's
 * 646, and three rows of 34 with gaps of 4 fit its 116, which makes room for six.
 */
const attribute = (
  <control is={`${screens}.Others.AttrCell`} width={310} height={34}>
    <OnDark name="labName" x={6} y={4} fontSize={sizes.small} sample={{ text: "攻击加成:" }} />
    <OnDark name="labAttr" x={112} y={4} fontSize={sizes.small} color={colors.gold} sample={{ text: "6%" }} />
    <OnDark name="labAddAttr" x={190} y={4} fontSize={sizes.small} color="#8df06a" sample={{ text: "+0.5%" }} />
  </control>
);

/**
 * Cell of listWorship, whose width of 674 is exactly two of these and the gap of 14. Price and the
 * sold label both lie on btnBuy; the label starts hidden and would cover the price if both were
 * shown. The discount badge in the upper left corner starts hidden as well.
 */
const good = (
  <control is={`${screens}.wargod.worship.WorshipCell`} width={330} height={176}>
    <Frame kind="row" width={330} height={176} />
    <IconRoom x={18} y={20} />
    <Small name="name" y={130} x={10} width={122} align="center" color={colors.text} sample={{ text: "升星砂" }} />
    <Strong name="prog" x={140} y={34} width={176} align="center" sample={{ text: "进度+10" }} />
    <Btn name="btnBuy" x={140} y={84} width={176}>
      <CostLine name="boxCost" y={14} width={110} color={colors.white} pin={{ centerX: 0 }} />
      <label
        name="gotted"
        text="已购买"
        width={176}
        height={62}
        align="center"
        valign="middle"
        font={fonts.title}
        fontSize={sizes.button}
        color={colors.white}
        visible={false}
      />
    </Btn>
    <box name="count" x={0} y={0} width={66} height={34} visible={false}>
      <Frame kind="shade" width={66} height={34} />
      <OnDark name="discount" x={4} y={4} width={30} align="right" fontSize={20} color="#ffe08a" text="8" />
      <OnDark text="折" x={36} y={4} fontSize={20} color="#ffe08a" />
    </box>
  </control>
);

/** How often a job's goods can still be renewed today. */
const Count = ({ text, name, x }: { text: string; name: string; x: number }) => (
  <row x={x} y={0} width={320} height={32} gap={4} justify="center">
    <OnDark text={text} fontSize={sizes.small} />
    <OnDark var={name} width={40} fontSize={sizes.small} color={colors.gold} sample={{ text: "1" }} />
  </row>
);

/** Where offerings are made, for each job of heroes. */
export default (
  <AltarPage picture="ui/wushenjitan/bg_wushenjisi.jpg" title="武神祭祀">
    <box x={0} y={104} width={750} height={1130} mouseThrough pin={{ centerY: 2 }}>
      <box x={137} y={0} {...ring} mouseThrough>
        <picture
          var="imgCircle"
          skin="ui/wushenjitan/img_wushenlun.png"
          x={centre.x - 237.5}
          y={centre.y - 237.5}
          width={475}
          height={475}
          anchorX={0.5}
          anchorY={0.5}
        />
        <picture
          var="imgMark"
          x={centre.x - 75}
          y={centre.y - 92}
          width={150}
          height={150}
          sample={{ skin: "ui/wushenjitan/tx_jszhan.png" }}
        />
        <OnDark
          var="labLev"
          x={centre.x - 75}
          y={centre.y + 52}
          width={150}
          align="center"
          font={fonts.title}
          fontSize={34}
          color={colors.gold}
          sample={{ text: "12级" }}
        />
        <control is={`${screens}.wargod.worship.WorshipRadioGroup`} var="radioSkill" x={0} y={0} {...ring} mouseThrough>
          {jobs.map(choice)}
        </control>
      </box>

      <Frame kind="shade" x={32} y={482} width={686} height={226}>
        <picture var="imgJob" x={20} y={12} height={54} sample={{ skin: "ui/baseUI/tx_zstt.png" }} />
        <Progress var="proUp" color="orange" x={226} y={26} width={430} />
        <OnDark
          var="labProg"
          x={226}
          y={26}
          width={430}
          height={26}
          align="center"
          valign="middle"
          fontSize={20}
          sample={{ text: "5/20" }}
        />
        <OnDark
          var="imgMax"
          text="已满级"
          x={226}
          y={26}
          width={430}
          height={26}
          align="center"
          valign="middle"
          fontSize={20}
          visible={false}
        />
        <Small
          var="imgTip"
          text="进度满后升级，属性仅在武神祭坛生效"
          x={226}
          y={60}
          width={430}
          align="center"
          color="#d9b9c4"
        />
        <list
          var="listUplevAttr"
          x={20}
          y={96}
          width={646}
          height={116}
          repeatX={2}
          spaceX={20}
          spaceY={4}
          cell={attribute}
        />
      </Frame>

      <list var="listWorship" x={38} y={730} width={674} height={176} repeatX={2} spaceX={14} cell={good} />

      <box x={32} y={936} width={686} height={32}>
        <Count text="免费刷新次数：" name="labTime" x={10} />
        <Count text="购买刷新次数：" name="labTime2" x={350} />
      </box>
      <box x={110} y={984} width={640} height={130} mouseThrough>
        <Btn var="btnRefresh" label="免费刷新" color="blue" x={58} y={0} width={195} />
        <Btn var="btnRefresh2" color="blue" x={58} y={0} width={195} visible={false}>
          <picture var="imgIcon" {...money.ingot} x={22} y={14} width={33} height={33} />
          <OnDark var="labCost" x={60} y={18} fontSize={24} color={colors.white} text="50刷新" />
        </Btn>
        <Btn var="btnAll" label="一键祭祀" x={290} y={0} width={195} visible={false} />
        <Btn var="btnSP" label="前往激活特权" x={280} y={0} width={230} />
        <OnDark
          var="labSP"
          text="特权已激活"
          x={260}
          y={76}
          width={255}
          align="center"
          fontSize={sizes.small}
          color="#8df06a"
          visible={false}
        />
      </box>
      <box var="boxTask" x={0} y={0} width={1} height={1} />
    </box>
  </AltarPage>
);
