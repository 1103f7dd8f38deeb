/** What the environment says of a bundle. */
export interface BundleEntry {
  name?: string;
  /** The name under which the bundle's leader is found and receives notices. */
  totem?: string;
  symbolicName?: string;
  /** The name under which the activator's class is registered. */
  activator?: string;
  version?: string;
  path?: string;
  /** Symbolic names of the bundles that must be active before this one starts. */
  requireBundles?: readonly string[];
  owner?: string;
  description?: string;
}

/** The description of a bundle. */
export class BundleHeader {
  private _data: BundleEntry = {};

  setData(entry: BundleEntry | BundleHeader): void {
    Object.assign(this._data, entry instanceof BundleHeader ? entry.getData() : entry);
  }

  getData(): BundleEntry {
    return { ...this._data };
  }

  get Name() {
    return this._data.name;
  }
  get Totem() {
    return this._data.totem;
  }
  get SymbolicName() {
    return this._data.symbolicName;
  }
  get Activator() {
    return this._data.activator;
  }
  get Version() {
    return this._data.version;
  }
  get Path() {
    return this._data.path;
  }
  get RequireBundles() {
    return this._data.requireBundles;
  }
  get Owner() {
    return this._data.owner;
  }
  get Description() {
    return this._data.description;
  }

  toString(): string {
    const lines = {
      name: this.Name,
      totem: this.Totem,
      symblic: this.SymbolicName,
      activator: this.Activator,
      version: this.Version,
      classPath: this.Path,
      export: this.RequireBundles?.join(","),
    };
    return Object.entries(lines)
      .map(([label, value = ""]) => `\n${label}: \t ${value}`)
      .join("");
  }
}
