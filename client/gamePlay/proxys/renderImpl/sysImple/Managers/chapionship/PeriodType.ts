import { partNames, partWords, roundWord } from "./words";

/** A stage: its name, the picture of that, and its tab while it runs and at other times. */
interface Stage {
  name: string;
  word: string;
  tab: readonly [shining: string, plain: string];
}

const stages: readonly Stage[] = [
  {
    name: "选拔赛",
    word: "ui/chapionship/tx_xbs.png",
    tab: ["ui/chapionship/img_xbs0.png", "ui/chapionship/img_xbs1.png"],
  },
  {
    name: "32强赛",
    word: "ui/chapionship/tx_32qs.png",
    tab: ["ui/chapionship/img_32q0.png", "ui/chapionship/img_32q1.png"],
  },
  {
    name: "4强赛",
    word: "ui/chapionship/tx_4qs.png",
    tab: ["ui/chapionship/img_4q0.png", "ui/chapionship/img_4q1.png"],
  },
];

/** The stages of the championship, and what stands for them on its screens. */
export class PeriodType {
  static readonly TRIAL = 0;
  static readonly TOP_32 = 1;
  static readonly TOP_4 = 2;

  static getRoundDesc(stage: number): string {
    return stages[stage]?.name ?? "";
  }

  /** The name of a part of a round. */
  static getRoundPeriodDesc(part: number): string {
    return partNames[part] ?? "";
  }

  static getTabPeriod(stage: number, selected: boolean): string {
    return stages[stage]?.tab[selected ? 0 : 1] ?? "";
  }

  static getRacePeriod(stage: number): string {
    return stages[stage]?.word ?? "";
  }

  static getSubPeriod(part: number): string {
    return partWords[part] ?? "";
  }

  /** The word for a round, from 1. */
  static getRoundPeriod(round: number): string {
    return roundWord(round);
  }
}
