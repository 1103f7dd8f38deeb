import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Box } from "#engine/controls/Box";
import { Picture } from "#engine/Picture";
import { Pool } from "#engine/Pool";
import { HtmlText } from "#engine/text/HtmlText";
import { ChatItem } from "./ChatItem";
import type { ChatLine } from "./ChatLine";

const POOL = "SysMsgItem";
const TOP = 8;

/** The row of a line that the game itself says. */
export class SysMsgItem extends Box<ChatLine> {
  private readonly _plate = this.addChild(new Picture());
  private readonly _html = this.addChild(new HtmlText());

  constructor() {
    super();
    Object.assign(this._plate, { skin: getFullResUrl("uiACBase", "tongjidi.png"), width: 600 });
    const label = this._plate.addChild(new Picture()).pos(4, TOP);
    label.skin = getFullResUrl("uiAtlasClip", "talk", "xitong.png");
    Object.assign(this._html, { color: "#87655e", fontSize: 24, leading: 8, width: 530 });
    this._html.pos(66, TOP).on("link", this, ChatItem.linkClick);
  }

  static take(): SysMsgItem {
    return Pool.take<SysMsgItem>(POOL) ?? new SysMsgItem();
  }

  protected override showData({ szChatMsg }: ChatLine): void {
    this._html.html = szChatMsg;
    this.height = this._plate.height = this._html.textHeight + 2 * TOP;
  }

  free(): void {
    Pool.put(POOL, this.removeSelf());
  }
}
