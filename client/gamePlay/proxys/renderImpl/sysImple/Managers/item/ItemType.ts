import type { ItemInfo } from "./ItemInfo";

/** An item with its rows, or an entry of a list that holds one in `data`. */
type Typed = Partial<Pick<ItemInfo, "baseInfo" | "equipInfo" | "data">>;

/** The kinds of items, by the column `type`, and which of them an item is. */
export class ItemType {
  static readonly EQUIP = 1;
  static readonly DRUG = 2;
  static readonly EXP_POT = 3;
  static readonly WEALTH = 4;
  static readonly YB = 5;
  static readonly SPECIAL_BOX = 6;
  /** A hero. */
  static readonly CARD = 7;
  static readonly GM = 8;
  static readonly COOKER = 9;
  /** A curio. */
  static readonly CHIP = 10;
  static readonly COOKER_STUFF = 11;
  static readonly WING = 12;
  static readonly RANDOM_BOX = 14;
  /** A box whose content the player chooses. */
  static readonly SELECT_BOX = 15;
  static readonly WARBEAM = 16;
  static readonly GOLD_TICKET = 17;
  static readonly RECAST = 18;
  static readonly CARD_FRAGMENT = 19;
  /** A divine stone. */
  static readonly RUNE = 20;
  static readonly RUNE_BASE = 21;
  static readonly CARD_SOUL = 22;
  static readonly GEM = 23;

  // kinds of equipment, by the column `subType`
  static readonly SUB_NONE = 0;
  static readonly SUB_EQUIP = 1;
  static readonly SUB_JEWEL = 2;
  static readonly SUB_FAIRYWEAPON = 4;

  /** Everything that has a place of its own beside the bag's tab of items. */
  static readonly _unDefProp: readonly number[] = [1, 9, 11, 19, 22, 20];
  static readonly SP_TYPE: readonly number[] = [22];

  static isProp({ baseInfo }: Typed): boolean {
    return baseInfo !== undefined && !ItemType._unDefProp.includes(baseInfo.type);
  }

  static isSelectItem(item: Typed): boolean {
    return item.baseInfo?.type === ItemType.SELECT_BOX;
  }

  /** Whether an item is equipment; or, with a number other than 0, equipment of the slot before that number. */
  static isEquip({ baseInfo, equipInfo }: Typed, slot = 0): boolean {
    return baseInfo?.type === ItemType.EQUIP && (slot === 0 || equipInfo?.index === slot - 1);
  }

  static isGem(item: Typed): boolean {
    return typeInside(item) === ItemType.GEM;
  }

  static isRune(item: Typed): boolean {
    return typeInside(item) === ItemType.RUNE;
  }

  static isCard(item: Typed): boolean {
    return item.baseInfo?.type === ItemType.CARD;
  }

  static isCardFragment(item: Typed): boolean {
    return item.baseInfo?.type === ItemType.CARD_FRAGMENT;
  }

  static isGoldTicket(item: Typed): boolean {
    return item.baseInfo?.type === ItemType.GOLD_TICKET;
  }

  static isRecast(item: Typed): boolean {
    return item.baseInfo?.type === ItemType.RECAST;
  }

  /** Whether an item lies in the bag's special tab. */
  static inSPTab({ baseInfo }: Typed): boolean {
    return baseInfo !== undefined && ItemType.SP_TYPE.includes(baseInfo.type);
  }
}

const typeInside = ({ baseInfo, data }: Typed): number | undefined => (baseInfo ?? data?.baseInfo)?.type;
