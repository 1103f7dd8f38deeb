import { BatchableGraphics, extensions, GraphicsPipe } from "pixi.js";
import "pixi.js/graphics";

class BatchableShape extends BatchableGraphics {
  override batcherName = "parts";
}

/**
 * Draws shapes together with the pictures around them. PixiJS's own batches have another shader, and the first shape would
 * hold up the game while the graphics card takes that in.
 */
class ShapePipe extends GraphicsPipe {
  protected override readonly _batchableClass = BatchableShape;
}

extensions.remove(GraphicsPipe);
extensions.add(ShapePipe);
