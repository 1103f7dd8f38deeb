import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { SysRef } from "#sys/SysRef";
import { FunID } from "../../Others/FunID";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";

/** What keeps a hero from wearing artifacts: for the lock over their place, and as the player is told. */
export function findArtifactObstacle({ Star, Level }: Card): { label: string; message: string } | undefined {
  const [star, level] = [
    QueryTools.getConstant(constants.ARTIFACT_STAR),
    QueryTools.getConstant(constants.ARTIFACT_LEVEL),
  ];
  if (Star >= star && Level >= level) return undefined;
  return {
    label: Star < star ? `${star}星开启` : `${level}级开启`,
    message: `英雄达到${CardTool.getStarStr(star)}${level}级开启`,
  };
}

/** What stands under the lock of the place; nothing once it is open. */
export const artifactLock = (hero: Card): string | undefined =>
  findArtifactObstacle(hero)?.label ?? (SysRef.funcopenManager?.sysAvailable(FunID.FAIRY) ? undefined : "");
