/*
 * Makes two custom controls known by name and then starts the framework, so the names exist before
 * framework_start runs.
 */
import { registerControl } from "#engine/scene/components";
import { BmpFontLabel } from "./customUI/BmpFontLabel";
import { ScaleButton } from "./customUI/ScaleButton";
import { framework_start } from "./start/framework_start";

/** The game. Making one starts it. */
export class Orvenna {
  constructor() {
    registerControl("BmpFontLabel", BmpFontLabel);
    registerControl("ScaleButton", ScaleButton);
    new framework_start();
  }
}
