import { constants } from "#client/gamePlay/rules/constants";
import { GRAND, wheelTier } from "#client/gamePlay/rules/festival";
import { stZiXuanLottery as codes } from "#messages/codes";
import { asItem, draw as drawOne, feature, happens, refuseBy, today } from "#server/feature";
import { activityKind } from "../kinds";
import { tellChange } from "../news";
import { Part } from "../Part";

/** The odds, as the rules tell them to the players: of the grand prize, and of a prize of each other tier. */
const GRAND_CHANCE = 0.03;
const weights: { readonly [tier: number]: number } = { 2: 1, 3: 2 };
const TEN = 10;

/** A prize that the player has put on the wheel. */
interface Slot {
  type: number;
  value: number;
  tier: number;
  /** The prize was drawn, and waits until all but the grand prize are. */
  isOut?: boolean;
}

interface Wheel {
  slots: Slot[];
  /** Draws since he has filled it. */
  draws: number;
  /** Grand prizes of the whole event. */
  grands: number;
  /** The day of the last free draw. */
  free: number;
}

const hasFree = ({ kept }: Part<Wheel>): boolean => kept.free !== today();

const wheelKind = activityKind<Wheel>({
  tabs: [
    [11, 87],
    [45, 87],
  ],
  start: () => ({ slots: [], draws: 0, grands: 0, free: 0 }),
  progress: ({ kept }) => kept.grands,
  dot: hasFree,
  tell(part) {
    const { player, run, kept } = part;
    player.send("28.119", {
      times: kept.draws,
      timestotal: kept.grands,
      free: Number(!hasFree(part)),
      ver: run.row.verNo,
      poolready: kept.slots.length > 0,
      items: kept.slots.map(({ type, value, tier, isOut }) => ({
        itemid: type,
        itemcount: value,
        type: tier,
        exist: isOut,
      })),
    });
  },
});

type Refuse = (errcode: number) => never;

/** A wheel on which players put the prizes that they want, and draw until the grand one comes. */
export const festivalWheel = feature({
  "28.118"(player, { optype, cjtype, items }) {
    const refuse: Refuse = errcode => refuseBy("28.118", { optype, cjtype, errcode });
    const part = Part.in(player, wheelKind);
    if (!part?.isOpen) return refuse(codes.ER_OPEN);
    const won = optype === codes.ZX_CONFIRM ? fill(part, items, refuse) : turn(part, cjtype === codes.ZX_TEN, refuse);
    // first the prizes: on an emptied wheel the client would have nowhere to stop
    player.send("28.118", { optype, cjtype, errcode: codes.ER_SUCC, itemret: won.map(asItem) });
    tellChange(part);
  },
});

function fill({ player, kept }: Part<Wheel>, items: readonly netData.stZixuanLotteryPool[], refuse: Refuse): Slot[] {
  if (kept.slots.length) refuse(codes.ER_CONFIRM);
  const tiers = player.world.tables.get("mydb_zixuanchoujiang_tbl").as(wheelTier);
  const wanted = tiers.reduce((sum, { itemNum }) => sum + itemNum, 0);
  const slots = tiers.flatMap(({ type: tier, item, itemNum }) => {
    const asked = items.filter(({ type }) => type === tier);
    if (asked.length !== itemNum) refuse(codes.ER_POOLEN);
    return item
      .filter(({ type, value }) => asked.some(({ itemid, itemcount }) => itemid === type && itemcount === value))
      .map((prize): Slot => ({ ...prize, tier }));
  });
  // something that isn't in the table, or stands there twice
  if (slots.length !== wanted || items.length !== wanted) refuse(codes.ER_POOL);
  kept.slots = slots;
  return [];
}

function turn(part: Part<Wheel>, isTen: boolean, refuse: Refuse): Slot[] {
  const { player, kept } = part;
  if (!kept.slots.length) refuse(codes.ER_READY);
  const count = isTen ? TEN : 1;
  if (!isTen && hasFree(part)) kept.free = today();
  else if (!player.bag.take(player.world.tables.constant(constants.FESTIVAL_TICKET), count)) refuse(codes.ER_ENOUGH);
  const won = Array.from({ length: count }, () => stopAt(part));
  // what finds no room comes by mail, and the page shows the prizes itself
  player.gain(won);
  player.did("draw", count, { type: part.run.row.mainID });
  // ten draws that were paid end on the same wheel
  if (kept.slots.some(({ tier, isOut }) => tier === GRAND && isOut)) Object.assign(kept, { slots: [], draws: 0 });
  return won;
}

/** The prize of one draw. */
function stopAt({ player, kept }: Part<Wheel>): Slot {
  const grand = kept.slots.find(({ tier, isOut }) => tier === GRAND && !isOut);
  const isDue = ++kept.draws >= player.world.tables.constant(constants.FESTIVAL_PROMISE);
  if (grand && (isDue || happens(GRAND_CHANCE))) {
    grand.isOut = true;
    kept.grands++;
    return grand;
  }
  const others = kept.slots.filter(({ tier }) => tier !== GRAND);
  const slot = drawOne(
    others.filter(({ isOut }) => !isOut),
    ({ tier }) => weights[tier],
  );
  slot.isOut = true;
  if (others.every(({ isOut }) => isOut)) for (const other of others) other.isOut = false;
  return slot;
}
