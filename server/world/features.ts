import { readdirSync } from "node:fs";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { Feature, type Handler, type Keeper } from "./Feature";
import type { Traits } from "./Items";
import type { Player } from "./Player";

/** All features below a folder. Whatever a file exports with `feature` takes part. */
export class Features {
  private readonly _handlers = new Map<string, Handler<unknown>>();

  private readonly _features: readonly Feature[];
  private readonly _born: readonly Feature[];

  constructor(features: readonly Feature[]) {
    this._features = features.toSorted((a, b) => (a.order === b.order ? 0 : a.order - b.order));
    this._born = features.filter(({ born }) => born);
    for (const feature of features)
      for (const [id, handler] of feature.handlers) {
        if (this._handlers.has(id)) throw new Error(`two features answer "${id}"`);
        this._handlers.set(id, handler);
      }
  }

  static async load(folder: string): Promise<Features> {
    const files = (readdirSync(folder, { recursive: true }) as string[]).filter(
      file => file.endsWith(".ts") && !file.endsWith(".test.ts"),
    );
    const modules = await Promise.all(
      files.sort().map(file => import(pathToFileURL(join(folder, file)).href) as Promise<object>),
    );
    return new Features(modules.flatMap(module => Object.values(module)).filter(part => part instanceof Feature));
  }

  handlerOf(id: string): Handler<unknown> | undefined {
    return this._handlers.get(id);
  }

  /** What a new thing has from the beginning. */
  traitsOf(player: Player, thing: number): Traits | undefined {
    for (const feature of this._born) {
      const traits = feature.born!(player, thing);
      if (traits) return traits;
    }
  }

  /** Who keeps items of a type outside of the bag. */
  keeperOf(itemType: number): Keeper | undefined {
    return this._features.find(feature => feature.keeps[itemType])?.keeps[itemType];
  }

  [Symbol.iterator](): Iterator<Feature> {
    return this._features[Symbol.iterator]();
  }
}
