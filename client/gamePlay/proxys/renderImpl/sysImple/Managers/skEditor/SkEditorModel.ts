import { DollUnit } from "#client/gamePlay/proxys/avatarImpl/animation/DollUnit";

/** A figure that plays single motions; between them it stands idle. */
export class SkEditorModel extends DollUnit {
  constructor() {
    super();
    this.on("stopped", this, this.standIdle);
  }

  private standIdle(): void {
    this.changeMotion("idle", true);
  }

  override dispose(): void {
    super.dispose();
    this.stop();
    this.removeSelf();
  }
}
