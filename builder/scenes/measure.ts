import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { Label } from "#engine/text/Label";
import { measureWithFonts } from "../fonts";
import type { Element } from "./jsx-runtime";

measureWithFonts();

/** Controls that know their size from their content. */
const measured: Record<string, new () => Container> = { label: Label };

const layoutOnly = new Set(["x", "y", "width", "height", "grow", "margin", "self", "pin", "mouse", "var", "name", "sample"]);

/** The size that a control takes by itself; a wrapped text is given its width. */
export function measureControl(element: Element, maxWidth?: number): { width: number; height: number } {
  const Class = measured[element.type];
  if (!Class) return { width: 0, height: 0 };
  const control = create(Class);
  const values = { ...element.props, ...(element.props.sample as object | undefined) };
  Object.assign(control, Object.fromEntries(Object.entries(values).filter(([key]) => !layoutOnly.has(key))));
  if (element.props.wordWrap && maxWidth !== undefined) control.width = maxWidth;
  return { width: Math.ceil(control.width), height: Math.ceil(control.height) };
}
