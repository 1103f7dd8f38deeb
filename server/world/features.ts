import { readdirSync } from "node:fs";
import { join, relative } from "node:path";
import { Feature, type Handler, type Keeper } from "./Feature";
import type { HeroPart } from "./Heroes";
import type { Traits } from "./Items";
import type { Player } from "./Player";
import type { World } from "./World";

/** All features below a folder. Whatever a file exports with `feature` takes part. */
export class Features {
  private readonly _handlers = new Map<string, Handler<unknown>>();
  /** What begins a new day, in its order, under names that are the same after a restart. */
  readonly newDays: ReadonlyMap<string, (world: World) => void>;

  /** Those that want to know what players do. */
  readonly hearers: readonly (Feature & Required<Pick<Feature, "hears">>)[];

  private readonly _heroParts = new Map<keyof HeroPart, readonly HeroPart[]>();
  private readonly _features: readonly Feature[];
  private readonly _born: readonly Feature[];

  /** @param named the features, in a list or by their names */
  constructor(named: readonly Feature[] | Readonly<Record<string, Feature>>) {
    const features: readonly Feature[] = Object.values(named);
    const inOrder = (a: Feature, b: Feature): number => (a.order === b.order ? 0 : a.order - b.order);
    this._features = features.toSorted(inOrder);
    this.newDays = new Map(
      Object.entries(named)
        .toSorted(([, a], [, b]) => inOrder(a, b))
        .flatMap(([name, { newDay }]) => (newDay ? [[name, newDay]] : [])),
    );
    this._born = features.filter(({ born }) => born);
    this.hearers = this._features.filter(({ hears }) => hears) as typeof this.hearers;
    const owners = new Map<string, string>();
    for (const [name, { handlers }] of Object.entries(named)) {
      // in a list nobody has a name
      const owner = Array.isArray(named) ? `the one with ${[...handlers.keys()].join(", ")}` : name;
      for (const [id, handler] of handlers) {
        if (owners.has(id)) throw new Error(`two features answer "${id}": ${owners.get(id)} and ${owner}`);
        owners.set(id, owner);
        this._handlers.set(id, handler);
      }
    }
  }

  static async load(folder: string): Promise<Features> {
    const files = (readdirSync(folder, { recursive: true }) as string[]).filter(
      file => file.endsWith(".ts") && !file.endsWith(".test.ts"),
    );
    const modules = await Promise.all(
      files.sort().map(async file => {
        // under the name by which others import it: by another one, the tests' loader may run it a second time
        const path = `./${relative(import.meta.dirname, join(folder, file)).replaceAll("\\", "/")}`;
        const parts = Object.entries<unknown>(await import(path));
        return parts.flatMap(([name, part]) => (part instanceof Feature ? [[`${file}: ${name}`, part] as const] : []));
      }),
    );
    return new Features(Object.fromEntries(modules.flat()));
  }

  handlerOf(id: string): Handler<unknown> | undefined {
    return this._handlers.get(id);
  }

  /** The share in heroes of those features that have this one. It is asked for each of a player's many heroes. */
  heroParts<Name extends keyof HeroPart>(name: Name): readonly (HeroPart & Required<Pick<HeroPart, Name>>)[] {
    let parts = this._heroParts.get(name);
    if (!parts)
      this._heroParts.set(name, (parts = this._features.map(({ heroes }) => heroes).filter(one => one[name])));
    return parts as ReturnType<typeof this.heroParts<Name>>;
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
