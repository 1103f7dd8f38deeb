/** What players put into a thing, or what it was born with. */
const worked = ["gemstoneID", "nparm", "swlev", "swskillinfo", "swhislev", "swrefinepreview"] as const;

/** Whether a thing can be spent without a loss that nobody has asked for. */
export const isSpare = (item: { readonly [Trait in (typeof worked)[number]]?: number }): boolean =>
  worked.every(trait => !item[trait]);
