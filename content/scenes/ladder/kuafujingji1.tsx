import { colors } from "#builder/art/palette";
import { Btn, Dialog, Podium, Sign, Small } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.ladder";

/** The places of the podium, from the left: the second, the first, the third. */
const places = [
  { place: 1, x: 24 },
  { place: 0, x: 229 },
  { place: 2, x: 434 },
];

/** The hall of heroes: the first three of the ladder, for whom players vote. */
export default (
  <Dialog title="英雄殿" width={720} height={660}>
    <box height={30} />
    <Podium
      is={`${screens}.DazenTop3Box`}
      label="labName"
      over={<icon name="imgTitle" x={15} y={-34} width={160} height={56} sample={{ resID: "title_crown_5_1.png" }} />}
    />
    <box width={640} height={60} mouseThrough>
      {places.map(({ place, x }) => (
        <hbox var={`hBox${place}`} x={x} y={0} width={186} height={60} space={8} align="center">
          <Btn var={`btnWorship${place}`} label="投票" color="red" size="small" width={104} height={50} />
          <Sign kind="star" width={26} height={26} />
          <Small var={`labWorship${place}`} width={44} color={colors.text} sample={{ text: "12" }} />
        </hbox>
      ))}
    </box>
  </Dialog>
);
