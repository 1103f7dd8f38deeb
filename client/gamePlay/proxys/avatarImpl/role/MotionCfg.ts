const cut: readonly string[] = ["run", "idle", "beaten", "hold"];
const walked: readonly string[] = ["run", "xuanzhuan"];

/** Motions that roles play by themselves; skills and statuses name more. */
export class MotionCfg {
  static readonly RUN = "run";
  static readonly IDLE = "idle";
  static readonly BEATEN = "beaten";
  static readonly DIE = "die";
  static readonly TIAO_YUE = "tiaoyue";
  static readonly FAN_GUN = "fangun";
  static readonly XUAN_ZHUAN = "xuanzhuan";
  static readonly COMBAT = "hold";
  static readonly EFF = "texiao";
  static readonly ATTACK = "attack";

  /** Whether another motion may begin before this one has ended. */
  static checkCanChangeMotion(motion: string): boolean {
    return cut.includes(motion);
  }

  /** Whether a role gets on along its path meanwhile. */
  static checkCanMove(motion: string): boolean {
    return walked.includes(motion);
  }
}
