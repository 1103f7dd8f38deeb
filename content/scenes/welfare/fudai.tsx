/*
 * Puts floors of bags in a scrolling list, under a banner with the totals and the time left, and
 * over a bar with the way back and two further buttons. A tray above the list holds the costs and
 * the buttons for rewards and records. The dialog is pinned at top and bottom, and so is the list
 * inside it, so on a taller screen both stretch and more floors are seen, while the bar keeps to
 * the lower edge.
 */
import { bannerSize } from "#builder/art/activities";
import { marks, pages, titles } from "#builder/art/names";
import { activityRoom, Btn, Frame, IconRoom, Mark, OnDark, PlayerBar, RedDot, Sign, Strong, strip } from "#kit";

/**
 * Common beginning of the class paths, completed where they are used: shop for the coin,
 * welfare.lucky for floors and bags.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Leaves 20 on both sides of the room. The list spreads this too and then sets its own height,
 * which has to come after the spread or the list would be 142 high, a single floor.
 */
const row = { width: activityRoom.width - 40, height: 142 };
/**
 * Side of a bag. The item's icon is scaled by 84 / 106, about 0.79, to cover the same square,
 * which takes 106 as its full size.
 */
const bag = 84;

/**
 * Takes var under another name, since var is a reserved word and cannot name a variable. The
 * script is attached without parameters, and the place comes in through the remaining props.
 */
const Coin = ({ var: name, ...props }: { var: string; x: number; y: number }) => (
  <picture var={name} width={40} height={40} mouse scripts={{ [`${screens}.shop.CoinIcon`]: {} }} {...props} />
);

/** A bag, and the room for what it held. */
const luckyBag = (
  <control is={`${screens}.welfare.lucky.LuckyWelfareBagBoxGrid`} width={bag} height={bag}>
    <picture name="imgBack" skin="ui/huodong/img_fudai.png" width={bag} height={bag} mouse />
    <IconRoom name="imgIcon" scale={bag / 106} visible={false} />
  </control>
);

/**
 * One floor of the list, with its number and cost on the left, the bags in the middle and the
 * claim button on the right. The bags' list is 5 * (84 + 4) = 440 wide, room for five, and ends at
 * 566, just before the button at 572. Its y of 29 centres the bags in the height of 142. A larger
 * bag or a sixth one would run under the button.
 */
const floor = (
  <control is={`${screens}.welfare.lucky.LuckyWelfareBagBox`} {...row}>
    <Frame kind="row" {...row} />
    <Strong name="labFloor" x={8} y={30} width={116} align="center" sample={{ text: "【第1层】" }} />
    <row x={8} y={74} width={116} gap={4} justify="center">
      <picture name="imgCostIcon" width={36} height={36} sample={{ skin: "icon/702041.png" }} />
      <Strong name="labNum" width={30} sample={{ text: "1" }} />
    </row>
    <list name="listGoods" x={126} y={29} width={5 * (bag + 4)} height={bag} spaceX={4} cell={luckyBag} />
    <Btn name="btnGetPrize" label="领奖" color="red" size="small" x={572} y={42} width={112} height={58} />
  </control>
);

/** What there is of something, on the foot of the banner. */
const Amount = ({ x, width, children }: { x: number; width: number; children: unknown }) => (
  <Frame kind="shade" x={x} y={344} width={width} height={52}>
    {children as never}
  </Frame>
);

/** Bags on floors. The player opens one on each, and takes what one of them held. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin={pages.fire.skin} width={750} height={1334} mouse />
    <picture skin="ui/common/bg_17001.png" {...bannerSize} x={0} y={0} />
    <Mark kind="help" var="btnTips" x={690} y={126} />
    <Amount x={20} width={214}>
      <Coin var="imgIconPoint" x={8} y={6} />
      <OnDark text="全服" x={54} y={13} fontSize={20} />
      <OnDark var="labPoint" x={100} y={12} color="#ffd75e" sample={{ text: "1280" }} />
    </Amount>
    <Amount x={244} width={200}>
      <OnDark text="累充" x={14} y={13} fontSize={20} />
      <OnDark var="labRecharge" x={62} y={12} color="#ffd75e" sample={{ text: "30元" }} />
    </Amount>
    <Frame
      kind="shade"
      direction="row"
      x={490}
      y={344}
      width={240}
      height={52}
      padding={[0, 14]}
      gap={8}
      align="center"
    >
      <picture {...marks.clock} width={28} height={28} />
      <OnDark var="labTime" sample={{ text: "6天08小时" }} />
    </Frame>
    <Frame
      kind="dialog"
      {...activityRoom}
      pin={{ top: activityRoom.y, bottom: 1334 - activityRoom.y - activityRoom.height }}
    >
      <Frame kind="tray" x={20} y={22} width={row.width} height={66}>
        <box var="boxCost" x={10} y={8} width={150} height={50} mouse>
          <Coin var="imgIcon" x={0} y={5} />
          <Strong var="htmlCost" x={48} y={13} sample={{ text: "12" }} />
        </box>
        <Mark kind="plus" var="btnAddItem" x={126} y={11} />
        <Coin var="imgItemIcon" x={196} y={13} />
        <Strong var="labNum" x={244} y={21} sample={{ text: "360" }} />
        <Btn var="btnLookRwd" label="奖励预览" color="blue" size="small" x={386} y={6} width={144} height={54} />
        <Btn var="btnLookLog" label="领奖记录" color="blue" size="small" x={540} y={6} width={144} height={54} />
      </Frame>
      <list
        var="listItems"
        x={20}
        y={98}
        {...row}
        height={activityRoom.height - 130}
        spaceY={8}
        scroll="vertical"
        pin={{ top: 98, bottom: 32 }}
        cell={floor}
      />
      <Sign
        kind="more"
        var="imgArrow"
        x={(activityRoom.width - 44) / 2}
        y={activityRoom.height - 38}
        pin={{ bottom: 6 }}
      />
    </Frame>
    <PlayerBar />
    <box y={1334 - strip.height} width={750} height={strip.height} pin={{ bottom: 0 }}>
      <picture
        skin={titles.bottomBar.skin}
        sizeGrid={titles.bottomBar.sizeGrid}
        width={750}
        height={strip.height}
        mouse
      />
      <Mark kind="back" var="btnClose" x={10} y={30} />
      <Btn var="btnSvrPoint" label="全服福袋" x={230} y={28} width={220} />
      <RedDot var="imgTip" x={430} y={20} />
      <Btn var="btnShop" label="福袋商店" color="green" x={490} y={28} width={220} />
    </box>
  </scene>
);
