import type { Step } from "../Step";

/** The table pack and the name pack. */
export const tablesStep: Step = {
  name: "tables",
  reads: ["builder/tables", "content/tables"],
  run() {},
};
