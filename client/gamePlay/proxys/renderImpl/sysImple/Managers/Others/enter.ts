import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";

/** Opens a feature, or tells that it is still to come: the one answer of all buttons and links that lead to features. */
export function enter<Feature>(feature: Feature | undefined, open: (feature: Feature) => unknown): void {
  if (feature) open(feature);
  else tellToCome();
}

/** For managers that have no screen yet: what `beforeOpen` answers. */
export function tellToCome(): false {
  SendMsgTools.message("敬请期待");
  return false;
}
