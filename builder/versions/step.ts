import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join, relative } from "node:path";
import { deflateSync } from "node:zlib";
import { versionKey, writeVersions } from "#client/game/resource/format/versions";
import { listFiles, out, withSlashes, writeFile } from "../files";
import type { Step } from "../Step";

/** The versions file stands here; it has none itself. */
const own = "resCfg";

/** Files that lie beside a picture, which is asked for by its own name. */
const isOtherForm = (file: string): boolean => /\.(png|jpe?g)\.webp$/.test(file);

const built = (): string[] =>
  existsSync(out.res) ? readdirSync(out.res).flatMap(name => (name === own ? [] : [join(out.res, name)])) : [];

/** A number that is another one when the content is; short, since thousands of them are the first thing that a player loads. */
function versionOf(files: string[]): number {
  const hash = createHash("sha1");
  for (const file of files) hash.update(readFileSync(file));
  return hash.digest().readUIntBE(0, 3) || 1;
}

/** Tells the client which version of each built resource is current, so that browsers may keep them for good. */
export const versionsStep: Step = {
  name: "versions",
  get reads() {
    return ["builder/versions", "client/game/resource/format/versions.ts", ...built()];
  },
  run() {
    const filesByKey = new Map<string, string[]>();
    for (const file of built().flatMap(listFiles)) {
      if (isOtherForm(file)) continue;
      const key = versionKey(withSlashes(relative(out.res, file)));
      filesByKey.set(key, [...(filesByKey.get(key) ?? []), file]);
    }
    const versions = new Map(Array.from(filesByKey, ([key, files]) => [key, { version: versionOf(files) }]));
    writeFile(join(out.res, own, own), deflateSync(writeVersions(versions)._byteView_, { level: 9 }));
  },
};
