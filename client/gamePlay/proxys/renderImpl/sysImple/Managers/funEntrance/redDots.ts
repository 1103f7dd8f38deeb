import { Container } from "#engine/Container";
import type { zhujiemian1UI } from "#ui/zhujiemian1UI";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

type Picture = keyof zhujiemian1UI;

/** The red dots of the home screen by their pictures, but for those of the entrances that come and go. */
const redDots = {
  // the town
  imgTipSum: RDType.SUMMON,
  imgTipArena: RDType.ARENA,
  imgTipPractice: RDType.PRACTICE_TOWER,
  imgTipTraining: RDType.TRAINING,
  imgTipCombine: RDType.COMBINE,
  imgTipRift: RDType.RIFT,
  imgTipCrossServer: RDType.CS_ENTER,
  imgTipMythShop: RDType.MYTH_SHOP,
  imgTipPalace: RDType.CARD_PALACE,
  imgTipWishing: RDType.WISHING,
  imgTipClan: RDType.CLAN,
  imgTipWg: RDType.WG_ENTRAN,
  imgTipFate: RDType.FATE,
  // the corner at the lower left
  imgTipFriend: RDType.FRIEND,
  imgTipRank: RDType.RANK_MAIN,
  imgTipVideo: RDType.VIDEO,
  imgTipDailyTask: RDType.DAILY_TASK,
  // the chest
  imgTipChest: RDType.ACT_AD,
  imgTipStageChest: RDType.STAGE_AD,
  // the red packets
  imgTipQQHB: RDType.QQ_HB,
} satisfies { [Name in Picture]?: number };

/** The red dots of the entrances that come and go, by their buttons. */
const entranceDots: { readonly [Name in Picture]?: number } = {
  btnWelfare: RDType.WELFARE,
  btnCharge: RDType.RECHARGE,
  btnFund: RDType.FUND,
  btnLimitShop: RDType.LIMIT_SHOP_MAIN,
  btnAddLog: RDType.ADDLOGIN,
  btnOffer: RDType.REWARD,
  btnLimit: RDType.LIMIT,
  btnNewRank: RDType.NEWSER,
  btnSevenDay: RDType.RISE,
  btnGrowthGift: RDType.GROWTH_GIFT,
  btnLuxFirst: RDType.LUX_CHARGE,
  btnDayFirst: RDType.DAY_CHARGE,
  btnAllGift: RDType.ALLGIFT,
  btnHitRwd: RDType.HIT_RWD,
  btnTurnTable: RDType.TURN_TABLE,
  btnEgg: RDType.GOLDEGG,
  btnFest: RDType.FEST,
  btnFree: RDType.FREE_SUMMON,
  btnOption: RDType.OPTION_SUMMON,
  btnWeekRune: RDType.WEEK_CARD1,
  btnWeekFate: RDType.WEEK_CARD2,
  btnWeekGem: RDType.WEEK_CARD3,
  btnYBLotte: RDType.YB_LOTTE,
  btnLuckyWelfare: RDType.LUCKY_WELFARE_BAG,
  btnLuckGod: RDType.LUCKGOD,
  btnWorldBoss: RDType.WORLD_BOSS,
  fateupBtn: RDType.FATE_UP,
  btnCustom: RDType.CUS_ACT,
  btnWeekAni: RDType.WEEK_CARD4,
  btnYbRank: RDType.YB_PAY_RANK,
  btnFindGod: RDType.FIND_GOD,
  btnFantasyBoss: RDType.FANTASY_BOSS,
  btnGodStoneRank: RDType.GOD_STONE_RANK,
  btnAppraisal: RDType.APPRAISAL,
  btnWishRank: RDType.BS_WISH_RANK,
  btnWeekCardEquip: RDType.WEEK_CARD5,
  btnLuckBox: RDType.LUCK_BOX,
  btnFateRank: RDType.BS_FATE_RANK,
  btnPreCard: RDType.PRE_CARD,
  btnCardLogin: RDType.CARD_LOGIN,
  btnNewCard: RDType.NEW_CARD,
  btnShare: RDType.SHARE,
  btnFollow: RDType.FOLLOW,
  btnHefu: RDType.HEFU_TIP,
  btnZSHL: RDType.ZSHL,
  btnSZZL: RDType.FASHION_LOTTERY,
  btnWXFX: RDType.WXFX,
  btnOptionFanPai: RDType.OPTION_FANPAI,
  btnYinyangChioce: RDType.YINYANG_CHIOCE,
  btnPlayerRegression: RDType.PLAYERREGRESSION,
  btnLive: RDType.LIVE,
  btnRebate: RDType.REBATE,
  btnMoJinRank: RDType.BS_MOJIN_RANK,
  btnQiankun: RDType.BS_QIANKUN_RANK,
  btnZhuwang: RDType.ZHUWANG,
  btnMirror: RDType.MIRROR,
  btnHongbao: RDType.HONGBAO,
  btnFest2: RDType.FEST_ACT2,
  btnAstrology: RDType.ASTROLOGY,
};

/** The entrances whose dots also show on the lantern, while it has folded them away. */
export const underLantern = [
  ...(["btnWelfare", "btnAllGift", "btnFund", "btnLimit", "btnHitRwd"] as const),
  ...(["btnAddLog", "btnOffer", "btnSevenDay", "btnNewRank"] as const),
] satisfies Picture[];

/** Tells when a red dot is lit or goes out. */
class DotWatch extends Container {
  constructor(private readonly _changed: () => void) {
    super();
  }

  protected override visibleChanged(): void {
    this._changed();
  }
}

export function bindRedDots(ui: zhujiemian1UI): void {
  for (const [name, id] of Object.entries(redDots) as [keyof typeof redDots, number][]) RDBinder.bindRD(ui[name], id);
  RDBinder.bindRD(ui.imgTipMail, RDType.MAIL, ui.labMail);
}

/** The red dot on an entrance. */
const dotOf = (entrance: Container): Container | undefined => entrance.children.find(({ tag }) => tag === "dot");

export const hasDot = (entrance: Container): boolean => Boolean(dotOf(entrance)?.visible);

/** Binds the red dot of an entrance, if it has one; `changed` hears when it is lit or goes out. */
export function bindDot(entrance: Container, changed: () => void): void {
  const id = entranceDots[entrance.name as Picture];
  if (!id) return;
  for (const dot of [dotOf(entrance), new DotWatch(changed)]) if (dot) RDBinder.bindRD(dot, id);
}
