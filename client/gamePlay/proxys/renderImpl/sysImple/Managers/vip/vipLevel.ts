import { world } from "#client/game/acg/logic/world";
import { UINotice } from "#client/game/acg/render/UINotice";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";

/** Higher levels are called SVIP and count from 1 again. */
const MOST_PLAIN = 10;

/** The player has this VIP level: keeps it with his data and tells all who ask for it. */
export function learnVipLevel(value: number): void {
  const { data } = world;
  data.sv("vipTpl", QueryTools.getTpl(value, "mydb_vipconfig_tbl"));
  data.mainRole.feature.btVipLev = value;
  world.tellScreens(UINotice.VIP_LEV_CHANGE, { value });
}

export const vipName = (level: number): string => (level > MOST_PLAIN ? `SVIP${level - MOST_PLAIN}` : `VIP${level}`);

/** Shows a level as a badge and its number. */
export function showVipLevel(level: number, badge: Picture, number: Label): void {
  const isSuper = level > MOST_PLAIN;
  badge.skin = getFullResUrl("uiAtlasClip", "vip", isSuper ? "img_svip.png" : "img_vip.png");
  number.text = level - (isSuper ? MOST_PLAIN : 0);
}
