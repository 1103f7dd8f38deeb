import { AttrCell } from "../../Others/AttrCell";

/** What a place of a line-up gets from a formation array. */
export class ZhenfaAttrCell extends AttrCell {
  protected override readonly lessColor: string = "#bc3131";
}
