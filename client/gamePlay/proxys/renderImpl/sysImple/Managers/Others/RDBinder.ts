import type { Container } from "#engine/Container";

/** Anything that stands for a reason to show a dot: mostly the manager that decides. */
type Sender = unknown;
type TextControl = Container & { text: string | number | undefined };

/** One red dot: why it is on, and where it shows. */
class Dot {
  readonly senders = new Set<Sender>();
  readonly images = new Set<Container>();
  readonly labels = new Set<TextControl>();
  description = "";

  get isOn(): boolean {
    return this.senders.size > 0;
  }

  clear(): void {
    this.senders.clear();
    this.description = "";
    this.show();
    for (const label of this.labels) label.text = "";
  }

  show(): void {
    for (const image of this.images)
      if (image.destroyed) this.images.delete(image);
      else this.showOn(image);
    for (const label of this.labels)
      if (label.destroyed) this.labels.delete(label);
      else this.showOn(label);
  }

  showOn(target: Container | TextControl): void {
    target.visible = this.isOn;
    if (this.description && "text" in target) target.text = this.description;
  }
}

/**
 * Red dots by the ids in `RDType`. Managers raise them, screens bind pictures to them, and neither needs to know the other:
 * a dot shows while anybody raises it.
 */
export class RDBinder {
  private static readonly _dots = new Map<number, Dot>();

  private static dot(id: number): Dot {
    let dot = RDBinder._dots.get(id);
    if (!dot) RDBinder._dots.set(id, (dot = new Dot()));
    return dot;
  }

  // ---- for those who decide

  /** Raises a dot or takes that back; the text, such as a count, shows on the labels. */
  static sendTip(sender: Sender, id: number, on: boolean, description?: string | number): void {
    const dot = RDBinder.dot(id);
    if (on) dot.senders.add(sender);
    else dot.senders.delete(sender);
    if (on && description !== undefined) dot.description = String(description);
    dot.show();
  }

  /** Takes a dot back for everybody who raised it. */
  static clearTip(id: number): void {
    RDBinder.dot(id).clear();
  }

  // ---- for those who show

  /** Shows a picture, and a label with the text, while the dot is raised. */
  static bindRD(image: Container, id: number, label?: TextControl): void {
    const dot = RDBinder.dot(id);
    dot.images.add(image);
    dot.showOn(image);
    if (!label) return;
    dot.labels.add(label);
    dot.showOn(label);
  }

  /** Lets go of a picture, such as that of a list's cell that gets another row. */
  static releaseRD(image: Container, id: number): void {
    RDBinder.dot(id).images.delete(image);
  }

  // ---- questions

  /** Whether a dot is on. */
  static tipType(id: number): boolean {
    return RDBinder.dot(id).isOn;
  }

  static hasSender(sender: Sender, id: number): boolean {
    return RDBinder.dot(id).senders.has(sender);
  }

  static getTypeTargets(id: number): Sender[] {
    return [...RDBinder.dot(id).senders];
  }

  static getTypeRds(id: number): Container[] {
    return [...RDBinder.dot(id).images];
  }

  static getTypeLabs(id: number): Container[] {
    return [...RDBinder.dot(id).labels];
  }

  static getTypeDesc(id: number): string {
    return RDBinder.dot(id).description;
  }

  /** Sets the text without showing it. */
  static setTypeDesc(id: number, description: string): void {
    RDBinder.dot(id).description = description;
  }

  static refreshRdState(id: number): void {
    RDBinder.dot(id).show();
  }
}
