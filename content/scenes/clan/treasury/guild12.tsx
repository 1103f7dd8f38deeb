/*
 * Lays out the shared treasury: the player's balance on top, the goods by kind in the middle, the
 * latest records below and the button for putting things in. The goods frame is pinned at top and
 * bottom (430 + 580 + 324 = 1334), so it takes up the extra height of a taller page, and its list
 * stretches with it. The records panel is pinned at the bottom alone and keeps its height, 12
 * below the goods.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, IconRoom, Mark, OnDark, Page, Sign, Small, Strong, Tabs, Text } from "#kit";
import { Coin, HtmlLine } from "../_life";

/**
 * Fills the 750 wide page but for 24 on both sides, which is the x of the three frames that use
 * it.
 */
const width = 702;
/**
 * Three tabs with two gaps of 10 make 3 * 176 + 20 = 548. Starting at 22 they end at 570, exactly
 * where labCount begins, so wider tabs would run into the count.
 */
const tab = 176;
/**
 * Two cards and the gap fill the list: 2 * 322 + 10 = 654. Three rows take 3 * 144 + 2 * 8 = 448
 * of its 460 on a page that isn't stretched.
 */
const card = { width: 322, height: 144 };

/**
 * Two parts are named labCost: the one directly in the control shows the stock, the one inside
 * btnBuy the price, so the price has to be looked up through the button. The coin picture is a
 * sibling lying on top of the button, and mouse is off for it so that it doesn't catch clicks
 * meant for the button. It ends at 146 + 32 = 178, just before the price at 132 + 52 = 184.
 */
const thing = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.clan.treasury.ClanTreasuryItemCell" {...card}>
    <Frame kind="row" {...card} />
    <IconRoom name="imgBg" x={14} y={18} mouse />
    <Strong name="labName" x={132} y={16} fontSize={sizes.text} sample={{ text: "高级招募令" }} />
    <OnDark name="labNum" x={66} y={96} width={50} align="right" fontSize={sizes.small} sample={{ text: "10" }} />
    <Small name="labCost" x={132} y={50} color={colors.text} sample={{ text: "库存:12" }} />
    <button name="btnBuy" skin="ui/baseUI/sbtn_green_small.png" stateNum={1} x={132} y={82} width={174} height={50}>
      <OnDark name="labCost" x={52} y={9} width={50} sample={{ text: "45" }} />
      <OnDark text="取出" x={108} y={9} />
    </button>
    <Coin name="imgMoneyType" coin={44} size={32} x={146} y={89} mouse={false} />
  </control>
);

/** Things that all members of the guild share, and who has brought and taken some lately. */
export default (
  <Page title="家族宝库" background="guildVault">
    <Mark kind="help" var="btnRecord" x={680} y={36} />
    <Frame kind="shade" x={24} y={112} width={width} height={56}>
      <Text text="我的功勋" x={20} y={13} color={colors.gold} />
      <Coin var="imgIcon" coin={44} x={126} y={10} />
      <OnDark var="labNum" x={170} y={12} width={120} sample={{ text: "320" }} />
      <OnDark var="labTreasuryGive" x={440} y={12} width={244} align="right" sample={{ text: "放入次数：4/5" }} />
    </Frame>
    <Frame kind="dialog" x={24} y={430} width={width} height={580} pin={{ top: 430, bottom: 324 }}>
      <Tabs
        var="tabBagType"
        x={22}
        y={22}
        width={3 * tab + 20}
        height={58}
        gap={10}
        selectedIndex={0}
        words={["道 具", "装 备", "碎 片"]}
        choice={tab}
      />
      <Text var="labCount" x={570} y={38} width={96} align="right" sample={{ text: "6/50" }} />
      <list
        var="listGoods"
        nothing="宝库里还没有这类物品"
        x={24}
        y={92}
        width={654}
        height={460}
        repeatX={2}
        spaceX={10}
        spaceY={8}
        scroll="vertical"
        cell={thing}
        pin={{ top: 92, bottom: 28 }}
      />
      <Sign kind="more" var="imgArrow" x={329} y={540} visible={false} pin={{ bottom: 8 }} />
    </Frame>
    <Frame kind="panel" x={24} y={1022} width={width} height={192} pin={{ bottom: 120 }}>
      <Strong text="最近动态" x={24} y={14} />
      <Text var="labRecord" text="全部记录 >" x={556} y={14} width={122} align="right" color={colors.good} mouse />
      <list
        var="listRec"
        x={24}
        y={52}
        width={654}
        height={128}
        repeatX={1}
        repeatY={4}
        spaceY={2}
        scroll=""
        cell={<HtmlLine width={654} html="12:30 慕容雪放入高级招募令*1" />}
      />
    </Frame>
    <Btn var="btnCancel" label="放入物品" size="wide" x={456} y={1234} pin={{ bottom: 18 }} />
  </Page>
);
