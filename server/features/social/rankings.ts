import { feature, type Player, ranking } from "#server/feature";
import { scoreOf } from "../heroes/formations";
import { kept as values } from "../role";
import { chosen } from "../settings";

/** How many stand before a ranking as figures. */
const FIGURES = 3;

/** A player's place in a list. */
function asEntry(player: Player, dwValue: number): netData.Body<netData.stHumanRankInfo> {
  const { headId, headframeid } = chosen.of(player);
  return {
    szName: player.role.name,
    guid: player.id,
    dwLevel: player.level,
    btSex: player.role.sex,
    btVip: values.of(player).vipLevel,
    dwValue,
    dwValue2: scoreOf(player),
    headId,
    headframeid,
  };
}

/** The looks of players who have chosen none. */
const PLAIN = 70;

/** What a player looks like, an appearance. */
export const bodyOf = (player: Player): number => chosen.of(player).bodyId || PLAIN;

/** What his figure looks like. */
const asFigure = (player: Player): netData.Body<netData.stSimpleDisplayInfo> => ({
  myname: player.role.name,
  onlyId: player.id,
  bodyId: bodyOf(player),
});

/** Rankings, for whichever screen asks. */
export const rankings = feature({
  "16.1"(asker, { _type }) {
    const { world } = asker;
    const places = ranking(world, _type).map(({ role, value }) => ({ player: world.player(role)!, value }));
    asker.send("16.2", {
      retmsgValid: true,
      _type,
      info: places.map(({ player, value }) => asEntry(player, value)),
      tops: places.slice(0, FIGURES).map(({ player }) => asFigure(player)),
      onlyid: asker.id,
    });
  },
});
