import { Container } from "#engine/Container";
import type { zhujiemian1UI } from "#ui/zhujiemian1UI";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

type Picture = keyof zhujiemian1UI;

/** The red dots of the home screen by their pictures. */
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
  // the entrances
  imgTipWeafare: RDType.WELFARE,
  imgTipCharge: RDType.RECHARGE,
  imgTipFund: RDType.FUND,
  imgTipLogin: RDType.ADDLOGIN,
  imgTipLimitShop: RDType.LIMIT_SHOP_MAIN,
  imgTipOffer: RDType.REWARD,
  imgTipNewRank: RDType.NEWSER,
  imgTipLimit: RDType.LIMIT,
  imgTipSeven: RDType.RISE,
  imgTipDayFC: RDType.DAY_CHARGE,
  imgTipLuxFC: RDType.LUX_CHARGE,
  imgTipGrowthGift: RDType.GROWTH_GIFT,
  imgTipHitRwd: RDType.HIT_RWD,
  imgTipAllGift: RDType.ALLGIFT,
  imgTipTurn: RDType.TURN_TABLE,
  imgTipEgg: RDType.GOLDEGG,
  imgTipFest: RDType.FEST,
  imgTipFest2: RDType.FEST_ACT2,
  imgTipFree: RDType.FREE_SUMMON,
  imgTipOption: RDType.OPTION_SUMMON,
  imgTipLuckGod: RDType.LUCKGOD,
  imgTipWorldBoss: RDType.WORLD_BOSS,
  imgTipWeekRune: RDType.WEEK_CARD1,
  imgTipWeekFate: RDType.WEEK_CARD2,
  imgTipWeekGem: RDType.WEEK_CARD3,
  imgTipWeekAni: RDType.WEEK_CARD4,
  imgWeekCardEquip: RDType.WEEK_CARD5,
  imgTipYBLotte: RDType.YB_LOTTE,
  imgTipLuckyWelfare: RDType.LUCKY_WELFARE_BAG,
  imgTipFateUp: RDType.FATE_UP,
  imgTipCustom: RDType.CUS_ACT,
  imgTipYbRank: RDType.YB_PAY_RANK,
  imgFIndGod: RDType.FIND_GOD,
  imgTipFantasyBoss: RDType.FANTASY_BOSS,
  imgTipGodStoneRank: RDType.GOD_STONE_RANK,
  imgAppraisal: RDType.APPRAISAL,
  imgTipWishRank: RDType.BS_WISH_RANK,
  imgLuckBox: RDType.LUCK_BOX,
  imgTipFateRank: RDType.BS_FATE_RANK,
  imgTipPreCard: RDType.PRE_CARD,
  imgTipNewCard: RDType.NEW_CARD,
  imgTipCardLogin: RDType.CARD_LOGIN,
  imgTipShare: RDType.SHARE,
  imgTipZSHL: RDType.ZSHL,
  imgTipHefu: RDType.HEFU_TIP,
  imgTipSZZL: RDType.FASHION_LOTTERY,
  imgTipWXFX: RDType.WXFX,
  imgTipFollow: RDType.FOLLOW,
  imgYinyangChioceTip: RDType.YINYANG_CHIOCE,
  imgTipOptionFanPai: RDType.OPTION_FANPAI,
  imgPlayerRegression: RDType.PLAYERREGRESSION,
  imgTipLive: RDType.LIVE,
  imgTipRebate: RDType.REBATE,
  imgTipMoJinRank: RDType.BS_MOJIN_RANK,
  imgTipQiankun: RDType.BS_QIANKUN_RANK,
  imgHongbaoTip: RDType.HONGBAO,
  imgZhuwangTip: RDType.ZHUWANG,
  imgAstrologyTip: RDType.ASTROLOGY,
  imgTipMirror: RDType.MIRROR,
  imgTipQQHB: RDType.QQ_HB,
} satisfies { [Name in Picture]?: number };

type RedDot = keyof typeof redDots;

/** The dots that also show on the lantern, while it has folded their buttons away. */
const underLantern: readonly RedDot[] = [
  ...(["imgTipWeafare", "imgTipAllGift", "imgTipRift", "imgTipFund", "imgTipLimit", "imgTipHitRwd"] as const),
  ...(["imgTipLogin", "imgTipOffer", "imgTipSeven", "imgTipNewRank"] as const),
];

/** Tells when a red dot is lit or goes out. */
class DotWatch extends Container {
  constructor(private readonly _changed: () => void) {
    super();
  }

  protected override visibleChanged(): void {
    this._changed();
  }
}

/** Binds the red dots of the home screen; `changed` hears of each that is lit or goes out. */
export function bindRedDots(ui: zhujiemian1UI, changed: () => void): void {
  for (const [name, id] of Object.entries(redDots) as [RedDot, number][]) RDBinder.bindRD(ui[name], id);
  RDBinder.bindRD(ui.imgTipMail, RDType.MAIL, ui.labMail);
  for (const name of Object.keys(redDots) as RedDot[]) RDBinder.bindRD(new DotWatch(changed), redDots[name]);
}

/** All dots; those of buildings are never folded away. */
export const entranceDots = (ui: zhujiemian1UI): Container[] => Object.keys(redDots).map(name => ui[name as RedDot]);

/** Those that show on the lantern. */
export const rdPool = (ui: zhujiemian1UI): Container[] => underLantern.map(name => ui[name]);
