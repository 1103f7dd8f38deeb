import { Dialog, Frame } from "#kit";
import { FirstThree, row, Wound, width } from "../../_wounds";

/** All who have wounded the boss. */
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
        selectEnable
        cell={
          <box {...row} mouse>
            <Wound />
          </box>
        }
      />
    </Frame>
    <box width={width} height={row.height}>
      <box var="boxMy" x={16} {...row}>
        <Wound own />
      </box>
    </box>
  </Dialog>
);
