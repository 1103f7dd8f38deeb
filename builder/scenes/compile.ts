import type { SceneNode } from "#engine/scene/SceneNode";
import { ContentError } from "../Step";
import { arrange, type Piece } from "./arrange";
import { type ControlKind, controlKinds, type Flow, type Layout } from "./elements";
import type { Children, Element } from "./jsx-runtime";
import { measureControl } from "./measure";

/** A field of a screen class. */
export interface Field {
  name: string;
  control: ControlKind;
  /** What hangs on it. */
  scripts: ControlKind[];
}

/** Everything that comes out of one scene source. */
export interface CompiledScene {
  name: string;
  /** Its root is a control, which the game makes by itself from a file of its own; no screen shows it. */
  isPrefab: boolean;
  node: SceneNode;
  fields: Field[];
  /** The controls that the screen registers. */
  controls: ControlKind[];
  /** The layout comes inside the program, not from a file of layouts. */
  inProgram: boolean;
  /** The scene is seen before the game itself is there. */
  atLogin: boolean;
}

const layoutKeys = new Set<string>([
  ...["x", "y", "width", "height", "grow", "margin", "self", "pin"],
  ...["gap", "padding", "justify", "wrap"],
]);
const ownKeys = new Set([
  "var",
  "name",
  "mouse",
  "scale",
  "sample",
  "scripts",
  "cell",
  "is",
  "late",
  "direction",
  "inProgram",
  "atLogin",
]);

/** The folder of scene sources in which prefabs stand. */
const prefabs = "prefab/";

class Compiler {
  readonly fields: Field[] = [];
  readonly controls = new Map<string, ControlKind>();
  private _names = new Set<string>();

  constructor(
    private readonly _file: string,
    private readonly _scene: string,
  ) {}

  fail(element: Element, message: string): never {
    throw new ContentError(message, element.place?.fileName ?? this._file, element.place?.lineNumber);
  }

  kindOf(element: Element): ControlKind {
    if (element.type === "control") return { ...classKind(String(element.props.is)), flow: flowOf(element) };
    const kind = controlKinds[element.type as keyof typeof controlKinds];
    return kind ?? this.fail(element, `unknown control <${element.type}>`);
  }

  /** Prepares the layout of an element and all inside. */
  piece(element: Element, kind: ControlKind | undefined): Piece {
    const { props } = element;
    const layout = Object.fromEntries(Object.entries(props).filter(([key]) => layoutKeys.has(key))) as Layout & Flow;
    const flow = kind ? (flowOf(element) ?? kind.flow) : flowOf(element);
    // on containers "align" arranges children, on texts it is the text's own
    if (flow && typeof props.align === "string") layout.align = props.align as Flow["align"];
    const piece: Piece = {
      layout,
      flow,
      children: element.children.map(child => this.piece(child, this.kindOf(child))),
      x: 0,
      y: 0,
      width: 0,
      height: 0,
    };
    if (kind) piece.measure = width => measureControl(element, width);
    return piece;
  }

  node(element: Element, kind: ControlKind, piece: Piece): SceneNode {
    const { props } = element;
    const name = props.var as string | undefined;
    if (kind.registered && !props.late) this.controls.set(kind.type, kind);
    if (name) this.addField(element, name, kind);
    const node: SceneNode = { type: kind.type };
    if (name) node.var = name;
    node.props = this.props(element, kind, piece);
    if (element.type === "list" || props.cell) node.cell = this.cell(element);
    if (element.children.length) node.children = this.children(element, piece);
    if (props.scripts) node.scripts = Object.entries(props.scripts).map(([type, values]) => this.script(type, values));
    return node;
  }

  private script(type: string, props: Record<string, unknown>): SceneNode {
    this.controls.set(type, classKind(type));
    return { type, props };
  }

  children(element: Element, piece: Piece): SceneNode[] {
    const pins = pinsOf(element, piece);
    return element.children.map((child, index) => {
      const pin = pins[index] && { ...pins[index], ...(child.props.pin as Pin) };
      const pinned = pin ? { ...child, props: { ...child.props, pin } } : child;
      return this.node(pinned, this.kindOf(child), piece.children[index]);
    });
  }

  private addField(element: Element, name: string, control: ControlKind): void {
    if (this._names.has(name)) this.fail(element, `two controls of ${this._scene} are named ${name}`);
    this._names.add(name);
    const scripts = Object.keys((element.props.scripts as object | undefined) ?? {}).map(classKind);
    this.fields.push({ name, control, scripts });
  }

  /** The cell of a list; its named children are found by name in each cell, not as fields of the screen. */
  private cell(element: Element): SceneNode {
    const [cell] = ([element.props.cell] as Children[]).flat(9) as Element[];
    if (!cell) this.fail(element, "a list needs a cell");
    const inner = new Compiler(this._file, `${this._scene}'s ${String(element.props.var ?? "list")}`);
    const kind = inner.kindOf(cell);
    const piece = inner.piece(cell, kind);
    arrange(piece);
    const node = inner.node(cell, kind, piece);
    for (const control of inner.controls.values()) this.controls.set(control.type, control);
    return node;
  }

  props(element: Element, kind: ControlKind, piece: Piece): Record<string, unknown> {
    const { props } = element;
    const result: Record<string, unknown> = {};
    if (props.name) result.name = props.name;
    const anchorX = (props.anchorX as number | undefined) ?? (kind.centred ? 0.5 : 0);
    const anchorY = (props.anchorY as number | undefined) ?? (kind.centred ? 0.5 : 0);
    const x = piece.x + anchorX * piece.width;
    const y = piece.y + anchorY * piece.height;
    if (x) result.x = x;
    if (y) result.y = y;
    // a wrapped text is measured in the width that it is given
    if (piece.width !== piece.natural?.width || props.wordWrap) result.width = piece.width;
    if (piece.height !== piece.natural?.height) result.height = piece.height;
    if (anchorX) result.anchorX = anchorX;
    if (anchorY) result.anchorY = anchorY;
    if (props.mouse !== undefined) result.takesMouse = props.mouse;
    if (props.scale !== undefined) result.scaleX = result.scaleY = props.scale;
    for (const [key, value] of Object.entries(props)) {
      if (layoutKeys.has(key) || ownKeys.has(key) || key === "anchorX" || key === "anchorY") continue;
      // boxes that are arranged anew at run time keep what they are arranged by
      if (key === "align" && piece.flow && !kind.live) continue;
      result[key] = value;
    }
    if (kind.live && props.gap !== undefined) result.space = props.gap;
    if (kind.live && props.direction) result.direction = props.direction;
    Object.assign(result, props.pin);
    if (props.sample) result.sample = props.sample;
    return result;
  }
}

/** A class of the game, by its full dotted name. */
const classKind = (type: string): ControlKind => ({
  type,
  module: `#client/${type.replaceAll(".", "/")}`,
  registered: true,
});

type Pin = Layout["pin"];

/** In a column that is as high as the phone, the child that grows takes the room of taller ones, and what follows it stays below. */
function pinsOf({ props, children }: Element, { flow, height, children: pieces }: Piece): Pin[] {
  const { top, bottom } = (props.pin as Pin) ?? {};
  if (flow !== "column" || top === undefined || bottom === undefined) return [];
  const growing = children.findIndex(child => child.props.grow);
  return pieces.map(({ y, height: own }, index) => {
    if (growing < 0 || index < growing) return undefined;
    const below = { bottom: height - y - own };
    return index === growing ? { top: y, ...below } : below;
  });
}

const flowOf = (element: Element): "row" | "column" | undefined =>
  element.props.direction === "row" || element.props.direction === "column" ? element.props.direction : undefined;

/** The tree of a screen, which is as large as a phone unless it says otherwise. */
function compileScreen(compiler: Compiler, root: Element): SceneNode {
  const piece = compiler.piece(root, undefined);
  piece.layout.width ??= 750;
  piece.layout.height ??= 1334;
  arrange(piece);
  return {
    type: "Scene",
    props: compiler.props(root, { type: "Scene", module: "" }, piece),
    children: compiler.children(root, piece),
  };
}

function compileControl(compiler: Compiler, root: Element): SceneNode {
  const kind = compiler.kindOf(root);
  const piece = compiler.piece(root, kind);
  arrange(piece);
  return compiler.node(root, kind, piece);
}

/** Compiles the element tree of a scene source; `name` is the scene's name, after its file. */
export function compileScene(name: string, file: string, source: Children): CompiledScene {
  const root = [source].flat(9).filter(Boolean)[0] as Element | undefined;
  const isPrefab = name.startsWith(prefabs) && root?.type === "control";
  if (!root || (root.type !== "scene" && !isPrefab))
    throw new ContentError("a scene source exports one <scene> by default, a prefab a <control>", file, 1);
  const compiler = new Compiler(file, name);
  const node = isPrefab ? compileControl(compiler, root) : compileScreen(compiler, root);
  return {
    name,
    isPrefab,
    node,
    fields: compiler.fields,
    controls: [...compiler.controls.values()],
    inProgram: Boolean(root.props.inProgram),
    atLogin: Boolean(root.props.atLogin),
  };
}
