const names = ["坦克", "战士", "法师", "辅助"];
const icons = ["img_tan.png", "img_zhan.png", "img_fa.png", "img_fu.png"];

/** What heroes do in a battle. */
export class CardJob {
  static readonly TANK = 0;
  static readonly WAR = 1;
  static readonly SOR = 2;
  static readonly PRIEST = 3;
  static readonly MAX_NUM = 4;

  static getName(job: number): string {
    return names[job] ?? "";
  }

  /** A picture of the base atlas. */
  static getIcon(job: number): string {
    return icons[job] ?? "";
  }

  /** Whether heroes of the job are there to strike. */
  static isSorOrWar(job: number): boolean {
    return job === CardJob.WAR || job === CardJob.SOR;
  }
}
