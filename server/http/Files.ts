import { createReadStream, type Stats } from "node:fs";
import { stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, sep } from "node:path";
import { Packer } from "./Packer";

const types: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".sk": "application/json; charset=utf-8",
  ".txt": "text/plain; charset=utf-8",
  ".proto": "text/plain; charset=utf-8",
  ".fnt": "text/xml; charset=utf-8",
  ".png": "image/png",
  ".jpg": "image/jpeg",
  ".webp": "image/webp",
  ".svg": "image/svg+xml",
  ".mp3": "audio/mpeg",
  ".ogg": "audio/ogg",
  ".wav": "audio/wav",
  ".woff2": "font/woff2",
  ".ttf": "font/ttf",
  ".wasm": "application/wasm",
};
/** Each has a smaller file beside it, with this added to its name. */
const pictures = /\.(png|jpg)$/;
const smaller = ".webp";
/** The others are as small as they get. A file without an ending is a pack of data. */
const packable = /^(\.(html|js|css|json|sk|txt|proto|fnt|svg|wasm)|)$/;

/** What a browser is sent. What suits one may not suit another, so that only browsers themselves may keep it. */
const year = "private, max-age=31536000, immutable";
const askAgain = "private, no-cache";
/** Whoever has it may show it, and asks meanwhile whether there is another one. */
export const askLater = "private, max-age=0, stale-while-revalidate=31536000";

/** Serves the files of some folders, in the smallest form that the browser takes; the first folder that has one wins. */
export class Files {
  private readonly _packer: Packer;

  /**
   * @param packed a folder for what was made smaller, so that the next start has it
   * @param _isLasting whether an address will never mean another content
   */
  constructor(
    private readonly _folders: readonly string[],
    packed: string,
    private readonly _isLasting: (url: string) => boolean = () => false,
  ) {
    this._packer = new Packer(packed);
  }

  /** Makes what was sent until now as small as it gets. */
  improve(): Promise<void> {
    return this._packer.improve();
  }

  /** False when there is no such file. */
  async send(path: string, request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    for (const folder of this._folders) {
      const file = join(folder, path);
      if (file.startsWith(folder + sep) && (await this.sendFile(file, request, response))) return true;
    }
    return false;
  }

  /** @param keeping what browsers are told of an address that may mean another content some day */
  async sendFile(
    file: string,
    request: IncomingMessage,
    response: ServerResponse,
    keeping = askAgain,
  ): Promise<boolean> {
    const found = await look(file);
    if (!found) return false;
    const other =
      takes(request, "accept", "image/webp") && pictures.test(file) ? await look(file + smaller) : undefined;
    response.setHeader("Cache-Control", this._isLasting(request.url ?? "") ? year : keeping);
    if (other && other.size < found.size) await this.answer(file + smaller, other, request, response);
    else await this.answer(file, found, request, response);
    return true;
  }

  private async answer(file: string, found: Stats, request: IncomingMessage, response: ServerResponse): Promise<void> {
    const mark = `"${found.mtimeMs.toString(36)}-${found.size.toString(36)}"`;
    response.setHeader("ETag", mark);
    if (request.headers["if-none-match"] === mark) return void response.writeHead(304).end();
    response.setHeader("Content-Type", types[extname(file)] ?? "application/octet-stream");
    const form = ["br", "gzip"].find(name => takes(request, "accept-encoding", name));
    const packed = form && packable.test(extname(file)) ? await this._packer.pack(file, mark, form) : undefined;
    if (packed) response.setHeader("Content-Encoding", form!).setHeader("Decoded-Length", packed.decodedLength);
    response.writeHead(200, { "Content-Length": packed?.data.length ?? found.size });
    if (request.method === "HEAD") response.end();
    else if (packed) response.end(packed.data);
    else
      createReadStream(file)
        .on("error", () => response.destroy())
        .pipe(response);
  }
}

const look = async (file: string): Promise<Stats | undefined> => {
  const found = await stat(file).catch(() => undefined);
  return found?.isFile() ? found : undefined;
};

const takes = ({ headers }: IncomingMessage, header: "accept" | "accept-encoding", form: string): boolean =>
  String(headers[header] ?? "")
    .split(",")
    .some(part => part.trim().split(";")[0] === form);
