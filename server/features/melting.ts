/*
 * Melts things down into what the tables say they return. A request with piece ids goes to the
 * single pieces of gear, otherwise to a number of one kind. Both paths take the things away and
 * hand back a list of returns, which the handler gives and shows.
 */
import { addUp, multiply, type Pair } from "#client/game/resource/format/lists";
import { feature, type Player, refuseBy } from "#server/feature";
import { fragments } from "./bag";
import { returnsOf } from "./divineGear/gearBook";

const Melting = { SUCCESS: 0, NO_ROOM: 1, TOO_MANY: 2, TOO_FEW: 3 } as const;
/** So many single pieces are melted at once. */
const most = 15;

const refuse = (thecode: number) => refuseBy("3.31", { thecode });

/** Things that nobody needs any more are melted down: so many of a kind, or single pieces of divine gear. */
export const melting = feature({
  "3.30"(player, { item64id, itemid, delnum }) {
    const things = item64id.length ? meltPieces(player, item64id) : meltStack(player, itemid, delnum);
    if (!player.fits(things)) refuse(Melting.NO_ROOM);
    player.gain(things);
    player.send("3.31", { thecode: Melting.SUCCESS });
    player.show(things);
  },
});

function meltPieces(player: Player, ids: readonly number[]): Pair[] {
  if (ids.length > most) refuse(Melting.TOO_MANY);
  // A repeated id counts once, so no piece is paid for twice.
  const pieces = [...new Set(ids)].map(id => player.bag.find(id) ?? refuse(Melting.TOO_FEW));
  const things = addUp(pieces.flatMap(item => returnsOf(player.world, item) ?? refuse(Melting.TOO_FEW)));
  // Pieces go only after all returns are known, so one that can't be melted stops the request
  // before any is removed.
  for (const item of pieces) player.bag.remove(item);
  return things;
}

function meltStack(player: Player, kind: number, count: number): Pair[] {
  const row = player.world.tables.get("mydb_item_base_tbl_utf8").find(kind);
  if (!row?.number("是否可熔炼") || count <= 0) return refuse(Melting.TOO_FEW);
  const owned = fragments.of(player);
  // Fragments are counted apart from the bag. A kind that has an entry here is taken from it
  // alone, even when the count is 0.
  if (kind in owned) {
    if (owned[kind] < count) refuse(Melting.TOO_FEW);
    owned[kind] -= count;
    player.send("3.42", { pieceid: kind, finalcount: owned[kind] });
  } else if (!player.bag.take(kind, count)) refuse(Melting.TOO_FEW);
  // The returns in the row are for one piece: 5 of something, melted 4 times, gives 20.
  return multiply(addUp([...row.pairs("熔炼获得资源"), ...row.pairs("熔炼获得物品")]), count);
}
