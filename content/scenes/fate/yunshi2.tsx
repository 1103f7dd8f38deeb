/*
 * Offers fates in a scrolling grid of four columns, each cell showing an icon, a name and a mark
 * for worn ones.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, IconRoom, Small } from "#kit";
import { WornMark } from "../_fates";

/**
 * Four cells and three gaps take 4 * 130 + 3 * 12 = 556 of the list's 570. `WornMark` comes last
 * so that it is drawn over the icon.
 */
const cell = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.fate.divine.divineFuse.DivineFuseGiftCell"
    width={130}
    height={140}
  >
    <IconRoom name="imgRune" x={12} y={0} mouse />
    <Small name="FateName" y={112} width={130} align="center" color={colors.text} sample={{ text: "10级武曲当空" }} />
    <WornMark x={12} y={4} />
  </control>
);

/** The fates that can go into a place of the fusion. */
export default (
  <Dialog title="选择运势" width={690} height={620}>
    <Frame kind="tray" width={618} height={460}>
      <list
        var="FateList"
        x={24}
        y={20}
        width={570}
        height={420}
        repeatX={4}
        spaceX={12}
        spaceY={10}
        scroll="vertical"
        cell={cell}
      />
    </Frame>
  </Dialog>
);
