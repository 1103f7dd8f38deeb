/** The oldest kinds of reward activities. The reward feature has a class of the same name for its own. */
export class RewardType {
  static readonly SIGN_IN = 1;
  static readonly HEAP_LOGIN = 2;
  static readonly DAY_CHARGE = 5;
  static readonly TOTAL_SIGN_IN = 7;

  private static readonly _names: { [type: number]: string } = { 2: "累计登陆", 5: "每日充值" };

  static toName(type: number): string {
    return this._names[type] ?? "未知奖励活动类型";
  }

  static getInfoByType<T extends { type: number }>(infos: readonly T[], type: number): T | undefined {
    return infos.find(info => info.type === type);
  }
}
