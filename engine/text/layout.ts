import { charactersOf, faceOf } from "./measure";

/** How letters look. */
export interface TextStyle {
  font: string;
  fontSize: number;
  color: string;
  bold: boolean;
  underline: boolean;
  letterSpacing: number;
  /** Width of the outline. */
  stroke: number;
  strokeColor: string;
}

/** A picture that stands in a line like a character. */
export interface InlinePicture {
  width: number;
  height: number;
}

/** A piece of text in one style, or a picture. */
export interface Run {
  text: string;
  style: TextStyle;
  picture?: InlinePicture;
}

/** The part of a run that stands in one line. */
export interface Piece<R extends Run = Run> {
  run: R;
  text: string;
  /** Left end, from the left end of the line. */
  x: number;
  width: number;
  /** Where each of its characters begins, from `x`. */
  places: number[];
}

export interface Line<R extends Run = Run> {
  pieces: Piece<R>[];
  /** Upper edge. */
  y: number;
  width: number;
  height: number;
  /** Where the letters stand, from the upper edge. */
  baseline: number;
}

export interface Block<R extends Run = Run> {
  lines: Line<R>[];
  width: number;
  height: number;
}

export interface Flow {
  /** Lines longer than this are broken. */
  width?: number;
  /** Room between two lines. */
  leading: number;
  /** The least height of a line. */
  lineHeight: number;
}

/** Never at the start of a line. */
const closing = new Set("，。！？、；：）》」』】〉”’…—·％～%),.!?;:]}/");
/** Never at the end of a line. */
const opening = new Set("（《「『【〈“‘([{￥$");

const isWide = (character: string): boolean => character.codePointAt(0)! >= 0x2e80;
const isSpace = (character: string): boolean => character === " " || character === "\t";

/** Whether a line may end between two characters. */
function canBreak(before: string, after: string): boolean {
  if (isSpace(after) || closing.has(after) || opening.has(before)) return false;
  return isSpace(before) || isWide(before) || isWide(after);
}

/** One character, or a picture, on its way into a line. */
interface Cell<R extends Run> {
  run: R;
  text: string;
  width: number;
}

/** Breaks runs into lines and gives every piece its place. */
export function layoutText<R extends Run>(runs: readonly R[], flow: Flow): Block<R> {
  const lines: Line<R>[] = [];
  let width = 0;
  let height = 0;
  for (const cells of breakLines(cellsOf(runs), flow.width ?? Number.POSITIVE_INFINITY)) {
    if (lines.length) height += flow.leading;
    const line = makeLine(cells, height, flow.lineHeight);
    lines.push(line);
    width = Math.max(width, line.width);
    height += line.height;
  }
  return { lines, width: Math.ceil(width - 0.01), height };
}

function cellsOf<R extends Run>(runs: readonly R[]): Cell<R>[] {
  const cells: Cell<R>[] = [];
  for (const run of runs) {
    const { font, fontSize, bold, letterSpacing } = run.style;
    if (run.picture) {
      cells.push({ run, text: "\ufffc", width: run.picture.width + letterSpacing });
      continue;
    }
    const face = faceOf(font, bold);
    for (const text of charactersOf(run.text))
      cells.push({ run, text, width: text === "\n" ? 0 : face.widthOf(text, fontSize) + letterSpacing });
  }
  return cells;
}

function breakLines<R extends Run>(cells: readonly Cell<R>[], width: number): Cell<R>[][] {
  const lines: Cell<R>[][] = [];
  let line: Cell<R>[] = [];
  let length = 0;
  /** So many cells stay in the line when the next one has no room. */
  let staying = 0;
  for (const cell of cells) {
    if (line.length && canBreak(line[line.length - 1].text, cell.text)) staying = line.length;
    while (line.length && length + cell.width > width + 0.01 && !isSpace(cell.text) && cell.text !== "\n") {
      const rest = line.splice(staying || line.length);
      while (line.length > 1 && isSpace(line[line.length - 1].text)) line.pop();
      lines.push(line);
      line = rest;
      length = rest.reduce((sum, { width }) => sum + width, 0);
      staying = 0;
    }
    line.push(cell);
    length += cell.width;
    if (cell.text !== "\n") continue;
    lines.push(line);
    line = [];
    length = staying = 0;
  }
  if (line.length) lines.push(line);
  return lines;
}

function makeLine<R extends Run>(cells: readonly Cell<R>[], y: number, lineHeight: number): Line<R> {
  const pieces: Piece<R>[] = [];
  let piece: Piece<R> | undefined;
  let width = 0;
  let above = 0;
  let below = 0;
  for (const cell of cells) {
    if (piece?.run !== cell.run) {
      pieces.push((piece = { run: cell.run, text: "", x: width, width: 0, places: [] }));
      const reach = reachOf(cell.run);
      above = Math.max(above, reach.above);
      below = Math.max(below, reach.below);
    }
    if (cell.text !== "\n") {
      piece.text += cell.text;
      piece.places.push(piece.width);
    }
    piece.width += cell.width;
    width += cell.width;
  }
  const height = Math.max(above + below, lineHeight);
  return { pieces, y, width, height, baseline: above + Math.floor((height - above - below) / 2) };
}

/** How far a run reaches above and below the base line. */
function reachOf({ style: { fontSize }, picture }: Run): { above: number; below: number } {
  const above = Math.round(fontSize * 0.88) + 1;
  const below = fontSize + 2 - above;
  if (!picture) return { above, below };
  const top = pictureTop(picture, fontSize);
  return { above: Math.max(above, top), below: Math.max(below, picture.height - top) };
}

/** How far a picture reaches above the base line: its middle lies at that of the letters. */
export function pictureTop({ height }: InlinePicture, fontSize: number): number {
  return Math.round(fontSize * 0.38 + height / 2);
}
