import { buildContent } from "#builder/build";

/** Builds the content once before all tests. */
export default async function prepare(): Promise<void> {
  // somebody's half-written scene doesn't keep others from their tests
  await buildContent({ client: process.argv.includes("road"), patient: !process.env.CI });
}
