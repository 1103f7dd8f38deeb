import { hasBannedWord, maskBannedWords } from "#client/game/resource/format/bannedWords";
import { readInts } from "#client/game/resource/format/lists";
import { characters, escapeMarkup } from "#client/game/resource/format/markup";
import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { TplType } from "#client/game/resource/pattern/resource/templates/TplType";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { RTTool } from "./RTTool";
import { SendMsgTools } from "./SendMsgTools";

const digits = ["零", "一", "二", "三", "四", "五", "六", "七", "八", "九"];
const units: [number, string][] = [
  [1_0000_0000, "亿"],
  [1_0000, "万"],
  [1000, "千"],
  [100, "百"],
  [10, "十"],
];
const romanNumerals = "ⅠⅡⅢⅣⅤⅥⅦⅧⅨⅩ";
const weekdays = "日一二三四五六";
/** What stands before the day in each form of a weekday. */
const weekdayForms = ["周", "星期"];
/** VIP levels above this one are written anew from 1, with an S in front. */
const MOST_PLAIN_VIP = 10;

/** A marked text with its settings, such as "{#3b9063 26px 攻击}". */
const marked = /^\{(#[0-9a-f]{6})?\s*(?:(\d+)px)?\s*(.*)\}$/is;

/** Turns numbers, names and table texts into what players read, and reads the lists in table cells. */
export class StrTools {
  static readonly UintChineseDic = [...digits, "十", "十一", "十二", "十三"];

  /** The language of localised texts. */
  static get Lang(): string {
    return GameArgs.text("lang") ?? "zh_cn";
  }

  // ---- numbers

  /** A large number in 万 or 亿. */
  static getCurrencyStr(amount: number): string {
    if (amount >= 1_0000_0000) return `${Math.floor(amount / 1000_0000) / 10}亿`;
    if (amount >= 10_0000) return `${Math.floor(amount / 1_0000)}万`;
    return String(amount);
  }

  /** A number in Chinese numerals. */
  static num2Char(value: number): string {
    if (value < 10) return digits[value];
    let text = "";
    let rest = value;
    for (const [unit, name] of units) {
      if (rest < unit) continue;
      const count = Math.floor(rest / unit);
      // 15 begins with 十, not with 一十
      if (text || unit > 10 || count > 1) text += StrTools.num2Char(count);
      text += name;
      rest %= unit;
      if (rest && rest < unit / 10) text += digits[0];
    }
    return rest ? text + digits[rest] : text;
  }

  static uint2Chinese(value: number): string {
    return StrTools.UintChineseDic[value] ?? "很大的数字";
  }

  /** The sign for 1 to 10. */
  static toRomanNum(value: number): string | undefined {
    return romanNumerals[value - 1];
  }

  /** The word for a weekday, 0 for Sunday: form 0 short, 1 long. */
  static day2words(weekday: number, form = 0): string {
    return weekdayForms[form] && weekdays[weekday] ? weekdayForms[form] + weekdays[weekday] : "";
  }

  static getVIPStr(level: number, short = false): string {
    const name = short ? "V" : "VIP";
    return level > MOST_PLAIN_VIP ? `S${name}${level - MOST_PLAIN_VIP}` : name + level;
  }

  static getMonLevStr(monster: { level: number; paragLev?: number }, _flag = false): string {
    return monster.paragLev ? `${monster.paragLev}转` : `${monster.level || 0}级`;
  }

  // ---- names and texts

  /** A name that fits where there is little room. */
  static getSimpleName(name: string): string {
    const all = characters(name);
    return all.length > 5 ? `${all.slice(0, 4).join("")}...` : name;
  }

  static shortStr(text: string, length: number, suffix = ""): string {
    const all = characters(text);
    return all.length > length ? all.slice(0, length).join("") + suffix : text;
  }

  /** A player's name without the server in front. */
  static cutSrvSuffix(name: string): string {
    return name.slice(name.indexOf(".") + 1);
  }

  /** How many characters of a chat limit a text takes. */
  static getCharLength(text: string): number {
    return characters(text).length;
  }

  /** A text cut to a chat limit. */
  static getTrumChar(text: string, limit: number): string {
    return StrTools.shortStr(text, limit);
  }

  /** Puts the entries of a list where the text says {0}, {1} and so on. */
  static replaceParm(text: string, values?: readonly (number | string)[]): string {
    return values ? text.replace(/\{(\d+)\}/g, (_, index) => String(values[index] ?? "")) : "";
  }

  // ---- resources

  static validResID(id?: number | string): boolean {
    return Boolean(id) && id !== "0";
  }

  static isImageRes(path?: string): boolean {
    return /\.(jpg|png)/.test(path ?? "");
  }

  static isKTXPath(path?: string): boolean {
    return /\.ktx(\?|$)/.test(path ?? "");
  }

  /** The address of the same picture as a compressed texture. */
  static toKTXPath(path: string): string {
    return path.replace(/(\.[^./?]*)?(?=\?|$)/, ".ktx");
  }

  // ---- lists in table cells

  /** "3_100" as 3 and 100. */
  static splitAsInt(text?: string, separator = "_"): number[] {
    return readInts(text, separator);
  }

  /** "3_100|4_200" as two such lists. */
  static splitAsInts(text?: string, between = "|", within = "_"): number[][] {
    return text ? text.split(between).map(part => readInts(part, within)) : [];
  }

  /** "5001_idle|5002_run" as pairs of texts. */
  static splitAsPair(text: string): [string, string][] {
    return text.split("|").map(part => {
      const [first, second = ""] = part.split("_");
      return [first, second];
    });
  }

  // ---- banned words

  static hasBannedWords(text: string): boolean {
    return hasBannedWord(text, ResourceStored.bannedWords);
  }

  /** Puts one "*" in the place of each banned word. */
  static filtBannedWords(text: string): string {
    return maskBannedWords(text, ResourceStored.bannedWords);
  }

  /** For developers: shows the role names that hold banned words. */
  static showBanWords(): void {
    for (const { char } of TplTable.getTbl(TplType.ROLE_NAME).getTplUnits())
      if (StrTools.hasBannedWords(char)) SendMsgTools.message(char);
  }

  // ---- rich text

  /** Makes a player's text show as it stands within rich text. */
  static replaceEscape(text: string): string {
    return escapeMarkup(text);
  }

  static getHtmlStr(text: string, color = "#ffffff", size = 20): string {
    return `<span style='color:${color || "#ffffff"};font-size:${size}px;stroke:0;strokeColor:#000000'>${text}</span>`;
  }

  /**
   * Turns the markup of table texts into rich text: "{br}" breaks the line, "{#3b9063 26px 攻击}" sets colour and size.
   * The rest takes the given ones; after a brace that never closes nothing more is shown.
   */
  static formatHTML(text: string, color = "#87655e", size = 22): string {
    const segments = text.replaceAll("{br}", "/n").match(/\{[^}]*\}|[^{]+/gy) ?? [];
    return segments.map(segment => StrTools.formatHTMLParse(segment, color, size)).join("");
  }

  private static formatHTMLParse(segment: string, color: string, size: number): string {
    const [, ownColor = color, ownSize = size, text = segment] = marked.exec(segment) ?? [];
    return RTTool.cStr(text.replaceAll("/n", "<br/>"), ownColor, Number(ownSize));
  }

  /** A localised text; the parameters stand where it says &0&, &1& and so on. */
  static getLocalText(id: number, values?: readonly (number | string)[]): string {
    const row = TplTable.getTbl(TplType.LOCAL_TEXT).getTplInfo(id) as Record<string, string> | undefined;
    const text = row?.[StrTools.Lang] ?? "";
    const filled = values ? text.replace(/&(\d+)&/g, (_, index) => String(values[index] ?? "")) : text;
    return filled.startsWith("{") ? StrTools.formatHTML(filled) : filled;
  }
}
