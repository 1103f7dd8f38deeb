/*
 * Checks how an address becomes the one to fetch: which variant is chosen, which version is added,
 * and which ending the pages of an atlas get. The outcome depends on the versions read and on the
 * game arguments, painter, device and app shell, which are shared by the whole process. These are
 * looked up at each call, so one instance can be tried under changing conditions, and they must be
 * reset after each test.
 */
import { afterEach, expect, test } from "vitest";
import { writeVersions } from "#client/game/resource/format/versions";
import { ByteArray } from "#client/simAPI/ByteArray";
import { device } from "#engine/host/device";
import type { AtlasData } from "#engine/load/atlas";
import { type Painter, setPainter } from "#engine/Painter";
import { pageEnding, VersionedUrls } from "./VersionedUrls";

afterEach(() => {
  globalThis.gameArgs = undefined;
  globalThis.appShell = undefined;
  setPainter(undefined);
  Object.assign(device, { android: false });
});

test("addresses get the version and the variant of their key", () => {
  const urls = new VersionedUrls("1.0");
  // Before any versions are read, only the versions file itself has a version, the one given to
  // the constructor.
  expect(urls.customFormat("resCfg/resCfg")).toBe("resCfg/resCfg?v=1.0");
  expect(urls.customFormat("ui/a.png")).toBe("ui/a.png");

  // A folder's entry stands for the files in it: `avatar/1001/1001.sk` has the key `avatar/1001`.
  // Version 0 counts as none.
  const versions = {
    "ui/a&b.png": { version: 7 },
    "ui/none.png": { version: 0 },
    "avatar/1001": { version: 3, isKTX: true },
    "effect/77": { version: 4, isHX: true },
    "effect_hx/77": { version: 5 },
    "avatar/1001.ktx": { version: 6 },
  };
  const file = new ByteArray(writeVersions(new Map(Object.entries(versions)))._byteView_);
  urls.read(file);
  const cases = (expected: Record<string, string>): void => {
    for (const [url, formatted] of Object.entries(expected)) expect(urls.customFormat(url)).toBe(formatted);
  };
  cases({
    "ui/a&b.png": "ui/a&b.png?v=7",
    "ui/a&b.png?v=old": "ui/a&b.png?v=old",
    "ui/none.png": "ui/none.png",
    "avatar/1001/1001.sk": "avatar/1001/1001.sk?v=3",
    "effect/77/start/A1.json": "effect/77/start/A1.json?v=4",
  });

  // The variant changes address and key together, so the version is 5 from `effect_hx/77`, not 4.
  // The astc argument alone changes nothing while no painter shows such textures.
  globalThis.gameArgs = { hx: "1", astc: "1" };
  cases({ "effect/77/77.sk": "effect_hx/77/77.sk?v=5", "avatar/1001/1001.png": "avatar/1001/1001.png?v=3" });
  // Now pictures whose entry is marked as KTX change, and take version 6 from the `.ktx` key. The
  // `.sk` file is no picture, and `ui/a&b.png` has no mark.
  setPainter({ compressed: { astc: true } } as Painter);
  cases({
    "avatar/1001/1001.png": "avatar/1001/1001.ktx?v=6",
    "avatar/1001/1001.sk": "avatar/1001/1001.sk?v=3",
    "ui/a&b.png": "ui/a&b.png?v=7",
  });
  // In an app the version is left out, but the variant is still chosen.
  globalThis.appShell = {} as never;
  cases({ "avatar/1001/1001.png": "avatar/1001/1001.ktx", "ui/a&b.png": "ui/a&b.png" });
});

test("atlases have compressed pages where the device can show them", () => {
  const both = { astc: true, compressTextureAndroid: true };
  const ending = (meta: AtlasData["meta"], compressed: Painter["compressed"]): string => {
    setPainter({ compressed } as Painter);
    return pageEnding(meta);
  };
  expect(ending(both, { astc: true, etc2: true }), "on a PC").toBe(".png");
  Object.assign(device, { android: true });
  expect(ending(both, { astc: true, etc2: false })).toBe(".ktx");
  expect(ending(both, { astc: false, etc2: false })).toBe(".png");
  expect(ending({ compressTextureAndroid: true }, { astc: false, etc2: true })).toBe(".ktx");
  // The atlas and the painter must agree on the same format; astc pages are of no use to a painter
  // with etc2 only.
  expect(ending({ astc: true }, { astc: false, etc2: true })).toBe(".png");
});

test("versions may be written in any XML", () => {
  // The entry in the comment must not count, or `ui/a.png` could get 1 instead of 7. The others
  // vary order, attributes, spaces, CDATA and character references: `&#47;` is a slash and
  // `&#x2e;` a dot.
  const document = new TextEncoder().encode(`<?xml version="1.0"?>
    <res-list count="2">
      <!-- <res><resPath>ui/a.png</resPath><resVer>1</resVer></res> -->
      <res id="1"><resVer>7</resVer><resPath type="file"> ui/a.png </resPath><isKTX/></res>
      <res id="2"><resPath><![CDATA[ui/b&c.png]]></resPath ><resVer>8</resVer></res>
      <res id="3"><resPath>ui&#47;d&#x2e;png</resPath><resVer>9</resVer></res>
    </res-list>`);
  const file = new ByteArray();
  file.writeUTF("");
  // The length is that of the encoded bytes, not of the characters.
  file.writeInt(document.length);
  file.writeArrayBuffer(document);
  // Writing has left the position at the end, and reading starts from it.
  file.position = 0;
  const urls = new VersionedUrls();
  urls.read(file);
  const names = ["ui/a.png", "ui/b&c.png", "ui/d.png"];
  expect(names.map(name => urls.versionOf(name))).toEqual(["7", "8", "9"]);
});

test("a versions file with a wrong entry is refused", () => {
  const file = new ByteArray(writeVersions(new Map([["a", { version: Number.NaN }]]))._byteView_);
  // `versionOf` would treat NaN like no version and quietly drop it from the address, so reading
  // has to fail instead.
  expect(() => new VersionedUrls().read(file)).toThrow("NaN");
});
