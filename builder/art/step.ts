import type { Step } from "../Step";

/** Atlases, loose pictures and bitmap fonts. */
export const artStep: Step = {
  name: "art",
  reads: ["builder/art", "content/art"],
  run() {},
};
