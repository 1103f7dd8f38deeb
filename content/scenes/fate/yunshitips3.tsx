import { Dialog, Frame, Strong, Text } from "#kit";
import { FateCell, WornMark } from "../_fates";

/** All fates that the player has. */
export default (
  <Dialog title="运势背包" width={690} height={880}>
    <Frame kind="tray" width={618} height={664}>
      <list
        var="listBag"
        nothing="一个运势也没有，去观星台问问卜者吧"
        x={24}
        y={20}
        width={570}
        height={624}
        repeatX={4}
        spaceX={12}
        spaceY={10}
        scroll="vertical"
        cell={
          <FateCell is="runtime.FateBagGrid2">
            <WornMark x={12} y={4} />
          </FateCell>
        }
      />
    </Frame>
    <row gap={10}>
      <Text text="容量" />
      <Strong var="labSize" sample={{ text: "23/100" }} />
    </row>
  </Dialog>
);
