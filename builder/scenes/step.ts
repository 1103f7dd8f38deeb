import type { Step } from "../Step";

/** Screen classes for the compiler and the scene configuration for the client. */
export const scenesStep: Step = {
  name: "scenes",
  reads: ["builder/scenes", "content/scenes"],
  run() {},
};
