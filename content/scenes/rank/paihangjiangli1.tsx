/*
 * Lays out a dialog with one scrolling list whose rows all come from a single cell; when there is
 * nobody to show, the list has a line of text for that.
 */
import { Dialog, Frame, Place, Portrait, Small, Strong } from "#kit";

/**
 * The list takes its width from here too: 560 and 12 on either side fill the tray's 584. Six rows
 * of 108 with gaps of 8 make 688, within the list's 696.
 */
const row = { width: 560, height: 108 } as const;

const achiever = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.rank.RankDetailBox" {...row}>
    <Frame kind="row" {...row} />
    <Place x={14} y={22} />
    <Portrait icon="head" level="lev" size={80} x={90} y={14} tap />
    <Strong name="name" x={190} y={22} sample={{ text: "s1.慕容雪" }} />
    <Small name="time" x={190} y={62} sample={{ text: "2030-5-15 12:00:00" }} />
  </control>
);

/** Everybody who has reached a milestone. */
export default (
  <Dialog title="达成玩家" width={640} height={860}>
    <Frame kind="tray" width={584} height={720}>
      <list
        var="listRank"
        nothing="虚位以待，还没有人达成"
        x={12}
        y={12}
        width={row.width}
        height={696}
        spaceY={8}
        scroll="vertical"
        cell={achiever}
      />
    </Frame>
  </Dialog>
);
