/*
 * Shows one hero or monster by handing the same `ShownCard` to a head and a row of sections, each
 * built on the same UI. `showCard` keeps the card and opens the screen; `initPanel` must have
 * built the sections before `afterOpen` passes the card to them. Equipment and fates also have
 * fields of their own, because tips ask for them later.
 */
import { create } from "#engine/create";
import { page } from "#engine/host/page";
import { single } from "#sys/Managers/Others/single";
import { PK5UI } from "#ui/PK5UI";
import { EquipType } from "../item/EquipType";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { complete } from "../obs/DisInfoCus";
import { AttrSection } from "./info/AttrSection";
import { ChipSection } from "./info/ChipSection";
import { EquipSection } from "./info/EquipSection";
import { FateSection } from "./info/FateSection";
import { GraphSection } from "./info/GraphSection";
import { HeroHead } from "./info/HeroHead";
import type { InfoSection } from "./info/InfoSection";
import { JewelSection } from "./info/JewelSection";
import type { ShownCard } from "./info/ShownCard";
import { SkillSection } from "./info/SkillSection";
import { SuperSkillSection } from "./info/SuperSkillSection";
import { SzSection } from "./info/SzSection";

/** A hero whom the player can't manage: somebody else's, or a monster that is shown like one. */
export class CardInfo extends ManagerBase<PK5UI> {
  protected override readonly keepsOthers = true;

  private _info: ShownCard = {};
  private _head!: HeroHead;
  private _equipment!: EquipSection;
  private _fates!: FateSection;
  private _sections: readonly Pick<InfoSection, "show">[] = [];

  static readonly getMe = single(() => create(CardInfo, PK5UI, "PK5", "pk.json"));

  showCard(info: ShownCard): void {
    // Without a template nothing opens, and the card kept before stays as it is.
    if (!info.tpl) return page.alert(`卡牌id->${info.display?.cardid}`);
    this._info = info;
    if (info.display) complete(info.display);
    this.openMe();
  }

  // ---- for tips

  /** What the hero wears in a slot; divine stones aren't equipment. */
  getEquip(slot: number): ItemInfo | undefined {
    // Slots from `RUNE` upwards give undefined, and so does a call before `initPanel` has built
    // the section.
    return slot < EquipType.RUNE ? this._equipment?.gear.get(slot) : undefined;
  }

  /** The hero, when a fate is one of his. */
  FateInCard(fate: number): ShownCard | undefined {
    return this._fates?.findWearer(fate);
  }

  // ---- the screen

  override initPanel(): void {
    const { _ui: ui } = this;
    this._head = new HeroHead(ui);
    this._equipment = new EquipSection(ui);
    this._fates = new FateSection(ui);
    // The order counts: the jewels and `SzSection` are given the equipment section, so it comes
    // before them and has already been shown the new card when their turn comes.
    this._sections = [
      new AttrSection(ui),
      new SkillSection(ui),
      this._equipment,
      new JewelSection(ui, this._equipment),
      new SuperSkillSection(ui),
      this._fates,
      new GraphSection(ui),
      new ChipSection(ui),
      new SzSection(ui, this._equipment),
    ];
  }

  override afterOpen(): void {
    this._head.show(this._info);
    for (const section of this._sections) section.show(this._info);
  }
}
