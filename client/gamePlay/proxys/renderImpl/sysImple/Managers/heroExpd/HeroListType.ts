/** The modes whose heroes "2.33" lists. */
export class HeroListType {
  static readonly HERO_EXPD = 0;
  static readonly ENDLESS_PRAC = 1;
}
