import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Scene } from "#engine/scene/Scene";
import { SysRef } from "#sys/SysRef";
import { ManagerBase } from "../../ManagerBase";

/** A panel over the dreamland's map, which stays open below it. */
export class DreamPanel<UI extends Scene> extends ManagerBase<UI> {
  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.fRiftManager);
  }
}
