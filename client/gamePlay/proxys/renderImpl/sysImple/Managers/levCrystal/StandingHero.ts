import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import type { Container } from "#engine/Container";
import { FeatureTool } from "../feature/FeatureTool";

/** A hero who stands in a box of a screen. He stays when the next one looks the same. */
export class StandingHero {
  private _figure?: PlayerUIRole;
  private _model = "";

  constructor(private readonly _box: Container) {}

  /** Nobody stands there with an empty model. */
  show(model = ""): void {
    if (model === this._model) return;
    this._model = model;
    this._figure?.dispose();
    this._figure = model ? FeatureTool.getMonsterModel(model) : undefined;
    if (this._figure) this._box.addChild(this._figure);
  }
}
