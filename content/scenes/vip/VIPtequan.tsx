/*
 * Stacks three parts from top to bottom: the player's own VIP progress, a strip of levels to pick
 * from, and a large frame about one level with its benefits and its pack. The frame is pinned at
 * both ends, and so is the list of benefits inside it, while the pack is pinned to the frame's
 * bottom alone. On a taller screen the list of benefits therefore takes the extra height and the
 * pack keeps its size. Parts inside the two cells are found by name, parts of the scene itself by
 * var.
 */
import { marks, money } from "#builder/art/names";
import { activityRoom, Btn, Frame, Heading, Html, IconCell, OnDark, Progress, Sign, Small, Strong, Text } from "#kit";

/**
 * Common start of the class paths; both cells add the vip part and their own class. In the Level
 * cell the selected box comes after the plain label and covers it with a frame and a second label,
 * so both labels need the same text. The red dot comes later still and stays visible on a chosen
 * level.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Left edge and width of the progress panel and the strip of levels; 24 + 702 leaves the same 24
 * on the right of a scene 750 wide. The strip shows exactly six levels, as 6 * 112 + 5 * 6 = 702.
 * In the panel the button is placed from the right edge, at 702 - 176 = 526, clear of the progress
 * bar that ends at 508. In the large frame the heights must add up to 848: the list takes 92 + 428
 * + 328 and the pack 528 + 296 + 24.
 */
const [left, width] = [24, 702];

/** A VIP level to look at; the chosen one shines. */
const Level = () => (
  <control is={`${screens}.vip.VipNewItem`} width={112} height={58} mouse>
    <Frame kind="shade" width={112} height={58} />
    <OnDark name="labVip" y={16} width={112} align="center" sample={{ text: "VIP3" }} />
    <box name="selectBox" width={112} height={58} visible={false}>
      <Frame kind="rowSelected" width={112} height={58} />
      <Strong name="labLev" y={16} width={112} align="center" sample={{ text: "VIP3" }} />
    </box>
    <picture name="imgTip" {...marks.redDot} x={86} y={-2} />
  </control>
);

/** What a level brings; what no lower level has is marked as new. */
const Line = () => (
  <control is={`${screens}.vip.VipDescBox`} width={620} height={46}>
    <Sign kind="star" x={0} y={8} width={26} height={26} />
    <Html name="desc" x={38} y={9} wordWrap={false} sample={{ html: "快速作战每日可购买3次" }} />
    <picture name="imgNew" skin="ui/vip/img_new.png" x={330} y={7} width={56} height={32} />
  </control>
);

/** The VIP levels: what each brings, and the pack that it may buy. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <Frame kind="tip" x={left} y={126} width={width} height={128}>
      <box var="boxVip" width={width} height={128}>
        <picture var="imgSvip" x={22} y={24} width={84} height={40} sample={{ skin: "ui/vip/img_vip.png" }} />
        <OnDark var="labCurLev" x={118} y={22} fontSize={34} sample={{ text: "3" }} />
        <Progress var="proVipExp" color="orange" x={24} y={80} width={484} />
        <OnDark
          var="labProExp"
          x={24}
          y={81}
          width={484}
          align="center"
          fontSize={20}
          sample={{ text: "600 / 1000" }}
        />
        <hbox var="boxMaxLev" x={176} y={32} height={30} space={4} align="center">
          <OnDark text="再充值" />
          <OnDark var="labNeedNum" color="#ffd75e" sample={{ text: "400" }} />
          <OnDark text="元宝升至" />
          <OnDark var="labNextVip" color="#ffd75e" sample={{ text: "VIP4" }} />
        </hbox>
      </box>
      <Btn var="btnFuli" label="等级福利" color="red" x={width - 176} y={34} width={156} height={62} />
      <picture var="imgFuli" {...marks.redDot} x={width - 44} y={28} />
    </Frame>
    <list
      var="listVip"
      x={left}
      y={268}
      width={width}
      height={60}
      spaceX={6}
      scroll="horizontal"
      selectEnable
      cell={<Level />}
    />
    <Frame
      kind="dialog"
      x={activityRoom.x}
      y={340}
      width={activityRoom.width}
      height={848}
      pin={{ top: 340, bottom: 146 }}
    >
      <Heading counts var="labVip" title="VIP3特权" y={34} pin={{ centerX: 0 }} />
      <box width={activityRoom.width} y={200} height={320} mouseThrough pin={{ top: 200, bottom: 328 }}>
        <picture skin="ui/vip/img_guizuhui.png" width={320} height={320} alpha={0.3} pin={{ centerX: 0, centerY: 0 }} />
      </box>
      <list
        var="listDesc"
        x={56}
        y={92}
        width={622}
        height={428}
        spaceY={4}
        scroll="vertical"
        pin={{ top: 92, bottom: 328 }}
        cell={<Line />}
      />
      <box var="boxRwd" x={28} y={528} width={678} height={296} pin={{ bottom: 24 }}>
        <Frame kind="tray" width={678} height={296} />
        <Strong text="贵族特惠礼包" y={18} width={678} align="center" />
        <list
          var="listChargeRwd"
          y={58}
          width={428}
          height={106}
          spaceX={10}
          scroll=""
          pin={{ centerX: 0 }}
          cell={<IconCell />}
        />
        <box var="origImage" x={60} y={206} width={190} height={60}>
          <Text text="原价" y={14} />
          <picture {...money.ingot} x={54} y={10} width={36} height={36} />
          <Small var="orig" x={96} y={14} fontSize={26} sample={{ text: "1200" }} />
          <picture skin="ui/vip/img_huaxian.png" x={50} y={24} width={120} height={8} />
        </box>
        <Btn var="btnBuy" x={264} y={196} width={230} height={74}>
          <picture {...money.ingot} x={46} y={17} width={40} height={40} />
          <OnDark var="money" x={92} y={20} fontSize={28} sample={{ text: "400" }} />
          <picture var="buyTip" {...marks.redDot} x={204} y={-4} />
        </Btn>
        <picture var="imgSellOut" skin="ui/vip/tx_ysq.png" width={150} height={90} y={186} pin={{ centerX: 0 }} />
      </box>
    </Frame>
  </scene>
);
