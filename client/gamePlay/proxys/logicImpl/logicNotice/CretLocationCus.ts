/*
 * Turns a map change message into the client's cell, reading only the map id and the two grid
 * coordinates.
 */
import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { GridLocation } from "../materias/SimpleCret";

/** A cell of a map. */
export type MapLocation = GridLocation & { dwMapId: number };

export class CretLocationCus implements ICmdCustomizer {
  customizeBody({ mapid, ncurx, ncury }: netData.stMainPlayerChangeMap): MapLocation {
    return { dwMapId: mapid, wCurX: ncurx, wCurY: ncury };
  }
}
