/*
 * Handles the artifact that a hero wears: its attributes, its effects in battle, and the requests
 * to intensify, recast or melt. The level of a piece is its gemstoneID, which is absent at level
 * 0; intensify sets it and recast deletes it again. The rows of the level table, grouped by
 * artifact in levelsOf, give prices, returns and attributes alike. Only pieces at level 0 can be
 * melted, so a raised one has to be recast first.
 */
import {
  type ArtifactLevel,
  artifact,
  artifactEffects,
  artifactLevel,
  mostMelted,
  returnsOfMelting,
} from "#client/gamePlay/rules/artifacts";
import { functions } from "#client/gamePlay/rules/functions";
import { pbBatchDelXQRet, pbXQQuery, pbXQQueryRet } from "#messages/codes";
import { feature, type Hero, type Item, type Player, refuseBy, type World } from "#server/feature";
import { isOpen } from "../functions";
import { ARTIFACT, canWear, slotOf, tellWorn } from "./equipment";
import { findPiece, type Piece } from "./pieces";

/** Fairy artifacts: they gain levels, lose them again, and are melted for what others grow by. */
export const artifacts = feature({
  heroes: {
    attributes: (player, hero) => levelOf(player, hero)?.attr ?? [],
    inBattle(player, hero) {
      const item = wornBy(player, hero);
      if (!item) return {};
      const rows = levelsOf(player.world, item.dwBaseID);
      return { attributes: artifactEffects(rows, item.gemstoneID ?? 0, buffOf(player, hero)) };
    },
    // A hero who may no longer wear the artifact loses it to the bag. The item is the same object,
    // so it keeps its level.
    weakened(player, hero) {
      const item = wornBy(player, hero);
      if (!item || canWear(player, hero, ARTIFACT)) return;
      hero.worn = hero.worn!.filter(other => other !== item);
      player.bag.put(item);
      player.atEnd(tellWorn);
    },
  },

  "3.174"(player, { querytype, cardonlyid, itemonlyid }) {
    const { EC_SUCC, EC_NOFUNC, EC_NOCARD, EC_NOXQ, EC_ETC } = pbXQQueryRet;
    const about = { querytype, cardonlyid, itemonlyid };
    const refuse = (thecode: number) => refuseBy("3.175", { ...about, thecode });
    if (!isOpen(player, functions.FAIRY)) refuse(EC_NOFUNC);
    const piece = findPiece(player, itemonlyid) ?? refuse(EC_NOXQ);
    if (slotOf(player, piece.item) !== ARTIFACT) refuse(EC_NOXQ);
    // A piece in the bag has no hero and must be asked for with 0; a worn one needs the id of its
    // wearer.
    if (cardonlyid !== (piece.hero?.cardonlyid ?? 0)) refuse(EC_NOCARD);
    if (querytype === pbXQQuery.QT_INTEN) intensify(player, piece, refuse);
    else if (querytype === pbXQQuery.QT_CHONGZHU) recast(player, piece, refuse);
    else refuse(EC_ETC);
    // the answer brings the level: another record would take the place of the one that the player looks at
    if (piece.hero) player.heroes.change(piece.hero);
    player.send("3.175", { ...about, thecode: EC_SUCC, newlev: piece.item.gemstoneID ?? 0 });
  },

  "2.104"(player, { itemonlyids }) {
    const { EC_SUCC, EC_TOOMANY, EC_ERRPARM, EC_REPEATED, EC_INTEN, EC_ETC } = pbBatchDelXQRet;
    const refuse = (thecode: number) => refuseBy("2.105", { thecode });
    if (!isOpen(player, functions.FAIRY) || !itemonlyids.length) refuse(EC_ETC);
    if (itemonlyids.length > mostMelted) refuse(EC_TOOMANY);
    // A repeated id would count twice in the returns, though there is only one piece to remove.
    if (new Set(itemonlyids).size < itemonlyids.length) refuse(EC_REPEATED);
    // Only the bag is searched, unlike for the other request, which also finds what heroes wear.
    const items = itemonlyids.map(id => player.bag.find(id) ?? refuse(EC_ERRPARM));
    const melted = items.map(item => {
      const row = player.world.tables
        .get("mydb_xianqi_tbl")
        .as(artifact)
        .find(({ id }) => id === item.dwBaseID);
      // A missing gemstoneID and 0 both count as not raised. The level row that goes along is the
      // first of this artifact in table order, or undefined if it has none.
      if (item.gemstoneID) refuse(EC_INTEN);
      return { row: row ?? refuse(EC_ERRPARM), level: levelsOf(player.world, item.dwBaseID).at(0) };
    });
    // Nothing is removed until all pieces have passed the checks above.
    for (const item of items) player.bag.remove(item);
    const gains = returnsOfMelting(melted);
    player.gain(gains);
    player.send("2.105", { thecode: EC_SUCC, gotitems: player.asItems(gains) });
  },
});

type Refuse = (code: number) => never;

function intensify(player: Player, { item }: Piece, refuse: Refuse): void {
  const { EC_NODATA, EC_AMAX, EC_NOCOST, EC_ERRPARM } = pbXQQueryRet;
  const rows = levelsOf(player.world, item.dwBaseID);
  const level = item.gemstoneID ?? 0;
  // The row of the present level holds the price of the step, while the row after it only has to
  // exist. Going from 2 to 3 pays the cost in row 2 and needs a row 3.
  const row = rows.find(({ lev }) => lev === level) ?? refuse(EC_NODATA);
  if (!rows.some(({ lev }) => lev === level + 1)) refuse(EC_AMAX);
  for (const { type, value } of row.intenCost)
    if (!player.bag.take(type, value, item)) refuse(type === item.dwBaseID ? EC_ERRPARM : EC_NOCOST);
  item.gemstoneID = level + 1;
}

function recast(player: Player, { item }: Piece, refuse: Refuse): void {
  const { EC_NONEED, EC_NOCOST, EC_BAGFULL } = pbXQQueryRet;
  // There is no fallback to 0 here: an absent gemstoneID matches no row, so a piece that was never
  // raised has nothing to recast.
  const row = levelsOf(player.world, item.dwBaseID).find(({ lev }) => lev === item.gemstoneID) ?? refuse(EC_NONEED);
  for (const { type, value } of row.recastCost) if (!player.bag.take(type, value, item)) refuse(EC_NOCOST);
  delete item.gemstoneID;
  if (!player.fits(row.recastItems)) refuse(EC_BAGFULL);
  player.gain(row.recastItems);
}

// ---- what there is

const byArtifact = new WeakMap<World["tables"], ReadonlyMap<number, ArtifactLevel[]>>();

/**
 * The grouping is made once per set of tables and kept under the tables object, so new tables get
 * a new one. Rows keep their table order, and an unknown id gives an empty list.
 */
function levelsOf({ tables }: World, id: number): readonly ArtifactLevel[] {
  let known = byArtifact.get(tables);
  if (!known) {
    const rows = tables.get("mydb_xianqiqianghua_tbl").as(artifactLevel);
    known = new Map(rows.map(row => [row.id, rows.filter(other => other.id === row.id)]));
    byArtifact.set(tables, known);
  }
  return known.get(id) ?? [];
}

const wornBy = (player: Player, { worn }: Hero): Item | undefined =>
  worn?.find(item => slotOf(player, item) === ARTIFACT);

function levelOf(player: Player, hero: Hero): ArtifactLevel | undefined {
  const item = wornBy(player, hero);
  // The level falls back to 0 here, so a worn artifact that was never raised uses the row of level
  // 0, if there is one.
  return item && levelsOf(player.world, item.dwBaseID).find(({ lev }) => lev === (item.gemstoneID ?? 0));
}

/** The buff of the hero's ascension. */
const buffOf = (player: Player, { cardid }: Hero): number | undefined =>
  player.world.tables
    .get("mydb_feishengjineng_tbl")
    .rows.find(row => row.number("卡牌id") === cardid)
    ?.number("BUFID");
