/**
 * Lists the words that the parts of a look can take, as constant tuples whose literal types can be
 * derived, and gathers them by part for lookup at run time.
 */
export const faces = {
  eyes: ["round", "sharp", "gentle", "proud", "smiling"],
  mouths: ["smile", "open", "calm", "grin", "pout"],
} as const;

/**
 * Swept and parted stand in both hair lists. The set in lookWords drops the repeats, so five and
 * five give eight words.
 */
export const womanHair = ["fringe", "curtain", "swept", "parted", "curls"] as const;
export const manHair = ["spikes", "swept", "topknot", "parted", "wild"] as const;
export const backs = ["short", "long", "buns", "tails", "pony", "mane"] as const;
export const hats = [
  ...["none", "crown", "flowers", "band", "chef", "scholar", "helmet", "straw", "horns", "fox", "rabbit", "lotus"],
  ...["feathers", "halo", "hood", "antlers", "cap"],
] as const;
export const outfits = ["robe", "armour", "fur", "apron", "cape"] as const;
export const beards = ["none", "goatee", "full", "moustache", "stubble"] as const;
export const marks = ["none", "dot", "stripes", "scar", "tear"] as const;

/** What can be chosen for the parts of a look, besides colours. */
export const lookWords: Readonly<Record<string, readonly string[]>> = {
  eyes: faces.eyes,
  mouth: faces.mouths,
  hair: [...new Set([...womanHair, ...manHair])],
  back: backs,
  hat: hats,
  outfit: outfits,
  beard: beards,
  mark: marks,
};
