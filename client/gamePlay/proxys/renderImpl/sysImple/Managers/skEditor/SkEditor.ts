/*
 * Runs a workbench with three parts that share one screen. A resource id gives a single preview,
 * whose motions are listed and can be played, or held and moved through with a slider. Figures are
 * put on the places of two sides and told to act there or in the middle, with effects if wanted. A
 * skill's fields are edited through a draft that writes to the loaded levels and can restore them.
 * Clicks on the buttons all pass through mouse_click, while the lists, slider and offsets have
 * handlers bound in initPanel.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { SkAnimation } from "#client/gamePlay/proxys/avatarImpl/animation/SkAnimation";
import { SkEffect } from "#client/gamePlay/proxys/avatarImpl/animation/SkEffect";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { provideManager } from "#sys/SysRef";
import { moxingziyuanUI } from "#ui/moxingziyuanUI";
import { readEffects } from "../combat/field/skillEffects";
import { ManagerBase } from "../ManagerBase";
import { SkEditorModel } from "./SkEditorModel";
import type { SkillArg } from "./SkillArgCell";
import { SkillDraft } from "./SkillDraft";
import type { SkMotion } from "./SkMotionCell";

/**
 * Only "0" means the own side; whatever else is typed counts as the foes'.
 */
const OWN = "0";
const MOVES = "1";
/**
 * Milliseconds of the walk to the middle, used for both the tween and the timer that starts the
 * motion.
 */
const WAY = 300;
/** Figures stand on the ground; effects have their middle so high above it. */
const CHEST = 80;
/** Figures look to the right unless they are mirrored. */
const MIRRORED = 1;

/** Where the figures stand: those of the own side, then the foes. */
const slots = [
  ["boxModel0_0", "boxModel0_1", "boxModel0_2", "boxMode0_3", "boxMode0_4", "boxMode0_5"],
  ["boxModel1_0", "boxModel1_1", "boxModel1_2", "boxModel1_3", "boxModel1_4", "boxModel1_5"],
] as const;

/** Plays an effect once. Those whose row has no motion of a skeleton are made of pictures. */
function playEffect(at: Container, id: string): Container | undefined {
  // An id without a row is tried as a skeleton, too; only a row whose texiao is empty leads to
  // pictures.
  const motions = TplTable.getTbl("mydb_texiaocanshu_tbl").getTplInfo(id);
  return motions && !motions.texiao
    ? ResGetTools.playEffect(at, id, "start", false, 0, false)
    : ResGetTools.playSkEffect(at, id, "texiao", false, 0, false);
}

/** Developers look at skeletons and effects with it, and tune how skills look. */
export class SkEditor extends ManagerBase<moxingziyuanUI> {
  protected override readonly keepsOthers = true;

  private _preview?: SkAnimation;
  /** The figures by side and position. */
  private readonly _models: SkEditorModel[][] = [[], []];
  /**
   * Unset until a skill was loaded; writing and restoring do nothing before that.
   */
  private _skill?: SkillDraft;

  constructor() {
    super(moxingziyuanUI);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    ui.boxSkillEditor.visible = false;
    ui.listMotions.array = [];
    ui.listMotions.selectHandler = () => this.playMotion();
    ui.hsProg.changeHandler = () => this.scrub();
    ui.cManualProg.on("change", this, this.holdPreview);
    for (const input of [ui.iXOff, ui.iYOff]) input.on("input", this, this.placePreview);
    UITools.bindListScrollTip(ui.listSkillArgs, ui.imgTipBag);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    const actions: [Container, () => void][] = [
      [ui.btnEditSkill, () => this.showSkills(true)],
      [ui.btnBack2Eff, () => this.showSkills(false)],
      [ui.btnLoadSkillTpl, () => this.loadSkill()],
      [ui.btnRestSkill, () => this.restoreSkill()],
      [ui.btnModSkill, () => this._skill?.write(ui.listSkillArgs.array as SkillArg[])],
      [ui.btnConfirm, () => this.loadPreview()],
      [ui.btnAddModel, () => this.addModel()],
      [ui.btnDoAct, () => this.act()],
      [ui.btnPlayEff, () => this.playEffects(ui.boxCenter)],
      [ui.btnActNEff, () => this.act(model => this.playEffects(model))],
    ];
    // A click on anything else finds no entry and does nothing.
    actions.find(([button]) => button === target)?.[1]();
  }

  // ---- one skeleton by itself

  private loadPreview(): void {
    const { inputResID, boxModel, cManualProg, listMotions } = this._ui;
    if (!inputResID.text) return;
    this._preview?.destroy();
    // An id in the table of models is a figure, any other is taken for an effect.
    const isFigure = QueryTools.findTpl(Number(inputResID.text), "mydb_moxingshuju_tbl") !== undefined;
    const preview = isFigure ? new SkAnimation() : new SkEffect();
    this._preview = preview;
    cManualProg.selected = false;
    listMotions.array = [];
    listMotions.selectedIndex = -1;
    // it begins with the first of its motions, which are known when it is there
    preview.changeMotion("", true);
    // The listener is set before the resource, so that it is there however soon loading ends.
    preview.once("loaded", this, () => this.listMotions(preview));
    preview.resID = inputResID.text;
    this.placePreview();
    boxModel.addChild(preview);
  }

  private listMotions({ template }: SkAnimation): void {
    const motions = template?.motions.map(({ name, duration }): SkMotion => ({ name, time: duration }));
    this._ui.listMotions.array = motions;
    // Setting the index runs playMotion through selectHandler, so the first motion starts at once.
    this._ui.listMotions.selectedIndex = 0;
  }

  private playMotion(): void {
    const { listMotions, cManualProg } = this._ui;
    const motion = listMotions.selectedItem as SkMotion | undefined;
    if (!motion) return;
    cManualProg.selected = false;
    this._preview?.changeMotion(motion.name, true, true);
  }

  private placePreview(): void {
    const { iXOff, iYOff } = this._ui;
    const height = this._preview instanceof SkEffect ? CHEST : 0;
    // Empty or unfinished input such as "-" counts as 0. An effect is raised by CHEST: with a y of
    // -20 it lies at -100, a figure at -20.
    this._preview?.pos(Number(iXOff.text) || 0, (Number(iYOff.text) || 0) - height);
  }

  private holdPreview(): void {
    const { _preview: preview } = this;
    const { cManualProg, hsProg } = this._ui;
    if (!preview) return;
    if (!cManualProg.selected) return preview.resume();
    preview.pause();
    // The slider counts in percent: 150 ms of 600 is 25. A length of 0 is replaced by 1 to avoid
    // dividing by it.
    hsProg.value = (100 * preview.curFrameT) / (preview.getMotionOrigT(preview.motion) || 1);
  }

  /** Shows the moment of the motion at which the slider stands. */
  private scrub(): void {
    const { _preview: preview } = this;
    const { cManualProg, hsProg, labProg } = this._ui;
    // The slider rules only while the motion is held; otherwise moving it would stop a running
    // one.
    if (!preview || !cManualProg.selected) return;
    const total = preview.getMotionOrigT(preview.motion);
    const time = (hsProg.value * total) / 100;
    // Playing from the wanted time shows that moment, and pausing at once keeps it: 50 on a motion
    // of 1200 ms gives 600.
    preview.play(preview.motion, true, true, time);
    preview.pause();
    labProg.text = `${Math.round(time)} / ${Math.round(total)}`;
  }

  // ---- figures on both sides

  /** "side_position_model"; it takes the place of whoever stands there. */
  private addModel(): void {
    const [sideText, position, resource] = this._ui.inputModel.text.split("_");
    const side = sideText === OWN ? 0 : 1;
    const slot = slots[side][Number(position)];
    // "1_4_10001" finds boxModel1_4; a position outside 0 to 5 or a missing resource ends here,
    // before the present figure is touched.
    if (!slot || !resource) return;
    // The old figure goes before its entry is overwritten, as nothing else here refers to it.
    this._models[side][Number(position)]?.dispose();
    const model = new SkEditorModel();
    this._models[side][Number(position)] = model;
    model.resID = resource;
    if (side) model.changeDir(MIRRORED);
    this._ui[slot].addChild(model);
  }

  /** "side_position_motion", and "_1" for a motion in the middle of the field. */
  private act(begun?: (model: SkEditorModel) => void): void {
    const [side, position, motion, moves] = this._ui.inputMotion.text.split("_");
    const model = this._models[side === OWN ? 0 : 1][Number(position)];
    if (!motion || !model) return;
    const start = (): void => {
      model.changeMotion(motion, false, true);
      begun?.(model);
    };
    // An earlier walk may still be under way. Without clearing both, its tween would drag the
    // figure on and its timer would start the old motion in the midst of the new one.
    Tween.clearAll(model);
    timer.clearAll(model);
    // Back to the origin of its own slot, so every act starts from the same place.
    model.pos(0, 0);
    if (moves !== MOVES) return start();
    // The tween moves the figure within its slot, so the middle of the field is first converted to
    // the slot's coordinates.
    Tween.to<Container>(model, model.parent!.fromOther(this._ui.boxCenter, { x: 0, y: 0 }), WAY);
    // The same length as the tween, so the motion and its effects begin on arrival.
    timer.once(WAY, model, start);
  }

  /** The effects are written as in the table of skills. */
  private playEffects(at: Container): void {
    for (const { id, x, y } of readEffects(this._ui.inputEff.text)) {
      const effect = playEffect(at, id);
      // Without an offset the effect keeps the pivot that it came with.
      if (!effect || !(x || y)) continue;
      effect.pivotX = x;
      // The pivot shifts the picture the other way: a y of 80 draws it 80 higher.
      effect.pivotY = y;
    }
  }

  // ---- skills

  private showSkills(shown: boolean): void {
    this._ui.boxSkillEditor.visible = shown;
  }

  private loadSkill(): void {
    const { iSkillID, labSkillID, labSkillName } = this._ui;
    if (!iSkillID.text) return SendMsgTools.message("先输入技能id");
    const levels = QueryTools.findTpl(Number(iSkillID.text), "mydb_skillinfo_tbl");
    // Level 1 must exist, because the draft's first row supplies the id and name shown below.
    if (!levels?.[1]) return SendMsgTools.message("无法查到技能信息，确认id是否正确");
    this._skill = new SkillDraft(levels);
    labSkillID.text = this._skill.first.id;
    labSkillName.text = this._skill.first.name;
    this.listArgs();
  }

  private restoreSkill(): void {
    this._skill?.restore();
    // Listed anew, so that the fields show the restored values instead of what was typed.
    this.listArgs();
  }

  private listArgs(): void {
    this._ui.listSkillArgs.array = this._skill?.args;
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    /** Only developers have it. */
    skEditor?: SkEditor;
  }
}
provideManager("skEditor", SkEditor);
