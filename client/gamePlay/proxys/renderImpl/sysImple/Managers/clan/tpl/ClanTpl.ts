import { int, text } from "#client/game/resource/format/columns";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** What founding a guild costs, and declarations to begin with. */
export class ClanTpl extends rowsOf({
  id: int("Index"),
  reqVip: text("NeedVipLevel"),
  reqYB: int("NeedYB"),
  award: text("GivePoint"),
  notice: text("公会宣言"),
  adv: text("发布广告"),
}) {}
