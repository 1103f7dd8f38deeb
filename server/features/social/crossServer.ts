/*
 * Answers a request for a ranking by its type: players by power, guilds, or the list that
 * showRanking makes. The first two are snapshots made from the world alone, so their contents
 * don't depend on who asks. An unknown type finds no entry in the table and gets no answer.
 */
import { stQueryReturnCrossSvrRank } from "#messages/codes";
import { feature, type Player, RankKind, ranking, snapshot } from "#server/feature";
import { synopsisOf } from "../guild/founding";
import { Guild } from "../guild/Guild";
import { showRanking } from "../ladder/rivals";
import { wornTitle } from "../looks/titles";
import { looksOf } from "../settings";
import { bodyOf } from "./rankings";

const { ERT_CLAN, ERT_SCORE, ERT_CRSTT } = stQueryReturnCrossSvrRank;

const FIGURES = 3;
const mostGuilds = 100;

const powers = snapshot(world => {
  const places = ranking(world, RankKind.POWER).map(({ role, value }) => ({ player: world.player(role)!, value }));
  return {
    infos: places.map(({ player, value: val1 }) => {
      const { headId, headframeid } = looksOf(player);
      return { onlyId: player.id, headId, headframeid, szName: player.role.name, val1 };
    }),
    top3: places.slice(0, FIGURES).map(({ player }) => ({
      onlyId: player.id,
      bodyId: bodyOf(player),
      titleId: wornTitle(player),
    })),
  };
});

const guilds = snapshot(world => ({
  infos: Guild.all(world)
    .slice(0, mostGuilds)
    .map((sums, place) => {
      const { leader } = sums.guild;
      // Places count from 0, so the guilds at 0, 1 and 2 show the figure of their leader. From 3
      // on the spread of an empty object leaves both fields out.
      const figure = place < FIGURES ? { bodyid: bodyOf(leader), titleid: wornTitle(leader) } : {};
      return { baseInfo: synopsisOf(sums), ...figure };
    }),
}));

/**
 * The keys are the types a client can ask for.
 */
const tellings: { readonly [rankType: number]: (player: Player) => void } = {
  [ERT_SCORE]: player => player.send("31.85", powers(player)),
  [ERT_CLAN]: player => player.send("31.83", guilds(player)),
  [ERT_CRSTT]: player => player.send("31.86", showRanking(player)),
};

/** Rankings across servers. This one is alone in its group. */
export const crossServer = feature({
  "31.84": (player, { rankType }) => tellings[rankType]?.(player),
});
