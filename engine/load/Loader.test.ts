/*
 * Runs the loader on files held in memory and checks what it asks for, what it keeps and whom it
 * tells. Most tests make a `Loader` of their own, so that nothing kept by one can answer another.
 * The last two use the shared `loader`, because pictures on the stage ask that one for their
 * skins. Time passes only when a test updates `timer`.
 */
import { expect, test, vi } from "vitest";
import { setPainter } from "../Painter";
import { Picture } from "../Picture";
import { stage } from "../Stage";
import { Page, type Texture } from "../Texture";
import { timer } from "../Timer";
import { LineError, type Source } from "./fetching";
import { Loader, loader } from "./Loader";

/**
 * `asked` takes down each address before the file is looked up, so requests that fail are counted
 * too. An address that isn't in `files` fails like a missing file.
 */
function fakeSource(files: Record<string, string>) {
  const asked: string[] = [];
  const read = async (url: string) => {
    asked.push(url);
    if (!(url in files)) throw new Error("404");
    return files[url];
  };
  const source: Source = {
    bytes: async url => new TextEncoder().encode(await read(url)).buffer,
    text: read,
    picture: async (url, name) => {
      await read(url);
      // The page bears the name it is kept under, not the address it was read from.
      return new Page(name, 64, 32);
    },
    fontFace: async url => void (await read(url)),
  };
  return { source, asked };
}

test("one request serves all who ask, versions don't hide what is kept, a failure completes once with nothing", async () => {
  const own = new Loader();
  const { source, asked } = fakeSource({ "res/a.json?v=2": '{"a":1}' });
  Object.assign(own, { source, basePath: "res/", formatUrl: (url: string) => `${url}?v=2` });
  // Both ask before the first answer can come, so they must share one request and get the very
  // same object.
  const [first, second] = await Promise.all([own.get("a.json"), own.get("a.json")]);
  expect(first).toBe(second);
  // The version is part of the address asked for, but not of the name under which the file is
  // kept.
  expect(own.find("a.json?v=2")).toBe(first);
  expect(asked).toEqual(["res/a.json?v=2"]);
  const failed = vi.fn();
  own.on("error", own, failed);
  // A failure doesn't reject: the caller gets undefined, and the event tells the name as it was
  // asked for.
  expect(await own.get("b.json")).toBeUndefined();
  expect(failed).toHaveBeenCalledExactlyOnceWith("b.json");
});

test("an atlas gives its pictures under their prefix, with the border that was cut off", async () => {
  const own = new Loader();
  // `image` lists two pages, and `idx: 1` picks the second, b.png. The frame is 10 x 8 on its
  // page, while `sourceSize` gives the whole picture with its empty border.
  const atlas = {
    frames: {
      "x.png": {
        frame: { x: 1, y: 2, w: 10, h: 8, idx: 1 },
        spriteSourceSize: { x: 3, y: 4 },
        sourceSize: { w: 20, h: 16 },
      },
    },
    meta: { image: "a.png,b.png", prefix: "ui/base/" },
  };
  own.source = fakeSource({ "res/a.json": JSON.stringify(atlas), "res/a.png": "", "res/b.png": "" }).source;
  await own.get("res/a.json", { kind: "atlas" });
  const texture = own.find<Texture>("ui/base/x.png")!;
  expect(texture.page.url).toBe("res/b.png");
  // The size with the border, not the 10 x 8 that are drawn.
  expect([texture.width, texture.height]).toEqual([20, 16]);
  expect(own.atlasFrames("res/a.json")).toEqual(["ui/base/x.png"]);
  own.clear("res/a.json");
  // Clearing the atlas takes its pictures along.
  expect(own.find("ui/base/x.png")).toBeUndefined();

  const { source, asked } = fakeSource({ "res/a.json": JSON.stringify(atlas), "res/a.ktx": "", "res/b.ktx": "" });
  Object.assign(own, { source, pageEnding: () => ".ktx" });
  await own.get("res/a.json", { kind: "atlas" });
  // The first request is the atlas itself; both pages after it take the ending from `pageEnding`,
  // in place of their own.
  expect([asked.slice(1), own.find("ui/base/x.png")]).toEqual([["res/a.ktx", "res/b.ktx"], expect.anything()]);
});

test("a picture of an atlas that is needed later comes with all of it", async () => {
  const own = new Loader();
  const frame = { frame: { x: 0, y: 0, w: 8, h: 8 } };
  // `more` tells that y.png lies in a second atlas, b.json. Neither atlas names an image, so the
  // page takes the atlas's own name with .png.
  const base = {
    frames: { "x.png": frame },
    meta: { prefix: "ui/base/", more: { atlas: "b.json", frames: ["y.png"] } },
  };
  const more = { frames: { "y.png": frame }, meta: { prefix: "ui/base/" } };
  const files = {
    "res/a.json": JSON.stringify(base),
    "res/b.json": JSON.stringify(more),
    "res/a.png": "",
    "res/b.png": "",
  };
  const { source, asked } = fakeSource(files);
  own.source = source;
  await own.get("res/a.json", { kind: "atlas" });
  // The second atlas isn't loaded along with the first.
  expect(asked).toEqual(["res/a.json", "res/a.png"]);
  // Asking for the one picture brings b.json and its page.
  expect((await own.get<Texture>("ui/base/y.png"))?.page.url).toBe("res/b.png");
  own.clear("ui/base/y.png");
  // A single picture of an atlas can't be cleared by its own name.
  expect(own.find("ui/base/y.png")).toBeDefined();
});

test("who cancels takes back his own request, and nobody else's", async () => {
  const own = new Loader();
  const names = Array.from({ length: 12 }, (_, i) => `${i}.txt`);
  const { source, asked } = fakeSource(Object.fromEntries(names.map(name => [name, "x"])));
  own.source = source;
  const [first, second] = [vi.fn(), vi.fn()];
  const callers = [{}, {}];
  // The first caller asks for eleven files, 0 to 10; the twelfth is left for the end.
  for (const name of names.slice(0, 11)) own.load(name, { done: first, caller: callers[0] });
  own.load("9.txt", { done: second, caller: callers[1] });
  // one has begun, one is wanted by another, one is asked for by another only, and one by nobody else
  for (const name of ["1.txt", "9.txt"]) own.cancel(name, callers[0]);
  own.cancel("8.txt", callers[1]);
  own.cancel("10.txt", callers[0]);
  // Waits for one more file, so that those before it can finish before the calls are counted.
  await own.get("11.txt", { priority: 4 });
  // Two of the first caller's eleven requests are taken back, which leaves nine. The second caller
  // still gets 9.txt, and his cancelling of 8.txt, which he never asked for, changes nothing.
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([9, 1]);
  expect(asked).not.toContain("10.txt");
});

test("what is in no hurry waits until nothing has been loading for a while", async () => {
  const own = new Loader();
  own.source = fakeSource({ "a.txt": "a", "b.txt": "b" }).source;
  const later = vi.fn();
  let now = 1;
  const wait = (ms: number): void => timer.update((now += ms));
  const asked = own.get("a.txt");
  own.whenQuiet(later);
  await asked;
  wait(300);
  await own.get("b.txt");
  wait(300);
  // 600 ms have passed since a.txt came, but only 300 since b.txt: a new file begins the wait
  // anew.
  expect(later).not.toHaveBeenCalled();
  wait(300);
  expect(later).toHaveBeenCalledOnce();
  own.whenQuiet(later);
  // The line is still quiet, so this one runs at once, without another frame.
  expect(later).toHaveBeenCalledTimes(2);
});

test("what a broken line has kept away comes when it is back, unless its picture has gone", async () => {
  const { source, asked } = fakeSource({ "lost.png": "", "left.png": "" });
  let isBroken = true;
  loader.source = {
    ...source,
    picture: async (url, name) => {
      const page = await source.picture(url, name);
      // Fails only after the request is noted, so `asked` also shows the tries on the broken line.
      if (isBroken) throw new LineError("offline");
      return page;
    },
  };
  const refused = vi.fn();
  loader.on("error", refused, refused);
  const pictures = ["lost.png", "left.png"].map(skin => {
    const picture = stage.addChild(new Picture());
    picture.skin = skin;
    return picture;
  });
  expect(await loader.get("lost.png")).toBeUndefined();
  // Nobody shows left.png any more, so it needn't be fetched again.
  pictures[1].removeSelf();
  isBroken = false;
  // the first frame only begins to count
  for (const passed of [0, 1e9]) timer.update(timer.now + passed);
  await vi.waitFor(() => expect(pictures[0].texture?.url).toBe("lost.png"));
  // Only lost.png is asked for twice, and a broken line isn't reported as an error.
  expect([asked, refused.mock.calls]).toEqual([["lost.png", "left.png", "lost.png"], []]);
  stage.removeChildren();
});

test("a picture's newest skin wins, and a cleared one stays on the card while somebody shows it", async () => {
  const freed: string[] = [];
  setPainter({ freeTexture: (texture: Texture) => freed.push(texture.url) } as never);
  setPainter(undefined);
  // Holds each picture back until the test lets it go, so that the answers can come in the wrong
  // order.
  const delays: Record<string, () => void> = {};
  const { source } = fakeSource({ "a.png": "", "b.png": "" });
  loader.source = {
    ...source,
    picture: async (url, name) => {
      await new Promise<void>(resolve => (delays[url] = resolve));
      return new Page(name, 64, 32);
    },
  };
  const picture = stage.addChild(new Picture());
  const loaded = vi.fn();
  picture.on("loaded", picture, loaded);
  picture.skin = "a.png";
  picture.skin = "b.png";
  delays["b.png"]();
  await vi.waitFor(() => expect(picture.texture?.url).toBe("b.png"));
  // The older skin arrives last. The loader keeps it, but the picture must go on showing b.png and
  // send no second "loaded".
  delays["a.png"]();
  await vi.waitFor(() => expect(loader.find("a.png")).toBeDefined());
  expect(picture.texture?.url).toBe("b.png");
  expect(picture.width).toBe(64);
  expect(loaded).toHaveBeenCalledOnce();

  setPainter({ freeTexture: (texture: Texture) => freed.push(texture.url) } as never);
  loader.clear("b.png");
  // The loader has let go of b.png, but the picture still draws it; its texture is freed only when
  // the picture leaves the stage.
  expect(freed).toEqual([]);
  picture.removeSelf();
  expect(freed).toEqual(["b.png"]);
  setPainter(undefined);
});
