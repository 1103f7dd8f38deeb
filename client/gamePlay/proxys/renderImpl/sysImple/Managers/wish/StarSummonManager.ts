/*
 * Lets the player pick a camp and ask for one of its heroes, paid in a currency from the lottery
 * table. Each list entry is built once from that table; choosing one refreshes the button and the
 * cost, and pressing the button sends the request by the row's type. Changes in bag or wealth
 * renew the red dots, which are worked out even while the screen is closed.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { ResType } from "#client/game/resource/utils/ResType";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { longshenjitan4UI } from "#ui/longshenjitan4UI";
import { CardCamp } from "../card/type/CardCamp";
import { ItemCmd } from "../item/ItemCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CoinType } from "../shop/CoinType";
import { SummonCmd } from "../summon/SummonCmd";
import { SummonType } from "../summon/SummonType";
import { ItemTips } from "../tips/ItemTips";

/** With so many wish points the stars have something to say. */
const ENOUGH = 2000;

/** A camp that can be asked for. */
export interface Divination {
  /**
   * Stays undefined when the table has no row for the camp; the entry is still listed, but a press
   * on the button then asks for a choice instead of sending.
   */
  tpl?: RowIn<"mydb_lotterycontrol_tbl">;
  /** The currency and the amount. */
  costItem: readonly [coin: number, amount: number];
  /**
   * The same amount as in the pair above, kept apart for the cost label.
   */
  cost: number;
  costImg: string;
  icon: string;
  selectBox: string;
}

function readDivination(camp: number): Divination {
  // The draw kinds for camps follow one another from BOUND_FIRE, so the camp number is the offset.
  const [tpl] = TplTable.getTbl("mydb_lotterycontrol_tbl").getTplUnits({ type: SummonType.BOUND_FIRE + camp });
  // A missing row or an empty cost falls back to coin 0 and amount 0.
  const [{ type: coin, value: cost } = { type: 0, value: 0 }] = readPairs(tpl?.srcCost);
  // Camp 3 gives img_job3.png as its icon and img_job31.png as its frame when selected.
  const picture = (name: string): string => getFullResUrl(ResType.UI_AC, "longshenjitan", `img_job${name}.png`);
  return {
    tpl,
    costItem: [coin, cost],
    cost,
    costImg: CoinType.getCoinIcon(coin),
    icon: picture(`${camp}`),
    selectBox: picture(`${camp}1`),
  };
}

/** The stars name a great hero of a camp, for the points that wishes bring. */
export class StarSummonManager extends ManagerBase<longshenjitan4UI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(longshenjitan4UI, "longshenjitan4", "longshenjitan.json");
  }

  protected override readonly hears = hearing({
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
    [UINotice.UPDATE_WEALTH]: () => this.checkTip(),
  });

  protected override recount(): void {
    this.renderCost();
  }

  /** Calls while there are enough points: at the altar's door only until the player has been there. */
  checkTip(): void {
    const isReady =
      SysRef.funcopenManager.sysAvailable(FunID.WISHING) && CoinType.getCoinNum(CoinType.WISH_POINT) >= ENOUGH;
    // The dot at the door goes out once the altar's screen has been built, while the star's own
    // dot stays as long as the points suffice: 2000 light it, 1999 do not.
    RDBinder.sendTip(this, RDType.WISHING, isReady && !SysRef.wishMan.View);
    RDBinder.sendTip(this, RDType.WISHING_STAR, isReady);
  }

  override initPanel(): void {
    const { listItems, imgIcon } = this._ui;
    listItems.array = CardCamp.campArr.filter(camp => camp !== CardCamp.CHAOS).map(readDivination);
    listItems.selectHandler = () => this.onTabSelect();
    imgIcon.skin = (listItems.array[0] as Divination).costImg;
    // Nothing is chosen yet, so this first call disables the button and hides the cost.
    this.onTabSelect();
  }

  override afterOpen(): void {
    this.renderCost();
  }

  override afterClose(): void {
    // Drops the choice, so the next opening starts without a camp.
    this._ui.listItems.selectedIndex = -1;
  }

  private get chosen(): Divination | undefined {
    return this._ui.listItems.selectedItem as Divination | undefined;
  }

  private onTabSelect(): void {
    const { chosen } = this;
    // A row without a VIP level counts as 0 and is open to everybody.
    this._ui.btnDone.disabled = !chosen || MyLogicData.VipLev < (chosen.tpl?.vipLev ?? 0);
    this.renderCost();
  }

  private renderCost(): void {
    const { listItems, boxCost, labHave, labCoin } = this._ui;
    const { chosen } = this;
    // Read from the first entry, so the amount can be shown before anything is chosen. This relies
    // on the camps sharing one currency.
    const have = CoinType.getCoinNum((listItems.array[0] as Divination).costItem[0]);
    labCoin.text = StrTools.getCurrencyStr(have);
    boxCost.visible = chosen !== undefined;
    if (!chosen) return;
    labHave.text = `${have}/${chosen.cost}`;
    labHave.color = have >= chosen.cost ? "#493333" : "#bc3131";
    // Measured after the text is set, because the width of the box ends where the label's text
    // ends.
    boxCost.width = labHave.x + labHave.textWidth;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, imgIcon, listItems } = this._ui;
    const { chosen } = this;
    if (target === imgIcon)
      ItemTips.getIns().openId(CoinType.getCoinItem((listItems.array[0] as Divination).costItem[0]));
    if (target !== btnDone) return;
    // Whether the points suffice is not checked here; the answer to the request tells.
    if (chosen?.tpl) this.sendRpcNotice(SummonCmd.REQ_SUM, { choukatype: chosen.tpl.type, counttype: 0 });
    else SendMsgTools.message("请先选择占卜的类型");
  }
}

provideManager("starSummonMan", StarSummonManager);
