import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import type { Container } from "#engine/Container";
import { FeatureTool } from "../../feature/FeatureTool";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardCamp } from "../type/CardCamp";
import type { HeroPart } from "./HeroPart";

const BORED = "bored";
/** Where a touch stirs him, from the upper left corner of his ground. */
const ground = { left: 210, right: 510, top: 200, bottom: 710 };

/** A hero in person, with the light behind him. Both stay when the next hero has the same. */
export class HeroFigure implements HeroPart {
  private _figure?: PlayerUIRole;
  private _model = "";
  private _light?: SkeletonEffect;

  constructor(private readonly _ui: { readonly boxModel: Container; readonly boxEff: Container }) {}

  render(hero: Card): void {
    this.showLight(CardCamp.specialCamp.includes(hero.Camp) ? CardTool.getChaosEff(hero) : CardTool.getEff(hero));
    this.showModel(String(hero.ModelUI));
  }

  /** Nobody stands there. */
  clear(): void {
    this.showLight("");
    this.showModel("");
  }

  private showModel(model: string): void {
    if (model === this._model) return;
    this._model = model;
    this._figure?.dispose();
    this._figure = model ? FeatureTool.getUIModel(model) : undefined;
    if (this._figure) this._ui.boxModel.addChild(this._figure);
  }

  private showLight(id: string): void {
    if (id === (this._light?.resID ?? "")) return;
    this._light?.dispose();
    this._light = ResGetTools.playSkEffect(this._ui.boxEff, id, "texiao", true);
  }

  isAt(stageX: number, stageY: number): boolean {
    const { x, y } = this._ui.boxModel.parent!.globalToLocal({ x: stageX, y: stageY });
    return x > ground.left && x < ground.right && y > ground.top && y < ground.bottom;
  }

  /** The hero notices that he was touched. */
  stir(): void {
    if (this._figure && this._figure.doll.motion !== BORED) this._figure.gotoAndPlay(false, BORED);
  }
}
