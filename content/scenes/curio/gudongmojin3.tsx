import { CampTabs, Dialog, Frame, Mark, Strong, Tabs } from "#kit";
import { CurioCell } from "../card/_curios";
import { ShapeTabs } from "./_shapes";

/** All curios that the player has. */
export default (
  <Dialog title="古董背包" width={690} height={980}>
    <ShapeTabs shapes={[4, 3, 2, 1]} />
    <Frame kind="tray" width={630} height={690}>
      <list
        var="listBag"
        nothing="没有这样的古董"
        x={24}
        y={22}
        width={590}
        height={646}
        repeatX={5}
        spaceX={13}
        spaceY={10}
        scroll="vertical"
        cell={<CurioCell />}
      />
      <Mark kind="drop" var="listArrow" x={292} y={652} visible={false} />
    </Frame>
    <row gap={24} align="center">
      <Strong var="labCount" sample={{ text: "12/200" }} />
      <Mark kind="drop" var="btnBoxFilter" />
    </row>
    <Frame kind="tip" var="boxFilter" x={15} y={720} width={660} height={168} visible={false} mouse>
      <CampTabs var="tabCamp" x={20} y={16} />
      <Tabs var="tabJob" kind="pill" labels="全部,战士,法师,坦克,辅助" labelSize={20} x={24} y={104} />
    </Frame>
  </Dialog>
);
