// The columns of the activities' tables, which the client's row classes are made of and the server reads them by.
import { column, int, type RowFrom, text } from "#client/game/resource/format/columns";

/** The picture of a tab while it is selected: "tab_star.png" becomes "tab_star_1.png". */
export const selectedTab = (heading: string) => column(heading, cell => `${cell?.split(".", 1)[0]}_1.png`);

/** An activity: the hub and the tab where it shows, and when it runs. */
export const activityRow = {
  /** Its own id, which messages call the sub id. */
  mainID: int("主条目|mainId"),
  verNo: int("版本号|verNo"),
  /** The family, whose hub shows it. */
  type: int("活动类型|ntype"),
  /** The kind of tab. */
  subType: int("nActivityType"),
  name: text("活动名称"),
  desc: text("活动内容描述|text1"),
  btnRes: text("页签资源|strBtnPath"),
  btnRes2: selectedTab("页签资源|strBtnPath"),
  /** Its place among the tabs. */
  rankID: int("排序条目|sortId"),
  /** Days from the family's beginning to its own. */
  openDay: int("距离开始时间间隔|distanceTime"),
  /** How many days it runs. */
  stayTime: int("持续天数|dureTime"),
  rankType: int("排行榜结算类型|RankkprizeType"),
  ownerType: int("主标签"),
  /** The activity under whose tab it shows, if it has none of its own. */
  hook: int("主标签"),
  labIndex: int("组位置"),
  picRes: text("资源图片|strTitlePath"),
  /** From this level on players see its tab. */
  openLev: int("前端用开启等级"),
};
export type ActivityRow = RowFrom<typeof activityRow>;

/** A line of an activity: what a player has to reach, and what he gets for it. */
export const activityLine = {
  id: int("索引|index"),
  /** The activity. */
  mainID: int("主条目|mainId"),
  /** The line's number, from 1 to 31. */
  subID: int("子条目|subId"),
  // what these say is up to the kind of tab
  type: int("类型|conditionType"),
  param1: int("关键字1|key1"),
  param2: int("关键字2|key2"),
  param3: int("关键字3|key3"),
  param4: int("关键字4|key4"),
  param4Desc: text("关键字4描述"),
  needItems: text("所需物品|needItem"),
  /** The reward, as in "701001:100|701002:5". Few activities have others for other classes. */
  rwd0: text("奖励物品（战）|awardItem"),
  rwd1: text("奖励物品（法）|awardItem"),
  rwd2: text("奖励物品（道）|awardItem"),
  typeImage: text("类型图片|Typeimage"),
  tabBgRes: text("类型数字|Digital"),
  desc: text("文字1|text1"),
  bgRes: text("文字2|text2"),
  /** How often it can be claimed. */
  limitCnt: int("次数限制|limitNum"),
};
export type ActivityLine = RowFrom<typeof activityLine>;

/** A pack that is bought for money during an activity. */
export const activityPack = {
  /** Also the key of its row in the recharge table. From 10,000,000 on packs are free. */
  id: int("充值编号"),
  limitCnt: int("可购买次数"),
  /** The first of the activities that offer it, and all of them with "|" between. */
  mainID: int("活动主id"),
  mainIDs: text("活动主id"),
  rwd: text("奖励道具"),
  name: text("礼包名称"),
  type: int("礼包类型"),
  vip: int("VIP限制"),
  // from each of these the player chooses something
  items1: text("选择道具奖池1"),
  items2: text("选择道具奖池2"),
  items3: text("选择道具奖池3"),
  /** 1: every day it can be bought as often again. */
  reset: int("每日重置"),
  order: int("排序"),
};
export type ActivityPack = RowFrom<typeof activityPack>;
