/*
 * Checks the site from outside, over HTTP, against a world started once with a database in a fresh
 * temporary folder. Both tests share that world and its address through one small helper. The
 * first floods the drawing queue; the second follows addresses found in the start page's headers
 * and text.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, it } from "vitest";
import { type LocalWorld, startWorld } from "../start";

const world: LocalWorld = await startWorld({ port: 0, data: join(mkdtempSync(join(tmpdir(), "site-")), "world.db") });
afterAll(() => world.stop());
await world.game;
const ask = (path: string): Promise<Response> => fetch(new URL(path, world.address));

it("draws what nobody has built, while it goes on answering, and sends away who asks for too much", async () => {
  const begin = performance.now();
  // Each address differs, because equal ones would share one waiting order; eighty at once overrun
  // the queue of sixty.
  const ids = Array.from({ length: 80 }, (_, i) => `effect/site${i}/site${i}.sk`);
  const drawings = ids.map(ask);
  // others don't wait for the drawings
  expect(await (await ask("getVer.php")).text()).toBe("33");
  const answered = performance.now() - begin;
  const states = await Promise.all(drawings.map(async drawing => (await drawing).status));
  expect(answered).toBeLessThan((performance.now() - begin) / 2);
  expect(new Set(states)).toEqual(new Set([200, 503]));
  expect((await ask("icon/site.png")).headers.get("content-type")).toBe("image/png");
  expect((await ask("effect/site0/site0.webp")).status).toBe(200);
  // The folder makes this address drawable, but no file comes of it, so it ends as an unknown
  // service.
  expect((await ask("effect/site0/notes.txt")).status).toBe(404);
}, 60_000);

it("lets pages load nothing from elsewhere, and says which version of the resources is current", async () => {
  const page = await ask("");
  const policy = page.headers.get("content-security-policy")!;
  expect(policy).toContain("default-src 'self'");
  expect(policy).toContain(`ws://${new URL(world.address).host}`);
  // The match stops at the semicolon, since style-src does allow inline content.
  expect(policy).not.toMatch(/script-src[^;]*'unsafe-inline'/);
  const picture = page.headers.get("link")!.match(/<(.*)>; rel=preload/)![1];
  expect((await ask(picture)).headers.get("cache-control")).toContain("immutable");
  expect((await ask("elsewhere/index.html")).status).toBe(404);
  const versions = (await page.text()).match(/resCfg\/resCfg\?v=\w+/)![0];
  expect((await ask(versions)).headers.get("cache-control")).toContain("immutable");
  // a page from before the last build learns that it has to load anew, and still gets its pictures
  expect((await ask("resCfg/resCfg?v=1.0")).status).toBe(410);
  // Pictures lie outside the folders bound to one build, so an old version gets 200 rather than
  // 410.
  const old = await ask(picture.replace(/v=.*/, "v=1"));
  expect([old.status, old.headers.get("cache-control")]).toEqual([200, expect.stringContaining("no-cache")]);
});
