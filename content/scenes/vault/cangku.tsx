/*
 * Shows stored items in a scrolling grid on a tray, with a note and the count of used places below
 * it.
 */
import { Dialog, Frame, Html, IconRoom, Strong, Text } from "#kit";

/**
 * The size fits the list exactly: five cells of 106 and four gaps of 12 make its width of 578. A
 * wider cell would drop a column.
 */
const itemCell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.vault.VaultCell" width={106} height={106}>
    <IconRoom />
  </control>
);

/** The warehouse: what lies there, how much more it can hold, and what it is for. */
export default (
  <Dialog title="乾坤袋" width={690} height={884}>
    <Frame kind="tray" width={618} height={632}>
      <list
        var="listItems"
        nothing="这里还没有物品"
        x={20}
        y={18}
        width={578}
        height={596}
        spaceX={12}
        spaceY={12}
        scroll="vertical"
        cell={itemCell}
      />
    </Frame>
    <row width={610} justify="between" align="start">
      <Html var="htmlStr" width={440} sample={{ html: "暂时用不上的物品可以放进乾坤袋，给背包腾出地方。" }} />
      <row gap={10}>
        <Text text="容量" />
        <Strong var="labCount" width={70} sample={{ text: "23/50" }} />
      </row>
    </row>
  </Dialog>
);
