/*
 * Builds the ranking dialog of the arena from two layers of equal size, one with the ranking and
 * one with the rewards, of which the second starts hidden. Each layer holds a long list and, under
 * it, a highlighted line for the player. The label with his rank lies outside both layers and
 * after them, so it stays on top whichever is shown. Switching the layers when a tab is chosen is
 * left to the game, which reaches the parts through their var.
 */
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Frame, LongList, Place, Portrait, ShownItem, Small, Strong, Tabs, Text } from "#kit";

/**
 * Joined with a dot and a class name below, so it must not end in a dot itself.
 */
const arena = "gamePlay.proxys.renderImpl.sysImple.Managers.arena";

const width = 660;
/**
 * Spread on both the control and its frame, so that the background covers the cell exactly. The
 * portrait of 80 at y 10 leaves 10 above and below.
 */
const place = { width: 628, height: 100 } as const;
/**
 * The rank's picture and its label share a middle: 24 + 78 / 2 and 126 / 2 are both 63, and 26 +
 * 78 / 2 and 130 / 2 are both 65. Either can therefore stand for the place without moving.
 */
const band = { width: 628, height: 130 } as const;
/** The player's own line, the same on all tabs. */
const own = { x: 0, y: 766, width, height: 124 } as const;
const whole = { x: 0, y: 0, width, height: 930 } as const;

/** A place of the ranking. */
const ranked = (
  <control is={`${arena}.ArenaRankInfoItem`} {...place}>
    <Frame kind="row" {...place} />
    <Place x={12} y={18} />
    <Portrait icon="imgHead" frame="imgPortBorder" tap x={86} y={10} size={80} />
    <Strong name="labName" x={182} y={18} width={240} sample={{ text: "s1.慕容雪" }} />
    <Small text="战力" x={182} y={58} />
    <Small name="labCP" x={228} y={58} width={180} color={colors.text} sample={{ text: "158200" }} />
    <Small text="积分" x={450} y={38} />
    <Strong name="labScore" x={498} y={34} width={110} color={colors.amber} sample={{ text: "2800" }} />
  </control>
);

/** What some places bring. */
const rewards = (
  <control is={`${arena}.ArenaRankRwdItem`} {...band}>
    <Frame kind="row" {...band} />
    <picture name="imgRank" x={24} y={26} width={78} height={78} sample={{ skin: "ui/pk/first.png" }} />
    <Strong name="labRank" x={0} y={0} width={126} height={band.height} align="center" valign="middle" />
    <list name="listRwd" x={134} y={12} width={450} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
  </control>
);

/** The arena's ranking, and what its places bring. */
export default (
  <Dialog title="竞技场排行" width={720} height={1176}>
    <Tabs var="tabArena" width={width} height={58} gap={6} words={["排行榜", "每日奖励", "赛季奖励"]} choice={216} />
    <box width={width} height={930} mouseThrough>
      <box var="boxRank" {...whole}>
        <LongList var="listRank" more="imgNextRank" width={width} height={756} cell={ranked} />
        <Frame kind="rowSelected" {...own}>
          <Portrait icon="imgMyHead" frame="imgMyPort" fields size={80} x={102} y={22} />
          <Strong var="labMyName" x={198} y={28} width={240} sample={{ text: "s1.晚霞" }} />
          <Small text="战力" x={198} y={70} />
          <Small var="labMyCP" x={244} y={70} width={180} color={colors.text} sample={{ text: "25900" }} />
          <Small text="积分" x={466} y={50} />
          <Strong var="labMyScore" x={514} y={46} width={110} color={colors.amber} sample={{ text: "1024" }} />
        </Frame>
      </box>
      <box var="boxRwd" {...whole} visible={false}>
        <LongList var="listRwd" more="imgNextRwd" width={width} height={756} cell={rewards} />
        <Frame kind="rowSelected" {...own}>
          <list var="listMyRwd" x={134} y={12} width={450} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
        </Frame>
        <Text
          var="labTip"
          text="每日零点按名次通过邮件发放"
          y={896}
          width={width}
          align="center"
          fontSize={sizes.small}
        />
        <Text var="labRestTime" y={896} width={width} align="center" fontSize={sizes.small} />
      </box>
      <Strong
        var="labMyRank"
        x={8}
        y={own.y}
        width={88}
        height={own.height}
        align="center"
        valign="middle"
        sample={{ text: "128" }}
      />
    </box>
  </Dialog>
);
