import { create } from "#engine/create";
import { single } from "../Others/single";
import { BarrageManager } from "./BarrageManager";

/** The comments on the championship of the server; those across servers have a layer of their own. */
export class BarrageChild extends BarrageManager {
  static override readonly getMe = single(() => create(BarrageChild));
}
