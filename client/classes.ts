import { setControlFinder } from "#engine/scene/components";
import { registerEngineControls } from "#engine/scene/engineControls";
import { Image } from "./game/acg/render/sysTools/comp/Image";
import { type Class, findClass, registerClass } from "./vudra/tools/classes";

type Modules = Record<string, Record<string, unknown>>;

/** Only a class can't be given another prototype. */
const isClass = (value: unknown): value is Class =>
  typeof value === "function" && Object.getOwnPropertyDescriptor(value, "prototype")?.writable === false;

/**
 * Makes every class known under its full name, which its file tells: a.b.C stands in client/a/b/C.ts. `packageOf` gives the
 * package of files that stand elsewhere.
 */
export function registerModules(modules: Modules, packageOf?: string): void {
  for (const [path, module] of Object.entries(modules)) {
    const names = path.replace(/^.*?\/|\.ts$/g, "").split("/");
    const name = names.at(-1)!;
    const Class = module[name];
    if (!isClass(Class)) continue;
    registerClass(packageOf ? `${packageOf}.${name}` : names.join("."), Class);
  }
}

/** The classes of the start and the login. */
export function registerClasses(): void {
  registerModules(import.meta.glob(["./**/[A-Z]*.ts", "!./**/*.test.ts", "!./gamePlay/**"], { eager: true }));
  registerModules(import.meta.glob("../build/ui/denglu{2,4}UI.ts", { eager: true }), "preUI");
  // the platform's adapter is there before the rest of the game
  registerModules(import.meta.glob("./gamePlay/proxys/telmaro/PfApiTelmaro.ts", { eager: true }));
  registerEngineControls({ Picture: Image });
  setControlFinder(findClass);
}

/** The classes of the game itself, which are many, while the player looks at the login: first the managers ... */
export const loadGamePlay = async (): Promise<void> => registerModules((await import("game:managers")).default);
/** ... and then what they show. */
export const loadScreens = async (): Promise<void> => registerModules((await import("game:screens")).default);
