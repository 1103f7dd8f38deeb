import { loader } from "../load/Loader";
import { Texture } from "../Texture";
import { BakedMotion } from "./bake";
import type { Motion, SkeletonData } from "./SkeletonData";

/** A loaded `.sk` file, shared by all its players. */
export class SkeletonTemplate {
  readonly parts: Texture[];
  private _baked = new Map<Motion, BakedMotion>();

  constructor(
    readonly url: string,
    readonly data: SkeletonData,
    page: Texture,
  ) {
    this.parts = data.parts.map(
      ({ frame: [x, y, width, height] }, index) => new Texture(`${url}#${index}`, page.page, { x, y, width, height }),
    );
  }

  /** Loads file and page, after what stands still and as soon as the line allows; nothing when one of them can't be had. */
  static async load(url: string, caller?: object): Promise<SkeletonTemplate | undefined> {
    const [data, page] = await Promise.all([
      loader.get<SkeletonData>(url, { kind: "json", priority: 5, caller, patient: true }),
      loader.get<Texture>(SkeletonTemplate.pageOf(url), { kind: "image", priority: 5, caller, patient: true }),
    ]);
    return data && page && new SkeletonTemplate(url, data, page);
  }

  static pageOf(url: string): string {
    return url.replace(/\.sk$/, ".webp");
  }

  /** Takes back what the caller has asked for. */
  static cancel(url: string, caller: object): void {
    loader.cancel(url, caller);
    loader.cancel(SkeletonTemplate.pageOf(url), caller);
  }

  get rate(): number {
    return this.data.rate;
  }

  get motions(): readonly Motion[] {
    return this.data.motions;
  }

  /** -1 when there is no such motion. */
  motionIndex(name: string): number {
    return this.data.motions.findIndex(motion => motion.name === name);
  }

  /** The motion frame by frame. */
  baked(motion: Motion): BakedMotion {
    let baked = this._baked.get(motion);
    if (!baked) this._baked.set(motion, (baked = new BakedMotion(this.data, motion)));
    return baked;
  }

  /** Gives back file and page. Players that still show it keep its picture. */
  destroy(): void {
    this._baked.clear();
    loader.clear(this.url);
    loader.clear(SkeletonTemplate.pageOf(this.url));
  }
}
