import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SimAPI } from "#client/simAPI/SimAPI";
import { Framework } from "#client/vudra/framework/Framework";
import { page } from "#engine/host/page";

/** A comment on a hero, with the votes of all and of this player. */
export interface HeroComment {
  commentid: number;
  rolename: string;
  comment: string;
  thumbsup?: number | string;
  histhumbsup?: number | string;
  stamp?: number | string;
  hisstamp?: number | string;
  /** One of the first on the board. */
  fire?: boolean;
}

/** How many like a hero, and whether this player does. */
export interface HeroLikes {
  sumlike: number | string;
  hislike: number | string;
}

/** The votes on a comment after one has changed. */
export interface CommentVotes {
  commentid: number;
  sumthumbsup: number | string;
  histhumbsup: number | string;
  sumstamp: number | string;
  hisstamp: number | string;
}

/** What can be asked of the service, and what it answers. */
export interface CommentAnswers {
  get_comment: HeroComment[];
  id_comment: unknown;
  id_like: HeroLikes[];
  id_thumbsup: CommentVotes[];
  id_stamp: CommentVotes[];
}
export type CommentCommand = keyof CommentAnswers;

/** The answer to a command; `errMsg` is a text when it was refused. */
export interface CommentReply<Command extends CommentCommand = CommentCommand> {
  cmd: Command;
  errCode: number;
  errMsg: CommentAnswers[Command] | string;
  errHeroMsg?: HeroLikes[];
}

const ANSWER = "cm_operTip";

/** The boards with comments on heroes, which a service of its own keeps. */
export class CommentService {
  constructor(private readonly _answered: (reply: CommentReply) => void) {}

  send(cmd: CommentCommand, body: object): void {
    const text = JSON.stringify({ cmd, body: { guid: world.data.OnlyId, ...body } });
    const take = (answer: string): void => this.read(answer);
    void SimAPI.sendURLRequest(LoginInfo.commentURL, text, "text", take, tellDeveloper, "post");
  }

  private read(text: string): void {
    let answer: { cmd?: string; body: CommentReply };
    try {
      answer = JSON.parse(text);
    } catch {
      return tellDeveloper(text);
    }
    if (answer.cmd === ANSWER) this._answered(answer.body);
  }
}

/** Players needn't know what went wrong on the way. */
function tellDeveloper(text: string): void {
  if (Framework.getInstance().isDebug) page.alert(text);
}
