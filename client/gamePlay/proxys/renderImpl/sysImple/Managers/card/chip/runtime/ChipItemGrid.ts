/*
 * Draws a curio on top of what the inherited cell shows: plates with signs for camp and job, the
 * level, and the head of its hero. Entries without chipTpl2 pass through the same path and end up
 * with these extras hidden or empty. Subclasses change whose head appears by overriding wearerOf.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { showBasePicture } from "../../../grid/basePicture";
import { QualityType } from "../../../item/QualityType";
import { type ClickableItem, IconGridNameCellL } from "../../../Others/IconGridNameCellL";
import { CardTool } from "../../cardBase/CardTool";
import { CardCamp } from "../../type/CardCamp";
import { CardJob } from "../../type/CardJob";
import type { Chip, ShownChip } from "../chip";

interface Parts {
  campBg: Picture;
  camp: Picture;
  jobBg: Picture;
  job: Picture;
  lev: Label;
  /** The frame with the head of who has it, which is called "card". */
  cardCtn?: Picture;
}

/** A curio, or something that can stand for one. */
export type ChipEntry = ClickableItem & Partial<Pick<ShownChip, "chipTpl2">> & { chipInfo?: Partial<Chip["chipInfo"]> };

/** A curio in a list: whom it is for, its level, and who has it. */
export class ChipItemGrid<Entry extends ChipEntry = ChipEntry, More extends object = object> extends IconGridNameCellL<
  Entry,
  Parts & More
> {
  protected override render(chip: Entry): void {
    super.render(chip);
    const { chipTpl2, chipInfo, baseInfo } = chip;
    const { campBg, camp, jobBg, job, lev } = this.parts;
    const plate = chipTpl2 && baseInfo ? QualityType.getCampBg(baseInfo.quality) : "";
    // A negative camp means no sign, while 0 is a camp like the others, so the test must not be
    // for truthiness.
    this.showSign(campBg, camp, plate, chipTpl2 && chipTpl2.camp >= 0 ? CardCamp.getFlagRes(chipTpl2.camp) : "");
    this.showSign(jobBg, job, plate, chipTpl2 ? CardJob.getIcon(chipTpl2.job) : "");
    // Level 0 shows nothing; level 3 shows "+3".
    lev.text = chipTpl2 && chipInfo?.level ? `+${chipInfo.level}` : "";
    this.showWearer(chipTpl2 && this.wearerOf(chip));
  }

  /**
   * Plate and sign appear or vanish together, decided by the sign's picture alone. Visibility is
   * set both ways, so nothing stays from an entry that the cell showed before.
   */
  private showSign(plate: Picture, sign: Picture, ground: string, picture: string): void {
    plate.visible = sign.visible = picture !== "";
    showBasePicture(plate, ground);
    showBasePicture(sign, picture);
  }

  /** The hero whose head it shows. */
  protected wearerOf({ chipInfo }: Entry): number {
    return chipInfo?.cardonlyid ?? 0;
  }

  /**
   * An entry without chipTpl2 hands over undefined, which becomes 0 like a curio that nobody has.
   * Both hide the frame, and so does an id for which CardTool finds no hero. Layouts without the
   * frame are left as they are.
   */
  private showWearer(heroId = 0): void {
    const { cardCtn } = this.parts;
    if (!cardCtn) return;
    const hero = heroId ? CardTool.getCard(heroId) : undefined;
    cardCtn.visible = hero !== undefined;
    if (!hero) return;
    showBasePicture(cardCtn, QualityType.getHeadIcon(hero.Quality));
    const head = cardCtn.getChildByName<EditorImg>("card");
    if (head) head.resID = hero.Tpl?.icon;
  }
}
