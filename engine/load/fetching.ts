import { Page } from "../Texture";
import { readKtx } from "./ktx";

/** How raw data comes to the loader: from the network in the browser, from files in tests and tools. */
export interface Source {
  bytes(url: string, progress?: (share: number) => void): Promise<ArrayBuffer>;
  text(url: string): Promise<string>;
  picture(url: string, name: string): Promise<Page>;
  /** Makes a font file usable under a family name. One for a range of characters is fetched when a text needs them. */
  fontFace(url: string, family: string, range?: string): Promise<void>;
}

/** The line was broken before all of an answer came. The same question may be answered later. */
export class LineError extends Error {}

/** Waits for something that comes by the line. */
async function receive<T>(coming: Promise<T>): Promise<T> {
  try {
    return await coming;
  } catch (error) {
    throw new LineError(String(error));
  }
}

async function get(url: string, accept = "*/*"): Promise<Response> {
  const response = await receive(fetch(url, { headers: { Accept: accept } }));
  if (!response.ok) throw new Error(`${response.status} for ${url}`);
  return response;
}

/** How many bytes will come out of an answer; 0 when nobody says so. A compressed one has a length of its own. */
const decodedLength = (headers: Headers): number =>
  Number(headers.get("decoded-length") ?? (headers.has("content-encoding") ? 0 : headers.get("content-length")));

export const networkSource: Source = {
  async bytes(url, progress) {
    const response = await get(url);
    const total = decodedLength(response.headers);
    if (!progress || !total || !response.body) return receive(response.arrayBuffer());
    const parts: Uint8Array[] = [];
    let length = 0;
    const reader = response.body.getReader();
    for (let part = await receive(reader.read()); !part.done; part = await receive(reader.read())) {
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
    const response = await get(url);
    return receive(response.text());
  },
  async picture(url, name) {
    // every browser that can run the game reads WebP; a server that has the smaller form sends it
    const response = await get(url, "image/webp,*/*");
    if (/\.ktx(\?|$)/.test(url)) {
      const picture = readKtx(await receive(response.arrayBuffer()));
      return new Page(name, picture.width, picture.height, picture);
    }
    const file = await receive(response.blob());
    const decode = () => createImageBitmap(file, { premultiplyAlpha: "premultiply" });
    const bitmap = await decode();
    return new Page(name, bitmap.width, bitmap.height, bitmap, decode);
  },
  async fontFace(url, family, range) {
    const face = new FontFace(family, `url("${url}")`, range ? { unicodeRange: range } : {});
    document.fonts.add(range ? face : await face.load());
  },
};
