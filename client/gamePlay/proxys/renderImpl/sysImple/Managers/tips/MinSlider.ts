import { Slider } from "#engine/controls/Slider";

/** The slider of dialogs that ask for a count. */
export class MinSlider extends Slider {}
