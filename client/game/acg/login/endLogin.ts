import { PfApi } from "#client/pf/PfApi";
import { hasScene } from "#engine/scene/Scene";
import { showFailure } from "../bootstrap/failure";
import { ACGRender } from "../render/ACGRender";
import { gamePlay } from "../render/gamePlay";

const reload = (): void => PfApi.getMe().reloadGame();

/** Tells the player why he can't get into the game. Whatever he answers, the game starts anew. */
export function endLogin(text: string, button = "确 定"): void {
  // the game's own box may be what failed to come, or its scene
  if (!ACGRender.proxy || !hasScene("tongyongquerenkuang1")) return showFailure(text, "", reload);
  // it would lie over the reason, and lead to the same one again
  gamePlay("ReconnectTip")?.getMe().stop();
  gamePlay("MessageBox").showMsg(text, reload, null, "提示", button, true);
}
