import type { CompiledScene } from "./compile";
import type { ControlKind } from "./elements";

const classOf = (kind: ControlKind): string => kind.module.slice(kind.module.lastIndexOf("/") + 1);

/** The last part of a scene's name: "prefab/fudai2" is the screen fudai2UI. */
export const screenName = (scene: string): string => `${scene.slice(scene.lastIndexOf("/") + 1)}UI`;

/** Writes the class of a screen: which scene it shows, the controls that it needs and its typed children. */
export function writeScreenClass(scene: CompiledScene): string {
  const types = new Map(scene.fields.map(({ control }) => [classOf(control), control]));
  const registered = new Map(scene.controls.map(control => [classOf(control), control]));
  const imports = [...new Map([...types, ...registered]).entries()]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, { module }]) => `import ${registered.has(name) ? "" : "type "}{ ${name} } from "${module}";`);
  const controls = [...registered].map(([name, { type }]) => (type === name ? name : `"${type}": ${name}`));
  const className = screenName(scene.name);
  return `// Made from content/scenes/${scene.name}.tsx
import { Scene } from "#engine/scene/Scene";
${imports.join("\n")}

export class ${className} extends Scene {
  static override readonly scene = "${scene.name}";
  static override readonly controls = { ${controls.join(", ")} };
${scene.inProgram ? `  static override readonly layout = ${JSON.stringify(scene.node)};\n` : ""}${scene.fields
  .map(({ name, control }) => `  declare ${name}: ${classOf(control)};\n`)
  .join("")}}
`;
}
