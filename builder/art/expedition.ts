import type { GlyphName } from "./items/items";

/** What lies in the silk bags of the hero expedition: a thing and the number of its colours, by file. */
export const rareItemSigns = {
  jn_armour: ["armour", 1],
  jn_claw: ["claw", 4],
  jn_ore: ["ore", 5],
  jn_feather: ["feather", 2],
  jn_compass: ["compass", 4],
  jn_shield: ["shield", 1],
  jn_saber: ["saber", 0],
  jn_staff: ["staff", 3],
  jn_heart: ["heart", 6],
  jn_flame: ["flame", 0],
  jn_drop: ["drop", 1],
  jn_fan: ["fan", 2],
  jn_lightning: ["lightning", 3],
  jn_soul: ["soul", 5],
  jn_lamp: ["lamp", 4],
} satisfies Record<string, [GlyphName, number]>;
