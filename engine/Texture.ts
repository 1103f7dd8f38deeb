import { getPainter, type Rect } from "./Painter";

/** A decoded picture file; several textures may be cut from it. */
export class Page {
  /** Nodes that show a texture of this page. */
  users = 0;
  /** Set once nobody can find the page any more; it is freed with its last user. */
  dropped = false;
  /** What the painter made of it. */
  drawn?: unknown;

  constructor(
    readonly url: string,
    readonly width: number,
    readonly height: number,
    /** The browser's picture or a `CompressedPicture`; absent in tests. One that can be decoded again is here until it is drawn. */
    public bitmap?: unknown,
    readonly decode?: () => Promise<unknown>,
  ) {}
}

/** A picture, or a part of one, as containers show it. */
export class Texture {
  /** What the painter made of it. */
  drawn?: unknown;
  /** Size with the empty border that was cut off when it was packed. */
  readonly width: number;
  readonly height: number;

  constructor(
    readonly url: string,
    readonly page: Page,
    readonly frame: Rect = { x: 0, y: 0, width: page.width, height: page.height },
    /** Where the frame lies within the whole picture, and how large that is. */
    readonly trim: Rect = { x: 0, y: 0, width: frame.width, height: frame.height },
  ) {
    this.width = trim.width;
    this.height = trim.height;
  }

  /** Marks that a node shows this texture. */
  hold(): void {
    this.page.users += 1;
  }

  /** Takes the mark back; a dropped page goes with its last user. */
  release(): void {
    this.page.users -= 1;
    this.freeIfUnused();
  }

  /** Called when the loader forgets the page. A picture that is still shown stays. */
  drop(): void {
    this.page.dropped = true;
    this.freeIfUnused();
  }

  private freeIfUnused(): void {
    if (this.page.dropped && this.page.users <= 0) getPainter()?.freeTexture(this);
  }
}
