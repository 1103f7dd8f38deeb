import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** An area: the first is the player's own, all others are maps with cells. */
export class DomainTypeTpl extends rowsOf({
  id: int("领域编号"),
  name: text("领域名称"),
  /** The picture behind its row. */
  res: text("底图"),
  /** The combat power and the level that it asks for. */
  reqCP: int("所需战力"),
  reqLev: int("所需等级"),
}) {}

export type DomainArea = RowOf<DomainTypeTpl>;
