import type { Container } from "../Container";

/** A class that a scene can name. */
export type ControlClass = new () => Container;

const controls = new Map<string, ControlClass>();

/** Finds classes that nobody registered here; set by the game to its own class registry. */
let findElsewhere: (name: string) => unknown = () => undefined;

export function setControlFinder(find: (name: string) => unknown): void {
  findElsewhere = find;
}

/** Makes a control class known to scenes. The same name always means the same class. */
export function registerControl(name: string, Class: ControlClass): void {
  const known = controls.get(name);
  if (known && known !== Class) throw new Error(`two control classes are named ${name}`);
  controls.set(name, Class);
}

export function findControl(name: string): ControlClass {
  const Class = controls.get(name) ?? findElsewhere(name);
  if (!Class) throw new Error(`no control class is named ${name}`);
  return Class as ControlClass;
}
