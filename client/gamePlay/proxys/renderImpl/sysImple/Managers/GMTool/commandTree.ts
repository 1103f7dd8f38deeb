/** A branch of the operations, or one operation. */
export interface CommandNode {
  /** How many digits its number has. */
  level: number;
  index: number;
  name: string;
  desc: string;
  parent?: number;
  children: CommandNode[];
}

/** Puts operations into a tree by the digits of their numbers: 112 belongs to 11, what has no such branch to the root. */
export function growTree(operations: readonly netData.stChuanjiabao[]): Map<number, CommandNode> {
  const root: CommandNode = { level: 1, index: 1, name: "传家宝", desc: "说出你的愿望！！！", children: [] };
  const nodes = new Map([[root.index, root]]);
  for (const { nIndex: index, OperatName: name, notice: desc } of operations.toSorted(byLevel)) {
    const parent = findParent(root, String(index)) ?? root;
    const node = { level: levelOf(index), index, name, desc, parent: parent.index, children: [] };
    nodes.set(index, node);
    parent.children.push(node);
  }
  return nodes;
}

const levelOf = (index: number): number => String(index).length;

const byLevel = (one: { nIndex: number }, other: { nIndex: number }): number =>
  levelOf(one.nIndex) - levelOf(other.nIndex);

/** The deepest node whose number begins this one. */
function findParent(node: CommandNode, digits: string): CommandNode | undefined {
  for (const child of node.children) {
    const found = findParent(child, digits);
    if (found) return found;
  }
  return node.level < digits.length && digits.startsWith(String(node.index)) ? node : undefined;
}
