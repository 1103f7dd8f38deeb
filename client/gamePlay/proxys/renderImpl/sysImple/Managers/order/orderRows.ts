import { world } from "#client/game/acg/logic/world";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { energyFor } from "#client/gamePlay/rules/errands";
import { SysRef } from "#sys/SysRef";

export type OrderTemplate = RowIn<"mydb_waimaidingdan_tbl">;

/** An order of the list. */
export interface OrderRow {
  readonly tpl: OrderTemplate;
  readonly data: netData.stTakeawayOrder;
}

/** How an order stands. Lists show those first that are done, and those last on which heroes are. */
export const OrderState = { RUNNING: 0, OPEN: 1, DONE: 2 } as const;

export const allOrders = (): OrderTemplate[] => TplTable.getTbl("mydb_waimaidingdan_tbl").getTplUnits();

export const rowOf = (data: netData.stTakeawayOrder): OrderRow => ({
  tpl: TplTable.getTbl("mydb_waimaidingdan_tbl").getTplInfo(data.nID)!,
  data,
});

/** How many seconds the heroes are still away. */
export const secondsLeft = ({ nSec }: netData.stTakeawayOrder): number => nSec - world.data.srvSysSec;

export function stateOf(order: netData.stTakeawayOrder): number {
  if (secondsLeft(order) > 0) return OrderState.RUNNING;
  return order.nState ? OrderState.DONE : OrderState.OPEN;
}

/** The energy that an order takes now. */
export const energyOf = ({ energy }: OrderTemplate): number =>
  energyFor(energy, SysRef.limitLoopTakeAway?.getExtraNeedCountByTakeAway() ?? 0);
