import { type Page, Texture } from "../Texture";

/** The description of an atlas: which picture lies where on which page. */
export interface AtlasData {
  frames: Record<
    string,
    {
      frame: { x: number; y: number; w: number; h: number; idx?: number };
      spriteSourceSize?: { x: number; y: number };
      sourceSize?: { w: number; h: number };
    }
  >;
  meta: {
    /** The pages, separated by commas. */
    image?: string;
    /** What stands before the names of the frames in their addresses. */
    prefix?: string;
    scale?: number;
    /** The atlas with the other pictures of this prefix, which are needed later. */
    more?: { atlas: string; frames: string[] };
    /** There are pages for graphics cards: in the ASTC form, and in those of older phones. */
    astc?: boolean;
    compressTextureAndroid?: boolean;
    compressTextureIOS?: boolean;
  };
}

export const folderOf = (url: string): string =>
  url.slice(0, Math.max(url.lastIndexOf("/"), url.lastIndexOf("\\")) + 1);

/** The addresses of an atlas's pages. An ending stands in the place of ".png" when there are pages in another form. */
export function atlasPages(url: string, { meta }: AtlasData, ending = ".png"): string[] {
  const [path, query] = url.split("?");
  if (!meta.image) return [path.replace(".json", ending) + (query ? `?${query}` : "")];
  return meta.image.split(",").map(name => folderOf(path) + name.replace(".png", ending));
}

/** Cuts an atlas into its textures, each under its own address. */
export function cutAtlas(url: string, data: AtlasData, pages: readonly Page[]): Texture[] {
  const prefix = data.meta.prefix ?? `${url.split("?")[0].replace(/\.\w+$/, "")}/`;
  return Object.entries(data.frames).map(([name, { frame, spriteSourceSize, sourceSize }]) => {
    const trim = {
      x: spriteSourceSize?.x ?? 0,
      y: spriteSourceSize?.y ?? 0,
      width: sourceSize?.w ?? frame.w,
      height: sourceSize?.h ?? frame.h,
    };
    const cut = { x: frame.x, y: frame.y, width: frame.w, height: frame.h };
    return new Texture(prefix + name, pages[frame.idx ?? 0], cut, trim);
  });
}
