/*
 * Lays out a dialog with camp tabs over a scrolling grid of heroes, four in a row. The tabs start
 * at -1, with none picked, so the first choice has to come from other code or the player.
 */
import { titles } from "#builder/art/names";
import { CampTabs, Dialog, Frame, HeroCell, heroCell, OnDark, Sign } from "#kit";

/**
 * `heroCell` gives the control its size. The card inside ignores the mouse, so a click lands on
 * the control. `imgFree` starts hidden and comes after the card, so it is drawn over it.
 */
const cell = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.kingsContest.ZhuwangHeroPoolBox"
    {...heroCell}
    mouse
  >
    <HeroCell name="card" signs={null} mouseEnabled={false} />
    <picture
      name="imgFree"
      skin={titles.purse.skin}
      sizeGrid={titles.purse.sizeGrid}
      x={74}
      y={66}
      width={52}
      height={28}
      visible={false}
    >
      <OnDark text="周免" width={52} height={28} align="center" valign="middle" fontSize={18} />
    </picture>
  </control>
);

/** The heroes of the contest of kings in the player's tier. Those whom he can't field are grey. */
export default (
  <Dialog title="英雄池" width={720} height={1100}>
    <CampTabs var="tabType" selectedIndex={-1} self="center" />
    <Frame kind="tray" width={640} height={862}>
      <list
        var="listCandiFellows"
        nothing="还没有可以上阵的英雄"
        x={18}
        y={16}
        width={612}
        height={830}
        repeatX={4}
        spaceX={28}
        spaceY={16}
        scroll="vertical"
        cell={cell}
      />
      <Sign kind="more" var="imgArrow" y={824} pin={{ centerX: 0 }} />
    </Frame>
  </Dialog>
);
