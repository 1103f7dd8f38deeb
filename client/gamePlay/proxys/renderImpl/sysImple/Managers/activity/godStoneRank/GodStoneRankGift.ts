import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shenshilibaoUI } from "#ui/shenshilibaoUI";
import { PackPanel } from "../others/PackPanel";

/** The packs that go with a race. */
export class GodStoneRankGift extends PackPanel<shenshilibaoUI> {
  static readonly getMe = single(() => create(GodStoneRankGift));

  constructor() {
    super(shenshilibaoUI);
  }

  /** @param packs ids of `mydb_rmblibao_tbl` */
  showPanel(packs: readonly number[], title: string): void {
    this.offer(packs, title);
  }
}
