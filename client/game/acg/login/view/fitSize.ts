import { charactersOf, faceOf } from "#engine/text/measure";

/** The largest font size, up to the given one, at which a text is no wider than its room. */
export function fitSize(text: string, room: number, size: number, font = "Body"): number {
  const face = faceOf(font, false);
  const width = charactersOf(text).reduce((sum, character) => sum + face.widthOf(character, size), 0);
  return width > room ? Math.floor((size * room) / width) : size;
}
