import type { Step } from "../Step";

/** Message types for the compiler and the schema files for the client. */
export const schemasStep: Step = {
  name: "schemas",
  reads: ["builder/schemas", "content/protobuf"],
  run() {},
};
