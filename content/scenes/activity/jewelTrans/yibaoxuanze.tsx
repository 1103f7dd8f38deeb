import { CampTabs, Dialog, Frame, Sign } from "#kit";
import { TreasureList } from "./_treasures";

/** All treasures that one can be exchanged for. */
export default (
  <Dialog title="选择异宝" close="btnVis" width={734} height={790}>
    <CampTabs var="tabType" />
    <box width={654} height={540}>
      <Frame kind="tray" width={654} height={540} />
      <TreasureList x={10} y={24} height={492} />
    </box>
    <Sign kind="more" var="imgArrow" x={345} y={742} />
  </Dialog>
);
