import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WishList } from "../choice/WishList";

/** The heroes of the summon with a chosen hero. */
export const favourites = new WishList(
  () => (QueryTools.getTplList("mydb_zixuanzhaomu_tbl") ?? []).map(({ id: itemid, reqCnt }) => ({ itemid, reqCnt })),
  () => `${world.data.OnlyId}opsummon`,
);
