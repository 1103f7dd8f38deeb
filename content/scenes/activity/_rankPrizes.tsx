import type { Children } from "#builder/scenes/jsx-runtime";
import { Dialog, Frame, IconCell, RankRow, Sign, Small, Strong } from "#kit";

/** The prizes for the best of an event, and the player's place and prize; `children` stand above them. */
export const RankPrizes = ({ width, height, children }: { width: number; height: number; children?: Children }) => (
  <Dialog title="排行奖励" width={width} height={height}>
    <Small text="活动结束后，奖励将通过邮件发放" />
    {children}
    <Frame kind="tray" width={640} height={620}>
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
    <Frame kind="rowSelected" width={640} height={140}>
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
