import { Container } from "../Container";
import { fillNode } from "./build";
import { type ControlClass, registerControl } from "./components";
import type { SceneNode } from "./SceneNode";

const scenes = new Map<string, SceneNode>();

/** Keeps the scenes of `ui.json` for the screens that are made from them. */
export function keepScenes(configuration: Record<string, SceneNode>): void {
  for (const [name, node] of Object.entries(configuration)) scenes.set(name, node);
}

export const hasScene = (name: string): boolean => scenes.has(name);

/**
 * A screen made from its scene. The generated classes name the scene, the controls that it uses and, with `declare`,
 * the fields of its named children; `declare` matters, since a plain field would empty them again.
 */
export class Scene extends Container {
  static readonly scene: string = "";
  /** Only asked when a screen is made: some of them may load while this class does. */
  static get controls(): Record<string, unknown> {
    return {};
  }
  /** A layout that comes with the program, in place of one from the configuration. */
  static readonly layout?: SceneNode;

  /** Set by a view that keeps its pictures while it is closed. */
  cacheImg = false;

  setUp(): void {
    const { scene, controls, layout } = this.constructor as typeof Scene;
    for (const [name, Class] of Object.entries(controls)) registerControl(name, Class as ControlClass);
    const node = layout ?? scenes.get(scene);
    if (!node) throw new Error(`there is no scene ${scene}`);
    this.name = scene;
    fillNode(this, node, this);
  }
}
