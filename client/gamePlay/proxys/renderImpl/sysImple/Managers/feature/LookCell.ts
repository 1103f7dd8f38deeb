/*
 * Draws one look in the lists of portraits and bodies. A `Look` doesn't say whether it is locked,
 * so the page's render handler sets that from outside.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { ListCell } from "../Others/ListCell";
import type { Look } from "./looks";

/** A portrait or a body to choose. It is grey while it is locked. */
export class LookCell extends ListCell<Look, { icon: IconApe; ctn: Picture; imgLock: Container }> {
  /**
   * Without a look the cell keeps its last pictures.
   */
  protected override showData(look: Look | undefined): void {
    if (!look) return;
    this.parts.icon.resID = look.icon;
    this.parts.ctn.skin = getFullResUrl("uiACBase", look.ctn);
  }

  set locked(locked: boolean) {
    this.gray = this.parts.imgLock.visible = locked;
  }
}
