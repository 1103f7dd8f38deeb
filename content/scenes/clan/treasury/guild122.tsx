/*
 * Lets the player look through the items that can be put into the treasury, sorted by three tabs,
 * with the number of times used shown below the grid.
 */
import { Dialog, Frame, IconRoom, Sign, Tabs, Text } from "#kit";

/**
 * Used for the width of a tab and for the whole row: 3 * 176 + 20 for the two gaps = 548.
 */
const tab = 176;

/**
 * Five of these fill a line exactly, 5 * 106 + 4 * 12 = 578, so a larger cell would need another
 * repeatX.
 */
const thing = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.clan.treasury.ClanTreasuryGiveCell"
    width={106}
    height={106}
  >
    <IconRoom mouse />
  </control>
);

/** What the player could put into the guild's treasury. */
export default (
  <Dialog title="放入宝库" width={690} height={850}>
    <Tabs
      var="tabBagType"
      width={3 * tab + 20}
      height={58}
      gap={10}
      selectedIndex={0}
      words={["道 具", "装 备", "碎 片"]}
      choice={tab}
    />
    <Frame kind="tray" width={610} height={560}>
      <list
        var="listGoods"
        nothing="没有可以放入的物品"
        x={16}
        y={18}
        width={578}
        height={524}
        repeatX={5}
        spaceX={12}
        spaceY={12}
        scroll="vertical"
        cell={thing}
      />
      <Sign kind="more" var="imgArrow" x={283} y={532} visible={false} />
    </Frame>
    <Text var="labCount" width={610} align="center" sample={{ text: "放入次数：4/5" }} />
  </Dialog>
);
