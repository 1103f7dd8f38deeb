import { world } from "#client/game/acg/logic/world";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { SysRef } from "#sys/SysRef";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemType } from "../item/ItemType";
import { by, equipRank, propRank } from "./itemOrders";

export interface BagTab {
  /** The tab's items, in order. */
  items(): ItemInfo[];
  /** Between two rows. */
  spaceY: number;
  /** Whether the items take cells of the bag, so that the player wants to know how many are left. */
  takesCells?: boolean;
}

const itemsInBag = (fits: (item: Item) => boolean): Item[] => [...world.data.bag.items.values()].filter(fits);
const isSpecial = ({ baseInfo: { type } }: Item): boolean => type === ItemType.CARD_SOUL || type === ItemType.RUNE;

/** Divine stones have a bag of their own, and so have gems. Those that only feed others come last. */
const stones = (): ItemInfo[] =>
  [...(SysRef.runeManager?.allRune ?? [])]
    .sort(by(({ tpl, data }) => [Number(!tpl.lev), -tpl.id, -data.lev]))
    .map(({ data }) => data);
const gems = (): ItemInfo[] =>
  [...(SysRef.gemManager?.getGemBag() ?? [])].sort(by(({ tpl }) => [-tpl.lev, -tpl.id])).map(({ data }) => data);

/** The tabs by their index. */
export const bagTabs: readonly BagTab[] = [
  { items: () => itemsInBag(ItemType.isProp).sort(by(propRank)), spaceY: -27, takesCells: true },
  { items: () => itemsInBag(item => ItemType.isEquip(item)).sort(by(equipRank)), spaceY: -27, takesCells: true },
  {
    items: () => SysRef.bagManager.fragments.all.sort(by(({ baseInfo, dwBaseId }) => [-baseInfo.quality, dwBaseId])),
    spaceY: -5,
  },
  { items: () => [...itemsInBag(isSpecial).sort(by(({ baseInfo }) => [-baseInfo.quality])), ...stones()], spaceY: -27 },
  { items: gems, spaceY: -27 },
];
