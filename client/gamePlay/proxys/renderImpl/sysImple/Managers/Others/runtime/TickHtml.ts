import { ScriptComponent } from "#engine/controls/ScriptComponent";
import { timer } from "#engine/Timer";
import type { HtmlText } from "#engine/text/HtmlText";

const PERIOD = 30;

/** Tags, which are there from the beginning, and characters, which come one by one. */
const pieces = /<[^>]*>|&#?\w+;|./gsu;

/** Writes a rich text letter by letter. */
export class TickHtml extends ScriptComponent<HtmlText> {
  private _pieces: readonly string[] = [];
  private _shown = 0;
  private _count = 0;

  /** Begins to write a text, in the place of what was there. */
  tickHtml(html: string): void {
    this._pieces = html.match(pieces) ?? [];
    this._count = this._pieces.filter(piece => !isTag(piece)).length;
    this._shown = 0;
    timer.loop(PERIOD, this, this.tick);
    this.tick();
  }

  private tick(): void {
    this._shown += 1;
    let left = this._shown;
    this.owner!.html = this._pieces.filter(piece => isTag(piece) || left-- > 0).join("");
    if (this._shown >= this._count) timer.clear(this, this.tick);
  }
}

const isTag = (piece: string): boolean => piece.length > 1 && piece.startsWith("<");
