import { ACGRender } from "#client/game/acg/render/ACGRender";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { type FoundClass, type FoundName, found } from "../found";
import { EquipType } from "../item/EquipType";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";
import { ItemType } from "../item/ItemType";

/** An item that was clicked, and what its tip may offer. */
interface Click {
  item: ItemInfo;
  canOper: boolean;
  index: number;
  hide: boolean;
}

/** Opens the tip of an item; false when it isn't for this item. */
type Way = (click: Click) => boolean;

/** For items that fit, a tip opens by its class name; until that class is built, the item tip serves them. */
function tip<Name extends FoundName>(
  fits: (click: Click) => unknown,
  name: Name,
  open: (Tip: FoundClass<Name>, click: Click) => void,
): Way {
  return click => {
    if (!fits(click)) return false;
    const Tip = found(name);
    if (Tip) open(Tip, click);
    else openItemTip(click);
    return true;
  };
}

function openItemTip({ item, canOper }: Click): true {
  found("ItemTips")?.getIns().openTips(item, ACGRender.myFloat, canOper);
  return true;
}

/** Stones that only give experience have nothing that their own tip could show. */
function isDivineStone({ item }: Click): boolean {
  if (!item.isRune) return false;
  const row = item.info ? item.info.data?.tpl : item.tpl;
  return !(row ?? QueryTools.findTpl(item.dwBaseId, "mydb_fuwenshuxing_tbl"))?.isExp;
}

/** Several of a kind that the player may use at once. */
function isBatch({ item: { baseInfo: row, dwCount = 0 }, canOper }: Click): unknown {
  return canOper && dwCount > 1 && row?.canBatch && !row.fateID && row.useStr !== "0";
}

const slotOf = ({ item }: Click): number => (ItemType.isEquip(item) ? (item.equipInfo?.index ?? 0) : -1);

/** The first that is for the item opens. */
const ways: Way[] = [
  click => click.item.baseInfo?.gameActionId === -1 && openItemTip(click),
  tip(isDivineStone, "RuneTips", (Tip, { item }) => Tip.getMe().open(item)),
  tip(
    ({ item }) => item.isGem || (ItemType.isGem(item) && item.baseInfo?.gemID),
    "GemTips",
    (Tip, { item, hide }) => Tip.getMe().open(item, undefined, true, false, hide),
  ),
  tip(
    ({ item }) => item.baseInfo?.type === ItemType.CARD_SOUL,
    "CardSoulTip",
    (Tip, { item, canOper }) => Tip.getIns().openTips(item, ACGRender.myFloat, canOper),
  ),
  tip(
    ({ item }) => ItemType.isCardFragment(item),
    "FragmentTips",
    (Tip, { item, canOper }) => Tip.getMe().openTips(item, ACGRender.myFloat, canOper),
  ),
  tip(
    ({ item }) => ItemType.isSelectItem(item),
    "SelectTips",
    (Tip, { item }) => Tip.getMe().open(item as KnownItem, undefined, true),
  ),
  // a gold ticket has nothing to tell
  ({ item }) => ItemType.isGoldTicket(item),
  tip(
    click => slotOf(click) >= 0 && click.item.baseInfo?.subType === ItemType.SUB_JEWEL,
    "JewelTip",
    (Tip, { item, canOper }) => Tip.getMe().openTips(item, true, canOper),
  ),
  tip(
    click => slotOf(click) === EquipType.FAIRY,
    "FairyTips",
    (Tip, { item, canOper }) => Tip.getMe().openTips(item, true, canOper),
  ),
  tip(
    click => slotOf(click) > EquipType.FAIRY,
    "SZTips",
    (Tip, { item, canOper, hide }) => Tip.getMe().open(item, undefined, canOper, false, hide),
  ),
  tip(
    click => slotOf(click) >= 0,
    "EquipTip",
    (Tip, { item, canOper }) => Tip.getMe().openTips(item, true, canOper),
  ),
  tip(
    ({ item }) => item.baseInfo?.type === ItemType.CHIP,
    "ChipTips",
    (Tip, { item }) => Tip.getMe().open(item),
  ),
  tip(isBatch, "ItemBatchUsePanel", (Panel, { item }) => Panel.getMe().batchUse(item)),
  openItemTip,
];

/** Finds the tip that fits an item. */
export class TipsWrapper {
  private static _me?: TipsWrapper;

  static getMe(): TipsWrapper {
    TipsWrapper._me ??= new TipsWrapper();
    return TipsWrapper._me;
  }

  /** Opens the item's tip. The item has its rows already, unless it is an entry of the stone or gem bag. */
  showTips(item: ItemInfo | undefined, _container?: Container, canOper = false, index = 0, hide = true): void {
    if (item) ways.some(open => open({ item, canOper, index, hide }));
  }
}
