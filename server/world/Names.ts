import { existsSync, readFileSync } from "node:fs";
import { Bytes } from "#client/simAPI/Bytes";

const mostBytes = 30;
const letters = /^[a-zA-Z0-9\u4e00-\u9fa5]+$/;

/** What the client says to a refused name, by its code. */
const TOO_LONG = 240;
const FORBIDDEN = 242;

/** The rules for names that players choose; the client keeps the same ones. */
export class Names {
  private _bannedWords?: string[];

  constructor(private readonly _file: string) {}

  /** Why a name can't be taken, as the code that the client knows; nothing when it is fine. */
  findError(name: string): number | undefined {
    if (Buffer.byteLength(name) > mostBytes) return TOO_LONG;
    const upper = name.toUpperCase();
    if (!letters.test(name) || this.bannedWords.some(word => upper.includes(word))) return FORBIDDEN;
    return undefined;
  }

  private get bannedWords(): string[] {
    this._bannedWords ??= existsSync(this._file) ? readWords(readFileSync(this._file)) : [];
    return this._bannedWords;
  }
}

function readWords(file: Uint8Array): string[] {
  const data = new Bytes(file);
  data.uncompress();
  data.readUTF();
  return data
    .readUTFBytes(data.readInt())
    .split("\r\n")
    .filter(Boolean)
    .map(word => word.toUpperCase());
}
