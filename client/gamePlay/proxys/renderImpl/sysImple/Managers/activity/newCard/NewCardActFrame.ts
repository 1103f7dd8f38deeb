/*
 * Builds a tabbed screen over one main type, where the subtype of each entry decides which class
 * draws its tab. A caller can ask for a tab by its subtype; the wish is stored in the hub and read
 * again when the entry to show is looked up. Nothing here clears the wish, so it also decides
 * later openings for which the base finds no better place.
 */
import { provideManager } from "#sys/SysRef";
import { xinyingxiongzhuUI } from "#ui/xinyingxiongzhuUI";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { CardTable } from "../cardTable/CardTable";
import { LimitJewTransAct } from "../jewelTrans/limit/LimitJewTransAct";
import { CardPractice } from "../limit/CardPractice";
import type { TabEntry } from "../listTabs";
import { CardLoginAct } from "../preCard/CardLoginAct";
import { PreCardAct } from "../preCard/PreCardAct";
import { TabHub } from "../TabHub";
import { CardPracGift } from "./CardPracGift";
import { NewCardType } from "./NewCardType";

/** The hub of a hero who is new in the game: before he comes, and when he is there. */
export class NewCardActFrame extends TabHub<xinyingxiongzhuUI> {
  /**
   * No wish yet: -1 is none of the subtypes that have a tab here.
   */
  private _subType = -1;

  constructor() {
    super(xinyingxiongzhuUI, "xinyingxiongzhu", "huodong.json");
  }

  override get MainID(): readonly number[] {
    return [ActivityType.NEW_CARD];
  }

  override get ButtonID(): number {
    return BtnID.NEW_CARD;
  }

  override get RdType(): number {
    return RDType.NEW_CARD;
  }

  protected override get isUnseen(): boolean {
    return false;
  }

  override initManager(): void {
    this.makeTabs({
      [NewCardType.DRAW]: CardTable,
      [NewCardType.PRE_SALE]: PreCardAct,
      [NewCardType.LOGIN]: CardLoginAct,
      [NewCardType.TRIAL]: CardPractice,
      [NewCardType.TRIAL_GIFT]: CardPracGift,
      [NewCardType.TREASURES]: LimitJewTransAct,
    });
  }

  /** The trial. */
  get cardPrac(): CardPractice {
    return this.panelOf(ActivityType.NEW_CARD, NewCardType.TRIAL) as CardPractice;
  }

  /** Opens it with the tab of a kind, also when the player comes back by himself. */
  OpenTabBySubType(subType: number): void {
    // The wish has to be stored before openMe, because findAsked reads it to choose the tab.
    this._subType = subType;
    this.openMe();
  }

  protected override findAsked(entries: readonly TabEntry[]): number {
    const named = super.findAsked(entries);
    // A place above 0 from the base wins; 0 or a negative one gives way to the stored subtype.
    // With entries of the subtypes 67, 70 and 72 and 72 stored, the result is 2. If no entry
    // matches, findIndex hands -1 to the caller.
    return named > 0 ? named : entries.findIndex(({ tpl }) => tpl.subType === this._subType);
  }

  /** All tabs are in sight. */
  protected override onScroll(): void {
    const { imgArrowL, imgArrowR, imgTipPrev, imgTipNext } = this._ui;
    for (const hint of [imgArrowL, imgArrowR, imgTipPrev, imgTipNext]) hint.visible = false;
  }
}

provideManager("newCardFrame", NewCardActFrame);
