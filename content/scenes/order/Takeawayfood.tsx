/*
 * Lays out a board of orders as a full-screen scene, with stamina above the board and the ways to
 * refresh or collect below it. Each order is one cell of a scrolling list, and the cell carries
 * the controls for several states at once. Controls that replace each other share a place, and the
 * later ones start hidden, so code that shows one must hide its rival. Pins repeat the distances
 * of the 1334-high layout: the list ends at 362 + 712 = 1074, which leaves the 260 given as its
 * bottom pin.
 */
import { bars, buttons, frames, harbour, marks, money } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Html, IconCell, Mark, OnDark, Ribbon, Small, Strong } from "#kit";

/**
 * Size of one order, shared by the cell and the note drawn behind it; the width equals the list's
 * 646. Four orders and their gaps take 4 * 164 + 3 * 8 = 680 of the list's 712, so the edge of a
 * fifth shows below them. Inside the cell, btnGet, btnFinish and btnOnWay all stand at 500, 76,
 * and btnGet alone starts visible. The price over btnOnWay hangs at negative y, which puts it
 * where labCost and the finish mark stand, so these have to be switched together with the buttons.
 * The time bar and its text start hidden as a pair.
 */
const row = { width: 646, height: 164 } as const;

/** A note on the board: who needs heroes, what for, and what he pays. */
const Order = () => (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.order.OrderBox" {...row} mouse>
    <picture {...harbour.note} {...row} x={0} y={0} />
    <picture name="imgQuality" {...harbour.chests[0]} x={12} y={10} sample={{ skin: harbour.chests[2].skin }} />
    <Strong name="ordername" x={142} y={16} width={330} fontSize={28} sample={{ text: "深山寻古钟" }} />
    <Small name="desc" x={142} y={52} width={350} color={colors.text} sample={{ text: "没有人敲，它每晚都响" }} />
    <list name="listItem" x={142} y={82} width={330} height={68} spaceX={8} scroll="" cell={<IconCell size={68} />} />
    <bar name="barTime" {...bars.orange} x={18} y={122} width={112} height={24} visible={false} />
    <OnDark
      name="labTime"
      x={18}
      y={122}
      width={112}
      height={24}
      align="center"
      valign="middle"
      fontSize={18}
      visible={false}
      sample={{ text: "03:59:20" }}
    />
    <Strong name="labCost" x={532} y={24} width={90} sample={{ text: "80" }}>
      <picture {...money.stamina} x={-40} y={-2} width={34} height={34} />
    </Strong>
    <Btn name="btnGet" label="派遣" size="small" x={500} y={76} />
    <Btn name="btnFinish" label="领取" size="small" color="green" x={500} y={76} visible={false} />
    <button
      name="btnOnWay"
      {...buttons.blue.small}
      stateNum={1}
      label="加速"
      labelFont={fonts.title}
      labelSize={sizes.buttonSmall}
      labelStroke={3}
      labelStrokeColor="#285a8d"
      x={500}
      y={76}
      visible={false}
    >
      <picture {...money.ingot} x={18} y={-42} width={34} height={34} />
      <Strong name="cost" x={58} y={-40} width={60} sample={{ text: "53" }} />
    </button>
    <picture name="finish" {...marks.ticked} x={534} y={22} visible={false} />
  </control>
);

/**
 * Common place and colour of three refresh buttons that lie on top of each other in boxRefresh:
 * free, paid with an item, and paid with ingots. The free one starts visible and the other two
 * hidden, so one should be shown at a time. The wide spaces at the front of the paid labels push
 * the words right, which leaves room for the icon and the price. Outside the box, btnAuto starts
 * hidden at the same 116, 1196, so it competes for this place too and needs boxRefresh out of the
 * way when it appears.
 */
const refresh = { x: 0, y: 0, color: "blue" } as const;

/** The harbour in the last sun: on the board hang orders for heroes. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" {...harbour.sunset} height={1334} mouse />
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
      <picture {...harbour.board} x={22} y={330} width={706} height={776} pin={{ top: 330, bottom: 228 }} />
      <list
        var="listOrder"
        nothing="任务都派完了，刷新会带来新的"
        nothingColor={colors.pale}
        x={52}
        y={362}
        width={646}
        height={712}
        spaceY={8}
        scroll="vertical"
        cell={<Order />}
        pin={{ top: 362, bottom: 260 }}
      />
      <Ribbon title="跑 商" x={165} y={16} />
      <Mark kind="help" var="btnTip" x={600} y={34} />
      <picture {...frames.shade} x={165} y={116} width={420} height={84}>
        <picture {...money.stamina} x={14} y={10} width={38} height={38} />
        <bar var="barEnergy" {...bars.green} x={60} y={16} width={340} height={26} sample={{ value: 0.6 }} />
        <OnDark
          var="labEnergy"
          x={60}
          y={16}
          width={340}
          height={26}
          align="center"
          valign="middle"
          fontSize={sizes.small}
          sample={{ text: "120/200" }}
        />
        <Html
          var="htmlDesc"
          y={50}
          width={420}
          align="center"
          fontSize={sizes.small}
          color={colors.pale}
          sample={{ html: "派英雄出门寻宝，到时间就能带回奖励" }}
        />
      </picture>
      <Btn var="btnSP" label="寻宝特权" size="small" x={606} y={122} />
      <picture var="imgAct" {...frames.shade} x={600} y={118} width={136} height={44} visible={false}>
        <OnDark text="特权生效中" width={136} height={44} align="center" valign="middle" fontSize={sizes.small} />
      </picture>
      <Mark kind="help" var="btnPriv" x={645} y={176} />
      <picture {...frames.shade} x={120} y={1118} width={230} height={54} pin={{ bottom: 162 }}>
        <icon var="imgIconItem1" x={10} y={4} width={46} height={46} sample={{ resID: "702007.png" }} />
        <OnDark var="labItemNum" x={66} y={12} width={90} sample={{ text: "12" }} />
        <Mark kind="plus" var="btnAccess" x={176} y={4} />
      </picture>
      <check var="checkAuto" {...marks.check} x={410} y={1124} width={42} height={42} pin={{ bottom: 168 }}>
        <OnDark text="指定品质自动寻宝" x={50} y={8} width={220} mouseEnabled={false} />
      </check>
      <box var="boxRefresh" x={116} y={1196} width={240} height={82} mouseThrough pin={{ bottom: 56 }}>
        <Btn var="btnRefresh" label="免费刷新" {...refresh} width={240} height={72} />
        <Btn var="btnRefreshItem" label="　　刷 新" {...refresh} width={240} height={72} visible={false}>
          <icon var="imgItem" x={24} y={12} width={44} height={44} />
          <OnDark var="labItemCost" x={74} y={18} width={40} text="1" />
        </Btn>
        <Btn var="btnRefreshYB" label="　　刷 新" {...refresh} width={240} height={72} visible={false}>
          <picture var="imgYB" {...money.ingot} x={24} y={12} width={42} height={42} />
          <OnDark var="labYbCost" x={70} y={18} width={50} sample={{ text: "20" }} />
        </Btn>
      </box>
      <Btn
        var="btnAuto"
        label="自动寻宝"
        color="blue"
        x={116}
        y={1196}
        width={240}
        height={72}
        visible={false}
        pin={{ bottom: 66 }}
      />
      <Btn var="btnGetAll" label="一键领取" size="wide" x={392} y={1190} pin={{ bottom: 62 }} />
      <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
    </box>
  </scene>
);
