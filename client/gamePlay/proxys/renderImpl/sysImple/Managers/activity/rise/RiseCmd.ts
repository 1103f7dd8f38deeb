/**
 * Names the message by which RisePanel asks for the player's progress and also hears it.
 */
export class RiseCmd {
  static readonly MSG_RISE = "13.41";
}
