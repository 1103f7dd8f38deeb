const EURO = 0x20ac;
/** Between the codes in the text that fills the tables, so that an unused code cannot swallow its neighbour. */
const NEW_LINE = 10;

/**
 * Converts between characters and their codes in the GBK character set: lead byte times 256 plus trail byte. The tables
 * are filled when the first such character is met, since that takes longer than a start should wait.
 */
export class GBK {
  private static _codes = new Map<string, number>();
  private static _chars = new Map<number, string>();

  /** Fills both tables, once. */
  static initData(): void {
    if (this._codes.size > 0) return;
    const codes: number[] = [];
    const bytes: number[] = [];
    for (let lead = 0x81; lead <= 0xfe; lead++) {
      for (let trail = 0x40; trail <= 0xfe; trail++) {
        codes.push(lead * 256 + trail);
        bytes.push(lead, trail, NEW_LINE);
      }
    }
    const chars = new TextDecoder("gbk").decode(new Uint8Array(bytes)).split("\n");
    codes.forEach((code, i) => {
      if (chars[i].length === 1 && !isUnused(chars[i])) this.add(code, chars[i]);
    });
  }

  private static add(code: number, char: string): void {
    this._chars.set(code, char);
    if (!this._codes.has(char)) this._codes.set(char, code);
  }

  /** True for the codes that stand for themselves: ASCII and the euro sign. */
  static isAscii(code: number): boolean {
    return (code >= 0 && code <= 127) || code === EURO;
  }

  /** The code of the text's first character. */
  static getCode(text: string): number | undefined {
    const unit = text.charCodeAt(0);
    if (this.isAscii(unit)) return unit;
    this.initData();
    return this._codes.get(text.charAt(0));
  }

  static getChar(code: number): string | undefined {
    if (this.isAscii(code)) return String.fromCharCode(code);
    this.initData();
    return this._chars.get(code);
  }

  /** The text's bytes; a question mark stands for what GBK does not have. */
  static encode(text: string): Uint8Array {
    const bytes: number[] = [];
    for (const char of text) {
      const code = char.length === 1 ? this.getCode(char) : undefined;
      if (code === EURO) bytes.push(0x80);
      else if (code === undefined) bytes.push(0x3f);
      else if (code < 128) bytes.push(code);
      else bytes.push(code >> 8, code & 255);
    }
    return Uint8Array.from(bytes);
  }

  /** The text in these bytes, up to the first zero byte. */
  static decode(bytes: Uint8Array): string {
    let text = "";
    for (let i = 0; i < bytes.length && bytes[i] !== 0; i++) {
      const byte = bytes[i];
      if (byte < 0x80) text += String.fromCharCode(byte);
      else if (byte === 0x80) text += String.fromCharCode(EURO);
      else text += this.getChar(byte * 256 + bytes[++i]) ?? "\ufffd";
    }
    return text;
  }
}

/** Codes without a character decode to the replacement character or into the private area. */
function isUnused(char: string): boolean {
  return char === "\ufffd" || (char >= "\ue000" && char <= "\uf8ff");
}
