import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A diviner. They come in the order of their numbers. */
export class DivinationTpl extends rowsOf({
  id: int("索引"),
  name: text("名称"),
  /** His head, and with "_1" behind it the ring around whoever is there. */
  res: text("头像资源"),
  /** What a divination costs, and what it costs to call him; "0" when nobody can. */
  costDiv: text("占卜花费"),
  costFate: text("开运花费"),
}) {}
