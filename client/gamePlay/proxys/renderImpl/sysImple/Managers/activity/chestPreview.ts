import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { KnownItem } from "../item/ItemTool";

/** What a thing in the preview takes, what stands around all of them, and how far it keeps from the chest and from the edges. */
const size = { thing: 111, frame: 30, above: 12, edge: 8 };

/** Shows below a chest what is in it. */
export function previewChest(preview: Container, list: List, things: readonly KnownItem[], chest: Container): void {
  const room = preview.parent!;
  list.array = things;
  preview.width = size.thing * things.length + size.frame;
  const { x, y } = room.globalToLocal(chest.localToGlobal({ x: chest.width / 2, y: chest.height + size.above }));
  const most = room.width - preview.width - size.edge;
  preview.pos(Math.max(size.edge, Math.min(x - preview.width / 2, most)), y);
  preview.visible = true;
}
