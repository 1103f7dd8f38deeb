import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SkModel } from "#client/gamePlay/proxys/avatarImpl/animation/SkModel";
import type { FightUnit } from "#client/gamePlay/proxys/logicImpl/materias/CretValues";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";

/** A relic, or one of its skins. */
export interface RelicLook {
  readonly tpl?: { readonly icon: string; readonly name: string; readonly eff: string };
  /** In a battle: its entry in the record, and what it casts. */
  readonly inScene?: boolean;
  readonly ins?: FightUnit;
  readonly skillTpl?: SkillRow;
}

const FUSED = { scale: 0.4, x: 40, y: 30 };

/** A relic with its icon, name and effect. In a battle its figure stands there, and that of the relic fused into it. */
export class RelicGrid extends Box<RelicLook> {
  private _eff?: Container;
  private _vice?: SkModel;

  /** The figure or effect that is shown. */
  get eff(): SkModel | undefined {
    return this._eff instanceof SkModel ? this._eff : undefined;
  }

  protected override showData(data: RelicLook | undefined): void {
    this._eff?.destroy();
    this._vice?.destroy();
    this._eff = this._vice = undefined;
    const icon = this.getChildByName<IconApe>("icon");
    const name = this.getChildByName<Label>("name");
    if (icon) icon.resID = data?.tpl?.icon;
    if (name) name.text = data?.tpl?.name ?? "";
    const room = this.getChildByName("eff");
    if (!room || !data?.tpl) return;
    if (data.inScene) this.showFigures(room, data.ins?.feature ?? []);
    else this._eff = ResGetTools.playSkEffect(room, data.tpl.eff, "texiao", true);
  }

  private showFigures(room: Container, [model, fused]: readonly number[]): void {
    this._eff = room.addChild(figureOf(model));
    const vice = this.getChildByName("imgVice");
    if (!vice) return;
    vice.visible = Boolean(fused);
    if (fused) this._vice = vice.addChild(figureOf(fused)).pos(FUSED.x, FUSED.y).scale(FUSED.scale);
  }
}

function figureOf(model: number): SkModel {
  const figure = create(SkModel);
  figure.resID = model;
  figure.changeMotion("idle", true);
  return figure;
}
