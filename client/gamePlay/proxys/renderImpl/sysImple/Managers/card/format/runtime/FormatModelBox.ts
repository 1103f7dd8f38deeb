import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import type { Container, Point } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../../../feature/FeatureTool";
import { ListCell } from "../../../Others/ListCell";
import type { Card } from "../../cardBase/Card";
import { LENT_LEVEL } from "../../runtime/CardGrid";
import { CardCamp } from "../../type/CardCamp";
import { CardJob } from "../../type/CardJob";
import type { FormatUnit } from "../FormatStore";
import { screenOf } from "../lineUpScreens";

interface Parts {
  /** Where the figure stands. */
  model: Container;
  camp: EditorImg;
  level: Label;
  imgJob: EditorImg;
  /** The ground of who is there, and of what is told about him. */
  imgMask: Container;
  imgInfoBg: Container;
  /** Invites the player to put somebody here. */
  imgOnTip: Container;
  /** Feels the finger. */
  boxDragProxy: Container;
}

/** The places from the one that is seen behind all others to the one before them. */
const depths = [4, 3, 5, 1, 0, 2];
/** Above all places, while it is dragged. */
const IN_HAND = 100;
const BOB = { pivotY: 7 };
const BOB_TIME = 500;

/** A hero who stands in a line-up. A tap sends him away, and he can be dragged to another place. */
export class FormatModelBox extends ListCell<FormatUnit, Parts> {
  /** The one that a finger holds. */
  private static _held?: FormatModelBox;

  private readonly _drag = new Drag(this, { alone: true, catchesUp: true });
  private _home: Point = { x: 0, y: 0 };
  private _hero?: Card;
  private _figure?: PlayerUIRole;
  private _model = "";
  private _levelColor = "";

  protected override prepare(): void {
    const { level, imgOnTip, boxDragProxy } = this.parts;
    this._levelColor = level.color;
    imgOnTip.on("display", this, this.bob).on("undisplay", this, this.bob);
    boxDragProxy.on("mousedown", this, this.press).on("click", this, this.sendAway);
    this.on("dragmove", this, this.lift).on("dragend", this, this.release);
  }

  private get place(): number {
    return this.dataSource?.postype ?? 0;
  }

  private get depth(): number {
    return this.dataSource ? depths.indexOf(this.place) : 0;
  }

  protected override showData(unit: FormatUnit | undefined): void {
    this.letGo();
    const { imgOnTip, imgInfoBg, imgMask } = this.parts;
    this._hero = unit && screenOf(this).getCard(unit.cardonlyid);
    imgOnTip.visible = unit === undefined;
    imgInfoBg.visible = imgMask.visible = unit !== undefined;
    this.bob();
    this.showHero(this._hero);
    this.showFigure(this._hero?.ModelScene ?? "");
  }

  private showHero(hero?: Card): void {
    const { camp, level, imgJob } = this.parts;
    camp.resID = hero && CardCamp.getFlagRes(hero.Camp);
    imgJob.resID = hero && CardJob.getIcon(hero.job);
    level.text = hero?.Level ?? "";
    level.color = hero && SysRef.levCrystalManager?.isAdded(hero.OnlyID) ? LENT_LEVEL : this._levelColor;
  }

  private showFigure(model: string | number): void {
    if (String(model) === this._model) return;
    this._model = String(model);
    this._figure?.dispose();
    this._figure = model ? FeatureTool.getMonsterModel(model) : undefined;
    if (this._figure) this.parts.model.addChild(this._figure);
  }

  /** The arrow of a free place moves up and down while somebody can see it. */
  private bob(): void {
    const { imgOnTip } = this.parts;
    Tween.clearAll(imgOnTip);
    imgOnTip.pivotY = 0;
    if (imgOnTip.visible && imgOnTip.onStage) YYTween.to(imgOnTip, BOB, BOB_TIME);
  }

  // ---- the finger

  private press(): void {
    if (FormatModelBox._held || !this._hero) return;
    this._home = { x: this.x, y: this.y };
    this._drag.start();
  }

  private sendAway(): void {
    if (this._hero && !FormatModelBox._held) screenOf(this).delCard(this._hero);
  }

  private lift(): void {
    FormatModelBox._held = this;
    this.parent!.zOrder = IN_HAND;
  }

  private release(): void {
    if (FormatModelBox._held !== this) return;
    const feet = this.parts.model.localToGlobal({ x: 0, y: 0 });
    this.letGo();
    screenOf(this).checkPos(feet, this.place);
  }

  /** Stands at its place again, whatever the finger did. */
  private letGo(): void {
    this.parent!.zOrder = this.depth;
    if (FormatModelBox._held !== this) return;
    FormatModelBox._held = undefined;
    this._drag.stop();
    this.pos(this._home.x, this._home.y);
  }

  covers(point: Point): boolean {
    const { boxDragProxy } = this.parts;
    const { x, y } = boxDragProxy.globalToLocal(point);
    return x >= 0 && y >= 0 && x < boxDragProxy.width && y < boxDragProxy.height;
  }
}
