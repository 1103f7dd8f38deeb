import { record } from "./records";

/** What is kept of a role beside its row: `lastDay` is the last one on which he played. */
export const roleRecord = record("role", () => ({ vipLevel: 0, renames: 0, lastDay: 0 }));
