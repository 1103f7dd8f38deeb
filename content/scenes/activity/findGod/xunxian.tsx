/*
 * Lays out a full-screen scene in layers: a backdrop, a picture, a centred box with the content,
 * and the back mark. The picture is 1625 high against the scene's 1334 and is centred, so about
 * 145 hang over at top and bottom to cover taller screens. The back mark stands outside the box
 * because it is pinned to the bottom edge and not to the centre. In the payment panel gotoCharge
 * and mainget share one spot, with mainget hidden at first; code that shows one must hide the
 * other.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Heading, Html, IconCell, IconRoom, Mark, OnDark, RedDot, Ribbon, Sign, Strong, Text } from "#kit";

/**
 * Size of a task row, shared by the cell, its frame and the width of the list. The icon is scaled
 * to 80 and has 9 above and below, which makes 98. Five rows and four gaps of 2 take 498, so the
 * list of 500 shows five tasks before it has to scroll. In the row the two buttons overlap too,
 * but there btnBuy is the one that starts visible.
 */
const step = { width: 660, height: 98 } as const;

/** A task of today. */
const task = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.findGod.FindGodCell" {...step}>
    <Frame kind="row" {...step}>
      <IconRoom name="imgIcon" x={14} y={9} scale={80 / 106} />
      <hbox x={112} y={34} gap={8} align="center">
        <Text name="condition" sample={{ text: "完成2次日常副本" }} />
        <Strong name="step" sample={{ text: "1/2" }} />
      </hbox>
      <Btn name="gototask" label="前往" color="blue" x={486} y={18} width={152} height={60} visible={false} />
      <Btn name="btnBuy" label="领取" color="red" x={486} y={18} width={152} height={60} />
      <RedDot name="taskRD" x={618} y={10} />
    </Frame>
  </control>
);

/** The path of immortals: its points, the next reward for payments, and the tasks of the day. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_xunxian.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Ribbon title="寻仙之路" x={165} y={20} />
      <Mark kind="help" var="btnIntro" x={604} y={40} />
      <Frame kind="shade" x={8} y={104} width={196} height={40} />
      <row x={20} y={110} gap={6}>
        <Sign kind="clock" width={28} height={28} />
        <OnDark var="labTime" fontSize={sizes.small} sample={{ text: "23小时30分钟" }} />
      </row>
      <Frame kind="shade" x={25} y={350} width={700} height={72}>
        <row x={26} y={20} gap={10} align="center">
          <Sign kind="star" />
          <OnDark text="寻仙积分" />
          <OnDark var="hadGetScore" fontSize={sizes.heading} color={colors.gold} sample={{ text: "120" }} />
        </row>
        <Btn var="btnReward" label="积分奖励" color="green" x={496} y={4} height={62} />
        <RedDot var="scoreRD" x={668} y={-2} />
      </Frame>
      <Frame kind="dialog" x={25} y={432} width={700} height={206}>
        <Html
          var="historyCharge"
          x={28}
          y={24}
          width={440}
          sample={{ html: "累计充值<span color='#bc3131'>60</span>元 25.5/60" }}
        />
        <list var="listRwd" x={26} y={72} width={450} height={106} spaceX={10} repeatY={1} cell={<IconCell />} />
        <Btn var="more" label="更多奖励" size="small" color="blue" x={526} y={28} width={140} />
        <RedDot var="chargeRD" x={648} y={20} />
        <Btn var="gotoCharge" label="前往充值" x={484} y={96} />
        <Btn var="mainget" label="领取" color="red" x={484} y={96} visible={false} />
      </Frame>
      <Frame kind="dialog" x={15} y={646} width={720} height={586}>
        <Heading title="今日修行" x={200} y={18} />
        <list var="listSteps" x={30} y={66} width={step.width} height={500} spaceY={2} scroll="vertical" cell={task} />
      </Frame>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
