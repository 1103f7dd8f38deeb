/*
 * Sells the two cards of an event and hands out their daily rewards. What the player owns comes
 * from the server as a whole in MSG_INFO and is kept in `_owned`; the panel and the red dot are
 * both worked out from it, the tables and the server's clock. `cardAt` joins these for one card
 * and serves drawing and clicks alike. Taps only send requests: the display changes when a notice
 * arrives.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { cardFor, cardsOf } from "#client/gamePlay/rules/weekCards";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { mayBeLeftOut } from "#sys/exchange";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { yueka2UI } from "#ui/yueka2UI";
import { ItemTool } from "../../item/ItemTool";
import { RDBinder } from "../../Others/RDBinder";
import { EconomySrv } from "../../Server/EconomySrv";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { linesOf, timeLeft } from "../details";
import { WeekCardCmd } from "./WeekCardCmd";

const WHITE = "#ffffff";
const GOOD = "#50bc83";
const BAD = "#fa5050";

/** The days since a moment, the one that runs among them. */
const daysSince = (second: number): number => Math.ceil((world.data.srvSysSec - second) / inSeconds.day);

/** The window of an event with two week cards, which bring something at once and on every day. */
export class WeekCardManager extends ActivityImpl<yueka2UI> {
  protected override readonly keepsOthers = true;
  /**
   * Undefined until the first message. Until then the panel isn't drawn and the dot stays off.
   */
  private _owned?: readonly netData.stWeekCardData[];

  constructor(...place: TabPlace) {
    super(yueka2UI, "yueka2", "", false, place);
    mayBeLeftOut(WeekCardCmd.MSG_INFO);
  }

  // ---- notices

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), WeekCardCmd.MSG_INFO];
  }

  override getCallList(): string[] {
    return [UINotice.FUNC_CONDITION_INITED];
  }

  override exeNotice(notice: TotemNotice): void {
    super.exeNotice(notice);
    // At a new day another reward may fall due without any message about the cards, so the dot is
    // worked out again.
    if (notice.getName() === DAY_CHANGED) this.checkTip();
  }

  protected override executeNotice(notice: TotemNotice): void {
    // The message replaces the whole list, and does so before the panel and the dot read it. Other
    // notices leave the list as it is.
    if (notice.getName() === WeekCardCmd.MSG_INFO) this._owned = notice.getBody<netData.stWeekCardInfo>().infos;
    if (this.isOpen) this.renderPanel();
    this.checkTip();
  }

  /** The group of the cards that this event sells. */
  private get group(): number {
    // Looked up by type in the tables and not in `_subTpls`, so the dot doesn't depend on the
    // lines that the window uses. A missing row or line gives group 0.
    const [row] = TplTable.getTbl("mydb_huodongzhu_tbl_utf8").getTplUnits({
      type: this.MAIN_TYPE,
      subType: this.SUB_TYPE,
    });
    return linesOf(row?.mainID ?? 0)[0]?.param3 ?? 0;
  }

  /** A reward of some day waits. */
  override checkTip(): void {
    const cards: readonly number[] = cardsOf(this.group);
    const waits = this._owned?.some(({ type, begintime, duretime, days }) => {
      // Begun days count in full: two and a half days after the start this is 3.
      const passed = daysSince(begintime);
      // A reward waits while the card still runs and fewer days were claimed than have begun. With
      // 3 claimed on day 4 of 7 the dot is on; once `passed` exceeds `duretime` it is off,
      // whatever was left.
      return cards.includes(type) && passed <= duretime && days < passed;
    });
    RDBinder.sendTip(this, this.Master.RdType, waits ?? false);
  }

  // ---- the screen

  /** The cards stand over the town, not in a hub. */
  override initPanel(): void {}

  /** The controls of each card. */
  private get cards() {
    // The order matters: the position here also picks the card's type in `cardAt` and its line in
    // `_subTpls`.
    const ui = this._ui;
    return [
      {
        ...{ picture: ui.imgBg1, atOnce: ui.listRwd11, daily: ui.listRwd12, words: ui.labDesc1 },
        ...{ buy: ui.btnDone1, claim: ui.btnGet1, dot: ui.imgTip1, time: ui.labGet1 },
      },
      {
        ...{ picture: ui.imgBg2, atOnce: ui.listRwd21, daily: ui.listRwd22, words: ui.labDesc2 },
        ...{ buy: ui.btnDone2, claim: ui.btnGet2, dot: ui.imgTip2, time: ui.labGet2 },
      },
    ];
  }

  /** A card of the event: what it is this time, and how it stands when the player has it. */
  private cardAt(index: number) {
    const type = cardsOf(this._subTpls[0].param3)[index];
    const last = this._owned?.find(card => card.type === type);
    // A card from an earlier event has another `verno`. It counts as not owned, but its `times` is
    // still needed below.
    const own = last?.verno === this._mainTpl.verNo ? last : undefined;
    // An owned card keeps the number of its purchase; otherwise it is the number that the next one
    // would have: 1 for a first card, 2 if `last` says 1. By it `cardFor` picks the offer.
    const time = own ? own.times : (last?.times ?? 0) + 1;
    return { type, own, tpl: cardFor(TplTable.getTbl("mydb_zhouka_tbl").getTplUnits({ gear: type }), type, time) };
  }

  protected override renderPanel(): void {
    // Both the event's lines and the player's cards are needed; whichever comes last brings the
    // drawing about.
    if (!this._subTpls.length || !this._owned) return;
    // Counted from the start of the event and not from the purchase, so a late buyer is offered
    // the days before as well.
    const day = daysSince(this._info.begintime);
    this._ui.labTitle.text = this._mainTpl.name;
    for (const [index, { picture, atOnce, daily, words, buy, claim, dot }] of this.cards.entries()) {
      const { own, tpl } = this.cardAt(index);
      picture.skin = getFullResUrl("uiAtlasClip", "common", this._subTpls[index].typeImage);
      atOnce.array = ItemTool.splitAsItems(tpl?.rwd ?? "");
      daily.array = ItemTool.splitAsItems(tpl?.dayRwd ?? "");
      buy.visible = !own;
      // Without an offer for this purchase there is nothing to pay for, so the button is dead.
      buy.disabled = !tpl;
      buy.label = `${TplTable.getTbl("mydb_recharge_tbl").getTplInfo(tpl?.rechargeID ?? 0)?.needMoney ?? 0}元购买`;
      // With 3 days claimed on day 4 the reward can be fetched; after that 4 < 4 fails, and the
      // button says that it was claimed.
      const waits = own !== undefined && own.days < day;
      claim.visible = own !== undefined;
      claim.disabled = !waits;
      claim.label = waits ? "领取" : "已领取";
      dot.visible = waits;
      // The offer speaks of the days gone by, so on the first day there is nothing to say.
      words.html = own ? claimedText(own.days) : day > 1 ? offerText(day) : "";
      // Hides the parent as well, or it would stand there without words.
      words.parent!.visible = words.html !== "";
    }
  }

  protected override renderAD(): void {}

  protected override renderTime(): void {
    const left = timeLeft(this._info);
    for (const { time } of this.cards)
      countDown(time, fromNow(left), left => {
        // The last minute is shown in the warning colour, and at zero the text goes.
        const color = left >= inSeconds.minute ? GOOD : BAD;
        time.html = left ? RTTool.cStr("活动时间:", WHITE) + RTTool.cStr(formatDuration(left), color) : "";
      });
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    // `cardAt` reads the first line, so taps before the lines are there must end here.
    if (!this._subTpls.length) return;
    for (const [index, { buy, claim }] of this.cards.entries()) {
      const { type, tpl } = this.cardAt(index);
      if (target === buy && tpl) EconomySrv.rechargeGoods(tpl.rechargeID);
      // Only the type is sent; which day is paid is left to the server.
      if (target === claim) this.sendRpcNotice(WeekCardCmd.REQ_ACT, { type });
    }
  }
}

/**
 * Three claimed days read 已领3天, with the number in green.
 */
const claimedText = (days: number): string =>
  RTTool.cStr("已领", WHITE) + RTTool.cStr(days, GOOD) + RTTool.cStr("天", WHITE);

/**
 * Used from the second day of the event on; on day 3 it promises three days of rewards at once.
 */
const offerText = (day: number): string =>
  RTTool.cStr("现在购买直接领取", WHITE, 20) + RTTool.cStr(day, GOOD, 20) + RTTool.cStr("天奖励", WHITE, 20);
