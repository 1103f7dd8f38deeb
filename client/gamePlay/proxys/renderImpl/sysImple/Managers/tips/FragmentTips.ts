import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { daojutips3UI } from "#ui/daojutips3UI";
import { BagCmd } from "../bags/BagCmd";
import type { Fragment } from "../bags/HeroFragments";
import { BatchComPanel } from "../combine/BatchComPanel";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { ItemType } from "../item/ItemType";
import { GetWayTip } from "./GetWayTip";
import { TipsBase } from "./TipsBase";

/** No hero in particular. */
const ANY = -1;

/** From the middle of one large button to that of the next. */
const COLUMN = 250;
/** The height of the buttons' block, without large ones and with them. */
const heights = { low: 66, high: 146 };

/** The tip of a hero fragment: the hero can be made of it, looked at, or the fragments melted. */
export class FragmentTips extends TipsBase<daojutips3UI, Fragment> {
  /** Only the bag lets the player make heroes here. */
  private _canMake = false;

  static readonly getMe = single(() => create(FragmentTips, daojutips3UI));

  openTips(fragment: ItemInfo, attachObj?: Container, canMake = false): void {
    this._canMake = canMake;
    this.open(fragment as Fragment, attachObj);
  }

  // ---- showing the fragment

  override renderInfo(): void {
    const { boxItem, labName, labType, btnDetail, boxBtn } = this._ui;
    const { baseInfo, i64Id, fragTpl } = this._info;
    boxItem.dataSource = this._info;
    boxItem.mouseEnabled = true;
    labType.text = baseInfo.typeName;
    if (Framework.getInstance().isDebug) labName.text = `${baseInfo.name}${baseInfo.id}`;
    btnDetail.visible = ItemType.isCardFragment(this._info) && fragTpl?.products.length <= 1 && fragTpl.job !== ANY;
    boxBtn.visible = Boolean(i64Id);
    this.placeButtons();
  }

  private placeButtons(): void {
    const { boxBtn, boxUse1, btnMelt, btnComp, btnWay } = this._ui;
    btnWay.visible = ItemTool.getAccessList(this._info).length > 0;
    btnMelt.visible = Boolean(this._info.baseInfo.canMelt);
    btnComp.visible = this._canMake;
    const buttons = [btnMelt, btnComp].filter(({ visible }) => visible);
    buttons.forEach((button, index) => {
      button.x = 1 + COLUMN * index;
    });
    boxUse1.width = 1 + COLUMN * Math.max(0, buttons.length - 1);
    boxBtn.height = buttons.length ? heights.high : heights.low;
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnComp, btnDetail, btnMelt, btnWay } = this._ui;
    if (target === btnComp) this.makeHeroes();
    else if (target === btnDetail) found("CardPanel")?.getMe().openID(this._info.fragTpl.products[0].type);
    else if (target === btnMelt) found("CardSoulResolveTip")?.getMe().open(this._info);
    else if (target === btnWay) GetWayTip.getMe().open(this._info);
    if (target === btnMelt) this.closeMe();
  }

  /** When there are enough for several, the player says how many. The bag tells what has come of it. */
  private makeHeroes(): void {
    const { dwBaseId, dwCount, fragTpl } = this._info;
    const count = Math.floor(dwCount / fragTpl.reqNum);
    if (count >= 2) BatchComPanel.getMe().showPanel(count, dwBaseId);
    else this.sendRpcNotice(BagCmd.REQ_FRAG_COMP, { pieceid: dwBaseId, count });
  }
}
