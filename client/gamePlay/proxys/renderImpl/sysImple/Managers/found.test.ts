/*
 * Checks that a class with a file somewhere under `client` also has one in the folder that
 * `packages` names for it; names without a file pass.
 */
import { expect, test } from "vitest";
import { listFiles } from "#builder/files";
import { packages } from "./found";

test("classes that have been built lie where they are looked for", () => {
  const files = listFiles("client").map(file => file.replace(/^.*?\/client\//, "").replace(/\.ts$/, ""));
  const astray = Object.entries(packages).filter(([name, folder]) => {
    const built = files.filter(file => file.endsWith(`/${name}`));
    return built.length && !built.includes(`${folder.replaceAll(".", "/")}/${name}`);
  });
  expect(astray).toEqual([]);
});
