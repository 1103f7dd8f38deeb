/*
 * Maps the columns of one table to real numbers, four channels in five groups, and adds the row
 * type to the global list of tables.
 */
import { int, type RowOf, real, rowsOf } from "./columns";

/** Colour factors of model dyes, in five groups. */
export class ModelDyeTpl extends rowsOf({
  id: int("编号"),
  r1: real("red1"),
  r2: real("red2"),
  r3: real("red3"),
  r4: real("red4"),
  r5: real("red5"),
  g1: real("green1"),
  g2: real("green2"),
  g3: real("green3"),
  g4: real("green4"),
  g5: real("green5"),
  b1: real("blue1"),
  b2: real("blue2"),
  b3: real("blue3"),
  b4: real("blue4"),
  b5: real("blue5"),
  a1: real("alpha1"),
  a2: real("alpha2"),
  a3: real("alpha3"),
  a4: real("alpha4"),
  a5: real("alpha5"),
}) {}

declare global {
  interface TplRows {
    /**
     * The key must equal the name the table is registered under.
     */
    mydb_ranse_tbl: RowOf<ModelDyeTpl>;
  }
}
