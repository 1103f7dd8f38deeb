import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ItemRecord } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Pool } from "#engine/Pool";
import { guard } from "#engine/report";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { ACGRender } from "../../ACGRender";
import { gamePlay } from "../../gamePlay";
import { type FloatingLine, HtmlLine, TextLine } from "./floatingLines";
import { RTTool } from "./RTTool";

/** The parameters of an operation's result, which its text may show. */
export interface OperResult {
  nParam1?: number;
  nParam2?: number;
  nParam3?: number;
  szParam4?: string;
  szParam5?: string;
  szParam6?: string;
}

/** Hears the result of a command. Whoever gives `SILENT` back tells the player himself, or has nothing to tell. */
export type OperHandler = (commandId: string, code: number, body?: OperResult) => unknown;
export const SILENT = Symbol("silent");

const RESULT_TEXTS = "mydb_tishipiaozi_tbl";
/** What stands for [1] to [6] in a result's text. */
const parameters = ["nParam1", "nParam2", "nParam3", "szParam4", "szParam5", "szParam6"] as const;

/** What a line has told, to be told again. */
type Gain = Pick<HtmlLine, "html" | "wealth">;

/** The currencies whose changes are told. */
const wealthNames: { [type: number]: string } = {
  [-1]: "PK值",
  1: "经验",
  3: "金币",
  5: "元宝",
  12: "天梯积分",
  13: "隐士徽章",
  15: "阅历",
  20: "声望",
  22: "残魄",
  23: "精力",
};

/** Milliseconds between two lines, and how long each stays. */
const PACE = 160;
const STAY = 1400;
/** When more lines than these wait they come faster, so that the player hears of things while they are new. */
const PATIENT = 10;
/** So many milliseconds after a reward, a server may still tell of the currencies in it. */
const LATE = 300;
/** Lines on show; one more sends the oldest away. */
const MOST = 5;
const LINE_HEIGHT = 44;

/** Tells the player something in passing: short texts float up over every screen, one after the other, and fade. */
export class SendMsgTools {
  /** Where the newest line stands; made with the first one. */
  private static boxMsgText?: Container;
  /** The lines on show, the newest last. */
  static readonly msgTexts: FloatingLine[] = [];

  private static readonly _awaitTxt: FloatingLine[] = [];
  private static _lastAddT = 0;
  /** Until then a screen shows what is gained. */
  private static _dropsUntil = 0;
  /** What `holdGains` keeps, and until when more is added to it. */
  private static _held: Gain[] = [];
  private static _holdsUntil = 0;
  private static readonly _flyT = 350;
  private static readonly _operHandlers = new Map<string, Set<OperHandler>>();

  // ---- results of operations

  /** Lets a feature hear every result of a command, before its text shows. */
  static addOperMsgHandler(commandId: string, handler: OperHandler): void {
    const handlers = SendMsgTools._operHandlers.get(commandId);
    if (handlers) handlers.add(handler);
    else SendMsgTools._operHandlers.set(commandId, new Set([handler]));
  }

  /** Tells the features of a result and shows its text. */
  static msgByOper(commandId: string, code: number, body?: OperResult, silent = false): void {
    const text = findText(`${commandId}.${code}`);
    let isTold = silent;
    for (const handler of [...(SendMsgTools._operHandlers.get(commandId) ?? [])])
      guard(undefined, () => {
        if (handler(commandId, code, body) === SILENT) isTold = true;
      });
    if (text === undefined) SendMsgTools.message(`操作返回：id->${commandId} 结果->${code}`);
    else if (text && text !== "0" && !isTold) SendMsgTools.message(body ? fillIn(text, body) : text);
  }

  // ---- kinds of messages

  static message(text: string, color?: string): void {
    const line = Pool.take<TextLine>("sysMsgText") ?? new TextLine();
    line.setText(text, color);
    SendMsgTools.pushMsg(line);
  }

  /** A gained item, when its row wants it told. */
  static messageItem(item: ItemRecord): void {
    const row = item.templateInfo ?? gamePlay("QueryTools").readItemTemplate(item).templateInfo;
    if (!row.tipGot) return;
    item.dwCount ||= 1;
    const color = gamePlay("QualityType").getColor(row.quality);
    const html = RTTool.cStr("获得", "#ffffff") + RTTool.cStr(`${row.name}*${item.dwCount}`, color);
    SendMsgTools.markGain(SendMsgTools.messageHtml(html));
  }

  /** A change of a currency. Those that follow each other quickly are added up in one line. */
  static messageWealth(type: number, change: number, showGains = true): void {
    if (!wealthNames[type] || !change || (change > 0 && (!showGains || timer.now < SendMsgTools._dropsUntil))) return;
    const newest = SendMsgTools.newest;
    const before = newest instanceof HtmlLine && newest.wealth?.type === type ? newest.wealth.total : 0;
    const goesOn = before !== 0 && before > 0 === change > 0;
    const total = goesOn ? before + change : change;
    const html = wealthText(type, total);
    const line = goesOn ? SendMsgTools.rewrite(newest as HtmlLine, html) : SendMsgTools.messageHtml(html);
    line.wealth = { type, total };
    if (total > 0) SendMsgTools.markGain(line);
  }

  /** All gained attributes in one line. */
  static messageAttrs(attrs: readonly { type: number; value: number }[]): void {
    const AttrType = gamePlay("AttrType");
    const texts = attrs.map(({ type, value }) => `${AttrType.toName(type, false)}+${AttrType.toStr(type, value)}  `);
    SendMsgTools.message(texts.join(""));
  }

  private static messageHtml(html: string): HtmlLine {
    const line = Pool.take<HtmlLine>("sysMsgHtml") ?? new HtmlLine();
    line.setText(html);
    SendMsgTools.pushMsg(line);
    return line;
  }

  private static get newest(): FloatingLine | undefined {
    return SendMsgTools._awaitTxt.at(-1) ?? SendMsgTools.msgTexts.at(-1);
  }

  /** The newest line says something else, and stays as long as if it had just come. */
  private static rewrite(line: HtmlLine, html: string): HtmlLine {
    line.setText(html);
    if (SendMsgTools.msgTexts.includes(line)) {
      Tween.clearAll(line);
      line.alpha = 1;
      line.scale(fitting(line));
      SendMsgTools.fadeOutMsg(line, STAY);
    }
    return line;
  }

  // ---- gains that come too early

  /** Takes back what was gained just now, for screens that show it themselves. */
  static dropGains(): void {
    SendMsgTools._dropsUntil = timer.now + LATE;
    SendMsgTools.takeBack(() => true);
  }

  /**
   * Takes back what was gained just now, for screens on which the player still sees how he gained it. What this gives tells
   * him then, unless something else has shown it meanwhile.
   * @param shown the currencies that he sees there anyway, by their types in the wallet
   */
  static holdGains(shown: readonly number[] = []): () => void {
    const held = SendMsgTools.takeNew();
    SendMsgTools._held = held;
    SendMsgTools._holdsUntil = timer.now + LATE;
    return () => {
      if (SendMsgTools._held === held) SendMsgTools._holdsUntil = 0;
      const gains = held.splice(0);
      if (timer.now < SendMsgTools._dropsUntil) return;
      const sums = new Map<number, number>();
      for (const { wealth } of gains)
        if (wealth && !shown.includes(wealth.type)) sums.set(wealth.type, (sums.get(wealth.type) ?? 0) + wealth.total);
      for (const [type, total] of sums) SendMsgTools.messageHtml(wealthText(type, total));
      for (const { html, wealth } of gains) if (!wealth) SendMsgTools.messageHtml(html);
    };
  }

  /** Takes back what was gained just now of these currencies, for screens that show it later. */
  static dropWealth(types: readonly number[]): void {
    const isMeant = ({ wealth }: Gain): boolean => wealth !== undefined && types.includes(wealth.type);
    const { _held: held } = SendMsgTools;
    SendMsgTools.takeBack(line => isMeant(line) && timer.now - line.gainedAt < LATE);
    held.splice(0, held.length, ...held.filter(gain => !isMeant(gain)));
  }

  private static markGain(line: HtmlLine): void {
    line.gainedAt = timer.now;
    if (timer.now < SendMsgTools._holdsUntil) SendMsgTools._held.push(...SendMsgTools.takeNew());
  }

  private static takeNew(): Gain[] {
    return SendMsgTools.takeBack(({ gainedAt }) => timer.now - gainedAt < LATE);
  }

  /** Takes lines of several colours away, whether they wait or are on show, and gives what they told. */
  private static takeBack(isMeant: (line: HtmlLine) => boolean): Gain[] {
    const { _awaitTxt: waiting, msgTexts: shown } = SendMsgTools;
    const isTaken = (line: FloatingLine): line is HtmlLine => line instanceof HtmlLine && isMeant(line);
    const taken = [...shown, ...waiting].filter(isTaken);
    waiting.splice(0, waiting.length, ...waiting.filter(line => !isTaken(line)));
    for (const line of taken) SendMsgTools.removeMessage(line);
    return taken.map(({ html, wealth }) => ({ html, wealth }));
  }

  // ---- showing them in turn

  private static initBox(): Container {
    return Object.assign(new Container().size(100, 1), { mouseEnabled: false, centerX: 0, bottom: 555 });
  }

  private static pushMsg(line: FloatingLine): void {
    SendMsgTools._awaitTxt.push(line);
    SendMsgTools.showNext();
  }

  /** Milliseconds from one line to the next; each has at least a frame for itself. */
  private static get pace(): number {
    return PACE * Math.min(1, PATIENT / SendMsgTools._awaitTxt.length);
  }

  private static showNext(): void {
    const wait = SendMsgTools._lastAddT + SendMsgTools.pace - timer.now;
    if (wait > 0) return timer.once(wait, SendMsgTools, SendMsgTools.showNext);
    const line = SendMsgTools._awaitTxt.shift();
    if (!line) return;
    SendMsgTools._lastAddT = timer.now;
    SendMsgTools.addMessage(line);
    if (SendMsgTools._awaitTxt.length) timer.once(SendMsgTools.pace, SendMsgTools, SendMsgTools.showNext);
  }

  /** Puts a line below the others, which make room. */
  private static addMessage(line: FloatingLine): void {
    SendMsgTools.boxMsgText ??= SendMsgTools.initBox();
    const { boxMsgText, msgTexts } = SendMsgTools;
    // windows have opened on this layer since
    ACGRender.myAlert.addChild(boxMsgText);
    // in a hurry there is no time to fade
    if (msgTexts.length >= 2 * MOST) SendMsgTools.removeMessage(msgTexts[0]);
    msgTexts.forEach((older, index) => {
      const place = msgTexts.length - index;
      SendMsgTools.rise(older, -place * LINE_HEIGHT);
      if (place === MOST) SendMsgTools.fadeOutMsg(older, 0);
    });
    msgTexts.push(line);
    line.pos(boxMsgText.width / 2, 0).scale(0.5);
    boxMsgText.addChild(line);
    const scale = fitting(line);
    Tween.to<Container>(line, { scaleX: scale, scaleY: scale }, 150, { ease: ease.backOut });
    SendMsgTools.fadeOutMsg(line, STAY);
  }

  private static rise(line: FloatingLine, y: number): void {
    line.tween?.clear();
    line.tween = Tween.to<Container>(line, { y }, 150, { ease: ease.quadOut, replace: false });
  }

  private static fadeOutMsg(line: FloatingLine, delay: number): void {
    const options = { delay, replace: false, done: SendMsgTools.removeMessage, args: [line] };
    Tween.to<Container>(line, { alpha: 0 }, SendMsgTools._flyT, options);
  }

  private static removeMessage(line: FloatingLine): void {
    const index = SendMsgTools.msgTexts.indexOf(line);
    if (index < 0) return;
    SendMsgTools.msgTexts.splice(index, 1);
    Tween.clearAll(line);
    line.removeSelf().alpha = 1;
    Pool.put(line instanceof TextLine ? "sysMsgText" : "sysMsgHtml", line);
  }
}

function wealthText(type: number, change: number): string {
  const prefix = change > 0 ? "获得 " : "消耗 ";
  return `${RTTool.cStr(prefix, "#ffffff")} ${RTTool.cStr(wealthNames[type] + Math.abs(change), "#ffe59e")}`;
}

/** A line that is too long for the screen shrinks. */
const fitting = (line: FloatingLine): number => Math.min(1, stage.width / line.width);

/** The text of a result; nothing when the table has none. */
function findText(key: string): string | undefined {
  const known = TplBase.templates.get(RESULT_TEXTS)?.records(key).length;
  return known ? TplTable.getTbl(RESULT_TEXTS).getTplInfo(key)?.desc : undefined;
}

/** Puts each parameter where the text first names it. */
function fillIn(text: string, result: OperResult): string {
  const filled = new Set<string>();
  return text.replace(/\[([1-6])\]/g, (marker, place) => {
    if (filled.has(marker)) return marker;
    filled.add(marker);
    return String(result[parameters[place - 1]] ?? "");
  });
}
