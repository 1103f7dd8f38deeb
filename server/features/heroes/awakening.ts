import type { Pair } from "#client/game/resource/format/lists";
import { camps } from "#client/gamePlay/rules/camps";
import { stAwakenEquipRegenCampmark as marking } from "#messages/codes";
import { feature, ok, type Player, pick, refuse, refuseBy } from "#server/feature";
import { tellWorn } from "./equipment";
import { findPiece, type Piece } from "./pieces";

/** Why a piece isn't awakened; the texts stand in the table of results. */
const Awakening = { NO_ITEM: 1, ASLEEP: 2, TOO_FEW: 3, TOO_POOR: 4 } as const;

/** Equipment by the column "装备类型" that takes marks. */
const AWAKENED = 3;
/** A piece's parameter is the camp of its mark and this. */
const MARK_BASE = 100;
const allCamps = Array.from({ length: camps.NUM }, (_, camp) => camp);

/** Great pieces of equipment awaken as greater ones, and carry the mark of a camp then. */
export const awakening = feature({
  "3.152"(player, { srcitemonlyid }) {
    const piece = findPiece(player, srcitemonlyid) ?? refuse(Awakening.NO_ITEM);
    const row = rowOf(player, piece);
    const next = row?.number("觉醒生成装备");
    if (!row || !next) return refuse(Awakening.ASLEEP);
    if (!takeItems(player, row.pairs("觉醒消耗道具"), piece)) refuse(Awakening.TOO_FEW);
    player.pay(row.pairs("觉醒消耗资源"), Awakening.TOO_POOR);
    piece.item.dwBaseID = next;
    tellChange(player, piece);
    return ok;
  },

  "3.160"(player, { itemOnlyId, cardOnlyId, opType }) {
    const about = { itemOnlyId, cardOnlyId, opType };
    const refuse = (errCode: number) => refuseBy("3.160", { ...about, errCode });
    const piece = findPiece(player, itemOnlyId) ?? refuse(marking.ER_ITEM);
    if (cardOnlyId && piece.hero?.cardonlyid !== cardOnlyId) refuse(marking.ER_CARD);
    const { item } = piece;
    const isNew = opType === marking.EP_NEW;
    const row = rowOf(player, piece);
    const isMarked = (item.nparm ?? 0) >= MARK_BASE;
    if (row?.number("装备类型") !== AWAKENED || isMarked === isNew || (!isNew && opType !== marking.EP_REGEN))
      return refuse(marking.ER_OPERAT);
    if (!takeItems(player, row.pairs(isNew ? "装备铭刻" : "铭刻重铸"), piece)) refuse(marking.ER_COST);
    const markVal = pick(allCamps.map(camp => MARK_BASE + camp).filter(mark => mark !== item.nparm));
    item.nparm = markVal;
    tellChange(player, piece);
    player.send("3.160", { ...about, markVal, errCode: isNew ? marking.ER_NEW_SUCC : marking.ER_REGEN_SUCC });
  },
});

const rowOf = (player: Player, { item }: Piece) => player.world.tables.get("mydb_item_equip_tbl").find(item.dwBaseID);

/** Takes what the work on a piece costs; the piece itself is no material. */
const takeItems = (player: Player, cost: readonly Pair[], { item }: Piece): boolean =>
  cost.every(({ type, value }) => player.bag.take(type, value, item));

function tellChange(player: Player, { item, hero }: Piece): void {
  if (!hero) return player.bag.tell(item);
  player.heroes.change(hero);
  tellWorn(player, hero);
}
