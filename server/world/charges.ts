import { seconds } from "./clock";

/** Something of which there is one more after a while, such as free refreshes: what is left, and since when one waits. */
export interface Charges {
  left: number;
  since: number;
}

/** Adds what has come since then; there are never more than `most`. */
export function recover(charges: Charges, most: number, every: number): void {
  const now = seconds();
  const come = Math.min(Math.floor((now - charges.since) / every), Math.max(0, most - charges.left));
  charges.left += come;
  charges.since = charges.left < most ? charges.since + come * every : now;
}
