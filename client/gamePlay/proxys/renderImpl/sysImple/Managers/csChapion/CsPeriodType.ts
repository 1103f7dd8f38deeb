import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { partNames, partWords, roundWord } from "../chapionship/words";

/** A stage: its name, the picture of that, and its tab while it runs and at other times. */
interface Stage {
  name: string;
  word: string;
  tab: readonly [shining: string, plain: string];
}

const stages: { readonly [stage: number]: Stage | undefined } = {
  1: {
    name: "选拔赛",
    word: "ui/chapionship/tx_xbs.png",
    tab: ["ui/chapionship/img_xbs0.png", "ui/chapionship/img_xbs1.png"],
  },
  2: {
    name: "64强赛",
    word: "ui/chapionship/tx_64qs.png",
    tab: ["ui/chapionship/img_64q0.png", "ui/chapionship/img_64q1.png"],
  },
  3: {
    name: "8强赛",
    word: "ui/chapionship/tx_8qs.png",
    tab: ["ui/chapionship/img_8q0.png", "ui/chapionship/img_8q1.png"],
  },
};

/** The stages of the championship across servers, and what stands for them on its screens. Parts of rounds count from 1. */
export class CsPeriodType {
  static readonly WAIT = 0;
  static readonly TRIAL = 1;
  static readonly TOP_64 = 2;
  static readonly TOP_8 = 3;
  static readonly OVER = 4;

  /** So many coins a won bet brings for each. */
  static get PERCENT(): number {
    return QueryTools.getConstant(constants.CROSS_CHAMPIONSHIP_RATE) / 10_000;
  }

  static getRoundDesc(stage: number): string {
    return stages[stage]?.name ?? "";
  }

  static getRoundPeriodDesc(part: number): string {
    return partNames[part - 1] ?? "";
  }

  static getTabPeriod(stage: number, selected: boolean): string {
    return stages[stage]?.tab[selected ? 0 : 1] ?? "";
  }

  static getRacePeriod(stage: number): string {
    return stages[stage]?.word ?? "";
  }

  static getSubPeriod(part: number): string {
    return partWords[part - 1] ?? "";
  }

  /** The word for a round, from 1. */
  static getRoundPeriod(round: number): string {
    return roundWord(round);
  }
}
