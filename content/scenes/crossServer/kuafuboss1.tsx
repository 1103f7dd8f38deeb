/*
 * Sets the first three above a scrolling tray of rows, with one more row below the tray marked as
 * the player's own.
 */
import { Dialog, Frame } from "#kit";
import { FirstThree, row, Wound, width } from "../_wounds";

/**
 * Spread into the list's cell and into `boxMy`, so both rows keep the same class and the same
 * size.
 */
const cell = { is: "gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.boss.BossRankCell", ...row };

/** All who have wounded a boss. */
export default (
  <Dialog title="伤害排行" width={710} height={1130}>
    <FirstThree />
    <Frame kind="tray" width={width} height={500}>
      <list
        var="listRank"
        nothing="还没有人挑战过他"
        x={16}
        y={14}
        width={row.width}
        height={472}
        spaceY={6}
        scroll="vertical"
        cell={
          <control {...cell}>
            <Wound />
          </control>
        }
      />
    </Frame>
    <box width={width} height={row.height}>
      <control {...cell} var="boxMy" x={16}>
        <Wound own isLong />
      </control>
    </box>
  </Dialog>
);
