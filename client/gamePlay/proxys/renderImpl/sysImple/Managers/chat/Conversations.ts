import { world } from "#client/game/acg/logic/world";
import { storage } from "#engine/host/storage";
import { type ChatLine, isMine, otherOf } from "./ChatLine";

/** A player with whom the player talks in private. */
export interface PMTarget {
  dwOnlyId: number;
  szName: string;
  /** 0 as long as he hasn't said anything. */
  dwLevel: number;
  nSex: number;
  headId: number;
  headframeid: number;
  /** His lines that the player hasn't seen. */
  unread: number;
}

/** On the device stands when the last line was sent that the player has seen from each of the others. */
const seenKey = (): string => `${world.data.OnlyId}-privateChat`;
const seenTimes = (): Record<number, number> => storage.getJson(seenKey()) ?? {};

/** All private conversations, in the order in which they began. */
export class Conversations {
  readonly targets: PMTarget[] = [];

  find(onlyId: number): PMTarget | undefined {
    return this.targets.find(({ dwOnlyId }) => dwOnlyId === onlyId);
  }

  add(target: Omit<PMTarget, "unread">): void {
    if (!this.find(target.dwOnlyId)) this.targets.push({ ...target, unread: 0 });
  }

  remove(onlyId: number): void {
    const place = this.targets.findIndex(({ dwOnlyId }) => dwOnlyId === onlyId);
    if (place >= 0) this.targets.splice(place, 1);
  }

  /** The conversation to which a line belongs. It begins with its first line, and knows the other as he was last. */
  join(line: ChatLine): PMTarget {
    const dwOnlyId = otherOf(line);
    const other = isMine(line)
      ? { dwOnlyId, szName: line.szTargetName || this.find(dwOnlyId)?.szName || "" }
      : {
          dwOnlyId,
          szName: line.szName ?? "",
          dwLevel: line.nLev ?? 0,
          nSex: line.cretSex ?? 0,
          headId: line.headId ?? 0,
          headframeid: line.headframeid ?? 0,
        };
    this.add({ dwLevel: 0, nSex: 0, headId: 0, headframeid: 0, ...other });
    return Object.assign(this.find(dwOnlyId)!, other);
  }

  /** The player sees a line, and has seen all that was said before it. */
  see(line: ChatLine): void {
    storage.setJson(seenKey(), { ...seenTimes(), [otherOf(line)]: line.dwSendTime });
  }

  wasSeen(line: ChatLine): boolean {
    return (line.dwSendTime ?? 0) <= (seenTimes()[otherOf(line)] ?? 0);
  }

  get unread(): number {
    return this.targets.reduce((sum, { unread }) => sum + unread, 0);
  }
}
