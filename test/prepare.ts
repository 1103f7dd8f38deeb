import { buildContent } from "#builder/build";

/** Builds the content once before all tests. */
export default async function prepare(): Promise<void> {
  await buildContent({ client: process.argv.includes("road") });
}
