import { Dialog, Frame, Text } from "#kit";
import { FirstThree, row, Wound, width } from "../../_wounds";

/** All who have wounded the boss. */
export default (
  <Dialog title="伤害排行" width={710} height={1130}>
    <FirstThree />
    <Frame kind="tray" width={width} height={500}>
      <list
        var="listRank"
        x={16}
        y={14}
        width={row.width}
        height={472}
        spaceY={6}
        scroll="vertical"
        selectEnable
        cell={
          <box {...row} mouse>
            <Wound />
          </box>
        }
      />
      <Text var="labNull" text="还没有人挑战过他" y={230} width={width} align="center" visible={false} />
    </Frame>
    <box width={width} height={row.height}>
      <box var="boxMy" x={16} {...row}>
        <Wound own />
      </box>
    </box>
  </Dialog>
);
