/** The ways in which a relic changes, as requests and calls number them. */
export class RelicSys {
  static readonly LEVEL = 0;
  static readonly SKILL = 1;
  static readonly REFINE = 2;
  static readonly EMBLEM = 3;
  static readonly REDO = 4;
  static readonly FUSION = 5;
  static readonly FASHION = 6;
  static readonly MAX = 7;
}
