import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { pointer } from "#engine/Pointer";
import type { Tap } from "#engine/Tap";
import { SysRef } from "#sys/SysRef";
import { CoinType } from "../shop/CoinType";
import { tellShortage } from "../tips/tellShortage";
import { SummonCmd } from "./SummonCmd";
import { SummonType } from "./SummonType";

/** A draw that can be repeated: its kind, and what it takes of an item or else of a currency. */
export interface Draw {
  type: number;
  /** 0 for one, 1 for ten, 2 for a batch. */
  counttype?: number;
  id: number;
  cnt: number;
  srcType: number;
  price: number;
  /** A chosen hero, and another way to name him or something else that was chosen. */
  herocardid?: number;
  itemid?: number;
  /** What it is called where the player is asked to pay. */
  label?: string;
  /** What is done when the player agrees to pay with ingots, in place of drawing. */
  fun?: () => void;
  /** Draws the same again, where that isn't paid like others. */
  again?: () => void;
}

/** What is asked for beside the draw itself. */
type Details = Partial<netData.Request<"3.62">>;

/** What holds for a draw this time only, not when it is repeated. */
interface ThisTime extends Details {
  isFree?: boolean;
  /** Why ingots can't pay for it. */
  refusal?: string;
  /** What is said when a currency is short that is taken without a question. */
  short?: string;
}

/** The draws, by the taps that have asked for them. */
const draws = new WeakMap<Tap, Draw>();
/** Those on their way that take items. */
let paid: Tap[] = [];

/** One draw or ten of a row. What it takes of a currency may stand elsewhere. */
export function drawOf(row: RowIn<"mydb_lotterycontrol_tbl">, count: number, price?: number): Draw {
  const [[item], [coin]] = [readPairs(row.itemCost), readPairs(row.srcCost)];
  return {
    type: row.type,
    counttype: Number(count > 1),
    id: item?.type ?? 0,
    cnt: (item?.value ?? 1) * count,
    srcType: coin?.type ?? 0,
    price: price ?? (coin?.value ?? 0) * count,
  };
}

/**
 * Draws for nothing or for items, else for ingots when the player agrees; or he learns what is missing. Only what takes no
 * items at all is paid with its currency at once.
 */
export function payFor(draw: Draw, { isFree, refusal, short = "资源不足", ...details }: ThisTime = {}): void {
  const { id, cnt, srcType, price } = draw;
  const hasMoney = CoinType.getCoinNum(srcType) >= price;
  SysRef.summonManager.againInfo = draw;
  if (isFree || (id ? spare(id) >= cnt : hasMoney)) ask(draw, details, isFree);
  else if (refusal) SendMsgTools.message(refusal);
  else if (!id) tellShortage(short, draw);
  else if (!Number(srcType)) tellShortage("道具不足", draw);
  else if (!hasMoney) tellShortage("道具资源都不足", draw);
  else SysRef.summonManager.tipCost(draw);
}

/** Draws the same again. */
export function repeat(draw: Draw): void {
  const { type, id, herocardid, itemid, again } = draw;
  if (again) return again();
  payFor(draw, {
    short: "友情点不足",
    // events name something, be it only what pays
    herocardid: herocardid || itemid || (type > SummonType.ADVANCE ? id : 0),
    autosacrifice: SysRef.summonManager.autoMelt,
  });
}

/** What that would take now. */
export const shownCost = ({ id, cnt, srcType, price }: Draw) =>
  world.data.bag.getItemCountByBaseId(id) >= cnt ? { id, price: cnt } : { id: Number(srcType), price };

/** Asks for a draw that the player can pay. */
export function ask(draw: Draw, details: Details = {}, isFree = false): void {
  const { type, id, cnt, counttype = Number(cnt === 10), herocardid } = draw;
  const { tapped } = pointer;
  if (tapped) {
    // without items he has agreed to pay with ingots
    if (!isFree && spare(id) >= cnt) paid.push(tapped);
    draws.set(tapped, draw);
  }
  SysRef.sendRpcNotice(SummonCmd.REQ_SUM, { choukatype: type, counttype, herocardid, ...details });
}

/** How many items there are for one more draw, besides those on their way: else ingots would pay for it, unasked. */
export function spare(item: number): number {
  paid = paid.filter(({ waits }) => waits);
  const taken = paid.map(tap => draws.get(tap)!).reduce((sum, { id, cnt }) => (id === item ? sum + cnt : sum), 0);
  return Math.max(0, world.data.bag.getItemCountByBaseId(item) - taken);
}

/** The draw that is being answered: on a slow line it needn't be the last one. */
export const answered = (): Draw | undefined =>
  (pointer.tapped && draws.get(pointer.tapped)) ?? SysRef.summonManager.againInfo;
