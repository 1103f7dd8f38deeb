import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shuxingUI } from "#ui/shuxingUI";
import { type Attr, AttrType } from "../attr/AttrType";
import { TipsBase } from "../tips/TipsBase";
import type { Card } from "./cardBase/Card";

/** A hero, with `confer` also what he gains on the platform of the deified; or any attributes. */
interface Shown {
  card?: Card;
  confer?: boolean;
  attr?: readonly Attr[];
}

const ROW = 29;
/** From the last attribute to the block of the deified, and from the last line to the window's edge. */
const CONFER_GAP = 30;
const MARGIN = 62;

/** All attributes of a hero, or of anything else, and the combat power that they give. */
export class CardAttrPanel extends TipsBase<shuxingUI, Shown> {
  static readonly getMe = single(() => create(CardAttrPanel, shuxingUI));

  /** The window must have its height before it appears. */
  override preOpen(): void {
    super.preOpen();
    this.renderInfo();
  }

  override renderInfo(): void {
    const { labCP, listBaseAttr, listAttr } = this._ui;
    const { card, attr = card?.AttrFull ?? [] } = this._info;
    const isBase = ({ type }: Attr): boolean => AttrType.BASE_ATTRS.includes(type);
    labCP.text = Math.round(this._info.attr ? sumPower(attr) : (card?.Cp ?? 0));
    listBaseAttr.array = AttrType.getRoundAttrs(attr.filter(isBase));
    listAttr.array = AttrType.getRoundAttrs(attr.filter(one => !isBase(one)));
    const { imgBg } = this._ui;
    this._ui.height = this.showConfer(listAttr.y + heightOf(listAttr)) + MARGIN;
    imgBg.height = this._ui.height - imgBg.y;
  }

  /** The hero's gains on the platform, right below the rest; gives where the last line ends. */
  private showConfer(bottom: number): number {
    const { boxConfer, listConfer } = this._ui;
    const { card, confer } = this._info;
    const leastStar =
      QueryTools.findTpl(constants.DEIFICATION_STAR, "mydb_quanju_tbl")?.value ?? Number.POSITIVE_INFINITY;
    boxConfer.visible = confer === true && card !== undefined && card.Star >= leastStar;
    if (!boxConfer.visible) return bottom;
    listConfer.array = AttrType.splitAsPair(card?.Tpl?.conferAttr);
    boxConfer.y = bottom + CONFER_GAP;
    return boxConfer.y + listConfer.y + heightOf(listConfer);
  }
}

/** How high a list of two columns is. */
function heightOf({ array, spaceY }: List): number {
  const rows = Math.ceil(array.length / 2);
  return ROW * rows + (rows - 1) * spaceY;
}

const sumPower = (attrs: readonly Attr[]): number =>
  attrs.reduce((total, { type, value }) => total + AttrType.toCP(type, value), 0);
