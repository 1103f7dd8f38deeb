import type { ItemRecord } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import type { AvatarModel } from "#client/gamePlay/proxys/logicImpl/materias/AvatarModel";
import type { Container } from "#engine/Container";

declare module "#client/game/acg/render/managers" {
  interface Managers {
    cardBagManager?: { maxStar: number };
  }
}

/**
 * What the logic side calls of classes that are not built yet. When one lands, its line goes from here and its callers
 * import it.
 */
export const unbuilt: {
  Global?: { CVER: string; clientVer: string | number };
  LoginInfo?: {
    loginOnlyID: number;
    loginRole: string;
    loginRoleCT: number;
    qidWithOS: string;
    inviter: string;
    srvCfg?: { id: number } | null;
  };
  PfApi?: { sendRoleInfo(): void; sendLevelChange(): void };
  ResLoader?: { getFullResUrl(type: string, id: string): string | undefined };
  MyLogicData?: { Ability: { FightScore: number } };
  SendMsgTools?: { message(text: string): void; messageWealth(type: number, changed: number): void };
  IconGrid?: new (item: ItemRecord, width: number, height: number) => Container;
  FeatureTool?: { getIcon(appearance: number): string | undefined };
  DyeTools?: { dye(model: AvatarModel, type: number): void };
  GameAction?: { doAction(id: number, args: object): void };
} = {};
