import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import type { haoyouUI } from "#ui/haoyouUI";
import type { Relation } from "./Relations";
import { RelationType } from "./RelationType";

/** The box of a list: its cells, and how many there are. */
interface Page {
  list: List;
  count: Label;
  caption: string;
  /** The constant that says how many there can be. */
  limit?: number;
}

/** How many of the most there can be: "好友数 12/50". */
export const countText = (caption: string, count: number, limit?: number): string =>
  `${caption} ${count}${limit ? `/${QueryTools.getConstant(limit)}` : ""}`;

/** The boxes of the friends' window, one for each list. */
export class RelationPages {
  private readonly _pages: { readonly [type: number]: Page | undefined };

  constructor(ui: haoyouUI) {
    this._pages = {
      [RelationType.FRIEND]: {
        list: ui.listFriends,
        count: ui.labFriendNum,
        caption: "好友数",
        limit: constants.MOST_FRIENDS,
      },
      [RelationType.APPLICANT]: {
        list: ui.listApp,
        count: ui.labAppNum,
        caption: "申请者",
        limit: constants.MOST_APPLICANTS,
      },
      [RelationType.GIFT]: {
        list: ui.listGifts,
        count: ui.labGiftNum,
        caption: "礼物数",
      },
      [RelationType.BLOCKED]: {
        list: ui.listBlocked,
        count: ui.labBlockNum,
        caption: "黑名单",
        limit: constants.MOST_BLOCKED,
      },
    };
  }

  show(type: number, relations: readonly Relation[]): void {
    const page = this._pages[type];
    if (!page) return;
    page.list.array = relations;
    page.count.text = countText(page.caption, relations.length, page.limit);
  }
}
