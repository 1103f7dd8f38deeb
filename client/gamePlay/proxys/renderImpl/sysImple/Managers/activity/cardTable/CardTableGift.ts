import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { dianjiang1UI } from "#ui/dianjiang1UI";
import { PackPanel } from "../others/PackPanel";

/** The packs that go with draws and other events, over the page of the event. */
export class CardTableGift extends PackPanel<dianjiang1UI> {
  static readonly getMe = single(() => create(CardTableGift, dianjiang1UI));

  /** @param packs ids of `mydb_rmblibao_tbl` */
  showPanel(packs: readonly number[], title: string): void {
    this.offer(packs, title);
  }
}
