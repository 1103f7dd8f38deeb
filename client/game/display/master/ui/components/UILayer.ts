import { Container } from "#engine/Container";
import { page } from "#engine/host/page";
import { stage } from "#engine/Stage";

/** A layer for screens: as wide as they are drawn, centred on the stage, and clear of the device's top edge. */
export class UILayer extends Container {
  /** How much of the page's top the device covers, in page pixels; set by the host's adapter. */
  static safeAreaTop = 0;

  constructor(name = "") {
    super();
    this.name = name;
    this.mouseThrough = true;
  }

  setUp(): void {
    stage.on("resize", this, this.fitStage);
    this.fitStage();
  }

  private fitStage(): void {
    const { designWidth, width, height } = stage;
    const ratio = page.clientHeight / (page.clientHeight + UILayer.safeAreaTop);
    const extra = height / ratio - height;
    this.size(designWidth, height);
    this.pos((width - designWidth) / 2, 0);
    this.pivotY = -extra;
    this.scaleY = ratio;
    // where the stage is no wider than the layer, its own edge cuts already
    const cuts = width > designWidth;
    this.clip = cuts ? { x: 0, y: -extra, width: designWidth, height: height + extra } : undefined;
  }
}
