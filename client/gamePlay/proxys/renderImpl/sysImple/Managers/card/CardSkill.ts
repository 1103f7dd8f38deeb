import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yingxiongjinengUI } from "#ui/yingxiongjinengUI";
import { found } from "../found";
import { ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CardPanel } from "./CardPanel";
import type { Card } from "./cardBase/Card";
import type { CardSkillBox, SkillSlot } from "./runtime/CardSkillBox";
import { SkillLearn } from "./SkillLearn";
import { SkillUp } from "./SkillUp";
import { canUseSlot, skillIn, slotStars } from "./skills/slots";

const RULES = 1015;
const ITEM_SHOP = 2;
const SKILL_PAGES = 1;
const LEARNED = "1001";

const dots = [RDType.CARD_SKILL_1, RDType.CARD_SKILL_2, RDType.CARD_SKILL_3];

/** The page of a hero's screen with the skills that he learns: each has a slot, which opens with his star. */
export class CardSkill extends ManagerBase<yingxiongjinengUI> {
  protected override readonly rules = RULES;
  /** The slot that the player works on. */
  pos = 0;
  /** The stars that the slots take. */
  private _con?: readonly number[];

  static readonly getMe = single(() => create(CardSkill, yingxiongjinengUI, "yingxiongjineng", "yingxiong.json"));

  override initManager(): void {
    this.setMasterManager(CardPanel.getMe());
  }

  private get stars(): readonly number[] {
    return (this._con ??= slotStars());
  }

  // ---- red dots

  /** Whether a hero can learn or raise a skill; with `send` the dots show it, if he is the one in view. */
  checkTipGrid(hero: Card, send = true): boolean {
    const tips = this.stars.map((star, slot) => hero.Star >= star && canUseSlot(hero, slot));
    const canLearn = tips.includes(true);
    if (send && hero.OnlyID === CardPanel.getMe().currID) {
      for (const [slot, dot] of dots.entries()) RDBinder.sendTip(this, dot, tips[slot] === true);
      RDBinder.sendTip(this, RDType.CARD_SKILL_TAB, canLearn);
    }
    return canLearn;
  }

  // ---- the page

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { uiStage: CardPanel.getMe().View.boxSkill, fixUI: true });
    for (const [slot, dot] of [ui.imgTip0, ui.imgTip1, ui.imgTip2].entries()) RDBinder.bindRD(dot, dots[slot]);
  }

  override afterOpen(): void {
    this.refresh();
  }

  refresh(): void {
    const hero = CardPanel.getMe().card;
    if (!this.isOpen || !hero) return;
    for (const [pos, star] of this.stars.entries())
      this.boxes[pos].dataSource = {
        pos,
        star,
        lock: hero.Star < star,
        info: skillIn(hero, pos),
        open: slot => this.openSlot(slot),
      };
    this.followSlot(skillIn(hero, this.pos));
  }

  /** A quick finger may have opened the slot before the hero's news came. */
  private followSlot(now?: netData.stJueXueInfo): void {
    const [learning, raising] = [SkillLearn.getMe(), SkillUp.getMe()];
    if (learning.isOpen && now) learning.closeMe();
    if (!raising.isOpen || now?.lev === raising.info.info?.lev) return;
    if (now) raising.open({ ...raising.info, info: now });
    else raising.closeMe();
  }

  private get boxes(): readonly CardSkillBox[] {
    const { box0, box1, box2 } = this._ui;
    return [box0, box1, box2];
  }

  private openSlot(slot: SkillSlot): void {
    this.pos = slot.pos;
    if (slot.info) SkillUp.getMe().showMe(slot);
    else SkillLearn.getMe().open(slot);
  }

  /** A skill was learned. */
  playEff(): void {
    if (this.isOpen) ResGetTools.playSkEffect(this.boxes[this.pos], LEARNED);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnPreview, btnShop } = this._ui;
    if (target === btnPreview) enter(found("RuneSkillPanel"), panel => panel.getMe().openMe());
    if (target === btnShop) enter(SysRef.shopManager, shop => shop.openByType(ITEM_SHOP, SKILL_PAGES));
  }
}
