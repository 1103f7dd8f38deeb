/*
 * Fills the part of the hero screen that sets a hero's present star beside his next one. The
 * levels and stars follow from the star number alone, while skills and growth are compared with
 * the row of the next form, so they are skipped when it isn't found. Placing comes last, because
 * it reads the visibility that the skill and growth steps have just set.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import type { HBox } from "#engine/controls/HBox";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { basePicture } from "../../grid/basePicture";
import type { Card } from "../cardBase/Card";
import { CardCamp } from "../type/CardCamp";
import { findGrowth, findRaisedSkills, levelsOfStar } from "./starGains";
import type { StarUp } from "./starUps";

/** So many stars of a colour there are. */
const STARS = 5;
const STAR_SIZE = 32;
/** Where one, two or three gains stand, and in each the line to the next one. */
const places = [[274], [142, 419], [85, 269, 476]];
const linePlaces = [226, 226, 180];

/** What a hero gains with his next star: levels, a stronger skill, faster growth. */
export class StarPreview {
  constructor(private readonly _ui: yingxiongxinxiUI) {}

  render({ Tpl, Star }: Card, { row }: StarUp): void {
    const { boxStar1, boxStar2, labLev1, labLev2 } = this._ui;
    const next = QueryTools.getTpl(row.newID, "mydb_cardobj_tbl");
    labLev1.text = levelsOfStar(Star);
    labLev2.text = levelsOfStar(Star + 1);
    showStars(boxStar1, Star);
    showStars(boxStar2, Star + 1);
    if (!next) return;
    this.showSkills(Tpl, next);
    this.showGrowth(Tpl, next);
    this.placeGains();
  }

  private showSkills(before: HeroForm, after: HeroForm): void {
    const { boxStarSkill, labTipSkill } = this._ui;
    const raised = findRaisedSkills(before.skills, after.skills);
    // The default keeps the destructuring from failing on an empty list. The name shown is that of
    // the skill at its present level, not the raised one.
    const [{ id, from } = { id: 0, from: 0 }] = raised;
    boxStarSkill.visible = raised.length > 0;
    if (raised.length === 1) labTipSkill.text = QueryTools.getLevelTpl(id, from, "mydb_skillinfo_tbl")?.name;
    else labTipSkill.text = raised.length ? "所有技能" : "";
  }

  private showGrowth(before: HeroForm, after: HeroForm): void {
    const { boxAttrUp, labAttrName, labAttrUp } = this._ui;
    const growth = findGrowth(before, after);
    boxAttrUp.visible = growth.length > 0;
    labAttrName.text = growth.length ? `${growth.map(({ name }) => name).join("/")}提升` : "";
    labAttrUp.text = growth.map(({ percent }) => `${percent}%`).join("/");
  }

  private placeGains(): void {
    const { boxLev, boxStarSkill, boxAttrUp, imgLine1, imgLine2 } = this._ui;
    // Hidden boxes leave no gap: with levels and growth but no skill, two boxes remain, at 142 and
    // 419, and the lines go to 226.
    const shown = [boxLev, boxStarSkill, boxAttrUp].filter(({ visible }) => visible);
    shown.forEach((box, index) => {
      box.x = places[shown.length - 1][index];
    });
    imgLine1.x = imgLine2.x = linePlaces[shown.length - 1];
    imgLine1.visible = boxStarSkill.visible || boxAttrUp.visible;
    imgLine2.visible = boxAttrUp.visible;
  }
}

function showStars(box: HBox, star: number): void {
  // Runs from 1 to 5 within a colour: star 7 gives 7 - 5 * 1 = 2, and star 10 gives 5, where a
  // plain remainder would give 0.
  const count = star - STARS * (Math.ceil(star / STARS) - 1);
  // Walks a copy, so that destroying a child can't upset the loop.
  for (const old of [...box.children]) old.destroy();
  for (let i = 0; i < count; i++) box.addChild(basePicture(CardCamp.getResByStar(star), STAR_SIZE, STAR_SIZE));
}
