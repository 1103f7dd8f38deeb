import type { Equipment } from "../containers/Equipment";
import type { RowIn, SkillRow } from "../rows";
import type { AvatarModel } from "./AvatarModel";
import type { CretFeature } from "./CretFeature";
import type { GridLocation } from "./SimpleCret";
import type { Skill } from "./Skill";
import type { Status } from "./Status";

/** A creature's values by the keys of `CretVK` and `RoleVK`. */
export interface CretValues {
  tmpId?: number;
  baseId?: number;
  name?: string;
  level?: number;
  index?: number;
  lifeState?: number;
  feature?: CretFeature;
  location?: GridLocation;
  dir?: number;
  curHP?: number;
  maxHP?: number;
  curMP?: number;
  maxMP?: number;
  curShield?: number;
  maxShield?: number;
  curEShield?: number;
  collectSheild?: number;
  curRage?: number;
  maxRage?: number;
  targetTmpId?: number;
  ability?: netData.stAbility;
  sysAttrRate?: number;
  combatPower?: number;
  huntSkill?: SkillRow;
  states: Map<number, Status>;
  shackled?: boolean;
  paralysis?: boolean;
  beatenDown?: boolean;
  skillSilent?: boolean;
  chantting?: boolean;
  regHP?: number;
  regMP?: number;
  moveSpeed?: number;
  setFightState?: boolean;
  shouhoushenfuLev?: number;
  model?: AvatarModel;
  onCombat?: boolean;
  rebirthGrade?: number;
  insData?: FightUnit;

  // of roles only
  skills?: Map<number, Skill>;
  equipment?: Equipment;
  class?: number;
  hotbarItems?: unknown[];
  lastTargetID?: number;
  roleView?: unknown;
  autoSkillInfo?: unknown;
}

/** A creature's entry in a fight record, with the skin that the battle has read for it. */
export type FightUnit = netData.pbCardObjOnMap & {
  fashion?: number;
  fashionTpl?: RowIn<"mydb_fashion_tbl">;
  /** The skin of the relic that is fused into this one. */
  viceFashion?: number;
};
