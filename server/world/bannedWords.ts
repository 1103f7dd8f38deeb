/*
 * Unpacks a word list from a file on the first call and keeps it for later ones.
 */
import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { Bytes } from "#client/simAPI/Bytes";
import { root } from "../settings";

let words: readonly string[] | undefined;

/** The words that the client knows too, in upper case. */
export function bannedWords(): readonly string[] {
  const file = join(root, "build/res/template/bannedWords");
  // An empty list is kept too, so a file added later counts only after a restart.
  words ??= existsSync(file) ? readWords(readFileSync(file)) : [];
  return words;
}

function readWords(file: Uint8Array): string[] {
  const data = new Bytes(file);
  data.uncompress();
  // Moves past a string that stands before the length.
  data.readUTF();
  return data
    .readUTFBytes(data.readInt())
    .split("\r\n")
    .filter(Boolean)
    .map(word => word.toUpperCase());
}
