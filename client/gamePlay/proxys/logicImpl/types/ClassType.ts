/** The player's classes. */
export class ClassType {
  static readonly BAR = 0;
  static readonly SOR = 1;
  static readonly AMA = 2;
  static readonly ALL = 3;

  /**
   * The list is indexed by the constants above, so both must keep the same order.
   */
  static toName(job: number): string {
    return ["野蛮人", "女巫", "亚马逊", "通用"][job] ?? "未知职业";
  }

  /**
   * ALL (3) has no picture and gives an empty string.
   */
  static toSimbol(job: number): string {
    return ["zhanshi.png", "fashi.png", "jianshi.png"][job] ?? "";
  }

  static toPortrait(job: number): string {
    return ["yemanrenicon.png", "nvwuicon.png", "yamaxunicon.png"][job] ?? "";
  }
}
