/*
 * Lists the skills a hero could take into an open slot and sends the request for the one the
 * player picks. Each render builds the offers anew from the hero shown in CardPanel, carries the
 * former choice over where it still holds, and fills the list and the details. A press in the list
 * goes through select, which refuses skills the hero already knows. The request joins three
 * sources: the hero from CardPanel, the position from the slot this was opened with, and the skill
 * from the choice.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { tianfulingwuUI } from "#ui/tianfulingwuUI";
import { by } from "../bags/itemOrders";
import { TipsBase } from "../tips/TipsBase";
import { CardPanel } from "./CardPanel";
import { CardCmd } from "./cmd/CardCmd";
import type { SkillSlot } from "./runtime/CardSkillBox";
import type { SkillOffer } from "./runtime/SkillLearnBox";
import { allSkills, canPay, costsOf, skillShown } from "./skills/learnedSkills";

/** Lets a hero learn a skill into an open slot. */
export class SkillLearn extends TipsBase<tianfulingwuUI, SkillSlot> {
  /** Skills that the hero can learn first, then those that suit him. */
  private _offers: readonly SkillOffer[] = [];
  private _chosen?: SkillOffer;

  static readonly getMe = single(() => create(SkillLearn, tianfulingwuUI));

  override initPanel(): void {
    this._ui.listSkill.selectHandler = index => this.select(this._offers[index]);
  }

  override renderInfo(): void {
    const { listSkill } = this._ui;
    this._offers = this.findOffers();
    // Offers are new objects after every findOffers, so the former choice is matched by its row.
    // If it has turned gray in the meantime, the first offer that isn't gray takes over.
    const before = this._chosen?.tpl;
    this._chosen = this._offers.find(({ tpl, gray }) => tpl === before && !gray);
    this._chosen ??= this._offers.find(({ gray }) => !gray);
    listSkill.array = this._offers;
    listSkill.selectedIndex = this.chosenIndex;
    // Without a choice the index is -1, which suits the selection but not the scrolling, so that
    // stops at 0.
    listSkill.scrollTo(Math.max(0, this.chosenIndex));
    this.showChosen();
  }

  private findOffers(): SkillOffer[] {
    const hero = CardPanel.getMe().card!;
    const known = new Set(hero.tskill.map(({ skillid }) => skillid));
    const suitable = new Set(hero.Tpl.skill.map(Number));
    const offers = allSkills().map(tpl => ({
      tpl,
      shown: skillShown(tpl),
      learn: canPay(tpl),
      rec: suitable.has(tpl.id),
      gray: known.has(tpl.id),
    }));
    // A known skill that is payable and suits him, [0, 0, 1, id], comes before an unknown one that
    // doesn't suit, [0, 1, 0, id]. The first offer can therefore be gray, and renderInfo has to
    // search past it.
    return offers.sort(by(({ learn, rec, gray, tpl }) => [learn ? 0 : 1, rec ? 0 : 1, gray ? 1 : 0, tpl.id]));
  }

  private get chosenIndex(): number {
    return this._chosen ? this._offers.indexOf(this._chosen) : -1;
  }

  private select(offer?: SkillOffer): void {
    if (!offer || offer === this._chosen) return;
    if (offer.gray) {
      SendMsgTools.message("已领悟该技能");
      // The list has already moved its mark to the pressed cell, so it is put back on the skill
      // that is still chosen.
      this._ui.listSkill.selectedIndex = this.chosenIndex;
      return;
    }
    this._chosen = offer;
    this.showChosen();
  }

  private showChosen(): void {
    const { imgIcon, labName, htmlDesc, listCost, btnLearn } = this._ui;
    const { tpl, shown } = this._chosen ?? {};
    imgIcon.resID = shown?.resID;
    labName.text = shown?.name ?? "";
    htmlDesc.html = StrTools.formatHTML(shown?.effDesc ?? "");
    listCost.array = tpl && costsOf(tpl);
    btnLearn.disabled = !tpl;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnLearn } = this._ui;
    if (target === btnLearn && this._chosen) this.learn(this._chosen);
  }

  private learn({ tpl }: SkillOffer): void {
    // Asked afresh, because the player's items may have changed since the offers were built.
    if (canPay(tpl)) {
      const body = { cardonlyid: CardPanel.getMe().currID, pos: this._info.pos, skillid: tpl.id };
      this.sendRpcNotice(CardCmd.REQ_SKILL_LEARN, body);
    } else {
      SendMsgTools.message("升级道具不足");
      this.closeMe();
    }
  }
}
