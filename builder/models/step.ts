import type { Step } from "../Step";

/** Skeletons of heroes, monsters and effects. */
export const modelsStep: Step = {
  name: "models",
  reads: ["builder/models", "content/models"],
  run() {},
};
