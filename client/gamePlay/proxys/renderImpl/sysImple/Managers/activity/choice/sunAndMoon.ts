import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WishList } from "./WishList";

/** The heroes of the choice between sun and moon. */
export const sunAndMoon = new WishList(
  () =>
    (QueryTools.getTplList("mydb_yinyangjueze_tbl") ?? []).map(({ heroId: itemid, PromisedNum: reqCnt }) => ({
      itemid,
      reqCnt,
    })),
  () => `${LoginInfo.sid}${LoginInfo.qid}${world.data.OnlyId}.yinyangChioce`,
);
