/*
 * Puts three sheets in the same place under three tabs: sending packets, taking them, and a
 * ranking of senders. Only boxSend is visible at first, which matches the tab bar's selectedIndex
 * of 0, so the two must be changed together. The sheets are pinned at top and bottom and stretch
 * with the page. In the two list sheets the frame and the list are pinned likewise and grow with
 * them, while in the sending sheet the tiers hold to the top and the details to the bottom.
 */
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Choice, Frame, Html, IconCell, OnDark, Page, Place, Portrait, RedDot, Small, Strong, Tabs } from "#kit";
import { Coin } from "../_life";

/**
 * Common path of the two cell classes used here. ClanRBBox serves both the large envelopes and the
 * rows of packets, so a change to it affects two tabs.
 */
const packets = "gamePlay.proxys.renderImpl.sysImple.Managers.clan.redBag";
/**
 * Width of each sheet. The lists inside take 20 off either side, hence 662 for their rows.
 */
const width = 702;
/**
 * Three tabs and two gaps of 14 make the bar 3 * 190 + 28 = 598 wide. The red dot of the second
 * tab is placed from this width as well, at x = 168.
 */
const tab = 190;
/**
 * Three envelopes with gaps of 32 take 3 * 200 + 64 = 664, exactly the width of listItem.
 */
const envelope = { width: 200, height: 250 };
/**
 * With gaps of 8, seven rows take 7 * 130 + 6 * 8 = 958 of the list's 982.
 */
const row = { width: 662, height: 130 };
const place = { width: 662, height: 108 };

/**
 * Holds a single picture, iconLight, that fills the whole cell; the sum, shares and rewards stand
 * once, in the frame below the list.
 */
const tier = (
  <control is={`${packets}.ClanRBBox`} {...envelope} mouse>
    <picture name="iconLight" {...envelope} sample={{ skin: "ui/guild/hongbao.png" }} />
  </control>
);

/**
 * Has the same class and the same iconLight as the envelope above, but adds the sender, a line of
 * text and Imghbget, a picture at the right for the packet's state.
 */
const packet = (
  <control is={`${packets}.ClanRBBox`} {...row} mouse>
    <Frame kind="row" {...row} />
    <picture name="iconLight" x={18} y={14} width={84} height={100} sample={{ skin: "ui/guild/s_hongbao1.png" }} />
    <Portrait icon="sex" frame="border" size={76} x={122} y={27} />
    <Html name="name" x={216} y={26} width={255} height={34} sample={{ html: "s1.慕容雪" }} />
    <Small name="labgetState" x={216} y={74} color={colors.text} sample={{ text: "恭喜发财，大吉大利" }} />
    <picture name="Imghbget" x={478} y={36} width={166} height={58} sample={{ skin: "ui/guild/tx_jbhb.png" }} />
  </control>
);

/**
 * The name has no y of its own but takes the row's full height of 108 and is centred in it, so it
 * follows when the height changes. The other parts have fixed y values and would need moving by
 * hand.
 */
const sender = (
  <control is={`${packets}.ClanRBRankCell`} {...place}>
    <Frame kind="row" {...place} />
    <Place x={14} y={22} />
    <Portrait icon="head" frame="imgBorder" size={76} x={90} y={16} />
    <Strong name="name" x={184} height={place.height} valign="middle" sample={{ text: "s1.慕容雪" }} />
    <Small text="总额" x={410} y={42} />
    <Strong name="valSend" x={456} y={39} width={120} sample={{ text: "1000" }} />
    <Small text="个数" x={566} y={42} />
    <Strong name="numSend" x={612} y={39} width={44} sample={{ text: "3" }} />
  </control>
);

/** One of the three tabs' boxes. */
const Sheet = ({ var: name, children }: Common) => (
  <box
    var={name}
    x={24}
    y={186}
    width={width}
    height={1030}
    visible={name === "boxSend"}
    pin={{ top: 186, bottom: 118 }}
  >
    {children}
  </box>
);

/** What a packet holds, on the dark plate. */
const Fact = ({ label, children }: Common & { label: string }) => (
  <row gap={10}>
    <OnDark text={label} color={colors.gold} />
    {children}
  </row>
);

/** Red packets: one sends them, and everybody in the guild takes a share. */
export default (
  <Page title="家族红包" background="guildPackets">
    <Tabs var="tabRedBag" x={75} y={112} width={3 * tab + 28} height={58} gap={14} selectedIndex={0}>
      {["发红包", "抢红包", "排 行"].map((label, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={tab}>
          {index === 1 && <RedDot var="imgTip" x={tab - 22} y={-6} />}
        </Choice>
      ))}
    </Tabs>
    <Sheet var="boxSend">
      <list
        var="listItem"
        x={19}
        y={316}
        width={664}
        height={270}
        repeatX={3}
        repeatY={1}
        spaceX={32}
        scroll=""
        cell={tier}
        pin={{ top: 316 }}
      />
      <Frame kind="dialog" x={0} y={606} width={width} height={414} pin={{ bottom: 10 }}>
        <Strong
          var="labDesc"
          x={20}
          y={36}
          width={662}
          align="center"
          sample={{ text: "元宝红包：红光满面，财源广进" }}
        />
        <Frame kind="shade" x={101} y={80} width={500} height={56} direction="row" justify="center" gap={50}>
          <Fact label="总额">
            <Coin var="imgIcon" coin={2} />
            <OnDark var="labSum" width={110} sample={{ text: "300" }} />
          </Fact>
          <Fact label="份数">
            <OnDark var="labNum" width={44} sample={{ text: "15" }} />
          </Fact>
        </Frame>
        <Small text="发放者获得" x={20} y={152} width={662} align="center" />
        <list
          var="listRwd"
          y={182}
          width={226}
          height={106}
          repeatX={2}
          repeatY={1}
          spaceX={14}
          scroll=""
          cell={<IconCell />}
          pin={{ centerX: 0 }}
        />
        <Btn var="btnRedBag" label="30元发放" size="wide" x={216} y={300} />
      </Frame>
    </Sheet>
    <Sheet var="boxGet">
      <Frame kind="dialog" x={0} y={0} width={width} height={1030} pin={{ top: 0, bottom: 0 }} />
      <list
        var="listGet"
        nothing="现在没有可抢的红包"
        x={20}
        y={24}
        width={row.width}
        height={982}
        spaceY={8}
        scroll="vertical"
        cell={packet}
        pin={{ top: 24, bottom: 24 }}
      />
    </Sheet>
    <Sheet var="boxRank">
      <Frame kind="dialog" x={0} y={0} width={width} height={1030} pin={{ top: 0, bottom: 0 }} />
      <list
        var="listRank"
        nothing="还没有人发过红包"
        x={20}
        y={24}
        width={place.width}
        height={982}
        spaceY={8}
        scroll="vertical"
        cell={sender}
        pin={{ top: 24, bottom: 24 }}
      />
    </Sheet>
  </Page>
);
