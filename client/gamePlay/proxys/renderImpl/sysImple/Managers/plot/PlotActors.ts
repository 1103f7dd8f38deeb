import { world } from "#client/game/acg/logic/world";
import { ACGMapNotice } from "#client/game/acg/map/ACGMapNotice";
import { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { SimpleCret } from "#client/gamePlay/proxys/logicImpl/materias/SimpleCret";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { StatusRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { MapUtil } from "#client/gamePlay/proxys/mapImpl/MapUtil";
import type { Point } from "#engine/Container";

/** The creatures that plots have brought to the map. They stay known when they have left it. */
export class PlotActors {
  private static readonly _actors = new Map<number, Cret | SimpleCret>();

  /** Somebody who is more than an effect. */
  static get(id: number): Cret | undefined {
    const actor = PlotActors._actors.get(id);
    return actor instanceof Cret ? actor : undefined;
  }

  /** @param simple he is shown as a single effect */
  static enter(actor: Cret | SimpleCret, simple = false): void {
    PlotActors._actors.set(actor.tmpID, actor);
    world.map?.handleLogicCommand(ACGMapNotice.MAP_CREATE_CRET, actor, simple ? "simple" : undefined);
  }

  static remove(dwTmpId: number): void {
    world.map?.handleLogicCommand(ACGMapNotice.REMOVE_CRET, { dwTmpId, btCretType: CretType.MONSTER });
  }

  /** Takes them all off the map. */
  static disposeCreatedCrets(): void {
    for (const id of PlotActors._actors.keys()) PlotActors.remove(id);
  }

  /** Remembers the cell where somebody is. */
  static place(id: number, { x, y }: Point): void {
    // both kinds of creatures keep it alike
    (PlotActors._actors.get(id) as SimpleCret | undefined)?.sv("location", { wCurX: x, wCurY: y });
  }

  /** Puts somebody somewhere at once. */
  static momentMove(id: number, point: Point): void {
    PlotActors.place(id, MapUtil.pix2Grid(point, true));
    world.tellAvatars("moveMudule", { id, point, moveType: "momentMove" });
  }

  /** Throws somebody to a cell; he goes on looking at who has done it. */
  static throwTo(id: number, cell: Point, caster: number): void {
    PlotActors.place(id, cell);
    world.tellAvatars("skillSpaceMove", { dwTmpId: id, dwTarget: caster, pos: MapUtil.grid2Pix(cell, true) });
  }

  static attachStatus(id: number, dwStatusId: number): void {
    const row: (StatusRow & { readonly time?: number }) | undefined = QueryTools.getLevelTpl(
      dwStatusId,
      1,
      "mydb_status_tbl",
    );
    const dwRestTime = row?.time ?? 0;
    PlotActors.get(id)?.attachState({ dwStatusId, dwLevel: 1, dwCreateTime: Date.now(), dwRestTime }, true);
  }
}
