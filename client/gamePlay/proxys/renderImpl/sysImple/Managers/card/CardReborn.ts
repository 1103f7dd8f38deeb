/*
 * Asks whether a hero shall begin anew, showing him as a beginner, what comes back, the price and
 * the tries left today. A caller hands the hero to open, which keeps him for the preview and for
 * the request that btnDone sends. The number of tries used comes from a server notice and is read
 * when the dialog opens. Importing the module registers the manager as "cardReborn", the name by
 * which SysRef finds it.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { returnsOfRebirth } from "#client/gamePlay/rules/heroReturns";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager } from "#sys/SysRef";
import { yingxiongchongshengUI } from "#ui/yingxiongchongshengUI";
import { placesOf, placeTypes } from "../fate/tpl/FateGridTpl";
import type { KnownItem } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { CoinType } from "../shop/CoinType";
import { ItemTips } from "../tips/ItemTips";
import type { Card } from "./cardBase/Card";
import { investmentOf, itemsOf } from "./cardBase/investments";
import { CardCmd } from "./cmd/CardCmd";
import { heroItem, returnItems, showInTray } from "./returnItems";

const PLAIN = "#87655e";
const USED_UP = "#fa5050";
const SIZE = 26;

/** Begins a hero anew: he goes back to the first level, and the player gets back what he has cost. */
export class CardReborn extends ManagerBase<yingxiongchongshengUI> {
  protected override readonly keepsOthers = true;

  private _hero!: Card;
  /** So many heroes have begun anew today. */
  private _used = 0;

  constructor() {
    super(yingxiongchongshengUI, "yingxiongchongsheng", "", false);
  }

  /**
   * The notice carries the total, so it replaces the count instead of adding to it. An open dialog
   * isn't redrawn by it; the new number shows at the next opening.
   */
  protected override readonly hears = hearing({
    [UINotice.VCT_REBORN_TIMES]: ({ finalValue }: { finalValue: number }) => void (this._used = finalValue),
  });

  open(hero: Card): void {
    // The hero must be set before openMe, because afterOpen reads him.
    this._hero = hero;
    this.openMe();
  }

  override afterOpen(): void {
    const { listItems, labCost, htmlDesc, btnDone } = this._ui;
    const limit = QueryTools.getConstant(constants.REBIRTHS);
    const isUsedUp = this._used >= limit;
    // Strictly below the level: a hero who has just reached it already pays.
    const isFree = this._hero.Level < QueryTools.getConstant(constants.REBIRTH_PAID_LEVEL);
    // With a limit of 3 and one rebirth used this reads "2/3"; with three used it reads "0/3" in
    // the other colour, and the button is disabled below.
    const left = RTTool.cStr(`${limit - this._used}/${limit}`, isUsedUp ? USED_UP : PLAIN, SIZE);
    showInTray(listItems, previewOf(this._hero));
    labCost.text = isFree ? 0 : QueryTools.getConstant(constants.REBIRTH_PRICE);
    htmlDesc.html = RTTool.cStr("今日剩余重生次数：", PLAIN, SIZE) + left;
    btnDone.disabled = isUsedUp;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnCancel, boxCost } = this._ui;
    if (target === boxCost) ItemTips.getIns().openId(CoinType.getCoinItem(CoinType.YB));
    // The request names the hero by his own id and nothing else; price and returns shown here
    // aren't sent along.
    if (target === btnDone) this.sendRpcNotice(CardCmd.REQ_CARD_REBORN, { cardonlyid: this._hero.OnlyID });
    if (target === btnDone || target === btnCancel) this.closeMe();
  }
}

/** The hero as a beginner, and what comes back for him. */
const previewOf = (hero: Card): KnownItem[] => [
  heroItem(hero.CardID, 1),
  ...returnItems(returnsOfRebirth(investmentOf(hero), lostRunes(hero), itemsOf)),
];

/** The stones whose places a beginner doesn't have. */
function lostRunes({ rune }: Card) {
  // Places with a level of 1 or less remain open to a beginner, so the stones in them aren't
  // counted as lost.
  const places = placesOf(placeTypes.stone).filter(({ lev }) => lev > 1);
  // A stone belongs to the place whose gid equals its pos. An empty place adds nothing.
  const lost = places.flatMap(({ gid }) => rune.filter(({ pos }) => pos === gid));
  // Stones aren't added up here: two of the same kind give two entries of 1.
  return lost.map(({ baseid: type }) => ({ type, value: 1 }));
}

provideManager("cardReborn", CardReborn);
