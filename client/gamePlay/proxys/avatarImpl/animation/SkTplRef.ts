import { ResRef } from "#client/game/acg/render/sysTools/utils/ResRef";
import { guard } from "#engine/report";
import { SkeletonTemplate } from "#engine/skeleton/SkeletonTemplate";
import { timer } from "#engine/Timer";

/** Gets the template, or nothing when it can't be had; called with its owner as `this`. */
type Handler = (template?: SkeletonTemplate) => unknown;

/** Shares the skeleton of one address among all who play it, and gives it back some time after the last has left. */
export class SkTplRef extends ResRef {
  private static readonly _refs = new Map<string, SkTplRef>();

  private _template?: SkeletonTemplate;
  private _failed = false;
  /** Who waits for the template; the latest comes first. */
  private _waiting: { owner: object; handler: Handler }[] = [];
  /** Counts the loads: what an earlier one brings is of no use any more. */
  private _load = 0;

  /** Holds the template of an address for its owner, and hands it over as soon as it is there. */
  static refTpl(owner: object, url: string, handler: Handler): SkTplRef {
    let ref = SkTplRef._refs.get(url);
    if (!ref) SkTplRef._refs.set(url, (ref = new SkTplRef(url)));
    ref.serve(owner, handler);
    return ref;
  }

  static releaseTpl(owner: object, url: string): void {
    SkTplRef._refs.get(url)?.release(owner);
  }

  get parsed(): boolean {
    return this._template !== undefined;
  }

  private serve(owner: object, handler: Handler): void {
    const forsaken = this.refNum === 0;
    this.checkAddRef(owner);
    if (this.parsed || this._failed) return timer.callLater(owner, handler, [this._template]);
    this._waiting.unshift({ owner, handler });
    // whoever left last has stopped the load
    if (forsaken) void this.load();
  }

  private async load(): Promise<void> {
    const load = ++this._load;
    const template = await SkeletonTemplate.load(this._resName, this);
    if (load !== this._load) return;
    this._template = template;
    this._failed = !template;
    const waiting = this._waiting;
    this._waiting = [];
    for (const { owner, handler } of waiting) guard(owner, handler, template);
  }

  private release(owner: object): void {
    this._waiting = this._waiting.filter(entry => entry.owner !== owner);
    this.checkDelRef(owner);
    if (!this.refNum) SkeletonTemplate.cancel(this._resName, this);
  }

  override disposeRes(): void {
    this._load += 1;
    SkTplRef._refs.delete(this._resName);
    if (this._template) this._template.destroy();
    else super.disposeRes();
  }
}
