/*
 * Gives the base figure a body, the models it wears, a first pose, a shadow and a death sound.
 * `init` in `RoleBase` stores the data, then calls `initDoll` and later `initShadow`. `makeShadow`
 * stands apart so that other roles can use the same shadow.
 */
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { Container } from "#engine/Container";
import { ImpactSoundRes } from "#sys/Managers/sound/ImpactSoundRes";
import { SysRef } from "#sys/SysRef";
import { RoleBase } from "./RoleBase";
import { RoleType } from "./RoleType";

/** The last sound of each profession. */
const deathSounds = [ImpactSoundRes.DEATH_BAR, ImpactSoundRes.DEATH_SOR, ImpactSoundRes.DEATH_AMA];

/** A shadow that lies under a figure and goes with it. */
export function makeShadow(): Container {
  const shadow = new IconApe("touying.png", true);
  shadow.anchorX = shadow.anchorY = 0.5;
  return shadow;
}

/** A player, or a fighter of a battle. */
export class PlayerRole extends RoleBase {
  constructor(roleType: string = RoleType.PLAYER, clickable = true) {
    super(roleType, clickable);
  }

  protected override initDoll(): void {
    super.initDoll();
    // Must come before `wearAll`, which reads the array that this may fill.
    this.checkBody();
    this.wearAll();
    this.changeDir(this.data.dir ?? -1);
    // One who is dead already is laid down silently: that forces the motion and skips the sound.
    if (this.data.cret?.lifeState === 1) this.toDead(true);
    else this.toStand();
  }

  /** A player who wears nothing has the body of his sex. */
  private checkBody(): void {
    const feature = this.data.cret?.feature;
    if (feature?.btCretType !== CretType.PLAYER || feature.Feature.arModels?.[ModelType.CLOTHS]) return;
    feature.Feature.arModels = ModelType.newModelArr();
    feature.Feature.arModels[ModelType.CLOTHS] = SexType.toModelId(feature.Feature.sex ?? SexType.FEMALE);
  }

  protected override initShadow(): void {
    // Index 0 puts it behind the doll, which `initDoll` has added before.
    this.shadow = this.addChildAt(makeShadow(), 0);
  }

  protected override playDeathSound(): void {
    // A missing job becomes -1, which finds no sound, so nothing is played.
    const sound = deathSounds[this.data.cret?.feature?.Feature.job ?? -1];
    if (sound) SysRef.soundCtrl?.playEffectSound(sound);
  }
}
