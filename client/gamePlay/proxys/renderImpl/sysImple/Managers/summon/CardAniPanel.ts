import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { page } from "#engine/host/page";
import { pointer } from "#engine/Pointer";
import { timer } from "#engine/Timer";
import { single } from "#sys/Managers/Others/single";
import { zhaohuan2UI } from "#ui/zhaohuan2UI";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { Reward } from "../item/ItemTool";
import { CoinType } from "../shop/CoinType";
import { type Draw, repeat, shownCost } from "./Draw";
import { FreeSummonRetPanel } from "./FreeSummonRetPanel";
import { HeroReveal } from "./HeroReveal";

/** Something that was drawn. */
interface Entry {
  row: RowIn<"mydb_item_base_tbl_utf8">;
  count: number;
  /** The hero has appeared in person. */
  show: boolean;
}

interface RevealOptions {
  /** One draw, not ten. */
  single?: boolean;
  /** The set of the free choice that was turned over. */
  freeType?: number;
  /** What the same again would take, and whether the results tell it. */
  again?: Draw;
  showsCost?: boolean;
  /** All that came with heroes who weren't drawn. */
  gift?: readonly Reward[];
}

/** From this quality on heroes appear in person. */
const SHOW_QUA = 2;
/** Gifts have such heroes appear who have so many stars. */
const GREAT_GIFT = 5;
/** Experience for heroes comes with all draws for ingots, and is told there. */
const HERO_EXP = 701_013;

/** Heroes are called: light gathers, great ones step out of it one by one, and then there is all that was drawn. */
export class CardAniPanel extends HeroReveal {
  private _entries: Entry[] = [];
  private _options: RevealOptions = {};
  /** Tells what has come beside the heroes, such as for those who have left at once. */
  private _tellGains?: () => void;
  /** What was drawn and given meanwhile. */
  private readonly _draws: (() => void)[] = [];
  private readonly _gifts: Reward[] = [];

  static readonly getMe = single(() => create(CardAniPanel, zhaohuan2UI, "zhaohuan2", "zhaohuan.json", false));

  /** Shows what was drawn: the result of a draw, with items and counts side by side. */
  showPanel(result: OperResult, options: RevealOptions = {}): void {
    const { errItems = [], operItems = [] } = result;
    const entries = errItems.flatMap((id, index) => readEntry(id, operItems[index] ?? 0) ?? []);
    if (!entries.length) return;
    // whoever appears now goes first
    if (this.isOpening || this._state !== "idle") {
      SendMsgTools.dropWealth(CoinType.walletTypesOf(errItems));
      return void this._draws.push(() => this.showPanel(result, options));
    }
    this._entries = entries;
    this._options = options;
    this._tellGains?.();
    const shown = options.gift?.map(({ itemid }) => itemid) ?? errItems;
    this._tellGains = SendMsgTools.holdGains(CoinType.walletTypesOf(shown));
    const heroes = entries.filter(isGreatHero).map(({ row }) => QueryTools.findTpl(row.cardID, "mydb_cardobj_tbl"));
    this.prepareFigures(heroes.flatMap(hero => hero?.uiModel || []));
    this.openMe();
  }

  /** Lets the great heroes of a gift appear before all of it is shown; false when there are none. */
  showGift(gift: readonly Reward[]): boolean {
    if (this.isOpen || this.isOpening) {
      SendMsgTools.dropWealth(CoinType.walletTypesOf(gift.map(({ itemid }) => itemid)));
      this._gifts.push(...gift);
      return true;
    }
    const heroes = gift.filter(({ itemid }) => starOf(itemid) >= GREAT_GIFT);
    if (!heroes.length) return false;
    SendMsgTools.dropGains();
    const [errItems, operItems] = [heroes.map(({ itemid }) => itemid), heroes.map(({ itemcount }) => itemcount)];
    this.showPanel({ errItems, operItems }, { gift });
    return true;
  }

  override afterClose(): void {
    super.afterClose();
    this._tellGains?.();
    if (this._draws.length || this._gifts.length) timer.callLater(this, this.showWaiting);
  }

  private showWaiting(): void {
    const draw = this._draws.shift();
    if (draw) return draw();
    // who has just drawn again sees that first
    if (pointer.waits) return timer.frameOnce(1, this, this.showWaiting);
    const gift = this._gifts.splice(0);
    if (!this.showGift(gift)) ItemGetPanel.getMe().showPanel(gift);
  }

  protected override get isRare(): boolean {
    return this._entries.some(({ row }) => row.quality >= SHOW_QUA);
  }

  protected override next(): void {
    const entry = this._entries.find(one => !one.show && isGreatHero(one));
    const hero = entry && QueryTools.findTpl(entry.row.cardID, "mydb_cardobj_tbl");
    if (!entry) return this.showResults();
    entry.show = true;
    if (hero) return this.present(entry.row.name, hero, ModelType.getUIModel(hero.id, false) as Container | undefined);
    page.alert(`未找到伙伴,id—>${entry.row.cardID}`);
    this.next();
  }

  private showResults(): void {
    const { single: isSingle, freeType, again, showsCost, gift } = this._options;
    const gains = this._entries.map(({ row, count }) => ({ dwBaseId: row.id, dwCount: count }));
    this._state = "idle";
    if (gift) return ItemGetPanel.getMe().showPanel(gift);
    if (freeType) return FreeSummonRetPanel.getMe().showSet(gains, freeType);
    ItemGetPanel.getMe().showPanel(gains, {
      again: again && (() => repeat(again)),
      againLabel: isSingle ? "再抽一次" : "再抽十次",
      cost: again && showsCost ? () => shownCost(again) : undefined,
    });
  }
}

/** Nothing for what isn't shown. */
function readEntry(id: number, count: number): Entry | undefined {
  if (id === HERO_EXP) return undefined;
  const row = QueryTools.findTpl(id, "mydb_item_base_tbl_utf8");
  if (!row) page.alert(`表中没找到 --> ${id}`);
  return row && { row, count, show: false };
}

/** The stars of the hero whom an item brings; 0 for other things and for fragments. */
function starOf(id: number): number {
  const row = QueryTools.findTpl(id, "mydb_item_base_tbl_utf8");
  return row?.cardID && !row.isPatch ? (QueryTools.findTpl(row.cardID, "mydb_cardobj_tbl")?.star ?? 0) : 0;
}

const isGreatHero = ({ row }: Entry): boolean => row.cardID > 0 && !row.isPatch && row.quality >= SHOW_QUA;
