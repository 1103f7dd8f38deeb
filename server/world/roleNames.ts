import { hasBannedWord } from "#client/game/resource/format/bannedWords";
import { bannedWords } from "./bannedWords";

const mostBytes = 30;
const letters = /^[a-zA-Z0-9\u4e00-\u9fa5]+$/;

/** What the client says to a refused name, by its code. */
const TOO_LONG = 240;
const FORBIDDEN = 242;

/** Why players can't take a name, as the code that the client knows; nothing when it is fine. The client keeps the same rules. */
export function findNameError(name: string): number | undefined {
  if (Buffer.byteLength(name) > mostBytes) return TOO_LONG;
  return !letters.test(name) || hasBannedWord(name, bannedWords()) ? FORBIDDEN : undefined;
}
