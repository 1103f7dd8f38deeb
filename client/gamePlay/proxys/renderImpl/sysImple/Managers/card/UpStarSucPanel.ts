/*
 * Compares two forms of a hero, the one he had and the one his new star gave him, while an effect
 * plays. Opening reads both forms from the hero table by the ids in the star-up row, then passes
 * the pair on to the heads, the attributes and the skills. The hero himself only supplies the
 * level and quality with which both forms are reckoned. The effect is the one thing that must be
 * released on closing.
 */
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroForm, HeroStarUp } from "#client/gamePlay/rules/heroTables";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shengxingchenggongUI } from "#ui/shengxingchenggongUI";
import { AttrType } from "../attr/AttrType";
import { showBasePicture } from "../grid/basePicture";
import { ManagerBase } from "../ManagerBase";
import type { Card } from "./cardBase/Card";
import { CardTool } from "./cardBase/CardTool";
import { findRaisedSkills, levelsOfStar, type RaisedSkill } from "./starUp/starGains";
import { CardCamp } from "./type/CardCamp";

/** A hero who has got a star, and how he got it. */
interface StarUpSuccess {
  /**
   * Its id names the form before the star and its newID the form after it; afterOpen needs both in
   * the hero table.
   */
  tpl: HeroStarUp;
  card: Card;
}

const SKILL = 100;

const findSkill = (id: number, level: number) => QueryTools.getLevelTpl(id, level, "mydb_skillinfo_tbl");

/** Celebrates a hero's new star, and shows what he was and what he is. Any press closes it. */
export class UpStarSucPanel extends ManagerBase<shengxingchenggongUI> {
  protected override readonly keepsOthers = true;

  private _info!: StarUpSuccess;
  private _skEff?: SkeletonEffect;

  static readonly getMe = single(() => create(UpStarSucPanel, shengxingchenggongUI));

  showPanel(info: StarUpSuccess): void {
    this._info = info;
    this.openMe();
  }

  override initPanel(): void {
    const panels = UIStage.getInstance();
    panels.setStagePosConfig(this._ui, { strict4Close: true, noShield: true });
  }

  override afterOpen(): void {
    const { tpl } = this._info;
    const before = QueryTools.getTpl(tpl.id, "mydb_cardobj_tbl")!;
    const after = QueryTools.getTpl(tpl.newID, "mydb_cardobj_tbl")!;
    this.celebrate();
    this.showHeads(before, after);
    this.showAttributes(before, after);
    this.showSkills(before, after);
  }

  private celebrate(): void {
    this._skEff = ResGetTools.playSkEffect(this._ui.imgEff, "shengxingchenggong", "shengxing_open");
    // The opening motion plays once and then gives way to the loop. The effect may have been
    // disposed by then, hence the check inside the callback.
    this._skEff?.once("motionComplete", this, () => this._skEff?.changeMotion("shengxing_loop", true));
  }

  override afterClose(): void {
    // Clearing the field after disposing keeps a late callback from touching a dead effect, and
    // the next opening starts a new one.
    this._skEff?.dispose();
    this._skEff = undefined;
  }

  private showHeads(before: HeroForm, after: HeroForm): void {
    const { boxOld, boxNew, labLev1, labLev2, imgType1, imgType2 } = this._ui;
    boxOld.dataSource = before;
    boxNew.dataSource = after;
    labLev1.text = levelsOfStar(before.star);
    labLev2.text = levelsOfStar(after.star);
    for (const sign of [imgType1, imgType2]) showBasePicture(sign, CardCamp.getGridFlagRes(before.camp));
  }

  private showAttributes(before: HeroForm, after: HeroForm): void {
    const { Level: lev, Insqua: insqua } = this._info.card;
    // Both forms are read with the same level and insqua, so every difference comes from the form.
    // Rounding happens before the comparison: 100.2 and 100.4 both become 100 and aren't listed as
    // a gain.
    const read = (form: HeroForm) =>
      new Map(CardTool.getBaseAttr({ lev, insqua }, form).map(({ type, value }) => [type, Math.round(value)]));
    const [old, now] = [read(before), read(after)];
    // Types of both forms are joined, so an attribute that only one of them has still gets a row,
    // with 0 on the other side.
    const types = [...new Set([...old.keys(), ...now.keys()])].sort((a, b) => a - b);
    const textOf = (values: Map<number, number>, type: number) => AttrType.toStr(type, values.get(type) ?? 0);
    this._ui.listAttr.array = types
      .filter(type => old.get(type) !== now.get(type))
      .map(type => ({
        labName: `${AttrType.toName(type, false)}:`,
        labAttr: textOf(old, type),
        labNew: textOf(now, type),
      }));
  }

  private showSkills(before: HeroForm, after: HeroForm): void {
    const { boxSkill, listSkill } = this._ui;
    const raised = findRaisedSkills(before.showSkills, after.showSkills);
    // No raised skill hides both views, exactly one opens the comparison, and two or more open the
    // list.
    boxSkill.visible = raised.length === 1;
    listSkill.visible = raised.length > 1;
    if (boxSkill.visible) this.showSkill(raised[0]);
    // The list gets the new form as a whole, so it also shows skills that weren't raised.
    if (listSkill.visible) this.listSkills(after);
  }

  private showSkill({ id, from, to }: RaisedSkill): void {
    const { imgSkill1, imgSkill2, labSkillLev1, labSkillLev2 } = this._ui;
    // Both pictures come from the new level's row; only the level labels differ.
    imgSkill1.resID = imgSkill2.resID = findSkill(id, to)?.resID;
    labSkillLev1.text = from;
    labSkillLev2.text = to;
  }

  private listSkills({ showSkills }: HeroForm): void {
    const { listSkill } = this._ui;
    const skills = readPairs(showSkills).map(({ type, value }) => findSkill(type, value));
    listSkill.array = skills.map(skill => ({ imgIcon: { resID: skill?.resID }, labLev: skill?.level }));
    // Each cell takes its width and a gap, except that the last has no gap after it. With a spaceX
    // of 10, three skills need 3 * 110 - 10 = 320.
    listSkill.width = skills.length * (SKILL + listSkill.spaceX) - listSkill.spaceX;
  }

  override mouse_click(): void {
    this.closeMe();
  }
}
