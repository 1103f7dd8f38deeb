import { Choice, Dialog, Frame, IconCell, RankRow, Sign, Small, Strong, Tabs } from "#kit";

const width = 640;

/** What the best of both rankings get, and the player's place and prize. */
export default (
  <Dialog title="排行奖励" width={710} height={1060}>
    <Small text="活动结束后，奖励将通过邮件发放" />
    <Tabs var="tabType" width={width} height={58} gap={8} selectedIndex={0}>
      {["魅力榜", "鲜花榜"].map((label, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={(width - 8) / 2} />
      ))}
    </Tabs>
    <Frame kind="tray" {...{ width }} height={620}>
      <list
        var="listRank"
        x={15}
        y={14}
        width={610}
        height={592}
        spaceY={8}
        scroll="vertical"
        cell={<RankRow is="loop.PointGoldRankBox" width={610} />}
      />
      <Sign kind="more" var="imgArrow" x={298} y={594} />
    </Frame>
    <Frame kind="rowSelected" {...{ width }} height={140}>
      <Small text="我的排名" x={16} y={18} width={116} align="center" />
      <picture var="imgMyRank" x={42} y={50} width={64} height={64} />
      <Strong var="labRank" x={16} y={66} width={116} align="center" sample={{ text: "未上榜" }} />
      <list
        var="listMyItem"
        x={160}
        y={17}
        width={442}
        height={106}
        spaceX={6}
        scroll="horizontal"
        cell={<IconCell />}
      />
    </Frame>
  </Dialog>
);
