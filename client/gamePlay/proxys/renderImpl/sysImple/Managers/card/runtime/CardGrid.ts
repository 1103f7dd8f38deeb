import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../../found";
import { basePicture, showBasePicture } from "../../grid/basePicture";
import { FIRST_REALM, getDescNum, getRealmRes, getStarNum, getStarRes } from "../../grid/starRules";
import { QualityType } from "../../item/QualityType";
import { ListCell } from "../../Others/ListCell";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardCamp } from "../type/CardCamp";
import type { CardStarList } from "./CardStarList";

/** A cell shows as much as its scene has room for. */
export interface HeroParts {
  /** The portrait; a click on it is the cell's. */
  icon?: IconApe;
  /** The frame of the quality. */
  ctn?: Image;
  camp?: Image;
  level?: Label;
  star?: CardStarList;
  /** Lies under the star of great heroes, and is the realm's badge of ascended ones. */
  starBg?: Image;
  /** The hero stands in the main line-up. */
  team?: Container;
  /** The hero has something to do. */
  tip?: Container;
  labName?: Label;
  /** The hero serves another one as a deputy. */
  _sis?: Image;
  /** The hero is chosen in the contest of kings. */
  imgConvert?: Container;
}

/** The level of a hero who has it from the crystal. */
export const LENT_LEVEL = "#ffe59e";
const ASCENSION_EFFECT = "1169";
const DEPUTIES_TAB = 5;

export const deputySigns: { readonly [quality: number]: string } = {
  [QualityType.ORANGE]: "img_fjhong.png",
  [QualityType.RED]: "img_fjhuang.png",
};

/** What lies at the foot of the portrait of a great hero, by his star: the ground of his star, or his realm's badge. */
const starGround = { from: 10, width: 124, height: 41, y: 94, picture: () => "img_stardi.png" };
const realmBadge = {
  width: 108,
  height: 59,
  y: 78,
  picture: getRealmRes,
};

export const isOnPlatform = (hero: Card): boolean => SysRef.conferGodManager?.isUnSet(hero) === false;

/** A hero in a list. */
export class CardGrid<Parts extends HeroParts = HeroParts> extends ListCell<Card, Parts> {
  // the rules of stars, for all cells that show some
  static readonly getStarRes = getStarRes;
  static readonly getStarNum = getStarNum;
  static readonly getDescNum = getDescNum;

  protected _deified?: Image;
  private _levelBg?: Image;
  private _ascended?: Container;
  private _levelColor = "";

  protected override prepare(): void {
    const { icon, level, _sis } = this.parts;
    icon?.on("click", this, this.clicked);
    if (level) this.prepareLevel(level);
    if (_sis) this._deified = this.addChild(basePicture("tx_fengshen.png")).pos(_sis.x, _sis.y);
  }

  private prepareLevel(level: Label): void {
    this._levelColor = level.color;
    this._levelBg = basePicture("di_lv2.png").pos(7, 7);
    this.addChildAt(this._levelBg, this.getChildIndex(this.parts.camp ?? level));
  }

  protected override showData(hero: Card | undefined): void {
    this.visible = hero !== undefined;
    super.showData(hero);
  }

  protected override render(hero: Card): void {
    const { icon, ctn, camp, star, team, tip, labName, imgConvert } = this.parts;
    if (icon) icon.resID = hero.Tpl?.icon;
    if (ctn) showBasePicture(ctn, QualityType.getHeadIcon(hero.Quality));
    if (camp) showBasePicture(camp, CardCamp.getGridFlagRes(hero.Camp));
    if (star) {
      star.visible = hero.Star < FIRST_REALM;
      star.Star = hero.Star;
    }
    if (labName) labName.text = hero.Name;
    if (team) team.visible = CardTool.isInTeam(hero.OnlyID, 0);
    if (tip) tip.visible = hero.OnlyID !== 0 && CardTool.getTip(hero.OnlyID);
    if (imgConvert) imgConvert.visible = SysRef.zhuwangCardSkill?.ListSelect === hero.pos;
    this.showLevel(hero);
    this.showGround(hero.Star);
    this.showDuties(hero);
  }

  private showLevel({ OnlyID, Level, Data }: Card): void {
    const { level } = this.parts;
    if (!level) return;
    const isLent = SysRef.levCrystalManager?.isAdded(OnlyID) || Data.iscrystalslothero;
    level.text = Level || "";
    level.color = isLent ? LENT_LEVEL : this._levelColor;
    if (this._levelBg) this._levelBg.visible = Level !== 0;
  }

  private showGround(star: number): void {
    const { starBg } = this.parts;
    if (!starBg) return;
    const { width, height, y, picture } = star < FIRST_REALM ? starGround : realmBadge;
    starBg.visible = star >= starGround.from;
    showBasePicture(starBg, picture(star));
    starBg.size(width, height);
    starBg.y = y;
    starBg.anchorX = 0.5;
    starBg.x = this.width / 2;
    if (star >= FIRST_REALM) this._ascended ??= this.makeLight(starBg);
    if (this._ascended) this._ascended.visible = star >= FIRST_REALM;
  }

  /** The light behind the badge. */
  private makeLight(badge: Image): Container | undefined {
    const light = ResGetTools.playSkEffect(this, ASCENSION_EFFECT, "texiao", true);
    return light && this.addChildAt(light, this.getChildIndex(badge)).pos(badge.x, badge.y + badge.height / 2);
  }

  /** What keeps him elsewhere. */
  protected showDuties(hero: Card): void {
    const { _sis } = this.parts;
    if (_sis) {
      _sis.visible = SysRef.cardFukushoGrid?.isSISCard(hero.OnlyID) === true;
      showBasePicture(_sis, deputySigns[hero.Quality] ?? "");
    }
    if (this._deified) this._deified.visible = isOnPlatform(hero);
  }

  /** Opens the hero, or whom he serves. */
  protected clicked(): void {
    const hero = this.dataSource;
    if (!hero) return;
    const panel = found("CardPanel")?.getMe();
    if (CretType.isMonster(hero.CardID)) found("MonsCardPanel")?.getMe().openCard(hero);
    else if (SysRef.cardFukushoGrid?.isSISCard(hero.OnlyID))
      panel?.openCardTabs(SysRef.cardFukushoGrid.RET_src(hero.OnlyID), DEPUTIES_TAB);
    else if (isOnPlatform(hero)) openPlatform(hero);
    else panel?.openCard(hero);
  }
}

function openPlatform({ OnlyID }: Card): void {
  const platform = SysRef.conferGodManager!;
  platform.openIndex(CardCamp.campArr.indexOf(platform.getCampInConfer(OnlyID)));
}
