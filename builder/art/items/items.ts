import { clothes } from "./clothes";
import type { Glyph } from "./Glyph";
import { nature } from "./nature";
import { treasures } from "./treasures";
import { weapons } from "./weapons";

/** Everything that can lie in a bag, by the word that icons are named with. */
export const glyphs = { ...weapons, ...clothes, ...treasures, ...nature };

export type GlyphName = keyof typeof glyphs;

export const glyph = (name: GlyphName): Glyph => glyphs[name];
