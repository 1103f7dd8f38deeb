/** What a step of a guide asks for. */
export class GuideType {
  /** To listen to a line. */
  static readonly SPEAK = 1;
  /** To press a control. */
  static readonly CLICK = 2;
  /** To press what shows an item of the bag, or a piece of equipment. */
  static readonly USE_BAG_ITEM = 3;
  static readonly USE_EQUIP_ITEM = 4;
  /** To select an entry of a list. */
  static readonly SELECT_LIST_ITEM = 5;
  /** To press something in the cell of an entry. */
  static readonly CLICK_LIST_ITEM = 6;
  /** To see the opening story, at whose end the role is named. */
  static readonly SHOW_CREATE_ROLE = 7;
  /** To press a building of the town, which comes into view first. */
  static readonly CLICK_TOWN_SYS = 8;
  /** To select the entry with an id. */
  static readonly SELECT_FELLOW_CANDI = 9;
  /** To take the quest's reward. The guide ends before the way home when it isn't earned yet. */
  static readonly CLAIM_QUEST = 10;
}
