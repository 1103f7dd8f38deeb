/** What a status does to the one who bears it: the status row's `spEffect`. */
export class StatusSpEff {
  static readonly NONE = 0;
  static readonly SHACKLED = 1;
  static readonly DECELERATE = 2;
  static readonly PARALYSIS = 3;
  static readonly SKILL_SILENT = 4;
  static readonly BEATEN_DOWN = 23;
  static readonly DISAPPEAR = 24;
}
