/*
 * Lays out an arena scene in two parts that hold to opposite edges. Rank, score and season time
 * sit near the top, while the box with the links, the season's chests, the opponents and the
 * refresh button is pinned above the bottom strip, so a taller screen widens the space between
 * them. The containers are mouseThrough, which lets a press on their empty areas pass on. Inside
 * the lower box the vertical places follow from the constants below, and the preview tip comes
 * last, hidden at first, so it lies above its siblings.
 */
import { bars, marks } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, Portrait, RedDot, ShownItem, Small, Strong, strip } from "#kit";

/**
 * Common start of the class paths of both cells, ArenaRankItem and ArenaRankBox.
 */
const arena = "gamePlay.proxys.renderImpl.sysImple.Managers.arena";

/**
 * Size of an opponent's row, used by the cell, its frame and the list alike; sheet is worked out
 * from the height too.
 */
const row = { width: 690, height: 100 } as const;
/**
 * How many opponents the list has room for, and the space between them.
 */
const rows = { count: 5, gap: 6 };
/**
 * Height of the dialog frame: 5 * 106 + 42 = 572. The list starts at 24 and its last row ends at
 * 24 + 524 = 548, so 24 is left below as well. The footer stands at 204 + 572 + 8 = 784 and ends
 * at 840, inside the fixed 860 of the lower box; a sixth row would push it to 890, past that edge.
 */
const sheet = rows.count * (row.height + rows.gap) + 42;

/**
 * boxCharge lies within the bounds of btnCha and comes after it, so once visible it covers the
 * middle of the button. It starts hidden, which leaves the label for a free challenge in sight.
 */
const opponent = (
  <control is={`${arena}.ArenaRankItem`} {...row}>
    <Frame kind="row" {...row} />
    <Portrait icon="imgHead" frame="imgPortBorder" level="lev" tap x={14} y={7} size={86} />
    <Strong name="labName" x={116} y={16} width={250} sample={{ text: "s1.慕容雪" }} />
    <Small name="labCP" x={116} y={56} width={200} color={colors.text} sample={{ text: "战力: 158200" }} />
    <Small name="labScore" x={326} y={56} width={180} color={colors.text} sample={{ text: "积分: 1024" }} />
    <Btn name="btnCha" label="免费挑战" color="red" size="small" x={530} y={21} width={146} height={58} />
    <box name="boxCharge" x={566} y={31} width={80} height={36} visible={false}>
      <icon name="res" width={36} height={36} sample={{ resID: "702001.png" }} />
      <OnDark text="×1" x={42} y={5} />
    </box>
  </control>
);

/** The chests stand at even distances along their bar, the last one at its end. */
const chest = { width: 72, height: 108 } as const;
/**
 * Place and length of the progress bar inside its frame. The chest list is computed from the same
 * two numbers, so moving the bar moves the chests along.
 */
const bar = { x: 150, width: 520 } as const;
/**
 * Sets both the columns of the list and the division of the bar, so that the last chest still
 * meets the end when the count changes.
 */
const chests = 4;
/**
 * Here 520 / 4 = 130. The list starts half a chest before the first mark, at 150 + 130 - 36 = 244,
 * and leaves 130 - 72 = 58 between cells, which centres the chests on 280, 410, 540 and 670, the
 * last being the end of the bar.
 */
const step = bar.width / chests;

/**
 * The picture takes the upper 72 of the 108, and the count stands below it at 82.
 */
const seasonChest = (
  <control is={`${arena}.ArenaRankBox`} {...chest} mouse>
    <button name="btnRwd" skin="ui/baseUI/img_box.png" stateNum={1} width={72} height={72} x={0} y={0} />
    <RedDot name="imgTipRwd" x={48} y={0} />
    <OnDark name="labCnt" y={82} width={72} align="center" fontSize={sizes.small} sample={{ text: "15" }} />
  </control>
);

/** What leads on from the arena. */
const Way = (props: Parameters<typeof Btn>[0]) => (
  <Btn size="small" color="blue" y={0} width={132} height={52} {...props} />
);

/** The arena: who can be challenged, and what the season brings. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
      <Frame kind="shade" x={16} y={120} width={330} height={84}>
        <OnDark text="我的排名" x={18} y={11} fontSize={sizes.small} />
        <OnDark var="labMyRank" x={114} y={9} color={colors.gold} sample={{ text: "128" }} />
        <OnDark text="我的积分" x={18} y={47} fontSize={sizes.small} />
        <OnDark var="labMyScore" x={114} y={45} color={colors.gold} sample={{ text: "1024" }} />
      </Frame>
      <Frame kind="shade" x={358} y={120} width={318} height={84}>
        <OnDark text="赛季日期" x={18} y={11} fontSize={sizes.small} />
        <OnDark var="labDay" x={114} y={9} sample={{ text: "12.24-12.30" }} />
        <OnDark text="剩余时间" x={18} y={47} fontSize={sizes.small} />
        <OnDark var="labTime" x={114} y={45} color={colors.gold} sample={{ text: "146:32:10" }} />
      </Frame>
      <Mark kind="help" var="btnIntro" x={688} y={136} />
    </box>

    <box x={0} y={334} width={750} height={860} mouseThrough pin={{ bottom: strip.height + 8 }}>
      <box x={16} y={0} width={718} height={54} mouseThrough>
        <Way var="btnRank" label="排行榜" x={0} />
        <Way var="btnWorship" label="膜拜大神" x={146} />
        <Way var="btnRecord" label="战斗记录" x={292}>
          <RedDot var="imgTipRecord" x={112} y={-8} />
        </Way>
        <Way var="btnShop" label="竞技商店" x={438} />
        <Way var="btnDef" label="防守阵容" x={584} color="green" />
      </box>

      <Frame kind="shade" x={16} y={68} width={718} height={124}>
        <OnDark text="赛季挑战" x={22} y={30} fontSize={sizes.small} />
        <OnDark var="labProgress" x={22} y={62} color={colors.gold} fontSize={28} sample={{ text: "12次" }} />
        <bar {...bars.orange} var="proRwd" x={bar.x} y={36} width={bar.width} value={0.4} />
        <list
          var="listRwd"
          x={bar.x + step - chest.width / 2}
          y={10}
          width={bar.width}
          height={chest.height}
          repeatX={chests}
          repeatY={1}
          spaceX={step - chest.width}
          cell={seasonChest}
        />
      </Frame>

      <Frame kind="dialog" x={6} y={204} width={738} height={sheet}>
        <list
          var="listChaPlayer"
          x={24}
          y={24}
          width={row.width}
          height={rows.count * (row.height + rows.gap)}
          spaceY={rows.gap}
          repeatX={1}
          cell={opponent}
        />
      </Frame>

      <box x={16} y={204 + sheet + 8} width={718} height={56} mouseThrough>
        <Frame kind="shade" x={0} y={2} width={232} height={52}>
          <icon var="imgIcon" x={8} y={5} width={42} height={42} mouse sample={{ resID: "702001.png" }} />
          <OnDark var="labItemCnt" x={60} y={14} width={110} sample={{ text: "12" }} />
          <Mark kind="plus" var="btnGetItem" x={182} y={5} />
        </Frame>
        <check
          var="checkSkip"
          {...marks.check}
          label="跳过战斗"
          x={272}
          y={7}
          width={160}
          height={42}
          labelSize={sizes.text}
          labelColors={colors.pale}
          labelStroke={2}
          labelStrokeColor={colors.strong}
        />
        <Btn var="btnRefresh" label="刷新" size="small" x={566} y={0} width={150} height={54} />
      </box>

      <Frame kind="tip" var="imgPreviewBG" x={200} y={-76} width={250} height={140} visible={false}>
        <list var="listPrivew" x={12} y={16} width={226} height={106} repeatY={1} spaceX={5} cell={<ShownItem />} />
      </Frame>
    </box>
  </scene>
);
