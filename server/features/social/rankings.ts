import { rankingRow } from "#client/gamePlay/rules/rankTables";
import { feature, findPlace, type Place, type Player, RankKind, ranking, snapshot, type World } from "#server/feature";
import { scoreOf } from "../heroes/formations";
import { wornTitle } from "../looks/titles";
import { looksOf } from "../settings";
import type { BestHero } from "./bestHeroes";
import { showAlone } from "./shownHero";

/** How many stand before a ranking as figures. */
const FIGURES = 3;

/** A player's place in a list. */
export function asEntry(player: Player, dwValue: number): netData.Body<netData.stHumanRankInfo> {
  const { headId, headframeid } = looksOf(player);
  return {
    szName: player.role.name,
    guid: player.id,
    dwLevel: player.level,
    btSex: player.role.sex,
    btVip: player.vipLevel,
    dwValue,
    dwValue2: scoreOf(player),
    headId,
    headframeid,
  };
}

/** What a player looks like, an appearance. */
export const bodyOf = (player: Player): number => looksOf(player).bodyId;

/** What his figure looks like. */
const asFigure = (player: Player): netData.Body<netData.stSimpleDisplayInfo> => ({
  myname: player.role.name,
  onlyId: player.id,
  bodyId: bodyOf(player),
  titleid: wornTitle(player),
});

/** The places that a ranking shows; its row may say how many, and from which value on. */
function placesOf(world: World, kind: number): Place[] {
  const { limit = 0, num } =
    world.tables
      .get("mydb_paihangbang_tbl")
      .as(rankingRow)
      .find(({ type }) => type === kind) ?? {};
  return ranking(world, kind, num).filter(({ value }) => value >= limit);
}

const isOfHeroes = (kind: number): boolean => kind >= RankKind.CAMPS && kind < RankKind.CAMPS + 6;

const show = snapshot((world, kind: number) => {
  const places = placesOf(world, kind).map(place => ({ ...place, player: world.player(place.role)! }));
  const heroes = isOfHeroes(kind) ? places.map(({ detail }) => detail as BestHero) : [];
  return {
    info: places.map(({ player, value }) => asEntry(player, value)),
    tops: places.slice(0, FIGURES).map(({ player }) => asFigure(player)),
    cardInfo: heroes.map(({ template, level }) => ({ itemid: template, itemcount: level })),
  };
});

type Shown = netData.Body<netData.stQueryRank_Ret>;
const shownByFeatures = new Map<number, (asker: Player) => Shown>();

/** A feature shows a ranking by itself, such as one in which players of other servers stand. */
export const showsRanking = (type: number, show: (asker: Player) => Shown): void =>
  void shownByFeatures.set(type, show);

/** Rankings, for whichever screen asks. */
export const rankings = feature({
  "16.1"(asker, { _type, xxltype }) {
    const kind = xxltype ? RankKind.MATCH_STAGES + xxltype : _type;
    const shown = shownByFeatures.get(_type)?.(asker) ?? show(asker, kind);
    asker.send("16.2", { retmsgValid: true, _type, ...shown, onlyid: asker.id });
  },

  // somebody who is no longer ranked has nothing to show
  "16.13"(asker, { nType, userOnlyId }) {
    const owner = asker.world.player(userOnlyId);
    const best = owner && isOfHeroes(nType) ? (findPlace(owner, nType)?.detail as BestHero | undefined) : undefined;
    const hero = best && owner!.heroes.find(best.id);
    if (hero) asker.send("16.13", { nType, userOnlyId, info: showAlone(owner!, hero) });
  },
});
