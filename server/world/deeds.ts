declare global {
  /**
   * What players do that others count: quests, achievements, activities. Each feature declares its own deeds beside the
   * code that reports them, with what is worth knowing about each:
   *
   * ```ts
   * declare global {
   *   interface Deeds {
   *     /** Heroes were raised to a star. *\/
   *     starUp: { star: number };
   *   }
   * }
   * player.did("starUp", 1, { star: 5 });
   * ```
   */
  interface Deeds {}
}

/** Something that a player did, and how often. */
export type Deed = { [Name in keyof Deeds]: { name: Name; count: number } & Deeds[Name] }[keyof Deeds];
