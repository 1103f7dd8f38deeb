import { type ModelArray, world } from "#client/game/acg/logic/world";
import type { Container } from "#engine/Container";
import { page } from "#engine/host/page";
import type { AvatarModel } from "../materias/AvatarModel";
import type { Cret } from "../materias/Cret";
import { QueryTools } from "../QueryTools";
import type { CretRow } from "../rows";

/** Slots of a creature's models, and the models themselves. */
export class ModelType {
  static readonly CLOTHS = 0;
  static readonly WING = 1;
  static readonly WARBEAM = 2;
  static readonly WEAPON = 3;
  static readonly TALISMAN1 = 4;
  static readonly WHOLE_BODY = 5;
  static readonly TYPE_NUM = 6;

  static newModelArr(): ModelArray {
    return [0, 0, 0, 0, 0];
  }

  static getSceneModelID(templateId: number): string | undefined {
    return this.getTpl(templateId)?.sceneModel;
  }

  static getUIModelID(templateId: number): string | undefined {
    return this.getTpl(templateId)?.uiModel;
  }

  /** A new figure for a screen that looks as in a battle. */
  static getUIModelOfSceneID(templateId: number, monster = false): (AvatarModel & Container) | undefined {
    const row = this.getTpl(templateId);
    if (!row) return undefined;
    const body = { arModels: wearing(row.sceneModel) };
    return monster ? avatars()?.getMonsterRole(body) : avatars()?.getPlayerUIRole(body);
  }

  /** A new figure for a screen, a little smaller unless `small` is off. */
  static getUIModel(templateId: number, small = true): AvatarModel | undefined {
    const row = this.getTpl(templateId);
    const model = row && avatars()?.getPlayerUIRole({ arModels: wearing(row.uiModel) });
    if (model) model.doll.scaleX = model.doll.scaleY = small ? 0.9 : 1;
    return model;
  }

  /** A new figure of a creature for a battle. */
  static getSceneModel(cret: Cret): AvatarModel | undefined {
    return avatars()?.getPlayerRole({ cret, arModels: cret.feature?.Feature.arModels ?? this.newModelArr() });
  }

  private static getTpl(templateId: number): CretRow | undefined {
    const row = QueryTools.getCretTpl(templateId);
    if (!row) page.alert(`未找到卡牌数据,id->${templateId}`);
    return row;
  }
}

const avatars = () => world.avatar?.avatarProxy ?? undefined;

function wearing(body: string | number): ModelArray {
  const models = ModelType.newModelArr();
  models[ModelType.CLOTHS] = body;
  return models;
}
