/*
 * Does nothing until the server-ready notice arrives, then listens to key presses and clicks on
 * the whole stage. Both listeners are registered with the manager as their owner, so they can be
 * taken off together through it.
 */
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import { stage } from "#engine/Stage";
import { provideManager } from "#sys/SysRef";
import { pressDebugKey } from "./debugKeys";
import { hearing, ManagerBase } from "./ManagerBase";

const ESCAPE = 27;
const CLICK_EFFECT = "10004";

/** From the moment the player is in the game: a spark under every touch, and the key that closes the top panel. */
export class KeyboardManager extends ManagerBase {
  protected override readonly hears = hearing({
    [SERVER_READY]: () => stage.on("keydown", this, this.keyPressed).on("click", this, this.showClick),
  });

  /**
   * The debug flag is read at each press, so switching it takes effect at once. Escape is checked
   * separately and also works in debug mode.
   */
  private keyPressed({ keyCode, ctrlKey }: { keyCode: number; ctrlKey: boolean }): void {
    if (Framework.getInstance().isDebug) pressDebugKey(keyCode, ctrlKey);
    if (keyCode === ESCAPE) UIStage.getInstance().closeUIInStack();
  }

  /**
   * The click comes in stage coordinates, but the spark is a child of the layer and needs the
   * layer's. Without an effect there is nothing to place.
   */
  private showClick({ stageX: x, stageY: y }: ClickEvent): void {
    const layer = ACGRender.myAlert;
    const place = layer.globalToLocal({ x, y });
    ResGetTools.playSkEffect(layer, CLICK_EFFECT, "texiao", false, 0, false)?.pos(place.x, place.y);
  }
}

provideManager("keyboardManager", KeyboardManager);
