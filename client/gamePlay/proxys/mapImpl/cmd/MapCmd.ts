/** Messages of the world map. */
export class MapCmd {
  static readonly REQ_CLIENT_MAP_READY = "2.5";
  static readonly REQ_MOVE = "2.15";
  static readonly UPDATE_MOVE = "2.16";
  static readonly SPACE_MOVE = "2.18";
}
