import { cells } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { IconRoom, Sign, Small } from "#kit";

/** A treasure with its level; a tick lies over the one that is chosen. */
const Treasure = () => (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.IconGridNameCellL" width={106} height={148} mouse>
    <IconRoom x={0} y={0} />
    <Small name="name" y={116} width={106} align="center" color={colors.text} sample={{ text: "余烬剑鞘" }} />
    <box name="selectBox" width={106} height={106} visible={false}>
      <picture {...cells.selected} x={-2} y={-2} width={110} height={110} />
      <Sign kind="ticked" x={25} y={29} />
    </box>
  </control>
);

/** Treasures to choose from. */
export const TreasureList = (props: Common) => (
  <list
    var="listBag"
    x={52}
    y={126}
    width={634}
    height={466}
    repeatX={5}
    spaceX={26}
    spaceY={12}
    scroll="vertical"
    selectEnable
    nothing="这里还没有异宝"
    cell={<Treasure />}
    {...props}
  />
);
