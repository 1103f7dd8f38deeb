import { create } from "#engine/create";
import { baoshichongzhuUI } from "#ui/baoshichongzhuUI";
import { single } from "../Others/single";
import { GemMeltPanel } from "./GemMeltPanel";

/** Shows what comes back for refined gems before they are recast. */
export class GemRecastPanel extends GemMeltPanel {
  protected override readonly title = "宝石重铸";
  protected override readonly action = "重 铸";
  protected override readonly text = 1041;

  static override readonly getMe = single(() => create(GemRecastPanel, baoshichongzhuUI, "baoshichongzhu", "", false));
}
