import Yoga, {
  Align,
  Direction,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type Node,
  PositionType,
  Wrap,
} from "yoga-layout";
import type { Flow, Layout, Sides } from "./elements";

/** An element on its way through the layout. */
export interface Piece {
  layout: Layout & Flow;
  flow?: "row" | "column";
  children: Piece[];
  /** The size that the control takes by itself, when it knows one. */
  measure?: (maxWidth: number | undefined) => { width: number; height: number };
  /** What `measure` answered last. A control that has just this size is left to find it itself, so that it can grow. */
  natural?: { width: number; height: number };
  /** The result: its place in the parent and its size. */
  x: number;
  y: number;
  width: number;
  height: number;
}

const aligns = { start: Align.FlexStart, center: Align.Center, end: Align.FlexEnd, stretch: Align.Stretch };
const justifies = {
  start: Justify.FlexStart,
  center: Justify.Center,
  end: Justify.FlexEnd,
  between: Justify.SpaceBetween,
  around: Justify.SpaceAround,
  evenly: Justify.SpaceEvenly,
};

function eachSide(sides: Sides | undefined, set: (edge: Edge, value: number) => void): void {
  if (sides === undefined) return;
  const list = typeof sides === "number" ? [sides] : sides;
  const [top, right = top, bottom = top, left = right] = list;
  set(Edge.Top, top);
  set(Edge.Right, right);
  set(Edge.Bottom, bottom);
  set(Edge.Left, left);
}

function plan(piece: Piece, inFlow: boolean): Node {
  const node = Yoga.Node.create();
  const { layout } = piece;
  if (layout.width !== undefined) node.setWidth(layout.width);
  if (layout.height !== undefined) node.setHeight(layout.height);
  if (layout.grow) {
    node.setFlexGrow(layout.grow);
    node.setFlexShrink(1);
  }
  eachSide(layout.margin, (edge, value) => node.setMargin(edge, value));
  eachSide(layout.padding, (edge, value) => node.setPadding(edge, value));
  if (layout.self) node.setAlignSelf(aligns[layout.self]);
  if (!inFlow || layout.x !== undefined || layout.y !== undefined) {
    node.setPositionType(PositionType.Absolute);
    node.setPosition(Edge.Left, layout.x ?? 0);
    node.setPosition(Edge.Top, layout.y ?? 0);
  }
  node.setFlexDirection(piece.flow === "row" ? FlexDirection.Row : FlexDirection.Column);
  node.setAlignItems(aligns[layout.align ?? (piece.flow ? "center" : "start")] ?? Align.FlexStart);
  if (layout.justify) node.setJustifyContent(justifies[layout.justify]);
  if (layout.wrap) node.setFlexWrap(Wrap.Wrap);
  if (layout.gap) node.setGap(Gutter.All, layout.gap);
  if (piece.children.length) {
    if (!piece.flow) keepNatural(piece, node);
    piece.children.forEach((child, index) => {
      node.insertChild(plan(child, Boolean(piece.flow)), index);
    });
  } else if (piece.measure) {
    const measure = piece.measure;
    node.setMeasureFunc((width, mode) => (piece.natural = measure(mode === 0 ? undefined : width)));
  }
  return node;
}

/** A text or picture without a size of its own is as large as it would be without what stands on it. */
function keepNatural(piece: Piece, node: Node): void {
  const { layout, measure } = piece;
  const size = layout.width === undefined && layout.height === undefined ? measure?.(undefined) : undefined;
  if (!size?.width) return;
  piece.natural = size;
  node.setWidth(size.width);
  node.setHeight(size.height);
}

function take(piece: Piece, node: Node): void {
  piece.x = Math.round(node.getComputedLeft());
  piece.y = Math.round(node.getComputedTop());
  piece.width = Math.round(node.getComputedWidth());
  piece.height = Math.round(node.getComputedHeight());
  piece.children.forEach((child, index) => {
    take(child, node.getChild(index));
  });
}

/** Works out every place and size below a piece. */
export function arrange(piece: Piece): void {
  const node = plan(piece, true);
  node.calculateLayout(undefined, undefined, Direction.LTR);
  take(piece, node);
  node.freeRecursive();
}
