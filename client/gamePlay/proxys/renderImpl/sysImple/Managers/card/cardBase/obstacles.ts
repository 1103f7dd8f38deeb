import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import { found } from "../../found";
import { MessageBox } from "../../messageBox/MessageBox";
import { CardCmd } from "../cmd/CardCmd";
import { CardFormatCmd } from "../format/CardFormatCmd";
import { CardFormatType } from "../format/CardFormatType";
import type { Card } from "./Card";
import { CardOper } from "./CardOper";

/** A reason why a hero can't be used up or given away. */
interface Obstacle {
  code: number;
  /** The operation whose own matter it is. */
  skip?: number;
  /** Stands in the way of this operation alone. */
  only?: number;
  /** With `show`, features that know more than we do ask the player themselves. */
  blocks(hero: Card, show: boolean): boolean | undefined;
  tell?(hero: Card, confirmed?: () => void): void;
}

const tellConversion = (): void => SendMsgTools.message("该英雄未完成转换");

function offerLeaving({ OnlyID }: Card): void {
  const [lineUp] = SysRef.cardFormatManager.getFmtsByID(OnlyID);
  const name = CardFormatType.getFmtName(lineUp);
  const text = `该英雄已在${name}阵容中上阵，继续选择该英雄会下阵所有相关布阵，是否继续？`;
  const leave = () => SysRef.sendRpcNotice(CardFormatCmd.REQ_DEL_CARD_FROM_ALL_FMT, { cardonlyid: OnlyID });
  MessageBox.showMsg(text, leave);
}

function offerUnlocking({ OnlyID }: Card): void {
  const unlock = () => SysRef.sendRpcNotice(CardCmd.REQ_CARD_OPER, { opttype: CardOper.UNLOCK, param1: OnlyID });
  MessageBox.showMsg("该英雄已经被锁定，继续选择该英雄会解除该英雄的锁定，是否继续？", unlock);
}

function warnOfTasks(_hero: Card, confirmed?: () => void): void {
  MessageBox.showMsg("是否消耗已完成部分升星任务的英雄？", confirmed);
}

/** In the order in which they count. */
const obstacles: readonly Obstacle[] = [
  { code: 1, skip: 1, blocks: hero => SysRef.cardFormatManager?.isInTeam(hero.OnlyID), tell: offerLeaving },
  { code: 2, skip: 2, blocks: hero => hero.locked, tell: offerUnlocking },
  { code: -3, skip: 3, blocks: hero => SysRef.fellowTransMan?.TransID === hero.OnlyID, tell: tellConversion },
  { code: -4, skip: 4, blocks: hero => found("YYTransAct")?.isAdded(hero.OnlyID), tell: tellConversion },
  { code: 6, blocks: (hero, show) => SysRef.cardFukushoGrid?.isSISCard(hero.OnlyID, show) },
  { code: 5, skip: 5, blocks: (hero, show) => Boolean(SysRef.levCrystalManager?.isAdded(hero.OnlyID, show)) },
  { code: 8, blocks: (hero, show) => SysRef.cardFukushoGrid?.canHasSisCard(hero.OnlyID, show) },
  { code: 9, blocks: (hero, show) => SysRef.conferGodManager?.isUnSet(hero, show) === false },
  { code: 7, only: 7, blocks: hero => hero.Task !== 0, tell: warnOfTasks },
];

/** The first that stands in the way of an operation. */
export function findObstacle(hero: Card, show: boolean, operation: number): Obstacle | undefined {
  const counts = ({ skip, only = operation }: Obstacle) => skip !== operation && only === operation;
  return obstacles.find(obstacle => counts(obstacle) && obstacle.blocks(hero, show));
}
