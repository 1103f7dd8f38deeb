import type { SceneNode } from "#engine/scene/SceneNode";
import type { CompiledScene } from "./compile";
import { type ControlKind, controlKinds } from "./elements";

const classOf = (kind: ControlKind): string => kind.module.slice(kind.module.lastIndexOf("/") + 1);

/** The last part of a scene's name: "prefab/fudai2" is the screen fudai2UI. */
export const screenName = (scene: string): string => `${scene.slice(scene.lastIndexOf("/") + 1)}UI`;

/** Writes the class of a screen: which scene it shows, the controls that it needs and its typed children. */
export function writeScreenClass(scene: CompiledScene): string {
  const types = new Map(
    scene.fields.flatMap(({ control, scripts }) => [control, ...scripts].map(kind => [classOf(kind), kind])),
  );
  const hasScripts = scene.fields.some(({ scripts }) => scripts.length);
  const registered = new Map(scene.controls.map(control => [classOf(control), control]));
  const imports = [...new Map([...types, ...registered]).entries()]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, { module }]) => `import ${registered.has(name) ? "" : "type "}{ ${name} } from "${module}";`);
  const controls = [...registered].map(([name, { type }]) => (type === name ? name : `"${type}": ${name}`));
  const className = screenName(scene.name);
  return `// Made from the scene ${scene.name}
${hasScripts ? 'import type { Hung } from "#engine/controls/ScriptComponent";\n' : ""}import { Scene } from "#engine/scene/Scene";
${imports.join("\n")}

export class ${className} extends Scene {
  static override readonly scene = "${scene.name}";
  static override get controls(): Record<string, unknown> {
    return { ${controls.join(", ")} };
  }
${scene.inProgram ? `  static override readonly layout = ${JSON.stringify(scene.node)};\n` : ""}${scene.fields
  .map(
    ({ name, control, scripts }) =>
      `  declare ${name}: ${[classOf(control), ...scripts.map(script => `Hung<${classOf(script)}>`)].join(" & ")};\n`,
  )
  .join("")}}
`;
}

/** The module of each control of a scene. The game draws pictures with a class of its own. */
const modules = new Map(Object.values(controlKinds).map(({ type, module }) => [type, module]));
modules.set("Picture", "#client/game/acg/render/sysTools/comp/Image");

const typeOf = ({ type, scripts = [] }: SceneNode): string => {
  const module = modules.get(type) ?? `#client/${type.replaceAll(".", "/")}`;
  const own = `import("${module}").${module.slice(module.lastIndexOf("/") + 1)}`;
  return [own, ...scripts.map(script => `Hung<${typeOf(script)}>`)].join(" & ");
};

const nameOf = ({ var: field, props }: SceneNode): string => field ?? String(props?.name ?? "");

/** The children that a cell finds by name, as `partsOf` does on the client. */
function partsOf({ children = [] }: SceneNode): Map<string, SceneNode> {
  const parts = new Map<string, SceneNode>();
  for (const child of children)
    for (const [name, part] of nameOf(child) ? [[nameOf(child), child] as const] : partsOf(child))
      if (!parts.has(name)) parts.set(name, part);
  return parts;
}

/**
 * Writes a type check for each use of a class of the game: whether the scene gives it the children that its `Parts` name.
 * Late controls are left out, since their classes may not be there.
 */
export function writeCellChecks(scenes: CompiledScene[]): string {
  const checks = new Map<string, string>();
  const check = (node: SceneNode, scene: string, classes: ReadonlySet<string>): void => {
    const parts = [...partsOf(node)].filter(([, { type }]) => modules.has(type) || classes.has(type));
    const children = parts.map(([name, part]) => `"${name}": ${typeOf(part)}`).join("; ");
    const place = `${node.type.slice(node.type.lastIndexOf(".") + 1)} in ${scene}`;
    const use = `${node.type} ${children}`;
    if (node.type.startsWith("gamePlay.") && classes.has(node.type) && !checks.has(use))
      checks.set(use, `  Fits<"${place}", ${typeOf(node)}, { "${place}": { ${children} } }>,`);
    for (const child of [...(node.children ?? []), ...(node.cell ? [node.cell] : [])]) check(child, scene, classes);
  };
  for (const { name, node, controls } of scenes) check(node, name, new Set(controls.map(({ type }) => type)));
  return `// The children that scenes give to cells. An error here means: the cell's class wants another child than the scene has.
import type { ListCell } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/Others/ListCell";
import type { Hung } from "#engine/controls/ScriptComponent";

type PartsOf<Cell> = Cell extends ListCell<infer _Data, infer Parts> ? Parts : object;
type Fits<Place extends string, Cell, Scene extends Record<Place, PartsOf<Cell>>> = [Cell, Scene];

export type Cells = [
${[...checks.values()].join("\n")}
];
`;
}
