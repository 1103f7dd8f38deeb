import { amounts, int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What a VIP level takes and gives. */
export class VIPTpl extends rowsOf({
  level: int("vip等级"),
  /** Lines with "|" between; one with "new" in it is marked as new. */
  privilege: text("特权描述"),
  /** Ingots bought in all. */
  recharge: int("充值元宝数量"),
  reward: text("奖励礼包"),
  slotsLimit: int("增加背包格上限"),
  dailyInsTime: int("日常副本每日购买次数"),
  quickHuntChance: int("快速战斗可购买次数"),
  bonusHuntT: int("冒险额外累计时长"),
  huntExpRate: int("时长累计经验加成"),
  huntGoldRate: int("时长累计金币加成"),
  privilegeCnt: text("特权枚举"),
  /** Its values by `PrivilegeType`. */
  privDic: amounts("特权枚举"),
  dailyRwd: text("每日福利"),
  gold: int("点金额外加成"),
  maxEnergy: int("寻宝精力上限"),
}) {}
