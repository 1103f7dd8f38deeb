import { createReadStream } from "node:fs";
import { stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, sep } from "node:path";

const types: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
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

/** The names of these files change with what they hold. */
const lasting = /^\/assets\//;

/** Serves the files of some folders; the first folder that has one wins. */
export class Files {
  constructor(private readonly _folders: readonly string[]) {}

  /** False when there is no such file. */
  async send(path: string, request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    for (const folder of this._folders) {
      const file = join(folder, path);
      if (!file.startsWith(folder + sep)) continue;
      const found = await stat(file).catch(() => undefined);
      if (!found?.isFile()) continue;
      const mark = `"${found.mtimeMs.toString(36)}-${found.size.toString(36)}"`;
      response.setHeader("ETag", mark);
      response.setHeader("Cache-Control", lasting.test(path) ? "max-age=31536000, immutable" : "no-cache");
      if (request.headers["if-none-match"] === mark) {
        response.writeHead(304).end();
        return true;
      }
      response.writeHead(200, {
        "Content-Type": types[extname(path)] ?? "application/octet-stream",
        "Content-Length": found.size,
      });
      if (request.method === "HEAD") response.end();
      else
        createReadStream(file)
          .on("error", () => response.destroy())
          .pipe(response);
      return true;
    }
    return false;
  }
}
