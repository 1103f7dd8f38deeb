import type { RoleBase } from "../role/RoleBase";
import { MovableEffect } from "./MovableEffect";

/** An effect at the feet of a role, which may take it along. */
export class RoleBaseEffect extends MovableEffect {
  constructor(
    protected readonly _role: RoleBase,
    private readonly _id: string,
    private readonly _startMotion: string,
    private readonly _follow: boolean,
    private readonly _endless = false,
  ) {
    super();
  }

  override init(): void {
    super.init();
    this.changeSkin(this._id, this._startMotion);
    this.takePlace();
    this.play(0, this._endless);
  }

  protected override updatePos(): void {
    if (!this._follow) return;
    if (this._role.parent) this.takePlace();
    else this.dispose();
  }

  private takePlace(): void {
    this.pos(this._role.x, this._role.y + this.lift);
  }

  /** From the feet of the role to the effect. */
  protected get lift(): number {
    return 0;
  }
}
