import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { guoguanzhanjiang2UI } from "#ui/guoguanzhanjiang2UI";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { placeCells } from "../card/format/placeCells";
import { TipsBase } from "../tips/TipsBase";
import type { ChlgBookRow } from "./ChlgBookTpl";

/** With whom a boss of the challenge book fights. */
export class ChlgBookFmtTip extends TipsBase<guoguanzhanjiang2UI, ChlgBookRow> {
  static readonly getMe = single(() => create(ChlgBookFmtTip, guoguanzhanjiang2UI));

  override renderInfo(): void {
    const cards: (Card | undefined)[] = placeCells.map(() => undefined);
    const { monInfo } = QueryTools.findTpl(this._info.mapID, "mydb_insgenmon_tbl") ?? {};
    for (const { type, value } of readPairs(monInfo)) cards[placeCells[value]] = CardTool.getNewCard(type, true);
    this._ui.listCards.array = cards;
  }
}
