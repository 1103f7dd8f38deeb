import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

/** Constants: with so many fights of the season, or from this level on, fights of the arena can be skipped. */
const FIGHTS = 224;
const LEVEL = 492;

/** Why a player with so many fights of the season can't skip them yet; nothing when he can. */
export function skipRefusal(fights: number): string | undefined {
  const [least, level] = [QueryTools.getConstant(FIGHTS), QueryTools.getConstant(LEVEL)];
  if (MyLogicData.getLevel() < level && fights < least) return `${level}级前需每周挑战${least}场才可跳过`;
}
