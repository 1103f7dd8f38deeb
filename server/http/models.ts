const kept = new Map<string, Buffer>();
const mostKept = 500;

/** Draws the skeletons and moving pictures that nobody has built; nothing for addresses of other things. */
export async function drawMissingModel(address: string): Promise<Buffer | undefined> {
  if (!/^(avatar|effect)\//.test(address)) return undefined;
  const known = kept.get(address);
  if (known) return known;
  const { drawModel } = await import("#builder/models/draw");
  if (kept.size >= mostKept) kept.clear();
  // a skeleton and its page are made together and asked for one after the other
  for (const [name, file] of drawModel(address) ?? []) kept.set(name, file);
  return kept.get(address);
}
