// Builds the content, and with --client the page too. --types stops after what the compiler needs.
import { createHash } from "node:crypto";
import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { artStep } from "./art/step";
import { clientStep } from "./client/step";
import { companionsStep } from "./companions/step";
import { curiosStep } from "./curios/step";
import { declarationsStep } from "./declarations/step";
import { divineGearStep } from "./divineGear/step";
import { farmStep } from "./farm/step";
import { fatesStep } from "./fates/step";
import { root, stampOf, writeFile } from "./files";
import { gemsStep } from "./gems/step";
import { guildSkillsStep } from "./guildSkills/step";
import { heroesStep } from "./heroes/step";
import { inscriptionsStep } from "./inscriptions/step";
import { matchThreeStep } from "./matchThree/step";
import { modelsStep } from "./models/step";
import { picksStep } from "./picks/step";
import { relicsStep } from "./relics/step";
import { ContentError, type Step } from "./Step";
import { scenesStep } from "./scenes/step";
import { schemasStep } from "./schemas/step";
import { soundsStep } from "./sounds/step";
import { stonesStep } from "./stones/step";
import { tablesStep } from "./tables/step";
import { textStep } from "./text/step";
import { treasuresStep } from "./treasures/step";
import { takeTurns } from "./turns";
import { versionsStep } from "./versions/step";
import { lookAgain } from "./watched";

const typeSteps = [schemasStep, scenesStep, declarationsStep];
// all steps before the tables write rows of their own, and the versions cover all that came before them
const contentSteps = [
  heroesStep,
  companionsStep,
  fatesStep,
  stonesStep,
  curiosStep,
  gemsStep,
  inscriptionsStep,
  relicsStep,
  treasuresStep,
  divineGearStep,
  farmStep,
  guildSkillsStep,
  matchThreeStep,
  picksStep,
  modelsStep,
  tablesStep,
  artStep,
  textStep,
  soundsStep,
  versionsStep,
];

/** Runs a step unless nothing that it reads has changed since it last succeeded, here or in another process. */
async function build(step: Step): Promise<void> {
  const done = join(root, "build/stamps", step.name);
  const stamp = () => createHash("sha1").update(stampOf(step.reads)).digest("hex");
  const isDone = (now: string) => existsSync(done) && readFileSync(done, "utf8") === now;
  if (isDone(stamp())) return;
  await takeTurns(`${done}.lock`, async () => {
    const now = stamp();
    if (isDone(now)) return;
    const start = performance.now();
    await step.run();
    lookAgain();
    writeFile(done, now);
    console.log(`built ${step.name} in ${Math.round(performance.now() - start)} ms`);
  });
}

interface BuildOptions {
  /** Only what the compiler needs. */
  types?: boolean;
  client?: boolean;
  /** Mistakes in the content are told, and what they concern stays as it was. */
  patient?: boolean;
}

export async function buildContent({ types, client, patient }: BuildOptions = {}): Promise<void> {
  const steps = types ? typeSteps : [...typeSteps, ...contentSteps, ...(client ? [clientStep] : [])];
  for (const step of steps)
    try {
      await build(step);
    } catch (error) {
      if (!patient || !isMistake(error)) throw error;
      tellMistake(error);
    }
}

/** Whether somebody has made a mistake in the content, not the builder. */
const isMistake = (error: unknown): error is ContentError | AggregateError =>
  error instanceof ContentError || error instanceof AggregateError;

function tellMistake(error: ContentError | AggregateError): void {
  for (const one of error instanceof AggregateError ? error.errors : [error]) console.error((one as Error).message);
}

if (process.argv[1] && join(process.argv[1]) === join(root, "builder/build.ts")) {
  try {
    await buildContent({ types: process.argv.includes("--types"), client: process.argv.includes("--client") });
  } catch (error) {
    if (!isMistake(error)) throw error;
    tellMistake(error);
    process.exit(1);
  }
}
