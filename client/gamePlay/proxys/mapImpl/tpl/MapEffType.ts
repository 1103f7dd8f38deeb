/** What stands on a map: the `type` of its effect rows. */
export class MapEffType {
  static readonly NORMAL = 0;
  static readonly SAFE_POINT = 1;
  static readonly ONCE_HIGH_EFF = 2;
  static readonly FAKE_PLAYER = 3;
  /** Not shown. */
  static readonly FAKE_MONSTER = 4;
}
