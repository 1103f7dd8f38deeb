import { Slider } from "#engine/controls/Slider";

/** The slider of dialogs that ask for a count, in the game's look. Scenes only say how wide it is. */
export class MinSlider extends Slider {
  constructor() {
    super();
    this.skin = "ui/baseUI/slider.png";
    this.sizeGrid = "0,14,0,14";
  }
}
