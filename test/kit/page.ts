/*
 * Bundles a folder with Vite, serves the result from a short-lived local server, and runs a
 * callback on it in a real browser, whose result it returns.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { build } from "vite";
import { Files } from "#server/http/Files";
import { launchBrowser, openPhone, type Page } from "./browser";

const root = join(import.meta.dirname, "../..");

/** Builds a page of the tests' own, opens it in the browser, and gives it to `use`. Pages lie in folders below test. */
export async function withPage<T>(folder: string, use: (page: Page) => Promise<T>): Promise<T> {
  // The folder "test/map" would go to build/test/map, outside Vite's root, where old output is
  // cleared only because `emptyOutDir` asks for it.
  const outDir = join(root, "build", folder);
  await build({
    configFile: false,
    root: join(root, folder),
    base: "./",
    logLevel: "warn",
    build: { outDir, emptyOutDir: true, target: "es2022" },
  });
  const files = new Files([outDir, join(root, "build/res")], join(root, "build/packed"));
  const server = createServer(async (request, response) => {
    const path = (request.url ?? "/").split("?")[0];
    if (!(await files.send(path === "/" ? "/index.html" : path, request, response))) response.writeHead(404).end();
  });
  // Port 0 lets the system pick a free one, which can be read from `address()` only once the
  // server listens.
  await new Promise<void>(resolve => server.listen(0, "127.0.0.1", resolve));
  const browser = await launchBrowser();
  try {
    const { page, errors } = await openPhone(browser);
    await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
    const result = await use(page);
    if (errors.length) console.error(errors.join("\n"));
    return result;
  } finally {
    // The browser goes first, since its open connections would keep the server from closing.
    await browser.close();
    server.close();
  }
}
