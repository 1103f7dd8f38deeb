/** Things that heroes grow with; content/heroes/materials.csv tells what they are called. */
export const materials = {
  /** For an advance by a rank. */
  pill: 702_101,
  /** For star-ups, and for the ways through the realms. */
  sand: 702_102,
  essence: 702_103,
  /** Any of them will do where seals are asked for. */
  seals: [702_111, 702_112, 702_113],
  /** Undoes what a hero has become. */
  hourglass: 702_104,
  /** For learned skills: the ordinary and the rare ones. */
  page: 702_105,
  secret: 702_106,
  /** For the levels of skins. */
  silk: 702_107,
  /** Opens and wakes slots of the resonance crystal. */
  resonance: 702_121,
} as const;
