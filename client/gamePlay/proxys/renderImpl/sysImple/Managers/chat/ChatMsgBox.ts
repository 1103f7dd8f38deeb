import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { loader } from "#engine/load/Loader";
import { Pool } from "#engine/Pool";
import { buildNode } from "#engine/scene/build";
import type { SceneNode } from "#engine/scene/SceneNode";
import { timer } from "#engine/Timer";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { ChatItem } from "./ChatItem";
import { type ChatLine, isMine } from "./ChatLine";
import { ChatType } from "./ChatType";

interface Parts {
  head: IconApe;
  imgBorder: IconApe;
  bg: Container;
  name: Label;
  lev: Label;
  msg: HtmlText;
}

/** How much larger a bubble is than its text, and a whole row. */
const margin = { width: 44, height: 26, row: 80 };
/** From the left edge of the player's own bubbles to the text. */
const EDGE = 18;

const poolOf = (mine: boolean): string => (mine ? "chatmsgboxR" : "chatmsgboxL");
/** So many of each are made ahead. */
const STOCK = 50;
const PACE = 2;

/** What a player says, in a bubble beside his portrait: the player himself at the right side, all others at the left. */
export class ChatMsgBox extends ListCell<ChatLine, Parts> {
  static jsonL?: SceneNode;
  static jsonR?: SceneNode;

  /** Brings what bubbles are made from; false when that can't be had now. */
  static async load(): Promise<boolean> {
    [ChatMsgBox.jsonL, ChatMsgBox.jsonR] = await Promise.all([
      loader.get<SceneNode>("prefab/ChatItemL.prefab"),
      loader.get<SceneNode>("prefab/ChatItemR.prefab"),
    ]);
    return ChatMsgBox.isLoaded;
  }

  /** Makes bubbles ahead, a few a frame, so that a long channel is there at once. */
  static stock(): void {
    let made = 0;
    const makeSome = (): void => {
      for (let i = 0; i < PACE; i++, made++)
        for (const mine of [false, true]) Pool.put(poolOf(mine), ChatMsgBox.make(mine));
      if (made >= STOCK) timer.clear(ChatMsgBox, makeSome);
    };
    timer.frameLoop(1, ChatMsgBox, makeSome);
  }

  static get isLoaded(): boolean {
    return ChatMsgBox.jsonL !== undefined && ChatMsgBox.jsonR !== undefined;
  }

  private static make = (mine: boolean): ChatMsgBox =>
    buildNode<ChatMsgBox>((mine ? ChatMsgBox.jsonR : ChatMsgBox.jsonL)!);

  static take(line: ChatLine): ChatMsgBox {
    const mine = isMine(line);
    const bubble = Pool.take<ChatMsgBox>(poolOf(mine)) ?? ChatMsgBox.make(mine);
    bubble.dataSource = line;
    return bubble;
  }

  /** Gives the bubble back, for another line. */
  free(): void {
    if (this.dataSource) Pool.put(poolOf(isMine(this.dataSource)), this.removeSelf());
  }

  protected override prepare(): void {
    const { head, msg } = this.parts;
    head.on("click", this, this.visit);
    msg.on("link", this, ChatItem.linkClick);
  }

  protected override render(line: ChatLine): void {
    const { head, imgBorder, name, lev, msg } = this.parts;
    lev.text = line.nLev;
    name.text = placeOf(line) + (line.szName ?? "");
    head.resID = FeatureTool.getIcon(line.headId || SysRef.chatManager.getHead(line));
    FeatureTool.setCosPortBorder(imgBorder, line.headframeid);
    msg.html = ChatItem.getFmtedMsg(line);
    this.fitBubble(isMine(line));
  }

  private fitBubble(mine: boolean): void {
    const { bg, msg } = this.parts;
    const height = msg.textHeight;
    bg.width = msg.textWidth + margin.width;
    bg.height = height + margin.height;
    if (mine) msg.x = bg.x - bg.width + EDGE;
    this.height = height + margin.row;
  }

  /** Shows who another player is. */
  private visit(): void {
    const line = this.dataSource;
    if (line?.dwSrcOnlyId && !isMine(line)) SysRef.othersManager.reqTargetInfo(line.dwSrcOnlyId);
  }
}

/** Where somebody speaks from, in the chat of the cities. */
function placeOf({ btChatType, province = 0 }: ChatLine): string {
  const city = btChatType === ChatType.CITY ? QueryTools.findTpl(province, "mydb_tongshengtalk") : undefined;
  return city ? `${city.province}  ${city.city} ` : "";
}
