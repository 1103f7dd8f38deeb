/*
 * Shows two cards that start to run once enough was recharged, and lets the player claim their
 * daily gift. The server's MSG_INFO replaces all that is known of the cards, sets the red dots and
 * redraws the panel; new recharge data redraws it too. Clicks change no card state here: they send
 * a claim or open the recharge window, and the view follows the next message.
 */
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { HtmlText } from "#engine/text/HtmlText";
import { provideManager, SysRef } from "#sys/SysRef";
import { yueka1UI } from "#ui/yueka1UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { claimState, showClaim } from "../../Others/showClaim";
import { ReChargeCmd } from "../../recharge/ReChargeCmd";
import { ReChargeData } from "../../recharge/ReChargeData";
import "../WelfareManager";
import { MonCardCmd } from "./MonCardCmd";
import { MonCardTpl } from "./MonCardTpl";

/** The constant with the level from which the tab shows. */
const LEVEL = 239;
/**
 * These are at once the ids in the table, the keys of _cards and the types sent with a claim.
 */
const [FIRST, SECOND] = [1, 2];
/** The bits of a card's flag. */
const [CLAIMED, OVER] = [0, 1];

/**
 * The children that box1 and box2 have in common, so that showCard can fill either.
 */
interface Parts {
  done: Button;
  get: Button;
  tip: Container;
  desc: HtmlText;
  prog: HtmlText;
}

/** Cards that run for some time once enough was recharged, and bring something each day. */
export class MonCardManager extends ManagerBase<yueka1UI> {
  /**
   * By card type. A card that is missing here counts as neither running nor claimed.
   */
  private _cards = new Map<number, netData.stCardSingle>();

  constructor() {
    super(yueka1UI);
  }

  protected override readonly hears = hearing({
    [MonCardCmd.MSG_INFO]: ({ infos }) => {
      this._cards = new Map(infos.map(card => [card.cardtype, card]));
      // A dot is due while at least one running card still has its gift; a card that is over no
      // longer counts.
      const waits = infos.some(card => isActive(card) && !isClaimed(card));
      for (const dot of [RDType.MON_CARD, RDType.WELFARE]) RDBinder.sendTip(this, dot, waits);
      this.renderPanel();
    },
    [ReChargeCmd.UPDATE_CHARGE_DATA]: () => this.renderPanel(),
  });

  override initManager(): void {
    this.standOnTab(
      SysRef.welfareManager,
      "tabWelfare",
      "moncard",
      "boxContent",
      () => MyLogicData.getLevel() >= QueryTools.getConstant(LEVEL),
    );
    this.registerTplParser("mydb_chaozhiyueka_tbl_utf8", MonCardTpl);
  }

  /** Whether the second card runs; the month funds ask for it. */
  get cardActed(): boolean {
    return isActive(this._cards.get(SECOND));
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    // Messages also come while the panel is closed. The cards are kept all the same, and afterOpen
    // draws them.
    if (!this.isOpen) return;
    this.showCard(FIRST, partsOf<Parts>(this._ui.box1));
    this.showCard(SECOND, partsOf<Parts>(this._ui.box2));
  }

  private showCard(type: number, { done, get, tip, desc, prog }: Parts): void {
    const { money, days } = QueryTools.findTpl(type, "mydb_chaozhiyueka_tbl_utf8")!;
    const card = this._cards.get(type);
    const runs = isActive(card);
    // Must come before the visibility below, which narrows what it sets: the claim button shows
    // for a running card, and the tip stays hidden if it was hidden here.
    showClaim(get, tip, claimState(true, isClaimed(card)));
    get.visible = runs;
    tip.visible &&= runs;
    done.visible = !runs;
    // The card's own count goes before the overall total, so a card that ended can count anew.
    // Both are in ingots and are divided to match money, which is in yuan.
    const recharged = (card?.rechargeyb ?? ReChargeData.Total) / ReChargeData.YB_RATE;
    desc.html = runs ? white("月卡已激活") : white("累计充值达到") + gold(`${money}元`) + white("可激活");
    // With 30 days and a day index of 0 this reads 30 days left. A running card is known to exist,
    // since isActive is false without one.
    prog.html = runs
      ? white("剩余") + gold(days - card!.prizegotdayindex) + white("天")
      : white("已充值:") + gold(`${recharged}/${money}`);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone1, btnDone2, btnGet1, btnGet2 } = this._ui;
    // A card is not bought by itself; recharging is what makes it run.
    if (target === btnDone1 || target === btnDone2) SysRef.rechargeManager.openMe();
    if (target === btnGet1) this.sendRpcNotice(MonCardCmd.REQ_GET_RWD, { cardtype: FIRST });
    if (target === btnGet2) this.sendRpcNotice(MonCardCmd.REQ_GET_RWD, { cardtype: SECOND });
  }
}

/**
 * A set OVER bit means that the card has ended, so a known card runs while the bit is clear.
 */
const isActive = (card?: netData.stCardSingle): boolean =>
  card !== undefined && !BitTools.isIndexSet(card.cardflag, OVER);
const isClaimed = (card?: netData.stCardSingle): boolean =>
  card !== undefined && BitTools.isIndexSet(card.cardflag, CLAIMED);

const white = (text: string): string => RTTool.cStr(text, "#ffffff");
const gold = (text: string | number): string => RTTool.cStr(text, "#ffe59e");

provideManager("monCardManager", MonCardManager);
