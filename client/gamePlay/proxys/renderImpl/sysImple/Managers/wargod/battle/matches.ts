import { winnerOf } from "#client/gamePlay/rules/warGodBattlefield";
import type { Picture } from "#engine/Picture";
import { SysRef } from "#sys/SysRef";

export type Fight = netData.pbWGFFightInfo;
export type Fighter = netData.pbWGFFightPlayerInfo;

/** A match as it is drawn: in brackets the one from the upper branch is shown first. */
export interface MatchData {
  p1?: Fighter;
  p2?: Fighter;
  /** Which of both has won: 0 or 1, and -1 until then. */
  winside: number;
  /** The match with its sides in their own order. */
  info: Fight;
}

/** A side of a match with its team. */
export interface SideData {
  name: string;
  zhenfatype: number;
  /** The heroes by their positions, each with his level. */
  card: readonly netData.stBaseItemInfo[];
  cp: number;
  side: number;
  /** The side that has won; -1 and 2 show no result. */
  win: number;
}

const UNDECIDED = -1;

/** The side that has won by the games that were played; -1 until then. */
export const winsideOf = ({ sectioninfos }: Fight): number => winnerOf(sectioninfos) ?? UNDECIDED;

export const matchOf = (info: Fight): MatchData => {
  const [p1, p2] = info.playerinfos;
  return { p1, p2, winside: winsideOf(info), info };
};

/** Both sides of a match; one alone has nobody to meet. */
export const sidesOf = ({ playerinfos }: Fight, win: number): SideData[] =>
  playerinfos.map(({ playername, zhenfatype, cardinfos, fightscore }, side) => ({
    name: playername,
    zhenfatype,
    card: cardinfos,
    cp: fightscore,
    side,
    win,
  }));

/** The kept fights of a match, in the order of its games. */
export const recordsOf = ({ sectioninfos }: Fight): number[] =>
  sectioninfos.map(({ fightrecord }) => fightrecord).filter(Boolean);

/** Shows which match it is. The stage stands further left when a round follows it. */
export function showOccasion(
  pictures: { imgRound: Picture; imgGrade: Picture },
  period: number,
  round: string,
  [withRound, alone]: readonly [number, number],
): void {
  pictures.imgRound.skin = SysRef.wbInfoManager.getPeriod(period) ?? "";
  pictures.imgGrade.skin = round;
  pictures.imgRound.x = round ? withRound : alone;
}
