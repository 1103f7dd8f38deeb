import { Page } from "../Texture";
import { readKtx } from "./ktx";

/** How raw data comes to the loader: from the network in the browser, from files in tests and tools. */
export interface Source {
  bytes(url: string, progress?: (share: number) => void): Promise<ArrayBuffer>;
  text(url: string): Promise<string>;
  picture(url: string, name: string): Promise<Page>;
  /** Makes a font file usable under a family name. */
  fontFace(url: string, family: string): Promise<void>;
}

async function get(url: string): Promise<Response> {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`${response.status} for ${url}`);
  return response;
}

export const networkSource: Source = {
  async bytes(url, progress) {
    const response = await get(url);
    const total = Number(response.headers.get("content-length"));
    if (!progress || !total || !response.body) return response.arrayBuffer();
    const parts: Uint8Array[] = [];
    let length = 0;
    const reader = response.body.getReader();
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      parts.push(part.value);
      length += part.value.length;
      progress(Math.min(1, length / total));
    }
    const whole = new Uint8Array(length);
    let at = 0;
    for (const part of parts) {
      whole.set(part, at);
      at += part.length;
    }
    return whole.buffer;
  },
  async text(url) {
    return (await get(url)).text();
  },
  async picture(url, name) {
    const response = await get(url);
    if (/\.ktx(\?|$)/.test(url)) {
      const picture = readKtx(await response.arrayBuffer());
      return new Page(name, picture.width, picture.height, picture);
    }
    const file = await response.blob();
    const decode = () => createImageBitmap(file, { premultiplyAlpha: "premultiply" });
    const bitmap = await decode();
    return new Page(name, bitmap.width, bitmap.height, bitmap, decode);
  },
  async fontFace(url, family) {
    const face = new FontFace(family, `url("${url}")`);
    document.fonts.add(await face.load());
  },
};
