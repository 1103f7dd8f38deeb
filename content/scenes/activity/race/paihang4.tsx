/*
 * Shows a scrolling ranking with a text for when it is empty, and below it the player's own place.
 * The picture imgRank comes after OwnPlace, so it is drawn over it.
 */
import { Dialog, Frame, OwnPlace, RankPlace, Small } from "#kit";

/**
 * Maps the parts of OwnPlace to field names of this screen; a renamed value must also be renamed
 * in the code that fills it.
 */
const fields = {
  rank: "myClanRank",
  icon: "imgMyHead",
  frame: "imgMyFrame",
  name: "myClanName",
  value: "myClanScore",
};

/** All places of a race, and the player's own. */
export default (
  <Dialog title="排 行 榜" width={730} height={1060} gap={10}>
    <row width={600} justify="between" align="center">
      <Small text="排名与玩家" />
      <picture var="imgDesc" sample={{ skin: "ui/baseUI/tx_xhyb.png" }} />
    </row>
    <Frame kind="tray" width={660} height={724}>
      <list
        var="listRank"
        nothing="虚位以待，还没有人上榜"
        x={10}
        y={12}
        width={640}
        height={700}
        spaceY={8}
        scroll="vertical"
        cell={<RankPlace />}
      />
    </Frame>
    <box width={640} height={100}>
      <OwnPlace fields={fields} />
      <picture var="imgRank" x={14} y={18} width={64} height={64} />
    </box>
  </Dialog>
);
