/** A piece of parsed markup: an element, or plain text, which has no tag. */
export interface HtmlNode {
  tag: "" | "span" | "b" | "u" | "br" | "img";
  text: string;
  /** Attributes and the entries of `style` alike, by their names in small letters. */
  attributes: ReadonlyMap<string, string>;
  children: HtmlNode[];
}

const attribute = /([\w-]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'<>]+))/g;
/** The tags that there are. Whatever else looks like one is text and is shown as it stands. */
const tag = /<(\/?)(span|b|u|br|img)((?:\s+[\w-]+\s*=\s*(?:"[^"]*"|'[^']*'|[^\s"'<>]+))*)\s*\/?>/gi;
const entity = /&(?:#(\d{1,7})|#x([\da-f]{1,6})|(\w{1,8}));/gi;
const named = new Map([
  ["nbsp", "\u00a0"],
  ["lt", "<"],
  ["gt", ">"],
  ["amp", "&"],
  ["quot", '"'],
  ["apos", "'"],
]);

/** Texts need few tags inside each other. Whoever works with the nodes goes as deep as they do. */
const deepest = 50;

/** Reads markup. Nothing of it ever reaches the page, so that texts of players and outside notices can do no harm. */
export function parseHtml(html: string): HtmlNode[] {
  const root = makeNode("");
  const open = [root];
  let at = 0;
  for (const match of html.matchAll(tag)) {
    addText(open[open.length - 1], html.slice(at, match.index));
    at = match.index + match[0].length;
    const [, slash, letters, attributes] = match;
    const name = letters.toLowerCase() as HtmlNode["tag"];
    if (slash) {
      const last = open.findLastIndex(node => node.tag === name);
      if (last > 0) open.length = last;
      continue;
    }
    const node = makeNode(name, readAttributes(attributes));
    open[open.length - 1].children.push(node);
    if (name !== "br" && name !== "img" && open.length < deepest) open.push(node);
  }
  addText(open[open.length - 1], html.slice(at));
  return root.children;
}

/** All characters of a node, with those inside it. */
export function textOf(node: HtmlNode): string {
  return node.tag === "br" ? "\n" : node.text + node.children.map(textOf).join("");
}

function makeNode(tag: HtmlNode["tag"], attributes: ReadonlyMap<string, string> = new Map(), text = ""): HtmlNode {
  return { tag, text, attributes, children: [] };
}

function addText(parent: HtmlNode, text: string): void {
  if (text) parent.children.push(makeNode("", undefined, text.replace(entity, readEntity)));
}

function readEntity(whole: string, decimal?: string, hexadecimal?: string, name?: string): string {
  if (name) return named.get(name.toLowerCase()) ?? whole;
  const code = decimal ? Number(decimal) : Number.parseInt(hexadecimal!, 16);
  return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : whole;
}

function readAttributes(text: string): Map<string, string> {
  const result = new Map<string, string>();
  for (const [, name, ...values] of text.matchAll(attribute)) {
    const value = (values.find(part => part !== undefined) ?? "").replace(entity, readEntity);
    if (name.toLowerCase() === "style") for (const [key, entry] of readStyle(value)) result.set(key, entry);
    else result.set(name.toLowerCase(), value);
  }
  return result;
}

/** Reads "color:#ffffff;font-size:20px". */
function readStyle(text: string): [string, string][] {
  return text
    .split(";")
    .map(entry => entry.split(":", 2).map(part => part.trim()))
    .filter(entry => entry.length === 2)
    .map(([key, value]) => [key.toLowerCase(), value]);
}
