// Words that are pictures, on the screens of both championships.

const rounds: readonly string[] = [
  "ui/chapionship/tx_d1.png",
  "ui/chapionship/tx_d2.png",
  "ui/chapionship/tx_d3.png",
  "ui/chapionship/tx_d4.png",
  "ui/chapionship/tx_d5.png",
  "ui/chapionship/tx_d6.png",
  "ui/chapionship/tx_d7.png",
  "ui/chapionship/tx_d8.png",
];

/** A round of a stage, from 1. */
export const roundWord = (round: number): string => rounds[round - 1] ?? `ui/chapionship/tx_d${round}.png`;

/** The parts of a round: preparation, betting, battle. */
export const partWords: readonly string[] = [
  "ui/chapionship/img_znjd.png",
  "ui/chapionship/img_jcjd.png",
  "ui/chapionship/img_zdjd.png",
];
export const partNames: readonly string[] = ["准备阶段", "竞猜阶段", "战斗阶段"];

/** Whether a championship runs. */
export const openWord = (isOpen: boolean): string =>
  isOpen ? "ui/chapionship/img_wkq1.png" : "ui/chapionship/img_wkq0.png";
