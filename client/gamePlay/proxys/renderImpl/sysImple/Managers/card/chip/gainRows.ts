import type { CurioLevel, Gain } from "#client/gamePlay/rules/curios";
import { AttrType } from "../../attr/AttrType";
import { CardCamp } from "../type/CardCamp";
import { CardJob } from "../type/CardJob";

const ALL = -1;
const [ACTIVE, IDLE] = ["#ffffff", "#a1a1a1"];

/** A row of a plain list: whom an attribute is for, as a sign and in words. */
export interface GainRow {
  type: { baseUI: true; resID: string; gray: boolean };
  desc: { text: string; color: string };
}

const told = ({ type, value }: Gain): string => `${AttrType.toName(type, false)}+${AttrType.toStr(type, value)}`;

/** What a curio gives to a camp, and then to a job. What does nothing for its wearer is grey. */
export function gainRows(
  { campGains, jobGains }: CurioLevel,
  wearer?: { Camp: number; job: number },
  color = ACTIVE,
): GainRow[] {
  const row = (gain: Gain, own: number | undefined, resID: string, name: string): GainRow => {
    const gray = own !== undefined && gain.for !== ALL && gain.for !== own;
    return { type: { baseUI: true, resID, gray }, desc: { text: `${name}:${told(gain)}`, color: gray ? IDLE : color } };
  };
  return [
    ...campGains.map(gain => {
      const flag = CardCamp.getFlagRes(gain.for === ALL ? CardCamp.ALLCAMP : gain.for);
      return row(gain, wearer?.Camp, flag, CardCamp.getNameTitle(gain.for, false));
    }),
    ...jobGains.map(gain => row(gain, wearer?.job, CardJob.getIcon(gain.for), CardJob.getName(gain.for))),
  ];
}
