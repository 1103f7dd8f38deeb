/*
 * Shows one boss in a list by the icon of his creature row. Each cell owns a single icon, placed
 * in ctn by prepare; render then only changes its picture and the grey of the whole cell.
 */
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { ListCell } from "../../Others/ListCell";
import type { CSBoss } from "./CSBossTpl";

const INSET = 8;

export interface ListedBoss {
  boss: CSBoss;
  lives: boolean;
}

/** The head of a boss, grey while he is dead. */
export class BossCell extends ListCell<ListedBoss, { ctn: Container }> {
  private readonly _icon = create(IconApe);

  protected override prepare(): void {
    this.parts.ctn.addChild(this._icon).pos(INSET, INSET);
  }

  protected override render({ boss, lives }: ListedBoss): void {
    // A bossid without a creature row gives undefined here instead of throwing.
    this._icon.resID = QueryTools.getCretTpl(boss.bossid)?.icon;
    this.gray = !lives;
  }
}
