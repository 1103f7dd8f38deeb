/**
 * Names the ids under which client and server exchange messages; a request with 28.84 is answered
 * with 28.85.
 */
export class AdventureCmd {
  static readonly REQ_OPRE = "28.84";
  static readonly RET_OPRE = "28.85";
  static readonly ADVESYNC = "28.86";
  static readonly ADVESHOP = "4.38";
}
