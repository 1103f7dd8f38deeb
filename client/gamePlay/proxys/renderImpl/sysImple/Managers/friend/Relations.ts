import { world } from "#client/game/acg/logic/world";
import { isSameName } from "#client/game/acg/render/sysTools/utils/names";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { RelationType } from "./RelationType";

export type Relation = netData.stRelationInfo & {
  /** The friend can be invited to a team; set when the friends are listed. */
  bTA?: boolean;
};

/** Friends who are there first, and among them the highest levels. */
const inOrder = (a: Relation, b: Relation): number => Number(!a.btState) - Number(!b.btState) || b.dwLevel - a.dwLevel;

/** Whom a notice means: it may name him without his id. */
type Named = Pick<Relation, "dwOnlyId" | "szName">;

const isMeant = (one: Named, { dwOnlyId, szName }: Named): boolean =>
  dwOnlyId ? one.dwOnlyId === dwOnlyId : isSameName(one.szName, szName);

/** Whom the player knows, as the server has told, and today's gifts. */
export class Relations {
  private readonly _relationDic = new Map<number, Relation[]>();
  /** Nothing before the server has told of any gifts today. */
  giftLog?: netData.stSyncGiftLog;

  /** A list in the order in which it is shown. */
  listOf(type: number): readonly Relation[] {
    return (this._relationDic.get(type) ?? []).sort(inOrder);
  }

  replace(type: number, list: Relation[]): void {
    this._relationDic.set(type, list);
  }

  /** Somebody is new in a list, or has changed: his name too may be another. */
  put(type: number, relation: Relation): void {
    this.remove(type, relation);
    this.replace(type, [...this.listOf(type), relation]);
  }

  remove(type: number, gone: Named): void {
    this.replace(
      type,
      this.listOf(type).filter(one => !isMeant(one, gone)),
    );
  }

  /** A friend comes, or goes. */
  mark(who: Named, isThere: boolean): void {
    const friend = this.listOf(RelationType.FRIEND).find(one => isMeant(one, who));
    if (friend) Object.assign(friend, { btState: Number(isThere), dwLastOnlineTime: world.data.srvSysSec });
  }

  has(name: string, type: number): boolean {
    return this.listOf(type).some(({ szName }) => isSameName(szName, name));
  }

  // ---- gifts

  hasSent(name: string): boolean {
    return this.giftLog?.names.some(one => isSameName(one, name)) ?? false;
  }

  /** How many gifts can still be sent and collected today. */
  get sendable(): number {
    return QueryTools.getConstant(constants.SENT_GIFTS) - (this.giftLog?.names.length ?? 0);
  }
  get collectable(): number {
    return QueryTools.getConstant(constants.COLLECTED_GIFTS) - (this.giftLog?.Recieve ?? 0);
  }

  /** Whose gifts wait and can be collected. */
  get givers(): string[] {
    const names = this.listOf(RelationType.GIFT).map(({ szName }) => szName);
    return names.slice(0, Math.max(0, this.collectable));
  }

  /** The friends who have got nothing yet today, as many as there can be. */
  get receivers(): string[] {
    const names = this.listOf(RelationType.FRIEND).map(({ szName }) => szName);
    return names.filter(name => !this.hasSent(name)).slice(0, Math.max(0, this.sendable));
  }
}
