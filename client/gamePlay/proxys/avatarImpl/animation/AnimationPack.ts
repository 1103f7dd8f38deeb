import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ResType } from "#client/game/resource/utils/ResType";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { loader } from "#engine/load/Loader";
import { timer } from "#engine/Timer";
import { AniGraphics } from "./AniGraphics";
import { MotionPack } from "./MotionPack";

/** How long pictures wait for somebody to use them again. */
const PATIENCE = 180_000;
const CHECK_PERIOD = 1000;
const MOST_FAILURES = 3;

/** The pictures of one effect, shared by all who show it, and given back some time after the last of them has gone. */
export class AnimationPack {
  private static readonly _packs = new Map<string, AnimationPack>();
  /** When the last user of an effect left. */
  private static readonly _releaseMarks = new Map<string, number>();
  private static readonly _failures = new Map<string, number>();
  private static readonly _loading = new Set<string>();
  private static _started = false;

  count = 0;
  private readonly _motions = new Map<string, MotionPack>();

  constructor(readonly id: string) {}

  /** The pack of an effect, in exchange for the one that was used before. */
  static getPack(id: string, previous?: AnimationPack): AnimationPack {
    if (previous) AnimationPack.delPack(previous);
    let pack = AnimationPack._packs.get(id);
    if (!pack) AnimationPack._packs.set(id, (pack = new AnimationPack(id)));
    pack.count += 1;
    AnimationPack._releaseMarks.delete(id);
    if (!AnimationPack._started) timer.loop(CHECK_PERIOD, AnimationPack, AnimationPack.checkRelease);
    AnimationPack._started = true;
    return pack;
  }

  static delPack(pack: AnimationPack): void {
    pack.count -= 1;
    if (pack.count <= 0) AnimationPack._releaseMarks.set(pack.id, timer.now);
  }

  private static checkRelease(): void {
    for (const [id, left] of AnimationPack._releaseMarks) {
      if (timer.now - left < PATIENCE) continue;
      AnimationPack._packs.get(id)?.clear();
      AnimationPack._packs.delete(id);
      AnimationPack._releaseMarks.delete(id);
    }
  }

  private clear(): void {
    for (const { urls } of this._motions.values()) for (const url of urls) if (url) loader.clear(url);
  }

  /** The pictures of a motion. Those of the direction are fetched when they are missing; the pack is there at once. */
  getMotion(motion: string, resType: ResType, direction: number): MotionPack {
    let pack = this._motions.get(motion);
    if (!pack) this._motions.set(motion, (pack = new MotionPack()));
    if (!pack.frms[direction])
      this.fetch(pack, getFullResUrl(resType, this.id, `${motion}/A${direction}.json`), direction);
    return pack;
  }

  private fetch(pack: MotionPack, url: string, direction: number): void {
    if (loader.atlasFrames(url)) return this.takeFrames(pack, url, direction);
    const refused = (AnimationPack._failures.get(url) ?? 0) >= MOST_FAILURES || !StrTools.validResID(this.id);
    if (refused || AnimationPack._loading.has(url)) return;
    AnimationPack._loading.add(url);
    loader.load(url, {
      kind: "atlas",
      patient: true,
      done: () => {
        AnimationPack._loading.delete(url);
        this.takeFrames(pack, url, direction);
      },
    });
  }

  private takeFrames(pack: MotionPack, url: string, direction: number): void {
    if (pack.frms[direction]) return;
    const textures = (loader.atlasFrames(url) ?? []).map(name => loader.findTexture(name)).filter(Boolean);
    if (!textures.length) {
      AnimationPack._failures.set(url, (AnimationPack._failures.get(url) ?? 0) + 1);
      return;
    }
    pack.urls[direction] = url;
    pack.frms[direction] = textures.map(texture => new AniGraphics(texture!));
  }
}
