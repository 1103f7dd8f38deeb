import { charactersOf } from "./measure";

/** What a player may type. */
export interface TypingRules {
  /** The allowed characters, as in "a-zA-Z0-9"; all when it is empty. */
  restrict: string;
  /** How many characters there may be; 0 sets no limit. */
  maxChars: number;
  multiline: boolean;
}

/** Leaves out of a typed or pasted text what the rules don't allow. */
export function allowed(text: string, { restrict, maxChars, multiline }: TypingRules): string {
  let result = text.replace(/\r\n?/g, "\n");
  if (!multiline) result = result.replace(/\n/g, "");
  if (restrict) result = result.replace(new RegExp(`[^${restrict.replace(/[\\[\]^]/g, "\\$&")}]`, "gu"), "");
  return maxChars > 0 ? charactersOf(result).slice(0, maxChars).join("") : result;
}
