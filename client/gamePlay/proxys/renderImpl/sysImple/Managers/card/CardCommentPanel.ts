/*
 * Shows what is written about a hero's family and whether the player likes it, and sends his own
 * comments, likes and votes. `open` has to set the hero first, because every request carries his
 * `Sign`. Replies come back to `take`, which reports errors and passes the rest on to the methods
 * that fill the screen. Likes and votes change on screen when the reply brings new sums, not at
 * the tap.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yingxiongxinxi1UI } from "#ui/yingxiongxinxi1UI";
import { ManagerBase } from "../ManagerBase";
import type { Card } from "./cardBase/Card";
import { CardTool } from "./cardBase/CardTool";
import {
  type CommentCommand,
  type CommentReply,
  CommentService,
  type CommentVotes,
  type HeroComment,
  type HeroLikes,
} from "./comments/CommentService";

/** Whoever has had a hero with so many stars may write about his family. */
const WRITER_STAR = 7;
/**
 * So many comments from the top of the list are marked with `fire`.
 */
const HOT = 5;

/** What players think of a hero, and whether they like him. */
export class CardCommentPanel extends ManagerBase<yingxiongxinxi1UI> {
  protected override readonly keepsOthers = true;

  private readonly _service = new CommentService(reply => this.take(reply));
  private _hero!: Card;
  /**
   * The same array and objects that the list shows, so a vote can be written into an entry in
   * place.
   */
  private _comments: HeroComment[] = [];
  /**
   * The like as last told by the service; the next tap asks for its opposite.
   */
  private _likes = false;

  constructor() {
    super(yingxiongxinxi1UI, "yingxiongxinxi1", "yingxiong.json");
  }

  static readonly getMe = single(() => create(CardCommentPanel));

  open(hero: Card): void {
    this._hero = hero;
    this.openMe();
  }

  override afterOpen(): void {
    const { boxCard, labName } = this._ui;
    boxCard.dataSource = this._hero;
    labName.text = this._hero.Name;
    // Clears what an earlier hero left behind, which would otherwise stay on screen until the
    // reply arrives.
    this.showComments([]);
    this.showLikes(undefined);
    this.ask();
  }

  private ask(): void {
    this._service.send("get_comment", { heroid: this._hero.Sign, page: 1 });
  }

  // ---- answers

  private take(reply: CommentReply): void {
    // `errMsg` has two uses: with an `errCode` it is the text for the player, without one it is
    // the result, whose shape depends on the command.
    const { cmd, errCode, errMsg, errHeroMsg } = reply;
    if (errCode) SendMsgTools.message(String(errMsg));
    if (cmd === "get_comment") {
      this.showComments(errCode ? [] : (errMsg as HeroComment[]));
      this.showLikes(errHeroMsg?.[0]);
    } else if (!errCode) this.confirm(cmd, errMsg);
  }

  private confirm(cmd: CommentCommand, result: unknown): void {
    if (cmd === "id_comment") {
      // The result isn't used here; loading the list again brings in the new comment, the count
      // and the marks.
      this.ask();
      SendMsgTools.message("评论成功");
    } else if (cmd === "id_like") {
      SendMsgTools.message("设置成功");
      const [likes] = result as HeroLikes[];
      // An empty result leaves the shown likes as they are.
      if (likes) this.showLikes(likes);
    } else {
      SendMsgTools.message("操作成功");
      const [votes] = result as CommentVotes[];
      if (votes) this.showVotes(votes);
    }
  }

  private showComments(comments: HeroComment[]): void {
    const { listComment, labNum } = this._ui;
    // `slice` copies the array but not its objects, so the marks reach the list. With seven
    // comments the first five are marked; with three, all of them.
    for (const comment of comments.slice(0, HOT)) comment.fire = true;
    this._comments = comments;
    listComment.array = comments;
    labNum.text = `评论数：${Math.min(comments.length, QueryTools.getConstant(constants.MOST_COMMENTS))}`;
  }

  private showLikes(likes: HeroLikes | undefined): void {
    this._likes = Number(likes?.hislike ?? 0) > 0;
    this._ui.labLike.text = likes?.sumlike ?? 0;
    this._ui.btnLike.selected = this._likes;
  }

  private showVotes({ commentid, sumthumbsup, histhumbsup, sumstamp, hisstamp }: CommentVotes): void {
    const comment = this._comments.find(one => one.commentid === commentid);
    // The list may have been loaded again since the vote was sent and no longer hold this comment.
    if (!comment) return;
    Object.assign(comment, { thumbsup: sumthumbsup, histhumbsup, stamp: sumstamp, hisstamp });
    this._ui.listComment.refresh();
  }

  // ---- what the player does

  override mouse_click({ target }: ClickEvent): void {
    const { btnSend, btnLike } = this._ui;
    if (target === btnSend) this.write();
    if (target === btnLike) this.like();
  }

  /** Whether the player has ever had a great form of this hero. */
  private get mayWrite(): boolean {
    const forms = QueryTools.getTplList("mydb_cardobj_tbl") ?? [];
    // The form that counts needn't be the one on screen: any lit form with the same `sign` and at
    // least seven stars will do.
    return forms.some(
      ({ id, sign, star }) => sign === this._hero.Sign && star >= WRITER_STAR && SysRef.cardLibraManager.isLit(id),
    );
  }

  private write(): void {
    if (!this.mayWrite) return SendMsgTools.message("该英雄解锁7星才能评论");
    const comment = StrTools.filtBannedWords(this._ui.inputWords.text);
    // Checked after the filter, so a text of which the filter leaves nothing isn't sent either.
    if (!comment) return SendMsgTools.message("评论不能为空");
    this._service.send("id_comment", { heroid: this._hero.Sign, rolename: LoginInfo.loginRole, comment });
  }

  private like(): void {
    const { Sign: heroid } = this._hero;
    // Liking needs a hero of the family in hand, whatever his stars, while writing goes by the
    // library.
    if (!CardTool.getCardsBySign(heroid).length) return SendMsgTools.message("未持有该英雄");
    this._service.send("id_like", { heroid, state: Number(!this._likes) });
  }

  /** Gives a thumbs-up or takes it back; with `switching` it takes the place of a thumbs-down. */
  reqThumb(commentid: number, state = 1, switching = false): void {
    this.vote("id_thumbsup", "id_stamp", commentid, state, switching);
  }

  /** The same for a thumbs-down. */
  reqStamp(commentid: number, state = 1, switching = false): void {
    this.vote("id_stamp", "id_thumbsup", commentid, state, switching);
  }

  /** The opposite vote has to be gone before this one counts. */
  private vote(cmd: CommentCommand, other: CommentCommand, commentid: number, state: number, switching: boolean): void {
    const send = (): void => this._service.send(cmd, { commentid, state, heroid: this._hero.Sign });
    // The withdrawal gets a service of its own with `send` as its listener, so its reply starts
    // the real vote and doesn't reach `take`: the player gets one message, not two. A switch to
    // thumbs-up sends id_stamp with state 0, then id_thumbsup with state 1. Taking a vote back
    // (state 0) has nothing to replace and goes straight out.
    if (switching && state) new CommentService(send).send(other, { commentid, state: 0 });
    else send();
  }
}
