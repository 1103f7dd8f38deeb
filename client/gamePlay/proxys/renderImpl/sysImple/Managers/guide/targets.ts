import type { Container } from "#engine/Container";
import { List } from "#engine/controls/List";
import { stage } from "#engine/Stage";

/** Whether the player can press a control: it is seen, and nothing lies over its middle. */
export function isWithinReach(control: Container): boolean {
  for (let node: Container | undefined = control; node; node = node.parent)
    if (!node.visible || node.disabled) return false;
  const { x, y } = control.localToGlobal({ x: control.width / 2, y: control.height / 2 });
  const hit = stage.hitTest(x, y);
  return !hit || control.contains(hit) || hit.contains(control);
}

const shows = (entry: unknown, itemId: number): boolean =>
  (entry as { dwBaseId?: number } | undefined)?.dwBaseId === itemId;

/** What shows an item in a screen; a list scrolls to it. */
export function findItemCell(view: Container, itemId: number): Container | undefined {
  if (view instanceof List) {
    const index = view.array.findIndex(entry => shows(entry, itemId));
    if (index >= 0 && !view.getCell(index)) view.scrollTo(index);
    return view.getCell(index);
  }
  if (shows(Reflect.get(view, "dataSource"), itemId)) return view;
  for (const child of view.children) {
    const found = child.visible ? findItemCell(child, itemId) : undefined;
    if (found) return found;
  }
  return undefined;
}
