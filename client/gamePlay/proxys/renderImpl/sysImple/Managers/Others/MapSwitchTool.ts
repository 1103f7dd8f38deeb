/*
 * Keeps the current kind of scene and brings the screens in line with it. Targets bound to a table
 * row and handlers for entering and leaving a kind are collected in static maps; `handleMapChange`
 * moves to the new kind, runs the handlers and then shows or hides the targets. Apart from that,
 * it remembers one person to visit per map, set before the journey and used up on arrival.
 */
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { ResRef } from "#client/game/acg/render/sysTools/utils/ResRef";
import { UIUtils } from "#client/game/acg/render/sysTools/utils/UIUtils";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { Container } from "#engine/Container";
import { guard } from "#engine/report";
import { SysRef } from "../../SysRef";
import { MapActType } from "./MapActType";

/** A manager, or a part of a screen, that scenes show and hide. */
type Target = Container | { hideByCmder(commander: unknown, hide: boolean): void };
type Handler = () => void;
type HideRow = TplRows["mydb_jiemianguihua_tbl"];

/** Follows the kind of scene that the player is in: town, hunt, stage, arena... and what each shows and hides. */
export class MapSwitchTool {
  private static _lastActID: number = MapActType.MAIN_TOWN;
  private static _inActHanlers = new Map<number, Set<Handler>>();
  private static _outActHandlers = new Map<number, Set<Handler>>();
  /**
   * By row id, with the row that was found at the first binding; later bindings to that id use the
   * same one.
   */
  private static _bound = new Map<number, { row: HideRow | undefined; targets: Set<Target> }>();
  /**
   * From a map's id to the person's; a later wish for the same map replaces the earlier one.
   */
  private static _toVisitNPC = new Map<number, number>();

  static get mapActID(): number {
    return MapSwitchTool._lastActID;
  }

  static isInAct(kind: number): boolean {
    return MapSwitchTool._lastActID === kind;
  }

  /** Binds a manager or a part of a screen to a row that says where it is seen. */
  static bindHideInAct(target: Target, rowId: number): void {
    let bound = MapSwitchTool._bound.get(rowId);
    if (!bound) {
      bound = { row: TplTable.getTbl("mydb_jiemianguihua_tbl").getTplInfo(rowId), targets: new Set() };
      MapSwitchTool._bound.set(rowId, bound);
    }
    // A target is resolved at once when bound, so it needn't wait for the next change. It should
    // stand under one row only: with two, the one resolved last would decide.
    if (bound.targets.has(target)) return;
    bound.targets.add(target);
    MapSwitchTool.resolveUIShowState(target, bound.row);
  }

  /**
   * Handlers run at changes only: adding one for the current kind doesn't call it. The same
   * function added twice for a kind runs once.
   */
  static addInOutActHandler(kind: number, enter?: Handler, leave?: Handler): void {
    addTo(MapSwitchTool._inActHanlers, kind, enter);
    addTo(MapSwitchTool._outActHandlers, kind, leave);
  }

  /** The scene changed: to that of an instance's row, else to the hunt or the town. */
  static handleMapChange(instance?: { mapActType: number }): void {
    const hunting = SysRef.combatInfoManager?.autoHunting;
    const kind = instance?.mapActType ?? (hunting ? MapActType.AUTO_HUNT : MapActType.MAIN_TOWN);
    ResRef.clearCheckingRes();
    LoaderTask.checkClearNonRefRes(true);
    if (kind !== MapSwitchTool._lastActID) {
      // Both lists are copied before anything runs, so a handler added by another one waits for a
      // later change.
      const leave = [...(MapSwitchTool._outActHandlers.get(MapSwitchTool._lastActID) ?? [])];
      const enter = [...(MapSwitchTool._inActHanlers.get(kind) ?? [])];
      // Set before the handlers run, so those that leave also see the new kind in `mapActID`.
      MapSwitchTool._lastActID = kind;
      // Each handler is guarded: one that throws is reported, and neither the rest nor the update
      // of the screens is lost.
      for (const run of [...leave, ...enter]) guard(undefined, run);
      MapSwitchTool.updateUIHideState();
    }
    // From here on everything also runs when the kind stayed the same, as from one instance to
    // another of its kind.
    SysRef.soundCtrl?.checkPlayBGM(instance);
    ACGRender._this?.logicCommandHandler("uiMapChange");
    if (kind === MapActType.MAIN_TOWN) SysRef.funcopenManager?.checkAwaitSysGuide();
  }

  static updateUIHideState(): void {
    for (const { row, targets } of MapSwitchTool._bound.values())
      for (const target of targets) MapSwitchTool.resolveUIShowState(target, row);
  }

  private static resolveUIShowState(target: Target, row: HideRow | undefined): void {
    if (!row) return;
    // With the kinds 2 and 3 and `showInAct` 0, kind 2 gives true === false, so hidden; the town
    // gives false === false, so shown.
    const shown = row.actList.includes(MapSwitchTool._lastActID) === Boolean(row.showInAct);
    if (target instanceof Container) target.visible = shown;
    else target.hideByCmder(undefined, !shown);
  }

  /** Remembers whom to walk to once a map is entered. */
  static set2VisitNPC(mapId: number, npcId: number): void {
    MapSwitchTool._toVisitNPC.set(mapId, npcId);
  }

  /**
   * Call it when the new map's id is already in place, since that id picks the visit.
   */
  static checkToVisitNPC(): void {
    const mapId = MyLogicData.getMapId();
    const npcId = MapSwitchTool._toVisitNPC.get(mapId);
    if (npcId === undefined) return;
    // Removed first, so that a second call on this map starts no second walk.
    MapSwitchTool._toVisitNPC.delete(mapId);
    UIUtils.findByNpc(npcId);
  }
}

function addTo(handlers: Map<number, Set<Handler>>, kind: number, run?: Handler): void {
  if (!run) return;
  const known = handlers.get(kind);
  if (known) known.add(run);
  else handlers.set(kind, new Set([run]));
}
