import { createHash } from "node:crypto";
import { mkdir, readFile, rename, writeFile } from "node:fs/promises";
import { dirname, join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, deflate, gzip, inflate } from "node:zlib";

const toBrotli = promisify(brotliCompress);
const toGzip = promisify(gzip);
const toZlib = promisify(deflate);
const fromZlib = promisify(inflate);

/** Below this there is nothing to win. */
const leastBytes = 400;

/** How hard brotli tries while somebody waits, and when there is time: ten times as long for a tenth of the size. */
const [QUICK, BEST] = [9, 11];

interface Packed {
  data: Buffer;
  decodedLength: number;
  quality: number;
}

interface Kept {
  mark: string;
  packed: Promise<Packed | undefined>;
}

/** Compresses files for the way to the browser, each once. */
export class Packer {
  private readonly _kept = new Map<string, Kept>();
  private _improving?: Promise<void>;

  /** @param _folder where they wait for the next start, so that its first player doesn't wait for them */
  constructor(private readonly _folder: string) {}

  /**
   * Nothing when the file is better sent as it is.
   * @param mark changes with the file
   * @param form the name of a content encoding: "br" or "gzip"
   */
  pack(file: string, mark: string, form: string): Promise<Packed | undefined> {
    const key = `${form} ${file}`;
    const kept = this._kept.get(key);
    if (kept?.mark === mark) return kept.packed;
    const packed = this.find(key, mark).then(
      found => found,
      () => this.make(key, mark, QUICK),
    );
    this._kept.set(key, { mark, packed });
    // what could not be read now may be read the next time
    packed.catch(() => this._kept.delete(key));
    return packed;
  }

  /** Makes what was packed in a hurry as small as it gets, one file after the other. */
  improve(): Promise<void> {
    this._improving ??= this.improveAll().finally(() => {
      this._improving = undefined;
    });
    return this._improving;
  }

  private async improveAll(): Promise<void> {
    for (const [key, { mark, packed }] of this._kept) {
      const quick = await packed.catch(() => undefined);
      if (!key.startsWith("br ") || !quick || quick.quality >= BEST) continue;
      // the file may have gone meanwhile
      const best = await this.make(key, mark, BEST).catch(() => undefined);
      if (best && this._kept.get(key)?.mark === mark) this._kept.set(key, { mark, packed: Promise.resolve(best) });
    }
  }

  private place(key: string): string {
    return join(this._folder, createHash("sha1").update(key).digest("hex"));
  }

  /** What an earlier start has left; throws when there is nothing, or the file was another one then. */
  private async find(key: string, mark: string): Promise<Packed> {
    const kept = await readFile(this.place(key));
    const end = kept.indexOf("\n");
    const [about, decodedLength, quality] = kept.toString("utf8", 0, end).split(" ");
    if (about !== mark) throw new Error("the file has changed");
    return { data: kept.subarray(end + 1), decodedLength: Number(decodedLength), quality: Number(quality) };
  }

  private async make(key: string, mark: string, quality: number): Promise<Packed | undefined> {
    const [, form, file] = /^(\w+) (.+)$/s.exec(key)!;
    const packed = await pack(file, form, quality);
    // a full disk keeps nobody from playing
    if (packed) await this.keep(key, mark, packed).catch(() => {});
    return packed;
  }

  private async keep(key: string, mark: string, { data, decodedLength, quality }: Packed): Promise<void> {
    const place = this.place(key);
    const part = `${place}.${process.pid}.part`;
    await mkdir(dirname(place), { recursive: true });
    await writeFile(part, [`${mark} ${decodedLength} ${quality}\n`, data]);
    await rename(part, place);
  }
}

async function pack(file: string, form: string, quality: number): Promise<Packed | undefined> {
  const content = await readFile(file);
  if (content.length < leastBytes) return undefined;
  const source = form === "br" ? await loosen(content) : content;
  const data = await (form === "br" ? squeeze(source, quality) : toGzip(source, { level: 9 }));
  return data.length < content.length ? { data, decodedLength: source.length, quality } : undefined;
}

const squeeze = (source: Buffer, quality: number): Promise<Buffer> =>
  toBrotli(source, {
    params: {
      [constants.BROTLI_PARAM_QUALITY]: quality,
      [constants.BROTLI_PARAM_LGWIN]: constants.BROTLI_MAX_WINDOW_BITS,
      [constants.BROTLI_PARAM_SIZE_HINT]: source.length,
    },
  });

/**
 * The data packs are zlib streams, for servers that don't compress. What is compressed already gets no smaller, so such a
 * stream goes out as another one that holds the same content as it is.
 */
async function loosen(content: Buffer): Promise<Buffer> {
  const isZlib = (content[0] & 15) === 8 && content.readUInt16BE() % 31 === 0;
  const data = isZlib ? await fromZlib(content).catch(() => undefined) : undefined;
  return data ? toZlib(data, { level: 0 }) : content;
}
