/** One control of a scene or prefab, as it stands in `ui.json`, in prefab files and in layouts inside the program. */
export interface SceneNode {
  /** The control's class: a short name, or the full dotted name of a class of the game. */
  type: string;
  /** The field of the screen that holds it; it is the control's name as well. */
  var?: string;
  props?: Record<string, unknown>;
  children?: SceneNode[];
  /** What a list makes for each of its entries. */
  cell?: SceneNode;
  /** Script components that hang on it. */
  scripts?: SceneNode[];
}
