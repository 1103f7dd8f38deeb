import { world } from "#client/game/acg/logic/world";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { Container, Point } from "#engine/Container";
import { EffectManager } from "../../avatarImpl/effect/EffectManager";
import type { MapEffect } from "../../logicImpl/materias/MapInfo";
import { MapUtil } from "../MapUtil";
import type { MapGateRow } from "../tpl/MapGateTpl";

/** How near an effect must be to be shown, in cells on each axis. */
const SIGHT = 10;

const isNear = (a: Point, b: Point): boolean => Math.abs(a.x - b.x) <= SIGHT && Math.abs(a.y - b.y) <= SIGHT;

/** Shows the effects and the gates of the map that are near the player. */
export class SceneEffects {
  gates: readonly MapGateRow[] = [];
  /** The shown gates by their ids. */
  private readonly _curMapGates = new Map<number, Container & { dispose(): void }>();
  private readonly _curMapEffects = new Set<MapEffect>();
  private _showGateEff = true;

  /** @param _ground where the gates stand */
  constructor(private readonly _ground: Container) {}

  /** Shows what is near a cell, and no more than that. */
  update(cell: Point): void {
    for (const effect of world.data.map?.effects ?? []) this.updateMapEffect(effect, isNear(effect, cell));
    for (const gate of this.gates) this.updateGate(gate, isNear({ x: gate.gateX, y: gate.gateY }, cell));
  }

  private updateMapEffect(effect: MapEffect, near: boolean): void {
    if (near === this._curMapEffects.has(effect)) return;
    if (near) {
      this._curMapEffects.add(effect);
      Logger.getMe().info(`创建场景特效+++++++++++++++++++++++++${effect.effectId}`);
      world.tellAvatars("createMudule", effect, "mapEffect");
    } else {
      this._curMapEffects.delete(effect);
      Logger.getMe().info(`删除场景特效--------------------------${effect.effectId}`);
      world.tellAvatars("removeMudule", effect, "mapEffect");
    }
  }

  private updateGate(gate: MapGateRow, near: boolean): void {
    const shown = this._curMapGates.get(gate.id);
    if (near === (shown !== undefined)) return;
    if (shown) {
      this._curMapGates.delete(gate.id);
      shown.dispose();
      return;
    }
    const effect = EffectManager.getEffect(String(gate.effID), "start", true);
    const { x, y } = MapUtil.curCfg.gridToPix(gate.gateX, gate.gateY);
    effect.visible = this._showGateEff;
    this._curMapGates.set(gate.id, this._ground.addChild(effect).pos(x, y));
  }

  showGateEffect(show: boolean): void {
    this._showGateEff = show;
    for (const effect of this._curMapGates.values()) effect.visible = show;
  }

  /** The scene was emptied: what is near is shown anew. */
  forgetMapEffects(): void {
    this._curMapEffects.clear();
  }

  dispose(): void {
    for (const effect of this._curMapGates.values()) effect.dispose();
    this._curMapGates.clear();
    this.forgetMapEffects();
    this._showGateEff = true;
  }
}
