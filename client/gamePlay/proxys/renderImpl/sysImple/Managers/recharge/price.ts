import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { PfApi } from "#client/pf/PfApi";

/** What something costs that is bought for money, as the platform writes it; by its row in the recharge table. */
export const priceOf = (goods: number): string =>
  PfApi.getMe().rmb2PFMoneyDesc(TplTable.getTbl("mydb_recharge_tbl").getTplInfo(goods)?.needMoney ?? 0);
