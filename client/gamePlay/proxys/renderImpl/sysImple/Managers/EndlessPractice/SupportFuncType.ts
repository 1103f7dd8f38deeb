/** For which mode friends lend each other heroes. */
export class SupportFuncType {
  static readonly ENDLESS_PRACTICE = 0;
  static readonly PEACH = 1;
}
