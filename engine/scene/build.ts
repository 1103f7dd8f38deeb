import type { Container } from "../Container";
import { create } from "../create";
import { findControl } from "./components";
import type { SceneNode } from "./SceneNode";

/** Makes the control that a node describes, with everything inside. Fields named by `var` are set on the owner. */
export function buildNode<T extends Container>(node: SceneNode, owner?: object): T {
  const control = create(findControl(node.type));
  if (node.var) {
    control.name = node.var;
    if (owner) Reflect.set(owner, node.var, control);
  }
  fillNode(control, node, owner);
  return control as T;
}

/** Gives a control its properties and children, and tells it when it has them. */
export function fillNode(control: Container, node: SceneNode, owner?: object): void {
  if (node.props) Object.assign(control, node.props);
  // a list makes its cells itself, as many as it needs
  if (node.cell) Reflect.set(control, "itemRender", node.cell);
  for (const child of node.children ?? []) control.addChild(buildNode(child, owner));
  for (const script of node.scripts ?? []) attachScript(control, script);
  control.childrenMade();
}

function attachScript(control: Container, node: SceneNode): void {
  const script = create(findControl(node.type) as unknown as new () => { owner?: Container });
  Object.assign(script, node.props);
  script.owner = control;
}
