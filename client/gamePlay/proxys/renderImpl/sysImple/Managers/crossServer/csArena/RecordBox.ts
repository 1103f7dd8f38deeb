import { formatDate } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showStamp } from "../../arena/showStamp";
import type { Card } from "../../card/cardBase/Card";
import { CardFormatType } from "../../card/format/CardFormatType";
import { CardCamp } from "../../card/type/CardCamp";
import type { FightRecord } from "../../combat/FightRecord";
import { CombatStatisticsPanel } from "../../combat/statistics/CombatStatisticsPanel";
import { makeCard } from "../../Others/DisTool";
import { ListCell } from "../../Others/ListCell";
import type { FmtSlot } from "./FmtGrid";

/** A fight of a match that is over. */
export interface RecordedFight {
  /** Its record; `z1` and `z2` are the formation arrays of both sides, where a feature tells them. */
  info: FightRecord & { z1?: number; z2?: number };
  /** The most rounds that it could have. */
  rounds: number;
  /** Its place in the match, from 1. */
  id: number;
  /** When the fight took place, in seconds; 0 where that isn't told. */
  time: number;
}

interface Parts {
  labNum1: Label;
  labNum2: Label;
  imgRes1: Picture;
  imgRes2: Picture;
  labRound: Label;
  labTime: Label;
  /** Both teams, as they face each other. */
  listFmt1: List;
  listFmt2: List;
  btnPlay: Container;
  btnData: Container;
  labCP1?: Label;
  labCP2?: Label;
  z1?: Picture;
  z2?: Picture;
}

/** A fight of a match, with both teams: it can be watched again. Features replay theirs. */
export class RecordBox extends ListCell<RecordedFight, Parts> {
  protected override prepare(): void {
    const { btnPlay, btnData } = this.parts;
    btnPlay.on("click", this, () => this.dataSource && this.play(this.dataSource));
    btnData.on("click", this, () => {
      if (this.dataSource) CombatStatisticsPanel.getMe().showStatistics(this.dataSource.info);
    });
  }

  protected play({ info, id }: RecordedFight): void {
    SysRef.csArenaManager.playRec({ fightresult: info }, id);
  }

  protected override render({ info, rounds, id, time }: RecordedFight): void {
    const { parts } = this;
    parts.labNum1.text = parts.labNum2.text = `【队伍${id}】`;
    showStamp(parts.imgRes1, info.win);
    showStamp(parts.imgRes2, !info.win);
    parts.labRound.text = `${info.rounds.length}/${rounds}回合`;
    parts.labTime.text = time ? formatDate(time) : "";
    parts.listFmt1.array = teamOf(info, true);
    parts.listFmt2.array = teamOf(info, false);
    if (parts.labCP1) parts.labCP1.text = "";
    if (parts.labCP2) parts.labCP2.text = "";
    if (parts.z1) parts.z1.skin = CardCamp.getWordRes(info.z1 ?? 0);
    if (parts.z2) parts.z2.skin = CardCamp.getWordRes(info.z2 ?? 0);
  }
}

/** The heroes of a side in the places in which both face each other. Relics stand nowhere. */
function teamOf({ carobjs }: FightRecord, isChallenger: boolean): FmtSlot[] {
  const heroes: Card[] = [];
  for (const unit of carobjs)
    if (Boolean(unit.isplayerteam) === isChallenger && unit.cardpos >= 0) heroes[unit.cardpos] = makeCard(unit);
  const order = isChallenger ? CardFormatType.FMTS : CardFormatType.FMTS2;
  return order.map(position => heroes[position] ?? { hide: true });
}
