/*
 * Turns one row of a plot into something on the map. The row's type picks an action: creatures are
 * built and handed to PlotActors, and later rows find them there by actorID, so the row that
 * brings a creature must run before those that move it. Movement, looks and effects are passed on
 * as messages to the avatars. Nothing here waits for an action to finish.
 */
import { type ModelArray, world } from "#client/game/acg/logic/world";
import { readInts } from "#client/game/resource/format/lists";
import { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { CretFeature } from "#client/gamePlay/proxys/logicImpl/materias/CretFeature";
import { SimpleCret } from "#client/gamePlay/proxys/logicImpl/materias/SimpleCret";
import type { MapCretRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { MonsterType } from "#client/gamePlay/proxys/logicImpl/types/MonsterType";
import { MapUtil } from "#client/gamePlay/proxys/mapImpl/MapUtil";
import { avatars } from "./avatars";
import { PlotActionType } from "./PlotActionType";
import { PlotActors } from "./PlotActors";
import { PlotCast } from "./PlotCast";
import type { PlotRow } from "./PlotTpl";

/** Columns that the tables of the battles don't have. */
type ActorRow = MapCretRow & { readonly moveSpeed?: number };

/** Milliseconds for a cell, when no row tells. */
const USUAL_SPEED = 500;

/** Performs one action of a plot with the creatures that plots have brought to the map. */
export class PlotAction {
  /** Whom the view follows in a plot, 0 for nobody. */
  static focusActorID = 0;

  /**
   * Each action is wrapped in a function, so building the table performs nothing. A type that
   * isn't listed has no entry and is passed over silently.
   */
  private readonly _acts: { readonly [type: number]: (() => void) | undefined } = {
    [PlotActionType.RESPAWN_CRET]: () => this.respawn(),
    [PlotActionType.RESPAWN_SIMPLE]: () => this.respawnSimple(),
    [PlotActionType.MOVE]: () => this.move(),
    [PlotActionType.CAST_SKILL]: () => new PlotCast(this._row).start(),
    [PlotActionType.DELETE_CRET]: () => PlotActors.remove(this._row.actorID),
    [PlotActionType.ACT_MOTION]: () => avatars()?.roleGoToAndPlay(this._row.actorID, false, this._row.motionName),
    [PlotActionType.SHOW_EFFECT]: () => this.showEffect(),
    [PlotActionType.SPEAK]: () => avatars()?.roleChat({ dwTmpId: this._row.actorID, message: this._row.speakText }),
  };

  constructor(private readonly _row: PlotRow) {}

  checkStartAction(): void {
    // Set before the action runs. A row without focus2Me leaves the earlier focus in place, and
    // this class never sets it back to 0.
    if (this._row.focus2Me) PlotAction.focusActorID = this._row.actorID;
    this._acts[this._row.type]?.();
  }

  private get location() {
    const { x, y } = this._row.targetCoord;
    return { wCurX: x, wCurY: y };
  }

  // ---- who is there

  private respawn(): void {
    const { actorID, actorTplID, actorName, models, curHP, maxHP, dir } = this._row;
    const cret = new Cret(actorTplID);
    // An actorID of 0 stands for the player's own double, which takes name and figure from the
    // main role instead of the row.
    const own = actorID ? undefined : world.data.mainRole;
    cret.sv("tmpId", actorID);
    cret.sv("name", own?.name ?? actorName);
    cret.sv("location", this.location);
    cret.sv("dir", dir);
    cret.sv("lifeState", 0);
    cret.sv("curHP", curHP);
    cret.sv("maxHP", maxHP);
    const row: ActorRow | undefined = cret.getTplInfo();
    // A speed of 0 counts as missing too, hence `||` rather than `??`.
    const moveSpeed = row?.moveSpeed || USUAL_SPEED;
    cret.sv("moveSpeed", moveSpeed);
    // For others than the double, models of "0" mean a monster and anything else a player.
    const isPlayer = own !== undefined || models !== "0";
    // The figure comes from the main role for the double, from the models column for other
    // players, and for monsters from what the creature already has, or is empty.
    const feature: CretFeature = {
      dwCretTypeId: actorTplID,
      btCretType: isPlayer ? CretType.PLAYER : CretType.MONSTER,
      dwMoveSpeed: moveSpeed,
      Feature: own?.feature.Feature ?? (isPlayer ? readFigure(models) : (cret.feature?.Feature ?? {})),
    };
    cret.sv("feature", feature);
    // The creature enters only when all its values are set, so PlotActors never receives a
    // half-filled one from here.
    PlotActors.enter(cret);
  }

  private respawnSimple(): void {
    const { actorID, actorTplID, dir } = this._row;
    const cret = new SimpleCret();
    cret.sv("tmpId", actorID);
    cret.sv("baseId", actorTplID);
    cret.sv("location", this.location);
    cret.sv("dir", dir);
    PlotActors.enter(cret, true);
  }

  // ---- what they do

  private move(): void {
    const { actorID: id, dir, targetCoord } = this._row;
    const actor = PlotActors.get(id);
    // A creature that never entered, or was removed, is passed over.
    if (!actor) return;
    const row: MapCretRow | undefined = actor.getTplInfo();
    // The avatars get the target in pixels, while PlotActors below gets the cell.
    const point = MapUtil.grid2Pix(targetCoord, true);
    const moveType = row?.type === MonsterType.PET ? "run" : "walk";
    if (row) world.tellAvatars("moveMudule", { id, dir, point, moveType });
    // The record goes to the target cell at once, without steps between, so a following row
    // already finds the creature there. This happens even without a table row, when the avatars
    // are not told to move.
    PlotActors.place(id, targetCoord);
    actor.sv("dir", dir);
    // Judged by the target cell, not by the one the creature leaves: half transparent if it is
    // masked.
    world.tellAvatars("changeAlpha", { id, alpha: MapUtil.curCfg.isMasked(targetCoord) ? 0.5 : 1 });
  }

  private showEffect(): void {
    const { effectID: effectId, targetCoord } = this._row;
    // The id is that of the map's template, undefined while there is no map; the spread adds x and
    // y of the cell.
    const effect = { id: world.data.map?.templateInfo?.id, effectId, type: 2, ...targetCoord };
    world.tellAvatars("createMudule", effect, "mapEffect");
  }
}

/** "job,model-model-..." */
function readFigure(models: string): { job: number; arModels: ModelArray } {
  const [job, list = ""] = models.split(",");
  // The result has TYPE_NUM slots whatever the list's length, and a slot that is absent or
  // unreadable becomes 0. "1,30-0-12" gives job 1 and 30, 0, 12, followed by zeros.
  const arModels = Array.from({ length: ModelType.TYPE_NUM }, (_, slot) => readInts(list, "-")[slot] || 0);
  return { job: Number.parseInt(job, 10), arModels };
}
