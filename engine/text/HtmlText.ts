import { ClickEvent } from "../ClickEvent";
import { Picture } from "../Picture";
import { type HtmlNode, parseHtml } from "./html";
import { pictureTop, type Run, type TextStyle } from "./layout";
import { TextControl } from "./TextControl";

/** A run of marked-up text. */
export interface HtmlRun extends Run {
  picture?: Picture;
  /** Where its link leads. */
  href?: string;
}

/** A host that exists nowhere. */
const here = "http://own.invalid/";

/** Whether an address leads to the game's own files, as browsers read it: they pass over blanks and tabs within it. */
function isOwn(url: string): boolean {
  try {
    return new URL(url, here).href.startsWith(here);
  } catch {
    return false;
  }
}

const sizeOf = (value: string, before: number): number => {
  const size = Number.parseFloat(value);
  return size >= 0 ? size : before;
};

/** What each attribute and style entry changes. */
const styleChanges: Record<string, (style: TextStyle, value: string) => void> = {
  color: (style, value) => (style.color = value),
  size: (style, value) => (style.fontSize = sizeOf(value, style.fontSize) || style.fontSize),
  "font-size": (style, value) => (style.fontSize = sizeOf(value, style.fontSize) || style.fontSize),
  "font-family": (style, value) => (style.font = value),
  "font-weight": (style, value) => (style.bold = value === "bold" || Number(value) >= 600),
  "text-decoration": (style, value) => (style.underline = value === "underline"),
  "letter-spacing": (style, value) => (style.letterSpacing = sizeOf(value, style.letterSpacing)),
  stroke: (style, value) => (style.stroke = sizeOf(value, style.stroke)),
  strokecolor: (style, value) => (style.strokeColor = value),
};

/**
 * Text with colours, sizes, links and small pictures inside: `<span style='color:#fff;font-size:20px'>`,
 * `<span color='#fff' size='20' href='target'>`, `<b>`, `<u>`, `<br/>` and `<img src='icon.png' width='30' height='30'/>`.
 * A width breaks its lines, unless `wordWrap` is off. Event "link" with the target when a link is clicked.
 */
export class HtmlText extends TextControl<HtmlRun> {
  /** Makes the picture for an address inside a text; nothing for one that isn't the game's own. */
  static makePicture = (url: string): Picture | undefined => {
    if (!isOwn(url)) return undefined;
    const picture = new Picture();
    picture.skin = url;
    return picture;
  };

  private _html = "";
  private _nodes: HtmlNode[] = [];
  private _pictures = new Map<HtmlNode, Picture>();

  constructor(html = "") {
    super({ wordWrap: true });
    if (html) this.html = html;
  }

  get html(): string {
    return this._html;
  }
  set html(value: string | number | undefined) {
    const html = String(value ?? "");
    if (html === this._html) return;
    this._html = html;
    this._nodes = parseHtml(html);
    this.replacePictures();
    this.textChanged();
  }

  /** The text in lines, each with its pieces and their places. */
  get lines() {
    return this.block.lines;
  }

  private replacePictures(): void {
    for (const picture of this._pictures.values()) picture.destroy();
    this._pictures.clear();
    const search = (nodes: readonly HtmlNode[]): void => {
      for (const node of nodes) {
        const url = node.tag === "img" && node.attributes.get("src");
        const picture = url && HtmlText.makePicture(url);
        if (picture) this.addPicture(node, picture);
        search(node.children);
      }
    };
    search(this._nodes);
  }

  private addPicture(node: HtmlNode, picture: Picture): void {
    const width = Number.parseFloat(node.attributes.get("width") ?? "");
    const height = Number.parseFloat(node.attributes.get("height") ?? "");
    if (width >= 0) picture.width = width;
    if (height >= 0) picture.height = height;
    picture.on("loaded", this, this.textChanged);
    this._pictures.set(node, picture);
    this.addChild(picture);
  }

  protected override makeRuns(style: TextStyle): HtmlRun[] {
    const runs: HtmlRun[] = [];
    const add = (node: HtmlNode, before: TextStyle, link?: string): void => {
      const own = node.attributes.size || node.tag === "b" || node.tag === "u" ? styleOf(node, before) : before;
      const href = node.attributes.get("href") ?? link;
      const picture = this._pictures.get(node);
      if (picture) runs.push({ text: "", style: own, href, picture });
      else if (node.tag === "br") runs.push({ text: "\n", style: own });
      else if (node.text) runs.push({ text: node.text, style: own, href });
      for (const child of node.children) add(child, own, href);
    };
    for (const node of this._nodes) add(node, style);
    return runs;
  }

  override draw(): void {
    super.draw();
    for (const line of this.lines) {
      const start = this.lineStart(line);
      for (const { run, x } of line.pieces)
        run.picture?.pos(start.x + x, start.y + line.baseline - pictureTop(run.picture, run.style.fontSize));
    }
  }

  /** The target of the link at a place of the text. */
  linkAt(x: number, y: number): string | undefined {
    for (const line of this.lines) {
      const start = this.lineStart(line);
      if (y < start.y || y >= start.y + line.height) continue;
      const piece = line.pieces.find(piece => x >= start.x + piece.x && x < start.x + piece.x + piece.width);
      if (piece?.run.href) return piece.run.href;
    }
    return undefined;
  }

  protected override madeForMouse(): boolean {
    return this.lines.some(line => line.pieces.some(({ run }) => run.href));
  }

  override event(type: string, data?: unknown): boolean {
    if (type === "click" && data instanceof ClickEvent && data.target === this) this.follow(data);
    return super.event(type, data);
  }

  private follow(click: ClickEvent): void {
    const { x, y } = this.globalToLocal({ x: click.stageX, y: click.stageY });
    const href = this.linkAt(x, y);
    if (href) this.event("link", href);
  }
}

function styleOf(node: HtmlNode, before: TextStyle): TextStyle {
  const style = { ...before };
  if (node.tag === "b") style.bold = true;
  if (node.tag === "u") style.underline = true;
  for (const [name, value] of node.attributes) if (Object.hasOwn(styleChanges, name)) styleChanges[name](style, value);
  return style;
}
