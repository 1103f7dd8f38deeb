import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { type ClickableItem, IconGridNameCellL } from "../Others/IconGridNameCellL";
import type { Price } from "./Price";

interface GoodsParts {
  name: Label;
  /** A tag with a word. */
  imgCount: Container;
  count: Label;
  wealthType: EditorImg;
  money: Label;
  limit: Label;
  ldesc: Label;
  /** The stamp on what is sold out. */
  nil: Container;
}

/** On which terms goods are sold. */
interface Terms {
  readonly price: Price;
  /** How often they can be bought, and how often they were; 0 for as often as he likes. */
  readonly limit: number;
  readonly bought: number;
  /** What stands before the limit. */
  readonly words: string;
  /** A word on a tag, "" for none. */
  readonly tag: string;
}

/** Goods in a niche of a shop's shelf. */
export abstract class GoodsCell<Goods extends ClickableItem, More extends object = object> extends IconGridNameCellL<
  Goods,
  GoodsParts & More
> {
  protected readonly soldOutWords: string = "购买次数已满";
  /** Whether players who can't pay are led to where there is more; else the dialog shows them what is missing. */
  protected readonly showsWays: boolean = true;

  protected abstract termsOf(goods: Goods): Terms;
  /** Asks how many the player wants. */
  protected abstract offer(goods: Goods): void;

  protected override prepare(): void {
    this.on("click", this, () => this.dataSource && this.choose(this.dataSource));
    this.parts.wealthType.on("click", this, this.openPrice);
  }

  protected override render(goods: Goods): void {
    super.render(goods);
    const { name, imgCount, count, wealthType, money, limit, ldesc, nil, ctn } = this.parts;
    const terms = this.termsOf(goods);
    const isOver = isSoldOut(terms);
    name.text = QueryTools.findTpl(goods.dwBaseId, "mydb_item_base_tbl_utf8")?.name ?? "";
    name.color = "#493333";
    imgCount.visible = count.visible = terms.tag !== "";
    count.text = terms.tag;
    wealthType.resID = terms.price.icon ?? "";
    money.text = StrTools.getCurrencyStr(terms.price.amount);
    limit.visible = ldesc.visible = terms.limit > 0;
    limit.text = `${terms.bought}/${terms.limit}`;
    limit.color = isOver ? "#bc3131" : "#87655e";
    ldesc.text = terms.words;
    nil.visible = ctn.gray = isOver;
  }

  protected choose(goods: Goods): void {
    const terms = this.termsOf(goods);
    if (isSoldOut(terms)) SendMsgTools.message(this.soldOutWords);
    else if (this.showsWays && !terms.price.times) terms.price.openWays();
    else this.offer(goods);
  }

  private openPrice(event: ClickEvent): void {
    event.stopPropagation();
    this.termsOf(this.dataSource!).price.openTip();
  }
}

const isSoldOut = ({ limit, bought }: Terms): boolean => limit > 0 && bought >= limit;
