import { teamArena } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Dialog, Podium, Strong } from "#kit";

/** The first three of the team arena, with their tiers. */
export default (
  <Dialog title="大神榜" width={720} height={550}>
    <Podium is="gamePlay.proxys.renderImpl.sysImple.Managers.teamArena.TeamArenaTop3Box">
      <picture name="title" {...teamArena.tiers[6]} x={86} y={278} width={38} height={38} />
      <Strong name="point" x={126} y={288} fontSize={18} color={colors.amber} sample={{ text: "3000" }} />
    </Podium>
  </Dialog>
);
