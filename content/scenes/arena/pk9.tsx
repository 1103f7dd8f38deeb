import { colors } from "#builder/art/palette";
import { Btn, Dialog, Podium, Sign, Small } from "#kit";

/** The places of the podium, from the left: the second, the first, the third. */
const places = [
  { place: 1, x: 24 },
  { place: 0, x: 229 },
  { place: 2, x: 434 },
];

/** The first three of a contest, whom the player can worship. */
export default (
  <Dialog title="大神榜" width={720} height={600}>
    <Podium is="gamePlay.proxys.renderImpl.sysImple.Managers.arena.ArenaTop3Box" />
    <box width={640} height={110} mouseThrough>
      {places.map(({ place, x }) => (
        <hbox var={`hBox${place}`} x={x} y={0} width={186} height={60} space={8} align="center">
          <Btn var={`btnWorship${place}`} label="膜拜" color="red" size="small" width={104} height={50} />
          <Sign kind="star" width={26} height={26} />
          <Small var={`labWorship${place}`} width={44} color={colors.text} sample={{ text: "12" }} />
        </hbox>
      ))}
    </box>
  </Dialog>
);
