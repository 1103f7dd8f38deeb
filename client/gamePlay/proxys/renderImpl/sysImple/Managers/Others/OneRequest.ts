import type { INoticeFollower } from "#client/game/acg/render/INoticeFollower";
import { RenderProxy } from "../../RenderProxy";

const OFFLINE = "logicShowOffLine";

/** A form's request: it goes out again only when the one before was answered, or can't be any more. */
export class OneRequest implements INoticeFollower {
  private _isOut = false;

  /** @param answerIds the command ids that answer it, whether it was granted or refused */
  constructor(...answerIds: string[]) {
    for (const name of [...answerIds, OFFLINE]) RenderProxy._this?.registerNotice(name, this);
  }

  /** Calls the function that sends the request, unless one is out. */
  send(request: () => void): void {
    if (this._isOut) return;
    this._isOut = true;
    request();
  }

  exeNotice(): void {
    this._isOut = false;
  }
}
