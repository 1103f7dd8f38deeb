import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";

/** A pack for a VIP level, and whether the player could buy it and has done so. */
export interface VipPack {
  readonly tpl: RowIn<"mydb_viplibao_tbl">;
  readonly canBuy: boolean;
  readonly isBought: boolean;
}

export const waits = ({ canBuy, isBought }: VipPack): boolean => canBuy && !isBought;
