import type { Container } from "../Container";

/** What a plain value means to a control: the first of these that it has. */
const plainKeys = ["value", "text", "html", "label", "skin"] as const;

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;

/** Sets those properties of a control that a record names. */
export function setProperties(control: Container, values: Record<string, unknown>): void {
  for (const [key, value] of Object.entries(values))
    if (key in control && key !== "__proto__") Reflect.set(control, key, value);
}

/** Hands a value to a control: boxes and lists know what to do with it, others show it or take its properties. */
export function giveData(control: Container, value: unknown): void {
  if ("dataSource" in control) control.dataSource = value;
  else if (isRecord(value)) setProperties(control, value);
  else {
    const key = plainKeys.find(name => name in control);
    if (key) Reflect.set(control, key, value ?? (key === "value" ? 0 : ""));
  }
}

/** Gives each value of a record to the child of that name; groups without a name only hold their children together. */
export function fillChildren(box: Container, data: unknown): void {
  if (!isRecord(data)) return;
  for (const child of box.children)
    if (!child.name) fillChildren(child, data);
    else if (Object.hasOwn(data, child.name)) giveData(child, data[child.name]);
}

/** The child of this name, also inside groups without a name. */
export function findChild(box: Container, name: string): Container | undefined {
  for (const child of box.children) {
    const found = child.name ? child.name === name && child : findChild(child, name);
    if (found) return found;
  }
  return undefined;
}

/** What tells a record from others though it was made anew: it begins with its id, or with the record that has one. */
export function keyOf(record: unknown): unknown {
  let key = record;
  for (let depth = 0; depth < 4 && isRecord(key); depth++) key = Object.values(key)[0];
  return key;
}

/** The same for a list's entries: the first of their fields in which all differ, or else only their places. */
export function keysOf(entries: readonly unknown[]): readonly unknown[] {
  const [first] = entries;
  if (!isRecord(first)) return entries;
  for (const field in first) {
    const keys = entries.map(entry => keyOf(isRecord(entry) ? entry[field] : entry));
    if (new Set(keys).size === entries.length) return keys;
  }
  return [...entries.keys()];
}
