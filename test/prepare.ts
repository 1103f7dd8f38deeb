import { existsSync, mkdtempSync } from "node:fs";
import { rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { buildContent } from "#builder/build";
import { out } from "#builder/files";

/**
 * Builds the content once before all tests, and gives them a folder for temporary files.
 * @returns what removes that folder after them
 */
export default async function prepare(): Promise<() => Promise<void>> {
  const folder = mkdtempSync(join(tmpdir(), "tests-"));
  process.env.TMPDIR = folder;
  // somebody's half-written scene doesn't keep others from their tests
  await buildContent({ client: process.argv.includes("road") || !existsSync(out.web), patient: !process.env.CI });
  return () => rm(folder, { recursive: true, force: true, maxRetries: 5 });
}
