import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { CretRow, RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";

/** A boss, as the list of chapters shows him. */
export interface BossChapter {
  tpl: RowIn<"mydb_guildboss_tbl">;
  fellowTpl?: CretRow;
  /** Others have to be beaten first. */
  lock: boolean;
  kill: boolean;
}

const INSET = 8;

/** A chapter: who waits there, and whether he is beaten or still to come. */
export class ClanBossBox extends ListCell<BossChapter, { ctn: Container; lock: Container; name: Label }> {
  private readonly _icon = create(IconApe);

  protected override prepare(): void {
    this.parts.ctn.addChild(this._icon).pos(INSET, INSET);
  }

  protected override render({ tpl, fellowTpl, kill }: BossChapter): void {
    this._icon.resID = fellowTpl?.icon;
    this.parts.name.text = tpl.desc;
    this.gray = kill;
  }
}
