/*
 * Puts two views on the same spot, the ranking and its rewards, and the rewards start hidden. Each
 * view has a long list with its own row control and its own picture for more. Below the ranking
 * stands the player's own line, with his rewards in it. Rows carry names because they repeat,
 * while the player's line uses vars.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, LongList, Place, Portrait, ShownItem, Small, Strong, Tabs, Text } from "#kit";
import { own } from "./_championship";

/**
 * The width of the tabs and of both views.
 */
const width = 660;
/**
 * A row is 32 narrower than the list that holds it.
 */
const place = { width: 628, height: 100 } as const;
/**
 * Taller than a ranking row, as it holds a list of items 106 high at y 12, which ends at 118. The
 * rank's picture and its description share the left end, before the items at x 140.
 */
const band = { width: 628, height: 130 } as const;
/**
 * Both views spread this, so they cover each other exactly; only one should be visible at a time.
 * Its height is that of the ranking: 764 + 206 = 970.
 */
const whole = { x: 0, y: 0, width, height: 970 } as const;
/**
 * Starts 12 below the ranking list, which is 752 high, and ends at the bottom of the view. Whoever
 * changes the list's height must move this as well.
 */
const line = { y: 764, height: 206 } as const;

/** A place of the ranking. */
const ranked = (
  <control is={`${own}.ChapionRankBox`} {...place}>
    <Frame kind="row" {...place} />
    <Place x={12} y={18} />
    <Portrait icon="imgHead" frame="imgBorder" tap x={86} y={10} size={80} />
    <Strong name="labName" x={182} y={18} width={240} sample={{ text: "s1.慕容雪" }} />
    <Small name="labCP" x={182} y={58} width={240} color={colors.text} sample={{ text: "战斗力: 158200" }} />
    <Small text="积分" x={460} y={38} />
    <Strong name="labScore" x={508} y={34} width={110} color={colors.amber} sample={{ text: "80" }} />
  </control>
);

/** What some places bring. */
const rewards = (
  <control is={`${own}.ChapionRwdBox`} {...band}>
    <Frame kind="row" {...band} />
    <picture name="imgRank" x={28} y={32} width={66} height={66} sample={{ skin: "ui/baseUI/1st.png" }} />
    <Strong
      name="labDesc"
      x={6}
      width={124}
      height={band.height}
      align="center"
      valign="middle"
      wordWrap
      fontSize={20}
    />
    <list name="listRwd" x={140} y={12} width={450} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
  </control>
);

/** The ranking of a championship, and what its places bring. */
export default (
  <Dialog title="冠军" width={720} height={1216}>
    <Tabs var="tabType" width={width} height={58} gap={8} words={["排行榜", "排名奖励"]} choice={250} />
    <box width={width} height={whole.height} mouseThrough>
      <box var="boxRank" {...whole}>
        <LongList var="listRank" more="imgRankNext" width={width} height={752} cell={ranked} />
        <Frame kind="rowSelected" x={0} {...line} width={width}>
          <Small text="我的排名" x={10} y={16} width={90} align="center" />
          <Strong var="labMyRank" x={6} y={44} width={98} align="center" fontSize={20} sample={{ text: "暂未上榜" }} />
          <Portrait icon="imgHead" frame="imgBorder" fields size={74} x={108} y={12} />
          <Strong var="labName" x={198} y={16} width={240} sample={{ text: "s1.晚霞" }} />
          <Small var="labCP" x={198} y={54} width={240} color={colors.text} sample={{ text: "战力: 25900" }} />
          <Small text="积分" x={476} y={36} />
          <Strong var="labScore" x={524} y={32} width={110} color={colors.amber} sample={{ text: "30" }} />
          <Small text="排名奖励" x={10} y={136} width={90} align="center" />
          <list var="listRwdRank" x={108} y={92} width={450} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
        </Frame>
      </box>
      <box var="boxRwd" {...whole} visible={false}>
        <LongList var="listRwd" more="imgTipMore" width={width} height={920} cell={rewards} />
        <Text text="注：比赛结束后奖品将发送到邮箱" y={934} width={width} align="center" fontSize={20} />
      </box>
    </box>
  </Dialog>
);
