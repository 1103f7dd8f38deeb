import { Label } from "#engine/text/Label";

/** A label with a colour for good news and one for bad, such as a countdown that is nearly over. */
export class ColorfulLab extends Label {
  color1 = "#3b9063";
  color2 = "#bc3131";

  set state(good: boolean) {
    this.color = good ? this.color1 : this.color2;
  }
}
