import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { dreamlandshopUI } from "#ui/dreamlandshopUI";
import { single } from "../../Others/single";
import { DreamPanel } from "./DreamPanel";
import type { DreamGoods } from "./dreamGoods";
import { speak } from "./speak";

/** The keeper's words stand there. */
const WORDS = 21;
/** How wide the goods lie beside each other. */
const STEP = 171;

/** The merchant who wanders through the dreamland, with what he has just brought. */
export class FRiftMerchantPanel extends DreamPanel<dreamlandshopUI> {
  private _goods: readonly DreamGoods[] = [];
  /** The ids of what he came with. */
  private _oldItems: ReadonlySet<number> = new Set();

  static readonly getMe = single(() => create(FRiftMerchantPanel, dreamlandshopUI, undefined, "dreamland.json"));

  /** Shows his goods. After a purchase the list has all goods of the day, of which he keeps his own. */
  openWidthGoods(goods: readonly DreamGoods[], refresh = false): void {
    const isHis = ({ insData }: DreamGoods): boolean => this._oldItems.has(insData.i64Id);
    if (!refresh || !this._goods.length) this._oldItems = new Set(goods.map(({ insData }) => insData.i64Id));
    this._goods = goods.filter(isHis);
    if (this.isOpen) this.renderGoods();
    else this.openMe();
  }

  private renderGoods(): void {
    const { listGoods } = this._ui;
    listGoods.array = this._goods;
    listGoods.width = STEP * this._goods.length;
  }

  override initPanel(): void {
    super.initPanel();
    this._ui.labDesc.lineHeight = 30;
  }

  override afterOpen(): void {
    this.renderGoods();
    speak(this._ui.imgContent, this._ui.labDesc, QueryTools.findTpl(WORDS, "mydb_String_tbl")?.content);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnReturn) this.closeMe();
  }
}
