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
      ? { dwOnlyId, szName: line.szTargetName ?? "" }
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

  get unread(): number {
    return this.targets.reduce((sum, { unread }) => sum + unread, 0);
  }
}
