import type { Elements } from "./elements";

/** Where an element stands in its source, for messages. */
export interface Place {
  fileName: string;
  lineNumber: number;
  columnNumber: number;
}

/** A control as a scene's source writes it, before layout. */
export interface Element {
  type: string;
  props: Record<string, unknown>;
  children: Element[];
  place?: Place;
}

export type Children = Element | Children[] | string | number | false | null | undefined;
type Component = (props: Record<string, unknown>) => Children;

export const Fragment = (props: { children?: Children }): Children => props.children;

function flatten(children: Children): Element[] {
  if (Array.isArray(children)) return children.flatMap(flatten);
  return children && typeof children === "object" ? [children] : [];
}

/** Makes an element; a component is called at once and gives the elements that it stands for. */
export function jsxDEV(
  type: string | Component,
  allProps: Record<string, unknown>,
  _key?: unknown,
  _many?: boolean,
  place?: Place,
): Children {
  if (typeof type === "function") {
    const made = type(allProps);
    // a mistake in what a component makes is told where the scene uses it
    for (const element of flatten(made)) element.place = place ?? element.place;
    return made;
  }
  const { children, ...props } = allProps;
  const text = typeof children === "string" || typeof children === "number" ? { text: String(children) } : {};
  return { type, props: { ...text, ...props }, children: flatten(children as Children), place };
}

export const jsx = jsxDEV;
export const jsxs = jsxDEV;

export namespace JSX {
  export type Element = Children;
  export interface ElementChildrenAttribute {
    children: unknown;
  }
  export type IntrinsicElements = Elements;
}
