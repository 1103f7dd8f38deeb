import { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";

/** A layer as large as the stage. It takes no clicks itself and tells a new size once a frame. */
export class LayerProxy extends Container {
  constructor(name = "") {
    super();
    this.name = name;
    this.mouseThrough = true;
  }

  setUp(): void {
    stage.on("resize", this, this.fillStage);
    this.fillStage();
  }

  private fillStage(): void {
    this.size(stage.width, stage.height);
  }

  protected override tellSize(): void {
    timer.callLater(this, this.event, ["resize"]);
  }
}
