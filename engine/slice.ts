import type { Rect, Slice } from "./Painter";
import type { Texture } from "./Texture";

/** Reads the borders of a stretched picture from "top,right,bottom,left[,repeat]". */
export function parseSlice(text: string | undefined): Slice | undefined {
  if (!text) return undefined;
  const [top = 0, right = 0, bottom = 0, left = 0, repeat = 0] = text.split(",").map(Number);
  return { top, right, bottom, left, repeat: repeat === 1 };
}

/** A part of a page and where a stretched picture shows it. */
export interface Piece {
  from: Rect;
  to: Rect;
}

/** A piece of one side: `size` pixels of the picture from `from` on fill `length` pixels from `at` on. */
interface Band {
  from: number;
  size: number;
  at: number;
  length: number;
}

/** So often at most the middle of a side is repeated; a pattern of single pixels is drawn larger instead. */
const mostRepeats = 64;

/** The pieces of which a picture with borders is put together in a size of its own. Borders without room for both shrink. */
export function cutPieces(texture: Texture, width: number, height: number, slice: Slice): Piece[] {
  const { frame, trim } = texture;
  const { left, right, top, bottom, repeat = false } = slice;
  const share = Math.max(0, Math.min(1, width / (left + right || 1), height / (top + bottom || 1)));
  const columns = visible(cutSide(trim.width, left, right, width, share, repeat), trim.x, frame.width);
  const rows = visible(cutSide(trim.height, top, bottom, height, share, repeat), trim.y, frame.height);
  return rows.flatMap(row =>
    columns.map(column => ({
      from: { x: frame.x + column.from, y: frame.y + row.from, width: column.size, height: row.size },
      to: { x: column.at, y: row.at, width: column.length, height: row.length },
    })),
  );
}

/** First border, middle and last border of a side. */
function cutSide(whole: number, first: number, last: number, length: number, share: number, repeat: boolean): Band[] {
  const size = whole - first - last;
  const start = first * share;
  const end = length - last * share;
  const bands = [{ from: 0, size: first, at: 0, length: start }];
  const step = repeat ? Math.max(size, (end - start) / mostRepeats) : end - start;
  // rounding leaves no sliver behind the last repetition
  for (let at = start; size > 0 && end - at > 0.01; at += step) {
    const length = Math.min(step, end - at);
    bands.push({ from: first, size: (size * length) / step, at, length });
  }
  bands.push({ from: whole - last, size: last, at: end, length: last * share });
  return bands;
}

/** What is left of the bands without the empty border that was cut off when the picture was packed; counted from there. */
function visible(bands: readonly Band[], start: number, size: number): Band[] {
  return bands.flatMap(band => {
    const from = Math.max(band.from, start);
    const cut = Math.min(band.from + band.size, start + size) - from;
    if (cut <= 0 || band.length <= 0) return [];
    const scale = band.length / band.size;
    return { from: from - start, size: cut, at: band.at + (from - band.from) * scale, length: cut * scale };
  });
}
