/** Kinds of records of a floor. */
export const PracticeTowerRecordType = { FAST: 0, LOWEST_CP: 1, SELF: 2 } as const;

/** The player's own victory over a floor. */
export interface OwnVictory {
  floor: number;
  fightid: number;
  round: number;
}

/** A record of a floor; without a fight nobody has set it. */
export interface TowerRecord extends Partial<netData.pbTowerSpecialRecord> {
  rectype: number;
}

/** All kinds of records of a floor in their order. */
export function recordsOf(infos: readonly netData.pbTowerSpecialRecord[], own?: OwnVictory): TowerRecord[] {
  const { FAST, LOWEST_CP, SELF } = PracticeTowerRecordType;
  const others = [FAST, LOWEST_CP].map(rectype => infos.find(info => info.rectype === rectype) ?? { rectype });
  return [...others, { rectype: SELF, ...own }];
}
