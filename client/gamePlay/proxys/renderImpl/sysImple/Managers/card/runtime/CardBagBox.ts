/*
 * Draws one offer of a picker and passes clicks on to the list that the offer belongs to. Heroes
 * and items share the same parts, so each of the two paths sets every part that the other one
 * changes; otherwise a reused cell would keep traces of its last offer. The signs for choice,
 * deputy and platform are set afterwards for both kinds.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showBasePicture } from "../../grid/basePicture";
import { QualityType } from "../../item/QualityType";
import { ListCell } from "../../Others/ListCell";
import type { Card } from "../cardBase/Card";
import type { ItemUnit } from "../costs/candidates";
import type { Offer } from "../costs/OfferList";
import { CardCamp } from "../type/CardCamp";
import { deputySigns, isOnPlatform, LENT_LEVEL } from "./CardGrid";
import type { CardStarList } from "./CardStarList";

interface Parts {
  imgQua: Image;
  imgType: Image;
  imgHead: IconApe;
  labName: Label;
  labLev: Label;
  /** Behind the level. */
  imgMask: Container;
  listStar: CardStarList;
  imgLock: Container;
  imgSelect: Container;
  /** The hero serves as a deputy; he stands on the platform. */
  _sis: Image;
  imgConfer: Container;
}

/** A hero or an item in the picker; a click chooses it or gives it back. */
export class CardBagBox extends ListCell<Offer, Parts> {
  /**
   * The colour that the scene gives the level, kept because showHero overwrites it for lent levels
   * and has to restore it later.
   */
  private _levelColor = "";

  protected override prepare(): void {
    this._levelColor = this.parts.labLev.color;
    this.on("click", this, this.tap);
  }

  private tap(): void {
    // The cell doesn't change its own selection: the list decides, and the sign follows `selected`
    // at the next render.
    const offer = this.dataSource;
    offer?.list.tap(offer);
  }

  protected override render({ hero, item, selected, list }: Offer): void {
    // An offer without a hero must have an item, as nothing checks for it here.
    if (hero) this.showHero(hero);
    else this.showItem(item!, list.slot.star);
    const { imgSelect, _sis, imgConfer } = this.parts;
    // Comparing with true turns the undefined of an absent manager into false.
    const isDeputy = hero !== undefined && SysRef.cardFukushoGrid?.isSISCard(hero.OnlyID) === true;
    imgSelect.visible = selected;
    _sis.visible = isDeputy;
    // Only orange and red deputies have a sign; other qualities and items get an empty name.
    showBasePicture(_sis, (hero && deputySigns[hero.Quality]) ?? "");
    imgConfer.visible = hero !== undefined && isOnPlatform(hero);
  }

  private showHero(hero: Card): void {
    const { imgQua, imgType, imgHead, labName, labLev, imgMask, listStar, imgLock } = this.parts;
    showBasePicture(imgQua, QualityType.getHeadIcon(hero.Quality));
    showBasePicture(imgType, CardCamp.getFlagRes(hero.Camp));
    imgHead.resID = hero.Tpl.icon;
    labName.text = hero.Name;
    labLev.text = hero.Level;
    labLev.color = SysRef.levCrystalManager?.isAdded(hero.OnlyID) ? LENT_LEVEL : this._levelColor;
    listStar.Star = hero.Star;
    imgMask.visible = true;
    imgLock.visible = hero.locked;
    // Any result of disOper other than 0 greys the cell, but the click handler stays active.
    this.gray = hero.disOper() !== 0;
  }

  /** A star card stands for a hero of its star; seals have none. */
  private showItem({ baseInfo }: ItemUnit, star: number): void {
    const { imgQua, imgType, imgHead, labName, labLev, imgMask, listStar, imgLock } = this.parts;
    // The slot's star picks the frame: above 0 the item gets the head frame of a hero, at 0 the
    // large item background.
    showBasePicture(
      imgQua,
      star ? QualityType.getHeadIcon(baseInfo.quality) : QualityType.getBigGridBg(baseInfo.quality),
    );
    showBasePicture(imgType, CardCamp.getFlagRes(baseInfo.cardCamp));
    imgHead.resID = `${baseInfo.icon}.png`;
    labName.text = baseInfo.name;
    labLev.text = "";
    listStar.Star = star;
    // Items have no level, lock or grey state, so whatever a hero left in the cell is cleared
    // here.
    imgMask.visible = imgLock.visible = this.gray = false;
  }
}
