/*
 * Turns a hero's star tasks into infos and hands the same list to the boxes on the screen and to
 * the task panel. The infos are kept between renders, so the tip tells the state at the last
 * render.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { doneOf } from "#client/gamePlay/rules/heroGrowth";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { showBasePicture } from "../../grid/basePicture";
import { FIRST_REALM, getRealmRes } from "../../grid/starRules";
import type { Card } from "../cardBase/Card";
import type { CardTaskBox } from "../runtime/CardTaskBox";
import { canDoTask, type StarTaskInfo, StarTaskPanel } from "../StarTaskPanel";
import type { StarUp } from "./starUps";

/** The star tasks of a hero: each has a box, which opens it. */
export class StarTasks {
  private _infos: readonly StarTaskInfo[] = [];

  constructor(private readonly _ui: yingxiongxinxiUI) {}

  /** One of them can be done. */
  get tip(): boolean {
    return this._infos.some(({ tip }) => tip);
  }

  render(hero: Card, starUp: StarUp): void {
    this._infos = readTasks(hero, starUp);
    this.showNextStar(hero);
    const { box0, box1, box2, box3, imgTipTask0, imgTipTask1, imgTipTask2, imgTipTask3 } = this._ui;
    const dots = [imgTipTask0, imgTipTask1, imgTipTask2, imgTipTask3];
    // There are four places; one without a task is hidden, and its data source and dot are cleared
    // too.
    [box0, box1, box2, box3].forEach((box: CardTaskBox, place) => {
      const info = this._infos[place];
      box.dataSource = info;
      box.visible = info !== undefined;
      dots[place].visible = info?.tip ?? false;
    });
    StarTaskPanel.getMe().refresh(this._infos);
  }

  private showNextStar({ Star, Tpl }: Card): void {
    const { imgTaskIcon, listStarTask, imgTaskBg } = this._ui;
    const next = Star + 1;
    // From the first realm on, a single realm picture takes the place of the star list.
    const ascends = next >= FIRST_REALM;
    imgTaskIcon.resID = Tpl.icon;
    listStarTask.visible = !ascends;
    listStarTask.Star = next;
    imgTaskBg.visible = ascends;
    showBasePicture(imgTaskBg, ascends ? getRealmRes(next) : "");
  }
}

function readTasks(hero: Card, { tasks }: StarUp): StarTaskInfo[] {
  const done = doneOf(tasks, hero.Task);
  // A task without a row is dropped and later ones move up a box, but index still holds the place
  // in the full list.
  return tasks.flatMap((id, index) => {
    const tpl = QueryTools.getTpl(id, "mydb_shengxingrenwu_tbl");
    if (!tpl) return [];
    const com = done.includes(id);
    // A finished task never gives a tip, and its costs aren't looked at.
    return { index, tpl, data: hero, com, tip: !com && canDoTask(tpl, hero) };
  });
}
