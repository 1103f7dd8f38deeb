/*
 * Shows the stored items as a scrolling grid, with the count and a hint below. The picture for an
 * empty warehouse lies over the grid and starts hidden, so the game has to reveal it when there is
 * nothing to list.
 */
import { Dialog, Frame, Html, IconRoom, Sign, Small, Strong, Text } from "#kit";

/**
 * Five in a row fill the list exactly: 5 * 106 + 4 * 12 = 578.
 */
const itemCell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.vault.VaultCell" width={106} height={106}>
    <IconRoom />
  </control>
);

/** The warehouse: its items, how many there are, and what can be kept there. */
export default (
  <Dialog title="乾坤袋" width={690} height={960}>
    <Frame kind="tray" width={618} height={640}>
      <list
        var="listItems"
        x={20}
        y={18}
        width={578}
        height={604}
        spaceX={12}
        spaceY={12}
        scroll="vertical"
        cell={itemCell}
        sample={{ array: Array(23).fill({}) }}
      />
      <picture var="imgNull" skin="icon/704002.png" alpha={0.5} visible={false} pin={{ centerX: 0, centerY: -20 }}>
        <Small text="这里还没有物品" pin={{ centerX: 0, top: 100 }} />
      </picture>
    </Frame>
    <row gap={12} self="start">
      <Text text="容量" />
      <Strong var="labCount" sample={{ text: "23/50" }} />
    </row>
    <Html var="htmlStr" width={600} sample={{ html: "不常用的物品可以放在这里，给背包腾出地方。" }} />
  </Dialog>
);
