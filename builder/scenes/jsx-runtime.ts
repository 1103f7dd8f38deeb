export const Fragment = "f";
export function jsx(type: unknown, props: unknown, key?: unknown, many?: boolean, source?: unknown) { return { type, props, source }; }
export const jsxs = jsx, jsxDEV = jsx;
export namespace JSX { export interface IntrinsicElements { [name: string]: object } }
