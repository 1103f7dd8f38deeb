/** The kinds of tabs in the hub of merged servers. */
export class HefuType {
  static readonly Accrued = 1;
  static readonly SignIn = 2;
  static readonly Reward = 3;
  static readonly FeedBack = 4;
  static readonly Task = 5;
  static readonly Shop = 6;
}
