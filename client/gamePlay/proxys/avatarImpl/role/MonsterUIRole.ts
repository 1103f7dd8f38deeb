import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { MonsterRole } from "./MonsterRole";
import { RoleType } from "./RoleType";

/** A monster on a screen: nothing but its figure, in its own size. */
export class MonsterUIRole extends MonsterRole {
  constructor() {
    super(RoleType.MONSTER_UI, false);
  }

  protected override get modelScale(): number {
    return 1;
  }

  /** Keeps the body that it wears now, whose sizes are its own. */
  override changeModel(slot: { type: number; model: string | number | undefined }): void {
    if (slot.type === ModelType.CLOTHS && slot.model) this.data.szModel = String(slot.model);
    super.changeModel(slot);
  }

  protected override initOverHead(): void {}
  protected override initShadow(): void {}
}
