import { Container } from "./Container";
import { getPainter } from "./Painter";

/** The sizes that the game is drawn for. */
const design = { width: 750, height: 1334 };

/**
 * The root of everything that is shown, in design pixels whatever the screen.
 * A taller page gives it more height, a wider one more width; nothing is cut and no bars appear.
 * Events beside those of every container: "keydown", "focus", "blur", and "visibility" with whether the page can be seen.
 */
export class Stage extends Container {
  readonly designWidth = design.width;
  /** Where the pointer was last. */
  mouseX = 0;
  mouseY = 0;
  /** Page pixels for one design pixel. */
  pageScale = 1;

  constructor() {
    super();
    this.name = "stage";
    this.size(design.width, design.height);
    this.enterStage();
  }

  /** Fits the stage to a page of this size; `density` is the screen's own pixels for a page pixel. */
  fit(pageWidth: number, pageHeight: number, density = 1): void {
    if (pageWidth <= 0 || pageHeight <= 0) return;
    this.pageScale = Math.min(pageWidth / design.width, pageHeight / design.height);
    const width = Math.round(pageWidth / this.pageScale);
    const height = Math.round(pageHeight / this.pageScale);
    const pixels = [pageWidth * density, pageHeight * density].map(Math.round);
    getPainter()?.resize(pixels[0], pixels[1], this.pageScale * density);
    this.size(width, height);
  }

  /** The root view, for the painter. */
  get view() {
    return this._view;
  }

  /** Takes up a painter that came after the stage. */
  usePainter(): void {
    this._view = undefined;
    this.leaveStage();
    this.enterStage();
  }

  protected override madeForMouse(): boolean {
    return true;
  }

  protected override hearsStopped(): boolean {
    return true;
  }

  /** What nothing else takes is the stage's own. */
  override hitTest(x: number, y: number): Container {
    return super.hitTest(x, y) ?? this;
  }
}

export const stage = new Stage();
