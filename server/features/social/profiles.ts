/*
 * Answers a request for somebody's profile and builds the views of a player that it sends. The id
 * is looked up among strangers first and then among the world's own players. showPlayer joins what
 * features show with the summary and the line-ups; summarize gives the same summary alone. In
 * both, a line-up's index serves as its type, so scores, hidden flags and ids stay in step.
 */
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { feature, type Player } from "#server/feature";
import { showStranger, strangerOf } from "../contests/strangers";
import { isInLineUp, lineUpsOf, scoreOf } from "../heroes/formations";
import { wornTitle } from "../looks/titles";
import { looksOf } from "../settings";
import { showFeatures, showHero } from "./shownHero";

const NOBODY = 1;

/** A player with his line-ups and the heroes in them, as others see him. */
export function showPlayer(player: Player): netData.Body<netData.stDisplayInfo> {
  const lineUps = lineUpsOf(player);
  const features = showFeatures(player);
  // Values from features win over the summary's in simpleinfo, which is merged here because the
  // spread alone would drop the summary. In onlyId the index is the place: heroes 7 and 9 at pos 0
  // and 2 give 7, 0, 9, then 0 for each empty place.
  return {
    ...features,
    simpleinfo: { ...summarize(player), ...features.simpleinfo },
    formations: player.heroes.all.filter(hero => isInLineUp(player, hero)).map(hero => showHero(player, hero)),
    formationOnlyIds: lineUps.map(({ heroes, hidden, array }, type) => ({
      scoreVal: scoreOf(player, type),
      onlyId: Array.from({ length: PLACES }, (_, place) => heroes.find(({ pos }) => pos === place)?.id ?? 0),
      ishide: hidden,
      zhenfatype: array,
    })),
  };
}

/** A player without his heroes, for lists. */
export function summarize(player: Player): netData.Body<netData.stSimpleDisplayInfo> {
  const lineUps = lineUpsOf(player);
  return {
    onlyId: player.id,
    myname: player.role.name,
    sex: player.role.sex,
    lev: player.level,
    viplev: player.vipLevel,
    fightscore: lineUps.map((_, type) => scoreOf(player, type)),
    hideinfo: lineUps.map(({ hidden }) => hidden),
    ...looksOf(player),
    titleid: wornTitle(player),
  };
}

export const profiles = feature({
  "2.16"(player, { dwOnlyId }) {
    const { world } = player;
    const stranger = strangerOf(world, dwOnlyId);
    if (stranger) return player.send("2.17", { displayInfo: showStranger(world, stranger), bOtherSvr: true });
    const other = world.player(dwOnlyId);
    // An id that nobody has is still answered, with an error code in place of displayInfo.
    player.send("2.17", other ? { displayInfo: showPlayer(other) } : { errorcode: NOBODY });
  },
});
