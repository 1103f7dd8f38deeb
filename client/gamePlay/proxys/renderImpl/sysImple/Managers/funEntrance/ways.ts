import { SysRef } from "#sys/SysRef";
import type { zhujiemian1UI } from "#ui/zhujiemian1UI";
import { found } from "../found";
import { enter } from "../Others/enter";
import { ServiceManager } from "../pfAct/ServiceManager";
import { ZSHLManager } from "../pfAct/ZSHLManager";

/** What a button of the home screen does. */
export type Way = () => void;

type Screen = { openMe(): unknown };
/** An activity that opens with what it is to show. */
type Hub = { open(start?: object): unknown };

/** The manager of a field of `SysRef`; most of them are built later than their buttons. */
const fieldOf = <Feature>(field: string): Feature | undefined => Reflect.get(SysRef, field);

/** Opens a feature's screen. */
export const manager =
  (field: string): Way =>
  () =>
    enter(fieldOf<Screen>(field), feature => feature.openMe());

export const hub =
  (field: string): Way =>
  () =>
    enter(fieldOf<Hub>(field), feature => feature.open());

/** Opens a feature's screen, or closes it. */
export const toggle =
  (field: string): Way =>
  () =>
    enter(fieldOf<{ openOrClose(): void }>(field), feature => feature.openOrClose());

/** A battle of the kings that is under way goes before their screen. */
const kings: Way = () => {
  if (!SysRef.zhuwangField?.openByCombating()) manager("zhuwang")();
};

/** Where the buttons of the home screen lead. */
export const ways: { readonly [Button in keyof zhujiemian1UI]?: Way } = {
  // the corner at the lower left
  btnMail: manager("mailManager"),
  btnFriend: manager("friendManager"),
  btnRank: manager("rankentranManager"),
  btnDailyTask: manager("dailyTaskManager"),
  btnVideo: manager("videoManager"),
  btnFmt: () => enter(found("CardRecommTeamPanel"), Panel => Panel.getInstance().openMe()),

  // what is always there
  btnService: () => ServiceManager.getMe().openMe(),
  btnWelfare: manager("welfareManager"),
  btnFund: manager("fundManager"),
  btnLimitShop: manager("limitShopManager"),
  btnChlgBook1: manager("chlgBookManager"),

  // activities
  btnWeekRune: hub("weekCardFrame1"),
  btnWeekFate: hub("weekCardFrame2"),
  btnWeekGem: hub("weekCardFrame3"),
  btnWeekAni: hub("weekCardFrame4"),
  btnWeekCardEquip: hub("weekCardFrame5"),
  btnYBLotte: hub("ybLotteFrame"),
  btnActivityNotice: () => enter(fieldOf<Hub>("activityNotice"), notice => notice.open({})),
  btnYbRank: manager("ybPayRank"),
  btnGodStoneRank: manager("godStoneRankManager"),
  btnWishRank: manager("wishRankManager"),
  btnFateRank: manager("fateRankManager"),
  btnMoJinRank: manager("mojinRank"),
  btnQiankun: manager("qiankundashi"),
  btnOption: hub("optionSummon"),
  btnAstrology: hub("astrologyAct"),
  btnSZZL: hub("fashionLotter"),
  btnYinyangChioce: hub("yinyangChoice"),
  btnHongbao: hub("hongbao"),
  btnZhuwang: kings,

  // the platform
  btnZSHL: () => ZSHLManager.getMe().openMe(),
  btnQQHongbao: manager("qqHBManager"),
};
