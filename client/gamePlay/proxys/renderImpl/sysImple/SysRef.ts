import { ACGRender } from "#client/game/acg/render/ACGRender";
import { type Managers, managers } from "#client/game/acg/render/managers";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { noteSent } from "./exchange";
import { type ManagerEntry, managerTable } from "./managerTable";
import { asked } from "./requests";

type ManagerClass = new (...args: never[]) => object;

const provided = new Map<string, ManagerClass>();

/** Called by a manager's own file, with its field in `SysRef`; one that serves several fields is provided for each. */
export function provideManager(field: keyof Managers & string, Class: ManagerClass): void {
  if (!managerTable.some(entry => entry.field === field))
    throw new Error(`managerTable.ts lacks a line for this manager: entry("${field}", "${Class.name}")`);
  provided.set(field, Class);
}

/** Makes every manager there is, in the one order that fixes who hears a notice first, and sends for them. */
class Registry {
  constructor() {
    for (const entry of managerTable) if (this.isWanted(entry)) this.addManager(entry);
  }

  private isWanted({ when }: ManagerEntry): boolean {
    const read = (key: string): unknown => ACGRender.myContext?.getProperty(`system.${key}`);
    if (!when) return true;
    return read("debug") === "true" || (when === "debug or QMJ_QQ" && read("pf") === "QMJ_QQ");
  }

  private addManager({ field, args = [] }: ManagerEntry): void {
    const Class = provided.get(field);
    if (!Class) return;
    const manager = create(Class as new (...args: unknown[]) => object, ...args);
    Reflect.set(Registry, field, manager);
    Reflect.set(managers, field, manager);
  }

  /** Sends a notice to the bundles, the screens among them. */
  static sendNotice(name: string, body?: unknown): void {
    ACGRender._this?.send(name, body);
  }

  /** Sends a request to the game server. Until it is answered, the finger that has caused it presses nothing else there. */
  static sendRpcNotice<Id extends string>(commandId: Id, body?: netData.Request<Id>): void {
    noteSent(commandId, body);
    asked(commandId, body);
    ACGRender.net?.checkSendSes2Srv(commandId, body);
  }

  static addToMain(child: Container | undefined, centre = false, index = -1): void {
    addTo(ACGRender.myMain, child, centre, index);
  }

  static addToFloat(child: Container | undefined, centre = false): void {
    addTo(ACGRender.myFloat, child, centre);
  }

  static addToAlert(child: Container | undefined, centre = false): void {
    addTo(ACGRender.myAlert, child, centre);
  }

  static removeFromMain(child: Container | undefined): void {
    if (child && child.parent === ACGRender.myMain) child.removeSelf();
  }
}

function addTo(layer: Container | undefined, child: Container | undefined, centre: boolean, index = -1): void {
  if (!child) return;
  if (centre) {
    const { width, height } = ACGRender.myStage;
    child.pos(Math.floor((width - child.width) / 2), Math.floor((height - child.height) / 2));
  }
  if (index >= 0) layer?.addChildAt(child, index);
  else layer?.addChild(child);
}

/** The managers by name (`SysRef.mailManager`), and the common ways to send and to show. */
export const SysRef = Registry as typeof Registry & Managers;
