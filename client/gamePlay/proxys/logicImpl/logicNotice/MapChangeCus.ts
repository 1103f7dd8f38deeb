/*
 * Turns the message of the player's map change into a `MapChange`. The whole body goes on to
 * `CretLocationCus`, which picks the cell out of it; the other fields are only renamed here.
 */
import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import { CretLocationCus, type MapLocation } from "./CretLocationCus";

/** The player comes to a map. */
export interface MapChange {
  location: MapLocation;
  btDir: number;
  /** The main role's new temporary id. */
  dwTmpId: number;
  btMapType: number;
  dwCurLine: number;
}

export class MapChangeCus implements ICmdCustomizer {
  customizeBody(body: netData.stMainPlayerChangeMap): MapChange {
    return {
      location: new CretLocationCus().customizeBody(body),
      btDir: body.dir,
      dwTmpId: body.dwTmpId,
      btMapType: body.mapInsType,
      dwCurLine: body.currentLine,
    };
  }
}
