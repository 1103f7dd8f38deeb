/*
 * Lays out a full-screen page with tabs: an area where an ore is cut, a task list in the same
 * space, and a title, time and back button that stay for both. panelAppraisal starts visible and
 * listTask hidden, which fits selectedIndex 0, so code that changes the tab has to switch the two
 * together. The same holds for btnPutin, which lies across the places of the hidden btn1 and
 * btn10. The cells are built once, before the page, and handed to their lists; their parts carry
 * name, as they are repeated, while parts that exist once carry var.
 */
import { colors, fonts, sizes } from "#builder/art/palette";
import {
  Btn,
  Choice,
  CostLine,
  Frame,
  Html,
  IconCell,
  IconRoom,
  Mark,
  OnDark,
  RedDot,
  Ribbon,
  Sign,
  Strong,
  Tabs,
} from "#kit";

/**
 * Leads to the classes of both cells and also to TickHtml, where it forms a computed key in
 * scripts, so a change here moves all three paths at once.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Goes in as the sample of textDesc, not as its text, unlike fixed captions such as the one above
 * the rewards. A longer line has 466 of width to wrap in, inside a bubble of fixed height 118.
 */
const words = "请放入原石开始鉴定吧~优质原石可以交换极品道具";
/**
 * Labels and dots are paired by index, so both arrays need the same length and order: the second
 * tab gets item1 as its name and rdDaily as the var of its dot. The bar's width is written for
 * three tabs with two gaps of 12, 3 * 200 + 24 = 624, and x 63 centres that in 750. Another tab
 * means changing the 3, the 24 and the x as well.
 */
const tab = { width: 200, labels: ["原石鉴定", "每日任务", "消费有礼"], dots: ["rdAppraisal", "rdDaily", "rdConsume"] };

/** Something that an ore is worth. */
const reward = (
  <control is={`${screens}.activity.appraisal.AppraisalCell`} width={106} height={140}>
    <IconRoom name="imgIcon" x={0} y={0} />
    <picture name="imgBG" x={0} y={0} width={1} height={1} />
    <OnDark name="labCnt" x={0} y={80} width={100} align="right" />
    <OnDark name="labName" y={112} width={106} align="center" fontSize={18} sample={{ text: "玄铁重剑" }} />
  </control>
);

/**
 * Shared by the cell, its frame and listTask, which starts at x 25 and so leaves 25 on the right
 * of the 750 wide scene. Inside a row, the rewards end at 22 + 470 = 492, just before the column
 * at 512 that holds progress and buttons. btnGoto and btnGet fill the same rectangle in that
 * column, so only one of them should be visible at a time.
 */
const taskWidth = 700;

/** A task of the event. */
const task = (
  <control is={`${screens}.activity.fest.runtime.FestTombCell`} width={taskWidth} height={172}>
    <Frame kind="row" width={taskWidth} height={172} />
    <Html name="labDesc" x={26} y={16} width={470} sample={{ html: "完成3次日常副本" }} />
    <Strong name="labPro" x={512} y={34} width={162} align="center" sample={{ text: "1/3" }} />
    <list name="listItem" x={22} y={54} width={470} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
    <Btn name="btnGoto" label="前往" color="blue" x={512} y={76} width={162} height={64} visible={false} />
    <Btn name="btnGet" label="领取" color="red" x={512} y={76} width={162} height={64} />
    <RedDot name="imgHasGet" x={654} y={70} />
  </control>
);

/** Raw ores are cut open here; two more tabs tell how to get some. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_jianbao.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <box var="panelAppraisal" width={750} height={1334} mouseThrough>
        <box var="gemPoint" x={375} y={620} width={1} height={1} scale={1.7} />
        <picture
          var="img456"
          x={275}
          y={520}
          width={200}
          height={200}
          sample={{ skin: "ui/huodong/img_jianbao3.png" }}
        />
        <box var="swordPoint" x={375} y={620} width={1} height={1} />
        <box x={245} y={400} width={260} height={160} mouseThrough>
          <OnDark
            var="ycbb"
            text="品质未变"
            y={114}
            width={260}
            align="center"
            anchorX={0.5}
            font={fonts.title}
            fontSize={36}
            color={colors.gold}
            visible={false}
          />
        </box>
        <box var="boxWords" x={115} y={404} width={520} height={118} anchorX={0.5} anchorY={1}>
          <Frame kind="bubble" var="imgWords" width={520} height={118} />
          <Html
            var="textDesc"
            x={28}
            y={22}
            width={466}
            scripts={{ [`${screens}.Others.runtime.TickHtml`]: {} }}
            sample={{ html: words }}
          />
        </box>
        <Frame kind="shade" x={20} y={866} width={710} height={206} />
        <OnDark text="可兑换的奖励" x={20} y={876} width={710} align="center" color={colors.gold} />
        <list
          var="listReward"
          x={35}
          y={916}
          width={680}
          height={146}
          spaceX={8}
          repeatY={1}
          scroll="horizontal"
          cell={reward}
        />
        <row x={606} y={1116} gap={8}>
          <picture skin="icon/702010.png" width={48} height={48} />
          <OnDark
            var="leftStone"
            width={90}
            height={48}
            valign="middle"
            fontSize={sizes.heading}
            sample={{ text: "12" }}
          />
        </row>
        <Btn var="btnPutin" label="放入原石" size="wide" x={240} y={1100} />
        <Btn var="btn1" label="兑换" color="green" x={170} y={1106} visible={false} />
        <Btn var="btn10" label="再切一刀" x={390} y={1106} visible={false} />
        <Frame kind="row" var="costCell" x={400} y={1180} width={170} height={48} visible={false}>
          <CostLine var="boxCost10" x={16} y={6} />
        </Frame>
      </box>
      <list
        var="listTask"
        x={25}
        y={250}
        width={taskWidth}
        height={960}
        spaceY={10}
        scroll="vertical"
        visible={false}
        cell={task}
      />
      <Ribbon title="鉴宝大会" x={165} y={14} />
      <Mark kind="help" var="btnIntro" x={600} y={34} />
      <Frame kind="shade" x={2} y={34} width={164} height={40} />
      <row x={8} y={40} gap={3}>
        <Sign kind="clock" width={28} height={28} />
        <OnDark var="labTime" fontSize={sizes.small} sample={{ text: "6天11小时" }} />
      </row>
      <Tabs var="tab" gap={12} x={63} y={108} width={3 * tab.width + 24} height={58} selectedIndex={0}>
        {tab.labels.map((label, index) => (
          <Choice kind="tab" name={`item${index}`} label={label} width={tab.width} height={58}>
            <RedDot var={tab.dots[index]} x={tab.width - 24} y={-6} />
          </Choice>
        ))}
      </Tabs>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
