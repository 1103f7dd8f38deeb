import { type ModelArray, world } from "#client/game/acg/logic/world";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { Framework } from "#client/vudra/framework/Framework";
import { page } from "#engine/host/page";
import { SysRef } from "#sys/SysRef";

/** What a portrait's frame shows beside its picture. */
interface FrameEffects {
  text: string;
  playing: SkeletonEffect[];
}

/** The portrait and the figure of players who have chosen none. */
const DEFAULT_LOOKS = 70;
const NO_EFFECT = "0";

const toWear = (body: string | number): ModelArray => {
  const models = ModelType.newModelArr();
  models[ModelType.CLOTHS] = body;
  return models;
};

const complain = (text: string): void => {
  if (Framework.getInstance().isDebug) page.alert(text);
};

/** What players look like: portraits, their frames, and figures, by the ids that the players have chosen. */
export class FeatureTool {
  /** The player's own figures, which follow every change of his looks. */
  private static readonly _myModels = new Set<PlayerUIRole>();
  private static readonly _borderEff = new WeakMap<IconApe, FrameEffects>();

  // ---- portraits

  /** The file of a portrait; nothing for one that doesn't exist. */
  static getIcon(appearance = 0): string | undefined {
    const head = QueryTools.findTpl(appearance || DEFAULT_LOOKS, "mydb_changeappearance_tbl")?.head;
    return head && `${head}.png`;
  }

  /** The frame that the player wears. */
  static getMyCosBorderID(): number {
    return SysRef.roleInfoManager?.borderID ?? 0;
  }

  /** Dresses a picture as the frame of a player, as messages describe him. */
  static setPortBorderByDis(image: IconApe, player: { headframeid: number; headframeendtime: number }): void {
    FeatureTool.setCosPortBorder(image, player.headframeid, player.headframeendtime);
  }

  /** Dresses a picture as a portrait's frame; one that has expired is the plain one. With `mine` it is the player's own. */
  static setCosPortBorder(image: IconApe, frame = 0, expiry = 0, mine = false): void {
    const worn = mine ? FeatureTool.getMyCosBorderID() : frame;
    const end = mine ? (SysRef.borderSetManager?.getExpreT(worn) ?? 0) : expiry;
    const id = end && world.data.srvSysSec >= end ? 0 : worn;
    const row = QueryTools.findTpl(id, "mydb_touxiangkuang_tbl");
    if (!row) return complain(`未找到头像框数据，id:${id}`);
    FeatureTool.playFrameEffects(image, row.eff);
    image.resID = row.pic;
  }

  private static playFrameEffects(image: IconApe, text: string): void {
    const known = FeatureTool._borderEff.get(image);
    if (known?.text === text) return;
    for (const effect of known?.playing ?? []) effect.dispose();
    const ids = text === NO_EFFECT ? [] : text.split("_");
    const playing = ids.map(id => ResGetTools.playSkEffect(image, id, "texiao", true, 0, false));
    FeatureTool._borderEff.set(image, { text, playing: playing.filter(effect => effect !== undefined) });
  }

  // ---- figures

  /** The model of an appearance, for scenes or for panels. */
  static getCosModelID(appearance: number, inPanel = false): string | number {
    const row = QueryTools.findTpl(appearance || DEFAULT_LOOKS, "mydb_changeappearance_tbl");
    if (row) return inPanel ? row.uiModel : row.sceneModel;
    complain(`未找到模型数据，id:${appearance}`);
    return "";
  }

  /** A new figure of an appearance: small in panels, else with its title. */
  static getCosUIModel(appearance: number, inPanel = false, title = 0, noStarEffect = false): PlayerUIRole | undefined {
    const role = makeRole(FeatureTool.getCosModelID(appearance, inPanel));
    if (!role) return undefined;
    if (inPanel) role.scale(0.9);
    else if (title) role.changeTitle(title);
    if (!noStarEffect) FeatureTool.addStarEffect(role, appearance, !inPanel);
    return role;
  }

  /** A new figure of a model, a little smaller unless `small` is off. */
  static getUIModel(model: number | string, small = true): PlayerUIRole | undefined {
    const role = makeRole(String(model));
    if (role) role.doll.scaleX = role.doll.scaleY = small ? 0.9 : 1;
    return role;
  }

  static getMonsterModel(model: number | string): PlayerUIRole | undefined {
    return world.avatar?.avatarProxy?.getMonsterRole({ arModels: toWear(model) });
  }

  /** A new figure of the player, which follows his looks unless `track` is off. */
  static getMyUIModel(track = true, inPanel = false): PlayerUIRole | undefined {
    const appearance = myAppearance();
    const role = FeatureTool.getCosUIModel(appearance, inPanel, myTitle(), true);
    if (!role) return undefined;
    if (track) FeatureTool.track(role);
    role.changeTitle(myTitle());
    FeatureTool.addStarEffect(role, appearance, true);
    return role;
  }

  private static track(role: PlayerUIRole): void {
    for (const other of FeatureTool._myModels) if (other.destroyed) FeatureTool._myModels.delete(other);
    FeatureTool._myModels.add(role);
  }

  /** Gives the player's figures his looks of today. */
  static updateMyUIModel(): void {
    const appearance = myAppearance();
    for (const role of FeatureTool._myModels) {
      if (role.destroyed) continue;
      role.changeTitle(myTitle());
      role.changeModel({ type: ModelType.CLOTHS, model: FeatureTool.getCosModelID(appearance, true) });
      FeatureTool.addStarEffect(role, appearance, true);
    }
  }

  private static addStarEffect(role: PlayerUIRole, appearance: number, inScene: boolean): void {
    const row = QueryTools.findTpl(appearance, "mydb_changeappearance_tbl");
    if (row) role.addStarEff(row.effStr, inScene);
  }
}

const makeRole = (body: string | number) => world.avatar?.avatarProxy?.getPlayerUIRole({ arModels: toWear(body) });

const myAppearance = (): number => world.data.mainRole.feature.model ?? 0;
const myTitle = (): number => SysRef.titleManager?.usedTitle ?? 0;
