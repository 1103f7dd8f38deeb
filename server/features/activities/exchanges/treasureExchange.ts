/*
 * Exchanges treasures in two ways, each tied to its own activity. Request "28.70" replaces a
 * treasure by another from the exchange table and charges the price of the target. Request "28.93"
 * keeps both treasures and moves the level from one to the other. Both use `offerOf` to learn
 * whether a treasure takes part at all, and change the bag only after their checks.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { type ExchangedTreasure, exchangedTreasure } from "#client/gamePlay/rules/exchanges";
import { pbQueryYibaoTrans as codes, emYibaozhihuanRet as results } from "#messages/codes";
import { answeredAs, feature, type Player, refuse, refuseBy } from "#server/feature";
import { findLevel, findTreasure, levelOf, setLevel } from "../../treasures/treasureBook";
import { activityKind, type Kind } from "../kinds";
import { Part } from "../Part";

const exchange = activityKind({ tabs: [[2, 46]], reaches: () => false });
/** The packs that show below its tab. */
activityKind({ tabs: [[2, 47]], reaches: () => false });
const heritage = activityKind({
  tabs: [
    [2, 66],
    [34, 1],
  ],
  reaches: () => false,
});

const isOpen = (player: Player, event: Kind): boolean => Part.in(player, event)?.isOpen === true;

const offerOf = ({ world }: Player, item: number): ExchangedTreasure | undefined =>
  world.tables
    .get("mydb_yibaozhihuan_tbl")
    .as(exchangedTreasure)
    .find(({ itemID }) => itemID === item);

/** Treasures become others at their level, or hand that on to one of another kind. */
export const treasureExchange = feature({
  "28.70": answeredAs("28.69", (player, { itemOnlyId, targetId }) => {
    if (!isOpen(player, exchange)) refuse(results.EYR_OPEN);
    const item = player.bag.find(itemOnlyId) ?? refuse(results.EYR_NOTREASURE);
    if (!findTreasure(player.world, item)) refuse(results.EYR_NOTREASURE);
    if (item.dwBaseID === targetId) refuse(results.EYR_SAME);
    const target = offerOf(player, targetId);
    // Both ends have to stand in the table: the target because its row holds the price, the
    // present treasure because others can't be exchanged.
    if (!target || !offerOf(player, item.dwBaseID)) return refuse(results.EYR_CONDITION);
    player.pay(readPairs(target.cost), results.EYR_ITEM);
    // The new treasure gets an identity, base and count of its own, so these three are left out.
    // Everything else the item carries goes over in `traits`.
    const { i64ItemID, dwBaseID, dwCount, ...traits } = item;
    player.bag.remove(item);
    player.bag.add(targetId, 1, traits);
    return results.EYR_SUCC;
  }),

  // nothing waits for a choice: who exchanges has chosen before
  "28.71": answeredAs("28.69", () => results.EYR_NORESULT),

  "28.93"(player, { srcitemonlyid, targetitemonlyid }) {
    const about = { srcitemonlyid, targetitemonlyid };
    const refuse = (errcode: number) => refuseBy("28.93", { ...about, errcode });
    if (!isOpen(player, heritage)) refuse(codes.EC_NOOPEN);
    const { bag, world } = player;
    const source = bag.find(srcitemonlyid) ?? refuse(codes.EC_NOSRCITEM);
    const heir = bag.find(targetitemonlyid) ?? refuse(codes.EC_NOTARITEM);
    const kind = world.tables.constant(constants.HEIR_TREASURE);
    const level = levelOf(source);
    // The source needs a level to give, must not be of the heir's kind itself, and has to be in
    // the exchange table.
    if (!level || source.dwBaseID === kind || !offerOf(player, source.dwBaseID)) refuse(codes.EC_SRCITEMCON);
    // The heir must still be without a level, and `findLevel` must know the source's level for it,
    // or it would get one that has no entry.
    if (heir.dwBaseID !== kind || levelOf(heir) || !findLevel(world, heir, level)) refuse(codes.EC_TARITEMCON);
    // The level moves and isn't copied: a source at 7 ends at 0 and the heir at 7.
    setLevel(source, 0);
    setLevel(heir, level);
    for (const treasure of [source, heir]) bag.tell(treasure);
    player.send("28.93", { ...about, errcode: codes.EC_SUCC, srcitemnewlev: 0, taritemnewlev: level });
  },
});
