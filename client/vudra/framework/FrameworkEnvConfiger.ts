import { environment } from "#client/game/acg/environment";
import { findClass, registerClass } from "../tools/classes";
import { type BundleEntry, BundleHeader } from "./BundleHeader";
import { BundleSymbolic } from "./BundleSymbolic";
import { FrameworkDefault } from "./FrameworkDefault";

/** The bundles that make up a program. */
export interface Environment {
  /** "env", or it is no environment. */
  type: string;
  /** The first totem. */
  first?: string;
  bundles: readonly BundleEntry[];
}

const ENVIRONMENT_ERROR = 11911;

/** Reads the environment: which bundles there are, and what each of them needs. */
export class FrameworkEnvConfiger {
  static readonly KEY_PATH_KEY = "system.key";
  static readonly KEY_PATH_ENV = "system.env";
  static readonly KEY_PATH_PLUGINS = "system.plugins";
  static readonly KEY_PATH_DEBUG = "system.debug";
  static readonly KEY_PATH_LOG = "system.log";
  static readonly KEY_PATH_TYPE = "system.type";

  path = "";
  firstTotem = "";
  /** Bundles by symbolic name, in the order of the environment. */
  readonly symbolics = new Map<string, BundleSymbolic>();

  constructor(
    private readonly _parsed: (configer: FrameworkEnvConfiger) => void,
    private readonly _failed: (code: number, message: string) => void,
  ) {}

  /** Takes the environment that is built into the program; the path is only its name. */
  load(path: string): void {
    this.path = path;
    for (const [symbolicName, Class] of Object.entries(environment.activators)) {
      this.registerActivator(symbolicName, Class);
    }
    this.parse(environment);
  }

  /** Every activator is looked up under its bundle's name, whatever its class is called. */
  private registerActivator(symbolicName: string, className: string): void {
    const Activator = findClass(`${symbolicName}.${className}`);
    if (Activator) registerClass(`${symbolicName}.${FrameworkDefault.ACTIVATOR_CLASSNAME}`, Activator);
  }

  parse({ type, first, bundles }: Environment): void {
    if (type !== "env") return this._failed(ENVIRONMENT_ERROR, `错误的配置文件！${this.path}`);
    if (first) this.firstTotem = first;
    for (const entry of bundles) this.addBundle(entry);
    this._parsed(this);
  }

  /** The first description of a bundle stays. */
  private addBundle(entry: BundleEntry): void {
    const header = new BundleHeader();
    header.setData(entry);
    const name = header.SymbolicName ?? "";
    if (this.symbolics.has(name)) this._failed(ENVIRONMENT_ERROR, `模块代号重复！${header}`);
    else this.symbolics.set(name, new BundleSymbolic(name, header.Path ?? "", header));
  }
}
