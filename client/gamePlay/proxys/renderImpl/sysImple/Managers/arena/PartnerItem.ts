import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { CretRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { LENT_LEVEL } from "../card/runtime/CardGrid";
import type { CardStarList } from "../card/runtime/CardStarList";
import { CardCamp } from "../card/type/CardCamp";
import { found } from "../found";
import { basePicture, showBasePicture } from "../grid/basePicture";
import { QualityType } from "../item/QualityType";
import { ListCell } from "../Others/ListCell";
import { StarGround, StarShine } from "./StarGround";

/** A hero or a monster in a line-up that is shown. */
export interface Partner {
  tpl?: CretRow;
  /** The player to whom he belongs; nobody for monsters and robots. */
  onlyId?: number;
  /** All that is known of another player's hero. */
  display?: Partial<netData.pbDisPlayFormationSingle>;
  lev?: number;
  /** The share of his life that is left. */
  hp?: number;
  /** 1 for one who has his level of the crystal. */
  iscrystalslothero?: number;
  /** A click shows the hero as he is, or what heroes of his kind are like. */
  click?: boolean;
  tips?: boolean;
  noClick?: boolean;
  /** An empty place. */
  isBlank?: boolean;
}

interface Parts {
  imgHead: IconApe;
  /** Pictures of the base atlas: the frame of the quality, the flag of the camp. */
  imgQua: Image;
  imgCamp: Image;
  labLev: Label;
  listStar: CardStarList;
  progHP?: ProgressBar;
  /** Shines behind great heroes; directly in the cell or on the head. */
  starBg?: Container;
}

const LEVEL = "#ffffff";

/** A hero of somebody else's line-up. */
export class PartnerItem extends ListCell<Partner, Parts> {
  private _ground!: StarGround | StarShine;

  protected override prepare(): void {
    const { imgHead, starBg = imgHead.getChildByName("starBg") } = this.parts;
    this._ground = starBg ? new StarShine(starBg) : this.makeGround();
    this.on("click", this, this.clicked);
  }

  private makeGround(): StarGround {
    const { listStar } = this.parts;
    const picture = basePicture("", this.width);
    this.addChildAt(picture, this.getChildIndex(listStar));
    return new StarGround(picture, listStar);
  }

  protected override showData(partner: Partner | undefined): void {
    this.visible = partner?.tpl !== undefined && !partner.isBlank;
    if (this.visible) super.showData(partner);
  }

  protected override render(partner: Partner): void {
    const { imgHead, imgQua, imgCamp, listStar } = this.parts;
    const { icon, quality, camp, star } = partner.tpl!;
    imgHead.resID = icon.endsWith(".png") ? icon : `${icon}.png`;
    showBasePicture(imgQua, QualityType.getHeadIcon(quality));
    showBasePicture(imgCamp, CardCamp.getGridFlagRes(camp));
    listStar.Star = star;
    this._ground.show(star);
    if (partner.onlyId) this.showOwned(partner);
    else this.showState(levelOf(partner.tpl!), 1);
  }

  private showOwned({ display, lev, hp = 1, iscrystalslothero }: Partner): void {
    this.showState(display?.cardlev || lev || "", hp);
    const isLent = display?.iscrystalslothero ?? iscrystalslothero;
    this.parts.labLev.color = isLent ? LENT_LEVEL : LEVEL;
  }

  private showState(level: number | string, life: number): void {
    const { labLev, progHP } = this.parts;
    labLev.text = level;
    labLev.color = LEVEL;
    if (progHP) progHP.value = life;
    this.gray = progHP !== undefined && life === 0;
  }

  private clicked(): void {
    const partner = this.dataSource;
    if (!partner?.tpl || partner.noClick) return;
    if (partner.click) found("CardInfo")?.getMe().showCard(partner);
    else if (partner.tips) found("CardPanel")?.getMe().openID(partner.tpl.id);
  }
}

const levelOf = (row: CretRow): number | string => ("level" in row ? row.level : "");
