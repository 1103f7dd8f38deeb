import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { Label } from "#engine/text/Label";
import { Global } from "../../bootstrap/Global";
import { PlatForm } from "../business/PlatForm";

/** What the loading screen and the server screen both have. */
interface LoginPage extends Container {
  imgBg: Picture;
  imgHealthTip: Picture;
  imgRights: Picture;
  labQQ: Label;
}

/** Shows on a screen before the game what the build and the page's settings put there. */
export function showPageSettings(view: LoginPage): void {
  const version = view.addChild(new Label(`ver:${Global.clientVer}`));
  version.color = "#ffffff";
  version.pos(10, 10);
  view.labQQ.text = GameArgs.text("serviceQQ");
  view.imgHealthTip.visible = PlatForm.curPF !== PlatForm.QMJ_HW;
  view.imgRights.visible = GameArgs.has("showRights");
  const rights = GameArgs.text("rights");
  if (rights) view.imgRights.skin = getFullResUrl("uiClip", "denglu", rights);
  const background = GameArgs.text("loginBg");
  if (background) view.imgBg.skin = getFullResUrl("uiCommon", background);
}
