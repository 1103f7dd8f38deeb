/*
 * Lists the rewards by rank, with a tab for each of two rankings. A row shows its rank as a
 * picture or as text in the same place on the left, and its items in a single line on the right.
 */
import { Dialog, Frame, ShownItem, Sign, Strong, Tabs } from "#kit";
import { cells } from "./_matches";

/**
 * The width is the tray's 692 less 16 on both sides. The cell, its frame and the height of labRank
 * follow from this.
 */
const row = { width: 660, height: 150 } as const;

/** What the ranks of a battlefield group bring. */
export default (
  <Dialog title="名次奖励" width={740} height={1080}>
    <Tabs var="tabType" width={420} height={58} gap={8} words={["天榜", "地榜"]} choice={206} />
    <Frame kind="tray" var="boxRank" width={692} height={852}>
      <list
        var="listRank"
        x={16}
        y={16}
        width={row.width}
        height={820}
        spaceY={8}
        scroll="vertical"
        cell={
          <control is={`${cells}.RwdRankBox`} {...row}>
            <Frame kind="row" {...row} />
            <picture name="imgRank" x={40} y={24} height={96} sample={{ skin: "ui/baseUI/1st.png" }} />
            <Strong name="labRank" x={10} width={150} height={row.height} align="center" valign="middle" />
            <list name="rwd" x={172} y={22} width={448} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
          </control>
        }
      />
      <Sign kind="more" var="imgRankNext" x={324} y={818} visible={false} />
    </Frame>
  </Dialog>
);
