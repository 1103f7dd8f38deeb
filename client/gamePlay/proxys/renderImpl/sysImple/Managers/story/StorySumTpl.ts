import { readInts } from "#client/game/resource/format/lists";
import { column, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The picture stories, by the names of their scenes; what lists hold belongs to the pictures in turn. */
export class StorySumTpl extends rowsOf({
  id: text("序号"),
  step: text("名称"),
  /** Empty where a picture comes in silence. */
  sounds: column("音效", cell => cell.split("|")),
  /** Milliseconds from a picture to the next. */
  lastTimes: column("持续时间", cell => readInts(cell, "|")),
  /** From how far pictures slide in. */
  offsets: column("图片偏移", cell => cell.split("|").map(entry => readInts(entry))),
}) {}

export type StorySumRow = RowOf<StorySumTpl>;

declare global {
  interface TplRows {
    mydb_tupianpianyi_tbl: StorySumRow;
  }
}
