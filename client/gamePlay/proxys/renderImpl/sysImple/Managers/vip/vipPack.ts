import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { SysRef } from "#sys/SysRef";
import { askToPay } from "../Others/askToPay";
import { VipGiftCmd } from "./VipGiftCmd";

/** A pack for a VIP level, and whether the player could buy it and has done so. */
export interface VipPack {
  readonly tpl: RowIn<"mydb_viplibao_tbl">;
  readonly canBuy: boolean;
  readonly isBought: boolean;
}

export const waits = ({ canBuy, isBought }: VipPack): boolean => canBuy && !isBought;

/** Buys a pack for ingots, if the player agrees. */
export function buyPack({ tpl, canBuy }: VipPack): void {
  const buy = () => SysRef.sendRpcNotice(VipGiftCmd.REQ_BUY, { index: tpl.id });
  if (canBuy) askToPay(tpl.name, tpl.money, buy);
  else buy();
}
