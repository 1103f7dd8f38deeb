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

/** Binds the red dot of an entrance; `changed` hears when it is lit or goes out. */
export function bindDot(entrance: Container, id: number, changed: () => void): void {
  for (const dot of [dotOf(entrance), new DotWatch(changed)]) if (dot) RDBinder.bindRD(dot, id);
}
