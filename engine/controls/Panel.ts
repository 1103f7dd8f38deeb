import { Container } from "../Container";
import { ScrollArea } from "./ScrollArea";

/** Tells when its children come, go or grow. */
class Content extends Container {
  private _known: Container[] = [];

  constructor(private readonly _changed: () => void) {
    super();
  }

  protected override childrenChanged(): void {
    for (const child of this._known) if (child.parent !== this) child.off("resize", this);
    for (const child of this.children) child.on("resize", this, this._changed);
    this._known = [...this.children];
    this._changed();
  }
}

/** A window on its children, which can be scrolled when they need more room than it has. */
export class Panel extends ScrollArea {
  protected override makeContent(): Container {
    const content = new Content(() => this.arrangeLater());
    content.mouseThrough = true;
    this.fit(content);
    return content;
  }

  /** Lets children lean on the panel's edges, except where the content may be longer than the panel. */
  private fit(content: Container): void {
    const sideways = this.scroll === "horizontal";
    content.width = !sideways && this.hasWidth ? this.width : undefined;
    content.height = sideways && this.hasHeight ? this.height : undefined;
  }

  /** Measures the children again; it does so by itself when they come, go or change their size. */
  refresh(): void {
    this.arrange();
  }

  protected override arrange(): void {
    const { content } = this;
    this.fit(content);
    this.setContentLength(this.scroll === "horizontal" ? content.width : content.height);
  }

  /** Scrolls so far from the start, in pixels. */
  scrollTo(value: number): void {
    this.scrollBar.value = value;
  }

  protected override measureWidth(): number {
    return this.content.width;
  }

  protected override measureHeight(): number {
    return this.content.height;
  }

  // ---- the children stand in the content, which moves

  override addChild<T extends Container>(child: T): T {
    return this.content.addChild(child);
  }
  override addChildAt<T extends Container>(child: T, index: number): T {
    return this.content.addChildAt(child, index);
  }
  override removeChild<T extends Container>(child: T): T {
    return child.parent === this ? super.removeChild(child) : this.content.removeChild(child);
  }
  override removeChildAt(index: number): Container | undefined {
    return this.content.removeChildAt(index);
  }
  override removeChildren(from?: number, to?: number): void {
    this.content.removeChildren(from, to);
  }
  override getChildByName<T extends Container = Container>(name: string): T | undefined {
    return this.content.getChildByName<T>(name);
  }
  override getChildAt(index: number): Container | undefined {
    return this.content.getChildAt(index);
  }
  override getChildIndex(child: Container): number {
    return this.content.getChildIndex(child);
  }
  override setChildIndex(child: Container, index: number): void {
    this.content.setChildIndex(child, index);
  }
  override get childCount(): number {
    return this.content.childCount;
  }
}
