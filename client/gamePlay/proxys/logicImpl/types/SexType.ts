/*
 * Finds names, pictures and model ids by sex in lists whose order must stay FEMALE, MALE, and
 * reads the player's own sex and head from the world data.
 */
import { world } from "#client/game/acg/logic/world";
import { FeatureTool } from "#sys/Managers/feature/FeatureTool";

/** The sexes of roles, and the player's own portrait. */
export class SexType {
  static readonly FEMALE = 0;
  static readonly MALE = 1;
  static readonly ALL = 2;

  static toName(sex: number): string {
    return ["女", "男", "通用"][sex] ?? "未知性别";
  }

  /**
   * ALL (2) has a name but no picture, so it gives an empty string.
   */
  static toRoundPort(sex: number): string {
    return ["headicon_f.png", "headicon_m.png"][sex] ?? "";
  }

  static toPortrait(sex: number): string {
    return ["head_mzj.png", "head_nzj.png"][sex] ?? "";
  }

  static toModelId(sex: number): string {
    return ["100001", "100000"][sex] ?? "";
  }

  /**
   * A missing sex counts as FEMALE.
   */
  static getMySexIcon(): string {
    return this.toPortrait(world.data.mainRole.feature.Feature.sex ?? this.FEMALE);
  }

  /** The portrait that the player has chosen. */
  static getMyIcon(): string | undefined {
    return FeatureTool.getIcon(world.data.mainRole.feature.head);
  }
}
