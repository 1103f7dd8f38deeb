import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { type Attr, AttrType } from "./AttrType";

/** An attribute as lists hand it to their cells, with how it is to be shown. */
export interface AttrEntry extends Attr {
  /** Names a bonus by the attribute that it raises. */
  showBaseName?: boolean;
  /** Only the first two characters of the name. */
  twoWord?: boolean;
  /** In cells without a label for the name: what stands before it, and between it and the value. */
  prefix?: string;
  deli?: string;
  /** Of the value. */
  color?: string;
  /** 1 or 2 for a highlighted row. */
  flag?: number;
  /** The row stays blank. */
  noAttr?: boolean;
  /** Marks a value that can't grow: -1 and 1 for the two marks, 0 for none. */
  isMax?: number;
  isSpe?: boolean;
  /** The row, or its next value, blinks. */
  bling?: boolean;
  nextBling?: boolean;
  /** Tells nothing of the increase. */
  isObserve?: boolean;
  /** There is no attribute at this place. */
  empty?: boolean;
}

/** The name before a colon. Two characters never are those of a name that was drawn apart. */
export function captionOf({ type, layout = false, showBaseName, twoWord = false }: AttrEntry): string {
  const name = AttrType.toName(type, layout && !twoWord, showBaseName);
  return `${twoWord ? name.slice(0, 2) : name}:`;
}

export const valueText = ({ type, value }: AttrEntry): string => AttrType.toStr(type, value);

/** A place without an attribute stands back behind those that have one. */
export function fadeEmpty(cell: Container, isEmpty: boolean): void {
  cell.alpha = isEmpty ? 0.4 : 1;
}

/** Where the text of a label ends. */
export const endOf = (label: Label): number => label.x + label.textWidth;

const NEIGHBOUR = 5;
const SAME_LINE = 10;

/** Puts a value behind its name when both stand in one line. */
export function joinLine(name: Label, value: Label): void {
  if (value.y - name.y < SAME_LINE) value.x = endOf(name) + NEIGHBOUR;
}
