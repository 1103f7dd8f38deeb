import { int, pairs, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** Two fates that make another one. */
export class DivineFuseTpl extends rowsOf({
  id: int("索引"),
  /** The fate that comes out. */
  fuseID: int("融合目标"),
  fateID_1: int("材料运势1"),
  fateID_2: int("材料运势2"),
  /** What the fusion takes besides; only the first counts. */
  fuseStuff: pairs("融合材料"),
}) {}
