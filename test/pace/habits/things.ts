import { fragments } from "#server/features/bag";
import type { Gamer } from "../Gamer";

/** What a player opens as soon as he has it. */
const opened = [703011, 703012, 703013, 704001];
/** A box of which he takes the first thing. */
const chosen = 704011;

/** Opens what can be opened, makes heroes of their fragments, and looks at new heroes in the library, which pays for it. */
export function things(me: Gamer): void {
  const { player, world } = me;
  for (const { dwBaseID, i64ItemID, dwCount } of [...player.bag.all]) {
    if (opened.includes(dwBaseID)) me.ask("3.26", { nItemID: i64ItemID, nItemNum: dwCount }, 4);
    if (dwBaseID === chosen) me.ask("3.39", { dwBaseID, items: [{ itemid: 0, itemcount: dwCount }] }, 6);
  }
  for (const [pieceid, pieces] of Object.entries(fragments.of(player))) {
    const count = Math.floor(pieces / world.tables.get("mydb_suipian_tbl").find(pieceid)!.number("消耗数量"));
    if (count) me.ask("3.43", { pieceid: Number(pieceid), count }, 6);
  }
  for (const heroId of new Set(player.heroes.all.map(({ cardid }) => cardid)))
    if (!me.heard("3.128").some(answer => answer.heroId === heroId)) me.ask("3.128", { heroId });
}
