import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { formatDuration } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { CellRow } from "#client/gamePlay/rules/territories";
import type { Label } from "#engine/text/Label";
import { powerOf } from "../arena/info/strength";
import type { Partner } from "../arena/PartnerItem";
import { placeCells } from "../card/format/placeCells";
import { countDown } from "../Others/countDown";
import { complete } from "../obs/DisInfoCus";

/** A cell that somebody holds, as the map shows it. */
export interface HeldCell extends netData.pbTerritoryCellSimpleInfo {
  data: CellRow;
  isnull?: false;
}

/** A cell that its guards hold. */
export interface FreeCell {
  data: CellRow;
  isnull: true;
}

export type MapCell = HeldCell | FreeCell;

export const cellsOf = (area: number): readonly CellRow[] =>
  TplTable.getTbl("mydb_SeizeTerritory_tbl").getTplUnits({ type: area });

export const findCell = (area: number, position: number): CellRow | undefined =>
  cellsOf(area).find(({ pos }) => pos === position);

export const isMine = ({ playername }: { playername: string }): boolean => MyLogicData.isMe(playername);

/** Counts on a label for how long a cell is held, as long as it earns. */
export function countHeld(label: Label, since: number, max: number): void {
  const rest = since + max - world.data.srvSysSec;
  const tell = (left: number): string => formatDuration(max - left, "[hour]:[mm]:[ss]");
  if (rest > 0) countDown(label, since + max, tell);
  else label.text = tell(0);
}

/** Heroes by their places, as a list of two rows shows them. */
export function toRows(heroes: readonly (Partner | undefined)[]): Partner[] {
  const cells: Partner[] = placeCells.map(() => ({}));
  heroes.forEach((hero, place) => {
    if (hero) cells[placeCells[place]] = hero;
  });
  return cells;
}

/** The defenders of a cell, with what is left of their lives and what they are worth together. */
export function readDefenders({ formationInfo }: netData.pbTerritoryCellDetail): { heroes: Partner[]; power: number } {
  const heroes: Partner[] = [];
  let power = 0;
  for (const { playeronlyid: onlyId, curhp, cardpos, cardinfo } of formationInfo?.cardinfos ?? []) {
    const tpl = cardinfo && QueryTools.findTpl(cardinfo.cardid, "mydb_cardobj_tbl");
    if (!cardinfo || !tpl) continue;
    const display = complete(cardinfo);
    heroes[cardpos] = { tpl, onlyId, display, hp: curhp / 10_000, click: true };
    power += powerOf({ tpl, onlyId, display });
  }
  return { heroes, power: Math.round(power) };
}
