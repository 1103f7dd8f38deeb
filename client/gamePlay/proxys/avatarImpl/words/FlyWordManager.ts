import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import type { Point } from "#engine/Container";
import { create } from "#engine/create";
import { BalanceType } from "../../logicImpl/types/BalanceType";
import { AvatarScene } from "../AvatarScene";
import type { RoleBase } from "../role/RoleBase";
import { RoleType } from "../role/RoleType";
import type { FlyWord } from "./FlyWord";
import { FlyWord1 } from "./FlyWord1";
import { FlyWord2 } from "./FlyWord2";
import { FlyWord3 } from "./FlyWord3";

/** What a hit has done; roles by their temporary ids. */
export interface HitInfo {
  playerTmpId: number;
  targetTmpId: number;
  /** Bits of `BalanceType`. */
  balanceType: number;
  targetDamage?: number;
  /** What the target's mana has changed by. */
  mpchanged?: number;
  /** A companion has hit. */
  fromFairy?: boolean;
}

/** The letters that stand for the cries of special hits; the first that fits counts. */
const cries: readonly [bit: number, letter: string][] = [
  [BalanceType.DETER, "V"],
  [BalanceType.DEATH_BLOW, "Z"],
  [BalanceType.CRIT, "B"],
];
const CRY_SIZE = 1.2;
const FAIRY_SIZE = 0.5;
/** Hits show a little above the middle of who is hit. */
const HIT_HEIGHT = 110;
const PET_CLASS = 2;

/** Chooses what flies off a role that was hit or healed: the player sees what he does and what happens to his own. */
export class FlyWordManager {
  /** Shows one word for a hit, or none. */
  static flyWord(hit: HitInfo): void {
    const scene = AvatarScene.getInstance();
    const target = scene.getRole(hit.targetTmpId);
    const word = target && wordFor(hit, target, scene.getRole(hit.playerTmpId));
    if (word) scene.avatarLayer.addChild(word);
  }

  /** Whether a role is the player, or belongs to him. */
  static checkIsSelfPlayer(role: RoleBase | undefined): boolean {
    const cret = role?.data.cret;
    if (!cret) return false;
    if (cret.tmpID === 0 || MyLogicData.data.isMyRole(cret.tmpID)) return true;
    const master = cret.feature?.dwMasterTmpID;
    return role.roleType === RoleType.PET && master !== undefined && MyLogicData.data.isMyRole(master);
  }

  /** The class whose colours a role's numbers have. */
  static getClass(role: RoleBase): number {
    return role.roleType === RoleType.PET ? PET_CLASS : (role.data.cret?.feature?.Feature.job ?? 0);
  }
}

function wordFor(hit: HitInfo, target: RoleBase, attacker: RoleBase | undefined): FlyWord | undefined {
  const { balanceType } = hit;
  const own = FlyWordManager.checkIsSelfPlayer(target);
  const amount = Math.abs(hit.targetDamage || 0);
  const change = amount || Math.abs(hit.mpchanged || 0);
  if (BalanceType.isType(balanceType, BalanceType.DAMAGE)) {
    if (own) return change ? create(FlyWord2, target, String(change), "num_fight_beiji") : undefined;
    return (hit.targetDamage ?? 0) > 0 ? wordOfOwnHit(hit, amount, target, attacker) : undefined;
  }
  if (BalanceType.isType(balanceType, BalanceType.DODGE)) return create(FlyWord2, target, "S", "num_fight_beiji");
  if (BalanceType.isType(balanceType, BalanceType.HEAL))
    return own ? create(FlyWord2, target, `+${amount}`, "num_shengming") : undefined;
  if (BalanceType.isType(balanceType, BalanceType.RAGE) && attacker)
    return create(FlyWord3, target, `NQ${change}`, "num_fight_heji", attacker);
  return undefined;
}

/** What the player's side does to others. */
function wordOfOwnHit(
  { balanceType, fromFairy }: HitInfo,
  amount: number,
  { x, y }: Point,
  attacker: RoleBase | undefined,
): FlyWord | undefined {
  if (!attacker || !FlyWordManager.checkIsSelfPlayer(attacker)) return undefined;
  const cry = cries.find(([bit]) => BalanceType.isType(balanceType, bit))?.[1];
  const size = cry ? CRY_SIZE : fromFairy ? FAIRY_SIZE : 1;
  const font = `num_fight_class${FlyWordManager.getClass(attacker)}`;
  return create(FlyWord1, attacker, { x, y: y - HIT_HEIGHT }, (cry ?? "") + amount, font, size);
}
