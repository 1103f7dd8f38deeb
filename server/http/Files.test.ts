/*
 * Runs the file server behind a real HTTP server on a temporary folder and looks at the raw
 * answers: encodings, picture formats, caching headers and what is kept on disk. The tests share
 * one folder of packed files, and the last one replaces the server's files object to play a
 * restart.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { createServer, get, type IncomingHttpHeaders } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { brotliCompressSync, brotliDecompressSync, deflateSync, gunzipSync, inflateSync } from "node:zlib";
import { afterAll, expect, it } from "vitest";
import { Files } from "./Files";

const folder = mkdtempSync(join(tmpdir(), "files-"));
/**
 * Long and varied enough that quick and thorough packing differ in size, which the last test
 * measures.
 */
const text = Array.from({ length: 3000 }, (_, i) => `第${(i * i * 7919) % 10007}个`).join();
/**
 * The pictures are filled with one byte each, so the first byte of an answer tells which file was
 * sent. The WebP is smaller for a.png and larger for b.png.
 */
const contents = {
  "page.json": text,
  tables: deflateSync(text),
  "short.json": "{}",
  "a.png": Buffer.alloc(2000, 1),
  "a.png.webp": Buffer.alloc(500, 2),
  "b.png": Buffer.alloc(100, 3),
  "b.png.webp": Buffer.alloc(500, 4),
};
for (const [name, content] of Object.entries(contents)) writeFileSync(join(folder, name), content);

const packed = join(folder, "packed");
mkdirSync(packed);
/**
 * Each call begins with nothing in memory but the same folder of packed files. Only addresses
 * ending in ?v=2 count as lasting.
 */
const start = () => new Files([folder], packed, url => url.endsWith("?v=2"));
let files = start();
const server = createServer(async (request, response) => {
  // Decoding comes first, so that an escaped slash reaches the files object as a real one.
  const path = decodeURIComponent(request.url!.split("?")[0]);
  if (!(await files.send(path, request, response))) response.writeHead(404).end();
});
// Port 0 lets the system choose a free one, which can be read only once the server listens.
await new Promise<void>(resolve => server.listen(0, "127.0.0.1", resolve));
afterAll(() => void server.close());

/** The answer as it comes over the line. */
const ask = (path: string, headers = {}): Promise<{ status?: number; headers: IncomingHttpHeaders; body: Buffer }> =>
  new Promise((resolve, reject) => {
    const { port } = server.address() as AddressInfo;
    // Node's client doesn't unpack bodies, so their lengths are those sent over the line.
    get({ port, path, headers }, async response => {
      const parts: Buffer[] = [];
      for await (const part of response) parts.push(part);
      resolve({ status: response.statusCode, headers: response.headers, body: Buffer.concat(parts) });
    }).on("error", reject);
  });

it("sends texts and packs in the smallest form that the browser takes, with their real length", async () => {
  const brotli = { "Accept-Encoding": "gzip, deflate, br" };
  const page = await ask("/page.json", brotli);
  expect([page.headers["content-encoding"], page.headers["decoded-length"]]).toEqual([
    "br",
    `${Buffer.byteLength(text)}`,
  ]);
  expect(brotliDecompressSync(page.body).toString()).toBe(text);
  const zipped = await ask("/page.json", { "Accept-Encoding": "gzip" });
  expect(gunzipSync(zipped.body).toString()).toBe(text);
  expect((await ask("/page.json")).body.toString()).toBe(text);

  // the client still gets a zlib stream, which brotli could make smaller
  const pack = await ask("/tables", brotli);
  expect(inflateSync(brotliDecompressSync(pack.body)).toString()).toBe(text);
  // The length is that of the zlib stream, not of the text in it. Being longer than the text, that
  // stream holds it without compression, which leaves the work to brotli.
  expect(Number(pack.headers["decoded-length"])).toBeGreaterThan(Buffer.byteLength(text));
  // Without brotli the pack goes out byte for byte as it lies on disk.
  expect((await ask("/tables", { "Accept-Encoding": "gzip" })).body.equals(contents.tables)).toBe(true);
  expect((await ask("/short.json", brotli)).headers["content-encoding"]).toBeUndefined();
});

it("sends pictures as WebP under the same address where that is smaller", async () => {
  const webp = { Accept: "image/webp,*/*" };
  const answers = [await ask("/a.png", webp), await ask("/a.png", { Accept: "*/*" }), await ask("/b.png", webp)];
  expect(answers.map(({ headers, body }) => [headers["content-type"], body[0]])).toEqual([
    ["image/webp", 2],
    ["image/png", 1],
    ["image/png", 3],
  ]);
});

it("lets browsers keep for good what never changes, and ask for the rest", async () => {
  expect((await ask("/page.json?v=2")).headers["cache-control"]).toContain("immutable");
  const { headers } = await ask("/page.json?v=1");
  expect(headers["cache-control"]).toContain("no-cache");
  // The tag comes from the file's time and size and not from the address, so it also fits without
  // the query.
  expect((await ask("/page.json", { "If-None-Match": headers.etag })).status).toBe(304);
  // The second path decodes to one that climbs out of the folder, and the last is the folder
  // itself, which isn't a file.
  for (const path of ["/nothing.json", "/..%2f..%2fetc%2fpasswd", "/"]) expect((await ask(path)).status).toBe(404);
});

it("has what an earlier start made smaller, unless the file has changed", async () => {
  const read = async () => brotliDecompressSync((await ask("/news.txt", { "Accept-Encoding": "br" })).body).toString();
  // The names from before show which packed file belongs to news.txt.
  const before = new Set(readdirSync(packed));
  writeFileSync(join(folder, "news.txt"), text);
  expect(await read()).toBe(text);
  const kept = join(packed, readdirSync(packed).find(name => !before.has(name))!);
  const [head] = readFileSync(kept, "latin1").split("\n");
  // The first line is kept and only the content behind it replaced, so reading this other text
  // proves that it came from disk and wasn't packed anew.
  writeFileSync(kept, Buffer.concat([Buffer.from(`${head}\n`), brotliCompressSync("from the last time")]));
  files = start();
  expect(await read()).toBe("from the last time");
  // One more character changes the size and with it the tag, so the kept form no longer fits.
  writeFileSync(join(folder, "news.txt"), `${text}!`);
  files = start();
  expect(await read()).toBe(`${text}!`);

  const size = async () => (await ask("/news.txt", { "Accept-Encoding": "br" })).body.length;
  const quick = await size();
  await files.improve();
  expect(await size()).toBeLessThan(quick);
  // Still small after another start, so the better form was stored and not just held in memory.
  files = start();
  expect(await size()).toBeLessThan(quick);
  expect(await read()).toBe(`${text}!`);
});
