/*
 * Puts two pages, ranking and rewards, in the same place under a pair of tabs and keeps the
 * player's own standing visible below them. The ranking page starts shown and the reward page
 * hidden, while no tab is selected at first, so the game code has to pick one and switch the pages
 * with it.
 */
import { Choice, Dialog, Frame, IconCell, Portrait, RankPlace, RankRow, Sign, Small, Strong, Tabs } from "#kit";

/**
 * The tabs fill it exactly: 317 + 6 + 317 = 640.
 */
const width = 640;
/**
 * Both pages take these same bounds, so they cover one another and must not be visible together.
 */
const page = { x: 0, y: 0, width, height: 600, mouseThrough: true } as const;
/**
 * Leaves 10 at the sides and 12 above and below within the page: 12 + 576 + 12 = 600. The rows use
 * the same width less 20.
 */
const list = { x: 10, y: 12, width: width - 20, height: 576, spaceY: 8, scroll: "vertical" } as const;

/** Who has drawn most during the choice, and what the best get. */
export default (
  <Dialog title="抉择排行" width={710} height={1070}>
    <Tabs var="tabCsArenaRank" width={width} height={58} gap={6} selectedIndex={-1}>
      <Choice kind="tab" var="btnRank" name="btnRank" label="排行榜" width={317} />
      <Choice kind="tab" var="btnRwd" name="btnRwd" label="排行奖励" width={317} />
    </Tabs>
    <Frame kind="tray" width={width} height={600}>
      <box var="boxRank" {...page}>
        <list var="listRank" nothing="虚位以待，还没有人上榜" {...list} cell={<RankPlace width={width - 20} />} />
        <Sign kind="more" var="imgRankTips" x={298} y={576} />
      </box>
      <box var="boxRwd" {...page} visible={false}>
        <list var="listRwd" {...list} cell={<RankRow is="loop.PointGoldRankBox" width={width - 20} />} />
        <Sign kind="more" var="imgNextRwd" x={298} y={576} />
      </box>
    </Frame>
    <Frame kind="rowSelected" {...{ width }} height={216}>
      <picture var="imgMyRank" x={14} y={22} width={64} height={64} />
      <Strong var="labRank" x={2} y={38} width={90} align="center" sample={{ text: "未上榜" }} />
      <Portrait icon="imgMyIcon" frame="imgMyBorder" fields size={76} x={96} y={14} />
      <Strong var="labName" x={190} y={20} sample={{ text: "s1.慕容雪" }} />
      <Small text="我的招募次数" x={190} y={60} />
      <Strong var="labPoint" x={340} y={56} sample={{ text: "12" }} />
      <Small text="我的排名" x={450} y={24} />
      <Strong var="labMyRank" x={450} y={56} width={160} sample={{ text: "未上榜" }} />
      <list
        var="listMyItem"
        x={20}
        y={100}
        width={600}
        height={106}
        spaceX={6}
        scroll="horizontal"
        cell={<IconCell />}
      />
    </Frame>
  </Dialog>
);
