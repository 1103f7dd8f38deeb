/*
 * Turns every score file into encoded sounds. All scores are read before a workshop opens, then
 * each is handed to it in turn with a key and a way to make its sound.
 */
import { readFileSync } from "node:fs";
import { relative } from "node:path";
import { listFiles, root } from "../files";
import type { ContentError, Step } from "../Step";
import { contentOf, Workshop } from "../Workshop";
import { sampleRate } from "./instruments";
import { makeMp3Writer } from "./mp3";
import { play } from "./play";
import { readScores } from "./score";

const tools = "builder/sounds";
const scores = "content/sounds";

/** Music and sound effects, played from their scores. */
export const soundsStep: Step = {
  name: "sounds",
  reads: [tools, "builder/Workshop.ts", scores],
  async run() {
    const errors: ContentError[] = [];
    const files = listFiles(scores).filter(file => file.endsWith(".score"));
    const read = files.flatMap(file => readScores(readFileSync(file, "utf8"), relative(root, file), errors));
    // Mistakes from all files are gathered first, so one run tells them together, and no workshop
    // is open yet that would need closing.
    if (errors.length) throw new AggregateError(errors);
    const workshop = new Workshop("sounds");
    const encode = await makeMp3Writer(sampleRate);
    const code = contentOf([tools]);
    for (const score of read) {
      // browsers tell a sound by its content, whatever its name ends with
      const address = `sound/${score.name}`;
      // Playing and encoding sit in the callback, so they run only if the workshop calls it.
      await workshop.make(address, code + JSON.stringify(score), () => new Map([[address, encode(play(score))]]));
    }
    await workshop.close();
  },
};
