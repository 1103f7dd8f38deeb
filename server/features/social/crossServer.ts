import { stQueryReturnCrossSvrRank } from "#messages/codes";
import { feature, type Player, RankKind, ranking } from "#server/feature";
import { wornTitle } from "../looks/titles";
import { looksOf } from "../settings";
import { bodyOf } from "./rankings";

const { ERT_CLAN, ERT_SCORE, ERT_CRSTT } = stQueryReturnCrossSvrRank;

const FIGURES = 3;

function tellPowers(player: Player): void {
  const places = ranking(player.world, RankKind.POWER).map(({ role, value }) => {
    const {
      id: onlyId,
      role: { name: szName },
    } = player.world.player(role)!;
    const { headId, headframeid } = looksOf(player.world.player(role)!);
    return { onlyId, headId, headframeid, szName, val1: value };
  });
  const top3 = places.slice(0, FIGURES).map(({ onlyId }) => {
    const leader = player.world.player(onlyId)!;
    return { onlyId, bodyId: bodyOf(leader), titleId: wornTitle(leader) };
  });
  player.send("31.85", { infos: places, top3 });
}

const tellings: { readonly [rankType: number]: (player: Player) => void } = {
  [ERT_SCORE]: tellPowers,
  // guilds and the ladder are still to come
  [ERT_CLAN]: player => player.send("31.83", {}),
  [ERT_CRSTT]: player => player.send("31.86", {}),
};

/** Rankings across servers. This one is alone in its group. */
export const crossServer = feature({
  "31.84": (player, { rankType }) => tellings[rankType]?.(player),
});
