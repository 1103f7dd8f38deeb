import type { Motion } from "#engine/skeleton/SkeletonData";
import { living, type Move, sized, swell } from "../keys";
import { type Moves, type Piece, Rig } from "../Rig";

interface Scene {
  duration: number;
  loop: boolean;
  marks?: Motion["marks"];
  moves: Moves;
}

/** The angle between two neighbours that spreads any number of them evenly. */
const golden = 137.5;

/** An effect in the making. Its motions are filled one after the other; a layer is seen only in the motion it was added to. */
export class Show {
  private readonly _rig = new Rig();
  private readonly _scenes = new Map<string, Scene>();
  private _scene!: Scene;
  private _layers = 0;

  /** @param _names of motions, where they aren't those of the kind. */
  constructor(private readonly _names: Record<string, string> = {}) {}

  /** Begins a motion. */
  motion(name: string, duration: number, loop = false, marks?: Motion["marks"]): this {
    this._scene = { duration, loop, marks, moves: {} };
    this._scenes.set(this._names[name] ?? name, this._scene);
    return this;
  }

  get duration(): number {
    return this._scene.duration;
  }

  /** Adds a piece on top. Without `alpha` it is there all the time. */
  add(piece: Piece, x = 0, y = 0, move: Move = {}): this {
    const name = `${this._layers++}`;
    this._rig.bone(name, undefined, x, y, { alpha: 0 });
    this._rig.hang(name, piece);
    this._scene.moves[name] = { alpha: [0, 1], ...move };
    return this;
  }

  /** Pieces fly apart once; `lift` lets them rise or fall on the way. */
  scatter(
    piece: Piece,
    count: number,
    { from = 0, life = 500, far = 100, near = 0.1, lift = 0, squash = 1, turn = 90, size = 1 } = {},
  ): this {
    for (let i = 0; i < count; i++) {
      const angle = ((i * golden + 20) * Math.PI) / 180;
      const reach = far * (0.65 + 0.35 * ((i * 7) % 5) * 0.25);
      const [x, y] = [Math.cos(angle) * reach, Math.sin(angle) * reach * squash];
      const [start, end] = [from + ((i * 3) % 4) * life * 0.05, from + life];
      const middle = (start + end) / 2;
      const grown = size * (0.7 + 0.3 * ((i * 5) % 3) * 0.5);
      this.add(piece, 0, 0, {
        x: [start, x * near, middle, x * 0.75, end, x],
        y: [start, y * near, middle, y * 0.75 + lift * 0.35, end, y + lift],
        rotation: [start, i * 40, end, i * 40 + turn * (i % 2 ? -1 : 1)],
        alpha: [0, 0, Math.max(start, 1), 0, start + 50, 1, middle, 1, end, 0],
        ...sized([start, grown * 0.5, middle, grown, end, grown * 0.4]),
      });
    }
    return this;
  }

  /** Pieces rise within a width, over and over. */
  rise(piece: Piece, count: number, { width = 100, height = 150, top = 0, sway = 8, size = 1, turn = 0 } = {}): this {
    const { duration } = this;
    for (let i = 0; i < count; i++) {
      const ahead = ((i * golden) / 360) % 1;
      const x = count > 1 ? (((i * 5) % count) / (count - 1) - 0.5) * width : 0;
      this.add(piece, x, top + height, {
        y: living(duration, ahead, life => -height * life),
        x: living(duration, ahead, life => Math.sin(life * 6 + i) * sway),
        alpha: living(duration, ahead, swell, 8),
        ...(turn && { rotation: living(duration, ahead, life => turn * life * (i % 2 ? -1 : 1)) }),
        ...sized(living(duration, ahead, life => size * (0.6 + 0.4 * swell(life)))),
      });
    }
    return this;
  }

  /** Pieces twinkle at fixed places, over and over. */
  twinkle(piece: Piece, places: readonly (readonly [x: number, y: number])[]): this {
    places.forEach(([x, y], i) => {
      const ahead = ((i * golden) / 360) % 1;
      const strength = living(this.duration, ahead, life => (life < 0.5 ? swell(life * 2) : 0), 10);
      this.add(piece, x, y, {
        alpha: strength,
        ...sized(strength.map((value, at) => (at % 2 ? 0.3 + 0.7 * value : value))),
      });
    });
    return this;
  }

  /** Pieces go round, over and over. */
  orbit(piece: Piece, count: number, radius: number, { squash = 1, turns = 1, size = 1, y = 0 } = {}): this {
    const steps = 12;
    for (let i = 0; i < count; i++) {
      const angleAt = (step: number): number => ((i / count) * 360 + (step / steps) * 360 * turns) * (Math.PI / 180);
      const keys = (value: (angle: number) => number): number[] =>
        Array.from({ length: steps + 1 }, (_, step) => [(step / steps) * this.duration, value(angleAt(step))]).flat();
      this.add(piece, 0, y, {
        x: keys(angle => Math.cos(angle) * radius),
        y: keys(angle => Math.sin(angle) * radius * squash),
        ...sized(keys(angle => size * (1 + Math.sin(angle) * 0.25 * (1 - squash)))),
      });
    }
    return this;
  }

  /** The finished skeleton. */
  finish(): Rig {
    for (const [name, { duration, loop, marks, moves }] of this._scenes)
      this._rig.motion(name, { duration, loop, marks, moves });
    return this._rig;
  }
}
