import { readFile } from "node:fs/promises";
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

  /**
   * Nothing when the file is better sent as it is.
   * @param mark changes with the file
   * @param form the name of a content encoding: "br" or "gzip"
   */
  pack(file: string, mark: string, form: string): Promise<Packed | undefined> {
    const key = `${form} ${file}`;
    const kept = this._kept.get(key);
    if (kept?.mark === mark) return kept.packed;
    const packed = make(file, form);
    this._kept.set(key, { mark, packed });
    // what could not be read now may be read the next time
    packed.catch(() => this._kept.delete(key));
    return packed;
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
