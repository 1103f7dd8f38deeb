import { Page } from "../Texture";
import { readKtx } from "./ktx";

/** How raw data comes to the loader: from the network in the browser, from files in tests and tools. */
export interface Source {
  bytes(url: string, progress?: (share: number) => void): Promise<ArrayBuffer>;
  text(url: string, progress?: (share: number) => void): Promise<string>;
  picture(url: string, name: string): Promise<Page>;
  /** Makes a font file usable under a family name. One for a range of characters comes when a text needs them. */
  fontFace(url: string, family: string, range?: string): Promise<void>;
}

/** The line was broken before all of an answer came. The same question may be answered later. */
export class LineError extends Error {}

/** There is another file in the place of this one. */
export class OutdatedError extends Error {}
const GONE = 410;

/** A line that has brought nothing for so long is broken, in milliseconds. */
const silence = 20_000;
/** When anything has come last. */
let heard = Number.NEGATIVE_INFINITY;

/** For how long the line has brought nothing, in milliseconds. */
export const silenceOfLine = (): number => performance.now() - heard;

/** A file on its way. */
class Download {
  private readonly _line = new AbortController();
  private _response!: Response;

  static async begin(url: string, accept = "*/*"): Promise<Download> {
    const download = new Download();
    const { signal } = download._line;
    const response = await download.receive(fetch(url, { headers: { Accept: accept }, signal }));
    if (response.status === GONE) throw new OutdatedError(url);
    if (!response.ok) throw new Error(`${response.status} for ${url}`);
    download._response = response;
    return download;
  }

  /** Waits for something that comes by the line. On a slow one that may be long after what others have asked for. */
  private async receive<T>(coming: Promise<T>): Promise<T> {
    let patience: ReturnType<typeof setTimeout>;
    const wait = (time: number): void => {
      patience = setTimeout(
        () => (silenceOfLine() < silence ? wait(silence - silenceOfLine()) : this._line.abort()),
        time,
      );
    };
    wait(silence);
    try {
      const part = await coming;
      heard = performance.now();
      return part;
    } catch (error) {
      throw new LineError(String(error));
    } finally {
      clearTimeout(patience!);
    }
  }

  /** The whole file, in the parts in which it came. */
  async read(progress?: (share: number) => void): Promise<Uint8Array<ArrayBuffer>[]> {
    const { body, headers } = this._response;
    const parts: Uint8Array<ArrayBuffer>[] = [];
    if (!body) return parts;
    const total = decodedLength(headers);
    let length = 0;
    const reader = body.getReader();
    for (let part = await this.receive(reader.read()); !part.done; part = await this.receive(reader.read())) {
      parts.push(part.value);
      length += part.value.length;
      if (total) progress?.(Math.min(1, length / total));
    }
    return parts;
  }
}

/** How many bytes will come out of an answer; 0 when nobody says so. A compressed one has a length of its own. */
const decodedLength = (headers: Headers): number =>
  Number(headers.get("decoded-length") ?? (headers.has("content-encoding") ? 0 : headers.get("content-length")));

/** Puts the parts of a file together. */
function join(parts: readonly Uint8Array<ArrayBuffer>[]): Uint8Array<ArrayBuffer> {
  const whole = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole;
}

export const networkSource: Source = {
  async bytes(url, progress) {
    const download = await Download.begin(url);
    return join(await download.read(progress)).buffer;
  },
  async text(url, progress) {
    const download = await Download.begin(url);
    return new TextDecoder().decode(join(await download.read(progress)));
  },
  async picture(url, name) {
    // every browser that can run the game reads WebP; a server that has the smaller form sends it
    const download = await Download.begin(url, "image/webp,*/*");
    const parts = await download.read();
    if (/\.ktx(\?|$)/.test(url)) {
      const picture = readKtx(join(parts).buffer);
      return new Page(name, picture.width, picture.height, picture);
    }
    const file = new Blob(parts);
    const decode = () => createImageBitmap(file, { premultiplyAlpha: "premultiply" });
    const bitmap = await decode();
    return new Page(name, bitmap.width, bitmap.height, bitmap, decode);
  },
  async fontFace(url, family, range) {
    const face = new FontFace(family, `url("${url}")`, range ? { unicodeRange: range } : {});
    if (!range) await face.load();
    document.fonts.add(face);
    await face.loaded;
  },
};
