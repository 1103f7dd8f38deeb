import type { Container } from "#engine/Container";

/** A speech bubble that types its text. */
export class SpeakBubble {
  static getBubble(): SpeakBubble {
    return new SpeakBubble();
  }

  showBubble(_text: string, _parent: Container, _x: number, _y: number, closed?: () => void): void {
    closed?.();
  }
  /** Shows the rest of the text at once. */
  checkFinishWordType(): void {}
  /** Ends without a word to anybody. */
  terminate(): void {}
}
