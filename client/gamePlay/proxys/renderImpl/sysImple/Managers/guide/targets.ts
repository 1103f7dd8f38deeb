import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { Container, inside } from "#engine/Container";
import { List } from "#engine/controls/List";
import { stage } from "#engine/Stage";
import { ManagerBase } from "../ManagerBase";
import type { GuideRow } from "./GuideTpl";
import { GuideType } from "./GuideType";

/** Where the guide itself speaks. */
const SPEAKER = "zhandou2";
const { CLICK_TOWN_SYS, USE_BAG_ITEM, USE_EQUIP_ITEM } = GuideType;
/** Steps that bring what they are about into sight when they begin. */
const seeking: readonly number[] = [CLICK_TOWN_SYS, USE_BAG_ITEM, USE_EQUIP_ITEM];

/** The screen that a step is about, once it is at rest. */
export function findView({ uiName }: GuideRow): Container | undefined {
  const view = ManagerBase.getOpenedUI(uiName);
  return view && !UIStage.getInstance().uiTweening(view) ? view : undefined;
}

/** The control that a step is about, while it is on the stage. */
export function findControl(row: GuideRow): Container | undefined {
  const view = findView(row);
  const control: unknown = view && Reflect.get(view, row.compName);
  return control instanceof Container && control.onStage ? control : undefined;
}

/** Whether the player is where a step is done. */
export function isThere(row: GuideRow): boolean {
  const place = seeking.includes(row.type) ? findView(row) : findControl(row);
  return place !== undefined && isWithinReach(place);
}

/** Whether the player can press a control: it is seen, nothing lies over its middle, and no question is open. */
export function isWithinReach(control: Container): boolean {
  for (let node: Container | undefined = control; node; node = node.parent)
    if (!node.visible || node.disabled) return false;
  if (ACGRender.myTips.children.some(view => isQuestion(view) && !view.contains(control))) return false;
  const { x, y } = control.localToGlobal({ x: control.width / 2, y: control.height / 2 });
  // what is folded away stands beside the page
  if (!inside({ x: 0, y: 0, width: stage.width, height: stage.height }, x, y)) return false;
  const hit = stage.hitTest(x, y);
  return control.contains(hit) || hit.contains(control);
}

/** Windows open on this layer to ask something. */
const isQuestion = (view: Container): boolean =>
  view.name !== SPEAKER && UIStage.getInstance().getStagePosConfig(view)?.isOpen === true;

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
