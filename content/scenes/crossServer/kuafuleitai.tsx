/*
 * Builds a page from the top down: a strip with rank, points and season time, four buttons, a row
 * of three opponents, and a block pinned to the bottom with the day's progress and its boxes. The
 * opponent and the box of the day are built once as elements and handed to the lists as their
 * cells. Parts inside a cell carry a `name`, while parts that stand once on the page carry a
 * `var`. The sizes below tie cells, lists and progress bar together, so a change to one of them
 * moves the others.
 */
import { bars, crossArena } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, IconCell, Mark, OnDark, Page, RedDot, Sign } from "#kit";

/**
 * Path shared by the classes of the two cells, `CsModelBox` and `PreviewRwdBox`.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.csArena";

/**
 * Three opponents of 228 with two gaps of 9 make exactly 702, so this width, the opponent's width
 * and the list's `spaceX` have to change together.
 */
const width = 702;
/**
 * The height serves the cell and `listModel` alike, so the list is just one row high. The width
 * also centres the parts of the cell: the model stands at x 114.
 */
const opponent = { width: 228, height: 560 } as const;
/**
 * The line on which the model stands; the parts below are measured from it. The ring begins at
 * 284, the plate covers 368 to 476, and the buttons start at 486. `chlg2` and `chlg` lie on the
 * same spot and only the free one starts visible, so showing one calls for hiding the other.
 * `cost` starts hidden as well and belongs with `chlg`, whose label begins with spaces to leave
 * room for the icon.
 */
const feet = 326;

/** One of three players of other servers who can be challenged. */
const rival = (
  <control is={`${screens}.CsModelBox`} {...opponent}>
    <picture {...crossArena.ring} x={(opponent.width - crossArena.ring.width) / 2} y={feet - 42} />
    <box name="model" x={opponent.width / 2} y={feet} width={1} height={1} scale={1.05} />
    <Frame kind="shade" y={feet + 42} width={opponent.width} height={108}>
      <OnDark name="name" y={14} width={opponent.width} align="center" fontSize={20} sample={{ text: "s4.白发渔樵" }} />
      <box name="cp" y={46} width={opponent.width} height={30}>
        <OnDark text="战力" x={26} fontSize={sizes.small} />
        <OnDark name="cp" x={76} width={140} fontSize={sizes.small} color={colors.gold} sample={{ text: "158200" }} />
      </box>
      <box name="pt" y={76} width={opponent.width} height={30}>
        <OnDark text="积分" x={26} fontSize={sizes.small} />
        <OnDark name="pt" x={76} width={140} fontSize={sizes.small} color={colors.gold} sample={{ text: "1285" }} />
      </box>
    </Frame>
    <Btn name="chlg2" label="免费挑战" x={19} y={feet + 160} width={190} />
    <Btn name="chlg" label="   挑 战" x={19} y={feet + 160} width={190} visible={false} />
    <box name="cost" x={44} y={feet + 170} width={44} height={44} visible={false}>
      <icon
        name="icon"
        width={44}
        height={44}
        scripts={{ "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon": {} }}
        sample={{ resID: "702001.png" }}
      />
    </box>
  </control>
);

/**
 * The picture takes the upper 72 and the number stands below it at 78. The width also enters the
 * start and the gaps of `listRwd`, so the boxes stay centred on their marks when it changes.
 */
const chest = { width: 72, height: 104 } as const;
/**
 * Shared by `proRwd` and `listRwd`, so that bar and boxes keep the same origin and length. It ends
 * at 650, inside the frame of 702.
 */
const bar = { x: 140, width: 510 } as const;
/** Challenges after which the boxes open; the last one stands at the end of the bar. */
const reached = [1, 3, 5];
/**
 * Boxes are spaced evenly by the number of entries, not by the counts themselves: 510 / 3 = 170.
 * The list starts at 140 + 170 - 36 = 274 with gaps of 170 - 72 = 98, which puts the centres at
 * 310, 480 and 650, the last one on the bar's end.
 */
const step = bar.width / reached.length;

/** A box of the day: a press claims it, or shows what is in it. */
const box = (
  <control is={`${screens}.PreviewRwdBox`} {...chest}>
    <button name="btn" skin="ui/baseUI/img_box.png" stateNum={1} width={chest.width} height={72} />
    <RedDot name="tip" x={48} y={0} />
    <Sign kind="ticked" name="gotted" x={14} y={14} width={44} height={44} visible={false} />
    <OnDark name="num" y={78} width={chest.width} align="center" fontSize={sizes.small} sample={{ text: "3" }} />
    <box name="preview" x={chest.width / 2} y={-128} width={1} height={1} visible={false}>
      <Frame kind="tip" name="plate" x={-125} y={0} width={250} height={126} />
      <list name="rwds" x={-106} y={10} width={212} height={106} repeatY={1} spaceX={0} cell={<IconCell />} />
    </box>
  </control>
);

/**
 * The defaults come before the spread, so a caller can override them, and children such as the red
 * dot of `btnThumb` pass through with the other props. Callers choose x themselves: four buttons
 * of 164 at 0, 179, 359 and 538 fill the 702 exactly.
 */
const Way = (props: Parameters<typeof Btn>[0]) => (
  <Btn size="small" color="blue" y={0} width={164} height={54} {...props} />
);

/** The arena of all servers: three opponents, and what the day and the season bring. */
export default (
  <Page title="跨服擂台" background="crossArena">
    <Frame kind="shade" width={width} height={84}>
      <OnDark text="排名" x={18} y={10} fontSize={sizes.small} />
      <OnDark var="labPos" x={70} y={8} width={130} color={colors.gold} sample={{ text: "128" }} />
      <OnDark text="积分" x={18} y={46} fontSize={sizes.small} />
      <OnDark var="labPoint" x={70} y={44} width={130} color={colors.gold} sample={{ text: "1165" }} />
      <OnDark var="labTimeDesc" x={210} y={28} width={230} align="right" sample={{ text: "距本赛季结束：" }} />
      <OnDark
        var="labTime"
        x={446}
        y={24}
        width={180}
        color={colors.gold}
        fontSize={30}
        sample={{ text: "11:32:10" }}
      />
      <Mark kind="help" var="btnTip" x={638} y={18} />
    </Frame>
    <box width={width} height={54} mouseThrough>
      <Way var="btnRank" label="排行奖励" x={0} />
      <Way var="btnThumb" label="擂主风采" x={179}>
        <RedDot var="imgTipThumb" x={136} y={-6} />
      </Way>
      <Way var="btnRecord" label="对战记录" x={359} />
      <Way var="btnShop" label="擂台商店" x={538} />
    </box>
    <list
      var="listModel"
      x={24}
      y={300}
      width={width}
      height={opponent.height}
      repeatX={3}
      repeatY={1}
      spaceX={9}
      cell={rival}
      pin={{ centerY: -87 }}
    />

    <box x={24} y={880} width={width} height={330} mouseThrough pin={{ bottom: 124 }}>
      <box y={0} width={width} height={60} mouseThrough>
        <Btn var="btnFormat" label="防守阵容" color="green" size="small" x={150} y={0} width={190} height={58} />
        <Btn var="btnRefresh" label="换一批" color="blue" size="small" x={362} y={0} width={190} height={58} />
      </box>
      <Frame kind="shade" y={76} width={width} height={126}>
        <OnDark text="今日挑战" x={18} y={30} fontSize={sizes.small} />
        <OnDark var="labNum" x={18} y={62} color={colors.gold} sample={{ text: "3/5" }} />
        <bar {...bars.orange} var="proRwd" x={bar.x} y={36} width={bar.width} value={0.6} />
        <list
          var="listRwd"
          x={bar.x + step - chest.width / 2}
          y={12}
          width={bar.width}
          height={chest.height}
          repeatX={reached.length}
          repeatY={1}
          spaceX={step - chest.width}
          cell={box}
        />
      </Frame>
      <Frame kind="shade" x={width - 232} y={220} width={232} height={52}>
        <icon var="imgIcon" x={8} y={5} width={42} height={42} mouse sample={{ resID: "702001.png" }} />
        <OnDark var="labCost" x={60} y={14} width={110} sample={{ text: "12" }} />
        <Mark kind="plus" var="btnGetItem" x={182} y={5} />
      </Frame>
    </box>
  </Page>
);
