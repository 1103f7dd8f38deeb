import { create } from "#engine/create";
import type { Scene } from "#engine/scene/Scene";
import { single } from "#sys/Managers/Others/single";
import { dianjiang1UI } from "#ui/dianjiang1UI";
import { PackPanel } from "../others/PackPanel";
import type { Pack } from "../PackCell";

/** As many packs are seen at once. */
const SEEN = 5;
const ROW = 140;
/** Where the list begins below the title, and below the remark that packs come back every day. */
const tops = { plain: 104, daily: 142 };

/** The packs that go with draws and other events, over the page of the event. */
export class CardTableGift extends PackPanel<dianjiang1UI> {
  static readonly getMe = single(() => create(CardTableGift, dianjiang1UI));

  /** @param packs ids of `mydb_rmblibao_tbl` */
  showPanel(packs: readonly number[], title: string): void {
    this.offer(packs, title);
  }

  override preOpen(): void {
    fitToPacks(this._ui, this.packs);
  }
}

/** Makes the window as high as its packs need. */
export function fitToPacks(ui: Scene & Pick<dianjiang1UI, "labDesc" | "listGift">, packs: readonly Pack[]): void {
  const { labDesc, listGift } = ui;
  labDesc.visible = Boolean(packs[0]?.tpl?.reset);
  listGift.top = labDesc.visible ? tops.daily : tops.plain;
  const rows = Math.max(1, Math.min(SEEN, packs.length));
  ui.height = listGift.top + rows * (ROW + listGift.spaceY) - listGift.spaceY + listGift.bottom!;
}
