/** The groups of the last 32. */
export class GroupType {
  /** The last four are in none. */
  static readonly NULL = 0;
  static readonly GROUP_A = 1;
  static readonly GROUP_B = 2;
  static readonly GROUP_C = 3;
  static readonly GROUP_D = 4;

  static getGroupName(group: number): string {
    return ["", "A组", "B组", "C组", "D组"][group] ?? "";
  }
}
