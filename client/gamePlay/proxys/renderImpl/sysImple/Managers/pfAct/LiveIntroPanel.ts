/*
 * Shows a fixed page about live rewards, held once by getMe; it opens over the live screen and
 * leaves that open.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { wechat71UI } from "#ui/wechat71UI";
import { ManagerBase } from "../ManagerBase";

/** How live streams of the game are rewarded. */
export class LiveIntroPanel extends ManagerBase<wechat71UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(LiveIntroPanel));

  constructor() {
    super(wechat71UI);
  }
}
