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

interface Packed {
  data: Buffer;
  decodedLength: number;
}

/** Compresses files for the way to the browser, each once. */
export class Packer {
  private readonly _kept = new Map<string, { mark: string; packed: Promise<Packed | undefined> }>();

  /** @param _folder where they wait for the next start, so that its first player doesn't wait for them */
  constructor(private readonly _folder?: string) {}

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
      () => this.make(key, file, mark, form),
    );
    this._kept.set(key, { mark, packed });
    // what could not be read now may be read the next time
    packed.catch(() => this._kept.delete(key));
    return packed;
  }

  private place(key: string): string {
    return join(this._folder!, createHash("sha1").update(key).digest("hex"));
  }

  /** What an earlier start has left; throws when there is nothing, or the file was another one then. */
  private async find(key: string, mark: string): Promise<Packed> {
    const kept = await readFile(this.place(key));
    const end = kept.indexOf("\n");
    const [about, decodedLength] = kept.toString("utf8", 0, end).split(" ");
    if (about !== mark) throw new Error("the file has changed");
    return { data: kept.subarray(end + 1), decodedLength: Number(decodedLength) };
  }

  private async make(key: string, file: string, mark: string, form: string): Promise<Packed | undefined> {
    const packed = await make(file, form);
    // a full disk keeps nobody from playing
    if (packed && this._folder) await this.keep(key, mark, packed).catch(() => {});
    return packed;
  }

  private async keep(key: string, mark: string, { data, decodedLength }: Packed): Promise<void> {
    const place = this.place(key);
    const part = `${place}.${process.pid}.part`;
    await mkdir(dirname(place), { recursive: true });
    await writeFile(part, [`${mark} ${decodedLength}\n`, data]);
    await rename(part, place);
  }
}

async function make(file: string, form: string): Promise<Packed | undefined> {
  const content = await readFile(file);
  if (content.length < leastBytes) return undefined;
  const source = form === "br" ? await loosen(content) : content;
  const data = await (form === "br" ? squeeze(source) : toGzip(source, { level: 9 }));
  return data.length < content.length ? { data, decodedLength: source.length } : undefined;
}

const squeeze = (source: Buffer): Promise<Buffer> =>
  toBrotli(source, {
    params: {
      // the next better one takes ten times as long for a tenth of the size
      [constants.BROTLI_PARAM_QUALITY]: 9,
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
