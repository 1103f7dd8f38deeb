/*
 * Draws the relic panel from a relic's table row and its record, and sends no requests itself. The
 * constructor wires the lists and the lasting effects once; `render` then repaints everything for
 * the relic it is given. What appears depends on two questions: whether all tasks are done, and
 * whether the level way is open in the shared `Relics`. A click on a token goes out through the
 * `choose` callback, and the page changes when its owner calls `render` again.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RelicRow } from "#client/gamePlay/rules/relics";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import type { shenqiUI } from "#ui/shenqiUI";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { landmarkOf } from "./landmarks";
import { RelicEmblemManager } from "./RelicEmblemManager";
import { countTasks, type RelicRecord, type Relics } from "./Relics";
import { tasksOf } from "./RelicTaskBox";
import { findRelic, levelRow, relicRows, skillLandmarks } from "./relicRows";
import { onParchment, skillText } from "./skillText";
import { RelicSys } from "./subsys/RelicSys";

const TASKS = 4;
const AMBIENCE = ["1072", "1073"] as const;
const SUCCESS = "1069";
const sockets = { joined: "img_fsq1.png", free: "img_fsq2.png", closed: "img_fsq3.png" };

/** The vault: one relic at a time, with its tasks or with what it can become. */
export class RelicPage {
  /** The relic that is shown. */
  private _index = 0;
  /**
   * The running effect of the shown relic, kept so that it can be disposed of when another
   * replaces it.
   */
  private _effect?: { dispose?(): void };
  private _effectId = "";
  private _showsLevels = false;

  constructor(
    private readonly _ui: shenqiUI,
    private readonly _relics: Relics,
    choose: (index: number) => void,
  ) {
    const { listRelic, boxEff1, boxEff2, listSkillDesc } = _ui;
    // Places count from 0 and relics from 1, hence the `+ 1` here, in the red dots and in the
    // click handler.
    listRelic.renderHandler = (cell, place) => this.showToken(cell, place + 1);
    listRelic.array = relicRows();
    // The sum must match the `RELIC_TOKEN + id` that `RelicManager.checkTip` sends: place 0
    // listens for relic 1.
    for (const [place, cell] of listRelic.cells.entries())
      RDBinder.bindRD(partsOf<{ imgTip: Picture }>(cell).imgTip, RDType.RELIC_TOKEN + place + 1);
    listRelic.on("click", this, ({ target }: { target: Container }) => {
      // Clicks on parts of the list other than a token's button find no cell, give -1 and are
      // dropped.
      const place = listRelic.cells.findIndex(cell => cell.getChildByName("btn") === target);
      if (place >= 0) choose(place + 1);
    });
    listSkillDesc.renderHandler = (cell, place) => showLandmark(cell, listSkillDesc.array[place] as Landmark);
    ResGetTools.playSkEffect(boxEff1, AMBIENCE[0], "texiao", true);
    ResGetTools.playSkEffect(boxEff2, AMBIENCE[1], "texiao", true);
    this.showLevels(false);
  }

  private showToken(cell: Container, index: number): void {
    const { btn, selectBox } = partsOf<{ btn: Button; selectBox: Picture }>(cell);
    btn.label = String(index);
    // Grey tokens can still be clicked; `choose` then answers with a message.
    btn.gray = index > this._relics.reach;
    selectBox.visible = index === this._index;
  }

  celebrate(): void {
    ResGetTools.playSkEffect(this._ui.boxEff, SUCCESS, "texiao");
  }

  /** Folds the list of what each skill level brings out or in. */
  showLevels(on = !this._showsLevels): void {
    // Called without an argument it flips the list, as the skill buttons do; the constructor and
    // the closing panel pass false.
    this._showsLevels = on;
    this._ui.imgSkillDesc.visible = on;
    this._ui.btnSkill.rotation = on ? 180 : 0;
  }

  // ---- the relic

  render(tpl: RelicRow, data: RelicRecord): void {
    const { btnPrev, btnNext, imgEquip, imgName, labName, labLev, btnRedo, listRelic } = this._ui;
    // Must be set before `listRelic.refresh()` below, because `showToken` compares with it to
    // place the selection frame.
    this._index = tpl.id;
    btnPrev.visible = tpl.id > 1;
    btnNext.visible = tpl.id < this._relics.reach;
    imgEquip.visible = SysRef.cardFormatManager.getRelic(0) === tpl.id;
    imgName.skin = getFullResUrl("uiAtlasClip", "shenqi", tpl.portRes);
    this.showEffect(tpl.eff);
    // A relic may have no entry in `ways`, and that counts as closed.
    const canGrow = this._relics.ways[tpl.id]?.[RelicSys.LEVEL] === true;
    // Despite its name, `labName` shows the level; `labLev` holds the skill level and is blank
    // while the relic cannot grow.
    labName.text = data.lev;
    labLev.text = canGrow ? `技能${data.skilllev}级` : "";
    // A reset is offered as soon as anything has grown. A relic at level 1 with skill level 1 and
    // 30 experience already qualifies.
    btnRedo.visible = data.lev > 1 || data.skilllev > 1 || data.jllev > 0 || data.sylev > 0 || data.exp > 0;
    this.showSkill(tpl, data);
    this.showBody(tpl, data, canGrow);
    listRelic.refresh();
    this._ui.imgTipEmblem.visible = this._relics.isUnlocked(tpl.id) && RelicEmblemManager.getMe().checkTip(data);
  }

  private showEffect(id: string): void {
    // The page is rendered again after many small changes; without this check the effect would
    // restart each time.
    if (id === this._effectId) return;
    this._effectId = id;
    this._effect?.dispose?.();
    this._effect = ResGetTools.playSkEffect(this._ui.imgIcon, id, "texiao", true);
  }

  private showSkill(tpl: RelicRow, data: RelicRecord): void {
    const { labSkill, imgSkill, htmlSkill } = this._ui;
    // Name and picture are taken from the row of skill level 1, whatever level the relic has; the
    // level in the text comes from the record.
    const first = QueryTools.getLevelTpl(tpl.skill, 1, "mydb_skillinfo_tbl");
    labSkill.text = `${first?.name}.${data.skilllev}级`;
    imgSkill.resID = first?.resID;
    htmlSkill.html = onParchment(skillText({ tpl, data }, true, 1));
  }

  /** Its tasks while it is locked, then its attributes or the pages on which it grows. */
  private showBody(tpl: RelicRow, data: RelicRecord, canGrow: boolean): void {
    // The two pairs of boxes are switched separately: tasks or attributes by the tasks done,
    // `boxOper` or `boxUnOper` by `canGrow`. An unlocked relic that cannot grow yet lists its
    // attributes at level 1.
    const { boxTask, boxAttr, boxOper, boxUnOper, listTask, listAttr, listSkillDesc, labVal, barVal } = this._ui;
    const tasks = countTasks(data.task);
    const isUnlocked = tasks === TASKS;
    boxTask.visible = !isUnlocked;
    boxAttr.visible = isUnlocked;
    boxOper.visible = canGrow;
    boxUnOper.visible = !canGrow;
    if (!isUnlocked) listTask.array = tasksOf(data);
    else if (!canGrow) listAttr.array = (levelRow(tpl.id, 1)?.attrs ?? []).map(attr => ({ ...attr, layout: false }));
    listSkillDesc.array = skillLandmarks(tpl.id).map(row => landmarkOf(row, data.skilllev));
    labVal.text = isUnlocked ? "已完成" : ` ${tasks}/${TASKS}`;
    // With 3 of 4 tasks done the label reads 3/4 and the bar stands at 0.75. Both disappear when
    // the relic is unlocked and can grow.
    barVal.value = tasks / TASKS;
    barVal.visible = labVal.visible = !isUnlocked || !canGrow;
    this.showFused(data, isUnlocked);
  }

  showFused(data: RelicRecord, isUnlocked = true): void {
    const { boxSubRelic, imgSubRelic, imgTipSub } = this._ui;
    boxSubRelic.visible = isUnlocked;
    const isClosed = data.lev < SysRef.relicManager.subOpenLev;
    // The level is tested first, so below the fusion level the socket looks closed even if the
    // record names a fused relic.
    const state = isClosed ? "closed" : data.fusionindex ? "joined" : "free";
    imgSubRelic.skin = getFullResUrl("uiACBase", sockets[state]);
    // The empty object clears the relic left from an earlier `render`.
    boxSubRelic.dataSource = state === "joined" ? { tpl: findRelic(data.fusionindex) } : {};
    // nothing can be fused before there is a second one
    imgTipSub.visible = state === "free" && this._relics.reach > 2;
  }
}

type Landmark = ReturnType<typeof landmarkOf>;

/**
 * Draws a skill level that `landmarkOf` has prepared; picture, colour and text are decided there
 * from the relic's skill level.
 */
function showLandmark(cell: Container, { level, dot, color, html }: Landmark): void {
  const parts = partsOf<{ dot: Picture; desc: Label; desc2: HtmlText }>(cell);
  parts.dot.skin = dot;
  parts.desc.text = `技能${level}级`;
  parts.desc.color = color;
  parts.desc2.html = html;
}
