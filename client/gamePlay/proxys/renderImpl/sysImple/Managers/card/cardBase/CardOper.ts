/** What "3.122" can do with a hero. */
export class CardOper {
  static readonly LOCK = 0;
  static readonly UNLOCK = 1;
  static readonly SHARE = 2;
}
