/*
 * Fills the head of a hero's detail in one pass from two sources. Name, portrait, quality, stars,
 * camp and job come from the template even when there is a record, so a hero without a template
 * can't be shown. Level and grade prefer the record, and the combat power is left to powerOf.
 */
import type { PK5UI } from "#ui/PK5UI";
import { CardTool } from "../../card/cardBase/CardTool";
import { LENT_LEVEL } from "../../card/runtime/CardGrid";
import { CardCamp } from "../../card/type/CardCamp";
import { CardJob } from "../../card/type/CardJob";
import { showBasePicture } from "../../grid/basePicture";
import { QualityType } from "../../item/QualityType";
import { StarGround } from "../StarGround";
import { recordOf, type ShownCard } from "./ShownCard";
import { powerOf } from "./strength";

type HeadUI = Pick<
  PK5UI,
  "labName" | "imgHead" | "imgQua" | "imgStarBg" | "listStar" | "imgType" | "labType" | "labCP" | "labLev" | "labGrade"
>;

/** Who a hero is: his portrait and name, how far he has come, and how strong he is. */
export class HeroHead {
  private readonly _ground: StarGround;

  constructor(private readonly _ui: HeadUI) {
    this._ground = new StarGround(_ui.imgStarBg, _ui.listStar);
  }

  show(hero: ShownCard): void {
    const { labName, imgHead, imgQua, listStar, imgType, labType, labCP } = this._ui;
    const tpl = hero.tpl!;
    labName.text = tpl.name;
    // Icons are named with or without their ending; it is added only when it is missing.
    imgHead.resID = tpl.icon.endsWith(".png") ? tpl.icon : `${tpl.icon}.png`;
    showBasePicture(imgQua, QualityType.getHeadIcon(tpl.quality));
    listStar.Star = tpl.star;
    this._ground.show(tpl.star);
    showBasePicture(imgType, CardCamp.getFlagRes(tpl.camp));
    labType.text = CardJob.getName(tpl.job);
    labCP.text = powerOf(hero);
    this.showLevel(hero);
  }

  private showLevel(hero: ShownCard): void {
    const { labLev, labGrade } = this._ui;
    const record = recordOf(hero);
    const tpl = hero.tpl!;
    // A record without a level counts as 0 and doesn't fall back to the template, whose level
    // serves heroes without a record.
    const level = record ? (record.cardlev ?? 0) : "level" in tpl ? tpl.level : 0;
    // Level 0 skips the lookup and stays 0, which leaves the grade's label empty below.
    const grade = record ? record.cardqualev : level && CardTool.getQuaLev(level);
    labLev.text = level;
    labLev.color = record?.iscrystalslothero ? LENT_LEVEL : "#ffffff";
    labGrade.text = grade ? `(${grade}阶)` : "";
  }
}
