import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import type { INoticeFollower } from "#client/game/acg/render/INoticeFollower";
import { timer } from "#engine/Timer";
import { RenderProxy } from "../../RenderProxy";

const OFFLINE = "logicShowOffLine";
const DOUBLE_TAP = 400;

/** A form's request: it goes out again only when the one before was answered, or can't be any more. */
export class OneRequest implements INoticeFollower {
  private _isOut = false;
  private _rest = 0;
  private _answered = Number.NEGATIVE_INFINITY;

  /** @param answerIds the command ids that answer it, whether it was granted or refused */
  constructor(...answerIds: string[]) {
    // what went out on a dead line isn't answered on the next one either
    for (const name of [...answerIds, OFFLINE, SERVER_READY]) RenderProxy._this?.registerNotice(name, this);
  }

  /** For a list whose rows change places with the answer: the second tap of a quick finger would mean another row. */
  static inList(...answerIds: string[]): OneRequest {
    const request = new OneRequest(...answerIds);
    request._rest = DOUBLE_TAP;
    return request;
  }

  /** One is out, or was answered so shortly ago that a tap may still be meant for it. */
  get isBusy(): boolean {
    return this._isOut || timer.now - this._answered < this._rest;
  }

  /** Calls the function that sends the request, unless one is out. */
  send(request: () => void): void {
    if (this.isBusy) return;
    this._isOut = true;
    request();
  }

  exeNotice(): void {
    if (this._isOut) this._answered = timer.now;
    this._isOut = false;
  }
}
