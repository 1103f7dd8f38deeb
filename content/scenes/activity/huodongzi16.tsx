/*
 * Lays out a raffle page: a tab for each lantern, a tray with items, a grid of cards lying face
 * down, and a row with the cost, the draw button and the record. A card holds its back and its
 * icon together, with the icon hidden at first, so turning it means switching parts of the same
 * cell.
 */
import { colors } from "#builder/art/palette";
import {
  ActivityPage,
  activityRoom,
  Btn,
  Choice,
  Frame,
  IconRoom,
  ItemCell,
  Mark,
  RedDot,
  Small,
  Strong,
  Tabs,
} from "#kit";

/**
 * Stops at Managers because both the card under activity and the coin script under shop are
 * reached from it.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Sets the grid too: four cards and three gaps of 18 are 654 wide, two cards and a gap of 12 are
 * 364 high. From 264 the grid ends at 628, just above the button at 638, so a taller card would
 * run into it.
 */
const card = { width: 150, height: 176 };
/**
 * Tabs share this width after their three gaps of 10.
 */
const inner = activityRoom.width - 40;
/**
 * The position names the tab and its dot: the first lantern gets item0 and imgTipTab0.
 */
const lanterns = ["莲花灯", "鲤鱼灯", "玉兔灯", "鹊桥灯"];

/** A prize that lies face down until it is its turn. */
const cell = (
  <control is={`${screens}.activity.fest.qixi.QixiLootManBox`} {...card}>
    <Frame kind="row" {...card} />
    <picture name="imgKabei" {...card} anchorX={0.5} sample={{ skin: "ui/huodong/img_backcard1.png" }} />
    <IconRoom name="imgIcon" x={22} y={18} visible={false} />
    <Small name="labName" y={138} width={card.width} align="center" color={colors.text} />
  </control>
);

/** The raffle of the festival: each lantern that is let go on the river brings a prize. */
export default (
  <ActivityPage
    centred
    time={{ label: "labCusCD" }}
    buttons={
      <>
        <Mark kind="help" var="btnIntro" />
        <Btn var="btnGift" label="奖励预览" color="green" size="small" width={150} height={52} />
      </>
    }
  >
    <Tabs var="tabType" gap={10} x={20} y={20} width={inner} height={52} selectedIndex={0}>
      {lanterns.map((label, index) => (
        <Choice name={`item${index}`} label={label} width={(inner - 30) / 4}>
          <RedDot var={`imgTipTab${index}`} x={(inner - 30) / 4 - 22} y={-6} />
        </Choice>
      ))}
    </Tabs>
    <Frame kind="tray" x={20} y={82} width={inner} height={170}>
      <list
        var="listItemZS"
        x={82}
        y={12}
        width={4 * 106 + 3 * 36}
        height={148}
        spaceX={36}
        repeatY={1}
        cell={<ItemCell />}
      />
    </Frame>
    <list
      var="listItemCard"
      x={40}
      y={264}
      width={4 * card.width + 3 * 18}
      height={2 * card.height + 12}
      spaceX={18}
      spaceY={12}
      repeatX={4}
      repeatY={2}
      cell={cell}
    />
    <box var="boxCost" x={36} y={652} width={180} height={50} mouseThrough>
      <picture var="imgIcon" width={46} height={46} mouse scripts={{ [`${screens}.shop.CoinIcon`]: {} }} />
      <Strong var="labCnt" x={56} y={12} width={120} sample={{ text: "12" }} />
    </box>
    <Btn var="btnSure" label="开奖" size="wide" x={234} y={638} />
    <Strong var="labReward" text="抽奖记录" x={560} y={664} width={140} align="center" color={colors.blue} mouse />
  </ActivityPage>
);
