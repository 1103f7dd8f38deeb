/*
 * Lays out a dialog with two tabs and two pages that lie on top of each other: the ranking in
 * `boxRank` and the rewards in `boxRwd`, which starts hidden. Either page has a long list above
 * and the player's own row fixed below it. The tabs start with none picked, and two choices of 216
 * with a gap of 8 fill their width of 440.
 */
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Frame, LongList, Place, Portrait, ShownItem, Small, Strong, Tabs } from "#kit";
import { screens } from "./_matches";

/**
 * Shared by the pages, the lists and the player's own rows, so that their edges line up.
 */
const width = 660;
/**
 * Size of a ranking row, 32 narrower than the list around it.
 */
const place = { width: 628, height: 100 } as const;
/**
 * As wide as a ranking row but 30 higher, to hold the 106 high list of items from y 12 to 118.
 */
const band = { width: 628, height: 130 } as const;
/**
 * Starts 10 below the lists, which are 736 high, and ends at 746 + 130 = 876, the bottom of the
 * page.
 */
const own = { y: 746, width, height: 130 } as const;
/**
 * Both pages take this same place, so one must be hidden while the other shows.
 */
const whole = { x: 0, y: 0, width, height: 876 } as const;

/**
 * The columns must not run into each other: the name ends at 426, before the points' caption at
 * 454, and the points end at 614 of 628.
 */
const ranked = (
  <control is={`${screens}.records.ZhuwangRankCell`} {...place}>
    <Frame kind="row" {...place} />
    <Place x={12} y={18} />
    <Portrait icon="imgHead" frame="border" x={86} y={10} size={80} />
    <Strong name="labName" x={186} y={20} width={240} sample={{ text: "s2.苏小小" }} />
    <Small name="labRankName" x={186} y={56} width={200} color={colors.text} sample={{ text: "将军三阶" }} />
    <Small text="积分" x={454} y={38} />
    <Strong name="labPoint" x={504} y={34} width={110} color={colors.amber} sample={{ text: "645" }} />
  </control>
);

/**
 * The rank keeps to the first 150 pixels and is centred over the full height; the items start at
 * 158 and end at 486.
 */
const rewards = (
  <control is={`${screens}.records.ZhuwangRankRwdCell`} {...band}>
    <Frame kind="row" {...band} />
    <Strong name="labRank" width={150} height={band.height} align="center" valign="middle" sample={{ text: "前5%" }} />
    <list name="listItem" x={158} y={12} width={328} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
  </control>
);

/** The ranking of the season, and what it brings at the end. */
export default (
  <Dialog title="争霸排行" width={720} height={1122}>
    <Tabs
      var="tabType"
      width={440}
      height={58}
      gap={8}
      selectedIndex={-1}
      words={["积分排行", "赛季奖励"]}
      choice={216}
    />
    <box width={width} height={whole.height} mouseThrough>
      <box var="boxRank" {...whole}>
        <LongList
          var="listRank"
          nothing="虚位以待，还没有人上榜"
          more="imgTipNext"
          width={width}
          height={736}
          cell={ranked}
        />
        <Frame kind="rowSelected" {...own}>
          <Strong
            var="labMyRank"
            x={8}
            width={112}
            height={own.height}
            align="center"
            valign="middle"
            sample={{ text: "暂未上榜" }}
          />
          <Portrait icon="imgMyHead" frame="imgBorder" fields size={86} x={122} y={22} />
          <Strong var="labMyName" x={226} y={32} width={230} sample={{ text: "s1.晚霞" }} />
          <Small var="labMyRankName" x={226} y={70} width={200} color={colors.text} sample={{ text: "校尉四阶" }} />
          <Small text="积分" x={470} y={54} />
          <Strong var="labMyPoint" x={520} y={50} width={120} color={colors.amber} sample={{ text: "60" }} />
        </Frame>
      </box>
      <box var="boxRwd" {...whole} visible={false}>
        <LongList var="listRwd" more="imgArrow" width={width} height={736} cell={rewards} />
        <Frame kind="rowSelected" {...own}>
          <Strong var="labRank" y={32} width={170} align="center" sample={{ text: "前10%" }} />
          <Small
            var="labRankName"
            y={70}
            width={170}
            align="center"
            fontSize={sizes.small}
            color={colors.text}
            sample={{ text: "校尉四阶" }}
          />
          <list var="listMyItem" x={174} y={12} width={328} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
        </Frame>
      </box>
    </box>
  </Dialog>
);
