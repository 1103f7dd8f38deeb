/*
 * Puts two tabs above two boxes that lie on the same spot, one for the ranking and one for the
 * rewards. The ranking starts visible and holds a long list of places with a highlighted band for
 * the player beneath it. The rewards box starts hidden and empty, at the same 660 by 930 as the
 * scene of season rewards in this folder.
 */
import { colors } from "#builder/art/palette";
import { Choice, Dialog, Frame, LongList, Place, Portrait, Small, Strong, Tabs } from "#kit";

/**
 * Used for the rows of the list and for `boxMy`, though their contents differ. A row holds
 * portrait, name, clan and numbers, while `boxMy` holds only `labRank`; the rest of the player's
 * band are fields outside that control.
 */
const rankBox = "gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.RankBox";

/**
 * Two tabs of 327 and the gap of 6 fill it exactly.
 */
const width = 660;
/**
 * Spread into the control and its frame, so the background always fills the row. The field named
 * `rank` stands beside the label for points and holds the score, not the position.
 */
const place = { width: 628, height: 100 } as const;
/**
 * Both boxes take the same rectangle, so only one may be visible at a time. The list ends at 756
 * and the band covers 766 to 890, which leaves 40 free below.
 */
const whole = { x: 0, y: 0, width, height: 930 } as const;

/** A place of the ranking. */
const ranked = (
  <control is={rankBox} {...place}>
    <Frame kind="row" {...place} />
    <Place x={12} y={18} />
    <Portrait icon="head" frame="border" level="lev" x={86} y={10} size={80} />
    <Strong name="name" x={182} y={18} width={230} sample={{ text: "s4.白发渔樵" }} />
    <Small name="clan" x={182} y={58} width={110} sample={{ text: "青云阁" }} />
    <Small text="战力" x={300} y={58} />
    <Small name="cp" x={346} y={58} width={130} color={colors.text} sample={{ text: "158200" }} />
    <Small text="积分" x={474} y={38} />
    <Strong name="rank" x={520} y={36} width={96} color={colors.amber} sample={{ text: "1285" }} />
  </control>
);

/** The ranking of the arena of all servers; what its places bring has a screen of its own. */
export default (
  <Dialog title="排行奖励" width={720} height={1176}>
    <Tabs var="tabCsArenaRank" width={width} height={58} gap={6}>
      <Choice name="item0" var="btnRank" label="排行榜" kind="tab" width={327} />
      <Choice name="item1" var="btnRwd" label="赛季奖励" kind="tab" width={327} />
    </Tabs>
    <box width={width} height={whole.height} mouseThrough>
      <box var="boxRank" {...whole}>
        <LongList var="listRank" more="imgNext" width={width} height={756} cell={ranked} />
        <Frame kind="rowSelected" x={0} y={766} width={width} height={124}>
          <control var="boxMy" is={rankBox} x={0} y={0} width={96} height={124}>
            <Strong name="labRank" width={96} height={124} align="center" valign="middle" sample={{ text: "12" }} />
          </control>
          <Portrait icon="imgHead" frame="imgBorder" fields x={102} y={22} size={80} />
          <Strong var="labName" x={198} y={14} width={230} sample={{ text: "s1.晚霞" }} />
          <Small text="等级" x={198} y={50} />
          <Small var="labLev" x={244} y={50} width={50} color={colors.text} sample={{ text: "42" }} />
          <Small text="战力" x={198} y={82} />
          <Small var="labCP" x={244} y={82} width={140} color={colors.text} sample={{ text: "158200" }} />
          <Small text="积分" x={450} y={34} />
          <Strong var="labPoint" x={540} y={32} width={100} color={colors.amber} sample={{ text: "1165" }} />
          <Small text="历史最高" x={450} y={74} />
          <Strong var="labHis" x={540} y={72} width={100} sample={{ text: "8" }} />
        </Frame>
      </box>
      <box var="boxRwds" {...whole} visible={false} mouseThrough />
    </box>
  </Dialog>
);
