import { int, type RowOf, rowsBy, text } from "./columns";

/** Particle effects, one entry for each ending of an id. */
export class EffectParticleTpl extends rowsBy("motion", {
  id: int("编号"),
  motion: text("后缀"),
  type: int("类型"),
}) {}

declare global {
  interface TplRows {
    mydb_lizitexiao_tbl: RowOf<EffectParticleTpl>;
  }
}
