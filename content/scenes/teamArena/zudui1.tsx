import { teamArena } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Dialog, Podium, Strong } from "#kit";

/** The first three of the team arena, with their tiers. */
export default (
  <Dialog title="大神榜" width={720} height={550}>
    <Podium is="gamePlay.proxys.renderImpl.sysImple.Managers.teamArena.TeamArenaTop3Box">
      <picture name="title" {...teamArena.tiers[6]} x={110} y={274} width={44} height={44} />
      <Strong
        name="point"
        x={84}
        y={314}
        width={96}
        align="center"
        fontSize={18}
        color={colors.amber}
        sample={{ text: "3000" }}
      />
    </Podium>
  </Dialog>
);
