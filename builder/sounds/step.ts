import type { Step } from "../Step";

/** Music and sound effects. */
export const soundsStep: Step = {
  name: "sounds",
  reads: ["builder/sounds", "content/sounds"],
  run() {},
};
