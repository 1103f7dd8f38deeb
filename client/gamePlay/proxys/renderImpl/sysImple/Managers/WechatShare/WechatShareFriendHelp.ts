/*
 * Works out what a number of level 60 friends is worth, both as attributes for heroes and as text
 * on the page. Both go through helpBy, so the words and the effect come from the same rows. The
 * player's own number is read from the hub, which makes the cards forget their power when it
 * changes.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { Pair } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { type FriendHelp, friendHelp } from "#client/gamePlay/rules/sharing";
import { fenxiangzi5UI } from "#ui/fenxiangzi5UI";
import { AttrType } from "../attr/AttrType";
import { CardTool } from "../card/cardBase/CardTool";
import { ShareTab } from "./ShareTab";
import type { WechatShareActManager } from "./WechatShareActManager";
import { WechatShareAttrTpl } from "./WechatShareAttrTpl";

const SHOWN = 2;

const green = (text: string): string => RTTool.cStr(text, "#3b9063");
/**
 * Words for the first SHOWN attributes at most; the factor scales the values, so 5 for each friend
 * becomes 15 with 3 friends.
 */
const tellAttributes = (list: readonly Pair[], factor = 1, between = "+"): string =>
  list
    .slice(0, SHOWN)
    .map(({ type, value }) => AttrType.toDesc(type, value * factor, between))
    .join("&nbsp;&nbsp;");

const helpBy = (friends: number): FriendHelp =>
  friendHelp(TplTable.getTbl("mydb_wechatattr_tbl").getTplUnits(), friends);
/**
 * Without friends the list is empty and the table isn't read.
 */
const attributesBy = (friends: number): readonly Pair[] => (friends ? helpBy(friends).attributes : []);

/** What friends who have reached level 60 give to all heroes of the player. */
export class WechatShareFriendHelp extends ShareTab<fenxiangzi5UI> {
  constructor(type: number, hub: WechatShareActManager) {
    super(fenxiangzi5UI, type, hub);
  }

  override initManager(): void {
    super.initManager();
    this.registerTplParser("mydb_wechatattr_tbl", WechatShareAttrTpl);
    // Binds a function and not a list, so that the count is the one at the time of the call.
    CardTool.bindBounsAttrByID(() => attributesBy(this.friends));
    // heroes whom other players show
    CardTool.bindBounsAttr(({ newuser60count = 0 }) => attributesBy(newuser60count));
  }

  private get friends(): number {
    return this._hub.friends.total60count;
  }

  /** The button calls for attention until the player has looked at it. */
  protected override get hasDot(): boolean {
    return !this._ui;
  }

  protected override draw(): void {
    const { friends } = this;
    const { each, level, current, next } = helpBy(friends);
    const { htmlAttr1Str, htmlAttr2Str, labStr } = this._ui;
    htmlAttr1Str.html = [
      "每邀请1位新用户达到60级可获得永久属性:",
      green(tellAttributes(each)),
      `已邀请：${friends}人`,
      tellAttributes(each, friends, "："),
    ].join("<br/>");
    // Level 0 still has a current row, so the factor 0 shows its values as zeros. Without a next
    // level the last line stays empty.
    htmlAttr2Str.html = [
      "累计邀请达到60级的新用户，达到对应数量即可升级特殊PVP属性",
      `当前属性等级：${green(`${level}级`)}`,
      `对应属性：${tellAttributes(current.JL, level ? 1 : 0)}`,
      next ? `下级属性：${tellAttributes(next.JL)}` : "",
    ].join("<br/>");
    // Without a next level the current row's number is the goal.
    labStr.text = `累计邀请到达60级的新用户（${friends}/${(next ?? current).playerNum}）`;
  }
}
