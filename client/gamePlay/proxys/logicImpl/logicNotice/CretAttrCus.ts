/*
 * Copies the server's base record and adds second names for many of its fields. The copies are
 * made once, so a later change to one name doesn't reach the other.
 */
import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";

/** The role's base record: the server's fields and, under the client's own names, many of them again. */
export type BaseAttributes = ReturnType<CretAttrCus["customizeBody"]>;

export class CretAttrCus implements ICmdCustomizer {
  /**
   * The return type is left to inference because `BaseAttributes` is derived from it: a field
   * added here joins that type by itself.
   */
  customizeBody(base: netData.stCretCharBase) {
    // The spread comes first, so a client name wins over a server field of the same name.
    return {
      ...base,
      i64CurExp: base.i64NowExp,
      fSpirit: base.partnerspirit,
      fbBit: base.firstchongzhibit,
      nCurHP: base.nNowHp,
      renameTime: base.changenametime,
      nCurMP: base.nNowMp,
      cardBagBuyTime: base.buyherobagcount,
      dwYB: base.dwZhuGold,
      cardBagSize: base.finalherobagsize,
      nRoleCreateT: base.rolecreatetime,
      prest: base.shengwang,
      nLeaveGuildT: base.quitclantime,
      worldLev: base.worldlev,
      dwFriendPoint: base.dwFship,
      cardSoul: base.yhgold,
      dwEnergy: base.takeawayVal,
      dailyChargeLog: base.dailychargelog,
      jjPt: base.jjpoints,
      wishPoint: base.xzpoints,
      yzPt: base.EPVal,
      krRank: base.dwrplayval,
      contri: base.contribution,
      zpPoint: base.zppoints,
    };
  }
}
