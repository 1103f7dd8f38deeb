import { Dialog, Frame, OwnPlace, Podium, RankPlace, Small } from "#kit";

/** The ranking of an event: the first three as figures, all places, and the player's own. */
export default (
  <Dialog title="排 行 榜" width={730} height={1180} gap={8}>
    <Podium />
    <row width={600} justify="between" align="center">
      <Small text="排名与玩家" />
      <picture var="imgDesc" sample={{ skin: "ui/baseUI/tx_xh1.png" }} />
    </row>
    <Frame kind="tray" width={660} height={468}>
      <list
        var="listRank"
        nothing="虚位以待，还没有人上榜"
        x={10}
        y={12}
        width={640}
        height={444}
        spaceY={8}
        scroll="vertical"
        cell={<RankPlace />}
      />
    </Frame>
    <OwnPlace />
  </Dialog>
);
