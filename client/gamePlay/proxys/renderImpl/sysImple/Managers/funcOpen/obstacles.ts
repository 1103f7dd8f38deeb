import { world } from "#client/game/acg/logic/world";
import { SysRef } from "#sys/SysRef";
import { CardTool } from "../card/cardBase/CardTool";

export type FuncRow = TplRows["mydb_FunctionOpen_tbl"];

/** How far the player has come; what isn't known yet is not a number, and closes nothing. */
export interface Progress {
  level: number;
  vip: number;
}

/** One thing that can keep a function closed. */
interface Obstacle {
  blocks(row: FuncRow, player: Progress): boolean;
  /** What the player is told, behind the function's name unless `nameless`. */
  text(row: FuncRow): string;
  nameless?: true;
  /** Entrances don't show it as the text of their lock. */
  unlabelled?: true;
}

/** In the order in which players are told. */
const obstacles: readonly Obstacle[] = [
  { blocks: row => row.openSoon !== 0, text: () => "敬请期待", nameless: true },
  { blocks: row => row.daysOpen >= world.data.openSrvDay, text: row => `开服第${row.daysOpen + 1}天开启` },
  { blocks: (row, { vip }) => row.reqVip > vip, text: row => `vip${row.reqVip}开启` },
  { blocks: (row, { level }) => row.dwOpenLevel > level, text: row => `${row.dwOpenLevel}级开启` },
  { blocks: row => row.worldLev > world.data.worldLev, text: row => `世界等级${row.worldLev}级开启`, unlabelled: true },
  {
    blocks: row => row.maxStar > (SysRef.cardBagManager?.maxStar ?? 0),
    text: row => `需拥有1个${CardTool.getRiseTxt(row.maxStar)}英雄开启`,
    unlabelled: true,
  },
];

/** Why a function is closed for the player: as he is told, and for the lock on its entrance. Nothing when it is open. */
export function findObstacle(row: FuncRow, player: Progress): { message: string; label: string } | undefined {
  const obstacle = obstacles.find(({ blocks }) => blocks(row, player));
  if (!obstacle) return undefined;
  const text = obstacle.text(row);
  return { message: obstacle.nameless ? text : row.funcName + text, label: obstacle.unlabelled ? "" : text };
}
