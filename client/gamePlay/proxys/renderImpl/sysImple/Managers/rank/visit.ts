import { world } from "#client/game/acg/logic/world";
import { SysRef } from "#sys/SysRef";
import { found } from "../found";
import type { RankRow } from "./RankRow";
import { RankType } from "./RankType";

type Visit = (row: RankRow) => void;

const isOther = (id?: number): id is number => Boolean(id) && id !== world.data.OnlyId;

/** Shows the line-up of a player of this server, unless it is the player himself. */
export function showLineUp(id?: number): void {
  if (isOther(id)) SysRef.othersManager.reqTargetInfo(id);
}

/** Places may be taken by robots, who have no id; all there is to see of them stands in the row. */
const playerOrRobot: Visit = row => {
  if (row.onlyid) showLineUp(row.onlyid);
  else found("PartnerPanel")?.getMe().showPanel(row);
};

/** Players of these events may come from other servers. */
const guest: Visit = ({ onlyId, guid }) => {
  const onlyid = onlyId || guid;
  if (isOther(onlyid)) SysRef.sendRpcNotice("31.10", { onlyid });
};

/** Rankings whose places aren't told by `guid`. */
const visits: { readonly [kind: number]: Visit } = {
  [RankType.ARENA]: playerOrRobot,
  [RankType.ENDLESS]: playerOrRobot,
  [RankType.CSSCORE]: ({ onlyId }) => showLineUp(onlyId),
  [RankType.CSLADDER]: ({ onlyid }) => showLineUp(onlyid),
  [RankType.ROSE]: guest,
  [RankType.GLAMOUR]: guest,
};

/** In these nobody can be visited. */
const closed = new Set([RankType.BS_FATE, RankType.BS_GOD_STONE, RankType.BS_WISH_RANK, RankType.BS_YB_RANK]);

/** Shows who stands at a place; false where a click means nothing. */
export function visit(row: RankRow): boolean {
  if (closed.has(row.type)) return false;
  const byKind = visits[row.type];
  if (byKind) byKind(row);
  else showLineUp(row.guid);
  return true;
}
