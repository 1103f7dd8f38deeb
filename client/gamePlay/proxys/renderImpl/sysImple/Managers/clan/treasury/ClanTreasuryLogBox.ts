import { guild124UI } from "#ui/guild124UI";
import { lineOf, onDark } from "./treasury";

const LINE = 24;
const BELOW = 15;

/** What came into the treasury and went out of it on one day. */
export class ClanTreasuryLogBox extends guild124UI {
  show(day: string, logs: readonly netData.pbClanTreasuryLog[]): void {
    const { labTime, listRec } = this;
    const { plain, colorOf } = onDark;
    const lines = logs.map(log => lineOf(log, plain, colorOf)).filter(Boolean);
    labTime.text = day;
    listRec.height = lines.length * LINE + Math.max(0, lines.length - 1) * listRec.spaceY;
    listRec.array = lines.map(desc => ({ desc }));
    this.height = labTime.height + listRec.height + BELOW;
  }
}
