import type { Panel } from "#engine/controls/Panel";
import type { VBox } from "#engine/controls/VBox";
import { timer } from "#engine/Timer";
import type { ChatLine } from "./ChatLine";
import { ChatMsgItem } from "./ChatMsgItem";
import { ChatType } from "./ChatType";
import { SysMsgItem } from "./SysMsgItem";

type Row = ChatMsgItem | SysMsgItem;

const MOST = 100;
/** Milliseconds of a frame that may go into rows. */
const BUDGET = 33;
/** Rows so far out of sight are not drawn. */
const MARGIN = 100;

const systemChannels = new Set<number>([ChatType.SYS_BOX, ChatType.SYS_BOX_2, ChatType.NOTICE]);

function makeRow(line: ChatLine): Row {
  const isSystem = systemChannels.has(line.btChatType) || (line.btChatType === ChatType.GUILD && !line.szName);
  const row = isSystem ? SysMsgItem.take() : ChatMsgItem.take();
  row.dataSource = line;
  return row;
}

/** Lines as rows one below the other, the newest in sight. Long lists are made over several frames. */
export class ChatRows {
  private _rows: Row[] = [];
  private _waiting: readonly ChatLine[] = [];
  /** Rows that come on the stage together. */
  private _made: Row[] = [];

  constructor(
    private readonly _panel: Panel,
    private readonly _box: VBox,
  ) {
    _box.countHidden = true;
    _panel.scrollBar.on("change", this, this.hideOthers);
  }

  /** Shows these lines in place of those before. */
  show(lines: readonly ChatLine[]): void {
    for (const row of this._made) row.free();
    this._made = [];
    this._waiting = lines;
    this.makeSome();
  }

  private makeSome(): void {
    const start = performance.now();
    while (this._waiting.length && performance.now() - start <= BUDGET) {
      this._made.push(makeRow(this._waiting[0]));
      this._waiting = this._waiting.slice(1);
    }
    if (this._waiting.length) timer.frameOnce(1, this, this.makeSome);
    else this.replace();
  }

  private replace(): void {
    timer.clear(this, this.makeSome);
    for (const row of this._rows) row.free();
    this._rows = this._made;
    this._made = [];
    for (const row of this._rows) this._box.addChild(row);
    this.scrollLater();
  }

  /** Adds a line below the others. */
  add(line: ChatLine): void {
    // it comes with those that are still being made
    if (this._waiting.length) return void (this._waiting = [...this._waiting, line]);
    if (this._rows.length >= MOST) this._rows.shift()!.free();
    const row = makeRow(line);
    this._rows.push(row);
    this._box.addChild(row);
    this.scrollLater();
  }

  /** The rows have their places two frames later. */
  private scrollLater(): void {
    timer.frameOnce(2, this, this.scrollToEnd);
  }

  private scrollToEnd(): void {
    this._panel.scrollTo(this._panel.scrollBar.max);
    this.hideOthers();
  }

  private hideOthers(): void {
    const { scrollBar, height } = this._panel;
    const from = scrollBar.value - MARGIN;
    const to = scrollBar.value + height + MARGIN;
    for (const row of this._rows) row.visible = row.y + row.height > from && row.y < to;
  }
}
