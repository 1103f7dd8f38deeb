const kept = new Map<string, Buffer>();
const mostKept = 2000;

/** Draws a picture that nobody has built, so that none is ever missing. */
export async function drawMissing(address: string): Promise<Buffer> {
  const known = kept.get(address);
  if (known) return known;
  const { encodePicture } = await import("#builder/art/draw");
  const picture = encodePicture(address);
  if (kept.size >= mostKept) kept.clear();
  kept.set(address, picture);
  return picture;
}
