/*
 * Shows the ranking and its rewards as two boxes that fill the same space, with the rewards hidden
 * at first. The tabs start with nothing selected, so neither choice is marked until an index is
 * set. The player's own place and rewards stand outside both boxes and therefore stay when one
 * replaces the other.
 */
import { Choice, Dialog, Frame, IconCell, OwnPlace, Podium, RankPlace, RankRow, Sign, Small, Tabs } from "#kit";

/**
 * Leaves 10 on each side of the tray of 660 by 350. It holds no position, so x and y are given
 * beside it.
 */
const list = { width: 640, height: 330 } as const;

/** The ranking of the faction towers, and what its places pay. */
export default (
  <Dialog title="种族塔排行" width={730} height={1200} gap={8}>
    <Tabs var="tabType" gap={10} width={360} height={58} selectedIndex={-1}>
      <Choice name="item0" kind="tab" label="排行" />
      <Choice name="item1" kind="tab" label="奖励" />
    </Tabs>
    <box width={660} height={740}>
      <box var="boxRank" width={660} height={740}>
        <Podium x={10} y={0} />
        <Frame kind="tray" y={390} width={660} height={350}>
          <list
            var="listRank"
            nothing="虚位以待，还没有人上榜"
            x={10}
            y={10}
            {...list}
            spaceY={8}
            scroll="vertical"
            cell={<RankPlace />}
          />
          <Sign kind="more" var="imgTipNext" x={306} y={326} />
        </Frame>
      </box>
      <box var="boxRwd" width={660} height={740} visible={false}>
        <Frame kind="tray" width={660} height={740}>
          <list
            var="listRwd"
            x={25}
            y={12}
            width={610}
            height={716}
            spaceY={8}
            scroll="vertical"
            cell={<RankRow is="loop.PointGoldRankBox" width={610} />}
          />
          <Sign kind="more" var="imgTipNext1" x={306} y={716} />
        </Frame>
      </box>
    </box>
    <OwnPlace />
    <row var="boxMyRwd" gap={14} height={110}>
      <Small text="我的奖励" />
      <list var="listMyRwd" width={240} height={106} spaceX={6} repeatY={1} cell={<IconCell />} />
    </row>
  </Dialog>
);
