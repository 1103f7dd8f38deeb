import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { denglu2UI } from "#ui/denglu2UI";
import { Global } from "../../bootstrap/Global";
import { LoginInfo } from "../business/LoginInfo";
import { fitSize } from "./fitSize";

/** Borders of a tab. */
const BESIDE_LABEL = 20;

/** One page of the notices. */
interface Notice {
  type: string;
  content: string;
}

/** What the publisher has to say before the game, on a page for each subject. */
export class NoticeBoard {
  /** What was asked for before there was a screen to show it. */
  private static _coming?: Promise<unknown>;

  private _notice: readonly Notice[] = [];

  constructor(private readonly _ui: denglu2UI) {}

  static prepare(): void {
    NoticeBoard._coming = askForNotices();
  }

  setUp(): void {
    this._ui.labNotice.html = noticeUrl();
    this._ui.tabNotice.visible = false;
    this._ui.tabNotice.selectHandler = index => this.showNotice(index);
    void (NoticeBoard._coming ?? askForNotices()).then(reply => this.noticesCame(reply));
    NoticeBoard._coming = undefined;
  }

  open(): void {
    this._ui.boxNotice.visible = true;
  }

  close(): void {
    this._ui.boxNotice.visible = false;
  }

  private noticesCame(reply: unknown): void {
    if (!Array.isArray(reply) || !reply.length || this._ui.destroyed) return;
    this._notice = reply.map(entry => ({ type: String(entry?.type ?? ""), content: String(entry?.content ?? "") }));
    if (reply.length > 1) this.makeTabs();
    else this.fillTabRoom();
    this.showNotice(0);
    this.open();
  }

  /** The scene brings three tabs: the first one, one of those between, and the last one. */
  private makeTabs(): void {
    const { tabNotice } = this._ui;
    const [first, middle, last] = tabNotice.items;
    for (const item of [first, middle, last]) tabNotice.delItem(item);
    const end = this._notice.length - 1;
    const room = (tabNotice.width - end * tabNotice.space) / this._notice.length;
    for (const [index, { type }] of this._notice.entries()) {
      const item = tabNotice.addItem(index === 0 ? first : index === end ? last : type);
      item.name = `item${index}`;
      item.label = type;
      item.size(Math.min(middle.width, room), middle.height);
      item.labelSize = fitSize(type, item.width - BESIDE_LABEL, middle.labelSize, middle.labelFont);
    }
    tabNotice.placeItems();
    middle.destroy();
    tabNotice.visible = true;
    tabNotice.selectedIndex = 0;
  }

  /** A single notice needs no tabs, and takes their room. */
  private fillTabRoom(): void {
    const { pNotice, tabNotice } = this._ui;
    pNotice.height += pNotice.y - tabNotice.y;
    pNotice.y = tabNotice.y;
  }

  private showNotice(index: number): void {
    const notice = this._notice[index];
    if (!notice) return;
    this._ui.labNotice.html = notice.content;
    this._ui.pNotice.scrollTo(0);
  }
}

const askForNotices = (): Promise<unknown> =>
  new Promise(resolve => void SimAPI.sendURLRequest(noticeUrl(), { v: Date.now() }, "json", resolve));

/** Every channel may have notices of its own, and so may every build of the publisher. */
function noticeUrl(): string {
  const { appID, channel, userData } = LoginInfo;
  const host = GameArgs.text("noticeHost") ?? GameArgs.text("res") ?? "";
  const parts = Global.CVER === Global.CVER_QMJ_HC ? [appID] : [appID, channel, userData?.ver || []].flat();
  // they come from the address of the page
  const own = parts.map(encodeURIComponent).join("_");
  return `${host}notice/${GameArgs.text("noticeName") ?? `${own}_notice.txt`}`;
}
