/*
 * Shows fights in a scrolling list under two tabs, with a text of its own for an empty list and a
 * sign for more entries that starts hidden.
 */
import { Dialog, FightRow, Frame, Sign, Small, Tabs } from "#kit";

/**
 * Prefix for two runtime classes: that of a whole row and that of each player in it.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.ladder";

/** Fights of the ladder that can be watched again. */
export default (
  <Dialog title="天梯战报" width={720} height={1080}>
    <Tabs var="tabReport" width={420} height={58} gap={8} words={["我的战报", "大神风采"]} choice={206} />
    <Frame kind="tray" width={672} height={844}>
      <list
        var="listReport"
        nothing="还没有战报"
        x={16}
        y={14}
        width={640}
        height={816}
        spaceY={8}
        scroll="vertical"
        cell={
          <FightRow is={`${screens}.LadderReportBox`} side={`${screens}.RoleInfoBox`}>
            <Small name="labRank" y={4} width={100} sample={{ text: "排名：86" }} />
          </FightRow>
        }
      />
      <Sign kind="more" var="imgTipNext" x={314} y={812} visible={false} />
    </Frame>
  </Dialog>
);
