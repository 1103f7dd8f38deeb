/*
 * Shows what hits and changes of health do to creatures of the world map. Both entry points find
 * the creature by its temporary id in the scene and show nothing if it isn't there. A hit may make
 * a monster flinch and then goes to FlyWordManager; a change of health gets a word of its own if
 * its type is in one of the two tables, and otherwise goes the same way.
 */
import { BalanceType } from "#client/gamePlay/proxys/logicImpl/types/BalanceType";
import { create } from "#engine/create";
import type { AvatarScene } from "./AvatarScene";
import { isMirrored, MonsterRole } from "./role/MonsterRole";
import { FlyWord1 } from "./words/FlyWord1";
import { FlyWord2 } from "./words/FlyWord2";
import { FlyWordManager, type HitInfo } from "./words/FlyWordManager";

/** A creature's health has changed. */
export interface HpChange {
  dwTmpId: number;
  /** By how much. */
  pzHP: number;
  balanceType: number;
}

type Word = readonly [text: string, font: string];

/** What hurts without a blow. */
const pains: { readonly [balanceType: number]: Word | undefined } = {
  [BalanceType.BURN]: ["灼烧", "num_zhandou1"],
  [BalanceType.POISON]: ["中毒", "num_zhongdu"],
  [BalanceType.REFLECT]: ["荆棘", "num_zhongdu"],
};
const cures: { readonly [balanceType: number]: Word | undefined } = {
  [BalanceType.LIFE_STEAL]: ["吸血", "num_xixue"],
  [BalanceType.HEAL]: ["+", "num_shengming"],
};
const PAIN_HEIGHT = 110;

/** Results after which a monster flinches. */
const blows: readonly number[] = [BalanceType.DAMAGE, BalanceType.DAMAGE | BalanceType.CRIT];

/** Shows on the world map who was hit, and by how much. */
export class HitShow {
  constructor(private readonly _scene: AvatarScene) {}

  roleBeaten(hit: HitInfo): void {
    const target = this._scene.getRole(hit.targetTmpId);
    if (!target) return;
    // The whole number is compared, so a blow that carries a flag besides DAMAGE and CRIT causes
    // no flinch. Its words still fly.
    if (blows.includes(hit.balanceType) && target instanceof MonsterRole && !isMirrored(target.data)) target.toBeaten();
    FlyWordManager.flyWord(hit);
  }

  roleHpChange({ dwTmpId, pzHP, balanceType }: HpChange): void {
    const role = this._scene.getRole(dwTmpId);
    if (!pzHP || !role) return;
    const { avatarLayer } = this._scene;
    const { x, y } = role;
    const pain = pains[balanceType];
    const cure = cures[balanceType];
    // The number brings its own sign: -35 from a burn reads "灼烧-35". The word gets a fixed place,
    // so a role at y 400 has it at 290.
    if (pain) avatarLayer.addChild(create(FlyWord1, undefined, { x, y: y - PAIN_HEIGHT }, pain[0] + pzHP, pain[1]));
    else if (cure) avatarLayer.addChild(create(FlyWord2, role, cure[0] + pzHP, cure[1]));
    else FlyWordManager.flyWord({ playerTmpId: 0, targetTmpId: dwTmpId, balanceType, targetDamage: pzHP });
  }
}
