/*
 * Shows a comment with its two counts and sends the player's votes to the comment panel. Whether
 * he has voted is read from the row each time, and a click leaves the row and the buttons as they
 * are.
 */
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { found } from "../../found";
import { ListCell } from "../../Others/ListCell";
import type { HeroComment } from "../comments/CommentService";

interface Parts {
  name: Label;
  like: Button;
  dislike: Button;
  likeNum: Label;
  dislikeNum: Label;
  /** Marks the first ones. */
  fire: Container;
}

/** A comment on a hero, whose text stands in "comment"; the player gives it his thumb up or down. */
export class CardCommentBox extends ListCell<HeroComment, Parts> {
  protected override prepare(): void {
    const { like, dislike } = this.parts;
    like.on("click", this, this.giveThumb);
    dislike.on("click", this, this.giveStamp);
  }

  protected override render({ rolename, thumbsup = 0, stamp = 0, fire }: HeroComment): void {
    const { parts } = this;
    parts.name.text = rolename;
    parts.likeNum.text = thumbsup;
    parts.dislikeNum.text = stamp;
    parts.like.selected = this.hasLiked;
    parts.dislike.selected = this.hasDisliked;
    parts.fire.visible = fire === true;
  }

  private get hasLiked(): boolean {
    // The flag may come as a number or as text; a missing one counts as 0, so not voted.
    return Number(this.dataSource?.histhumbsup ?? 0) === 1;
  }
  private get hasDisliked(): boolean {
    return Number(this.dataSource?.hisstamp ?? 0) === 1;
  }

  private giveThumb(): void {
    const { hasLiked, hasDisliked } = this;
    // The second argument is the wanted state: 1 gives the thumb, 0 takes it back. The third tells
    // whether the opposite vote stands.
    found("CardCommentPanel")?.getMe().reqThumb(this.dataSource!.commentid, Number(!hasLiked), hasDisliked);
  }

  private giveStamp(): void {
    // Mirrors giveThumb with the two votes swapped: a player who has liked and now dislikes sends
    // 1 and true.
    const { hasLiked, hasDisliked } = this;
    found("CardCommentPanel")?.getMe().reqStamp(this.dataSource!.commentid, Number(!hasDisliked), hasLiked);
  }
}
