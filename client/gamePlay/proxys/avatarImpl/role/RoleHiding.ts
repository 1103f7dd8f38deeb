import { world } from "#client/game/acg/logic/world";
import { AvatarScene } from "../AvatarScene";
import type { RoleBase } from "./RoleBase";
import { RoleType } from "./RoleType";

/** Creatures of stories have the first temporary ids; they are always seen. */
const LAST_STORY_ID = 100;

type Reason = "drama" | "GuildSame" | "GuildOther" | "beauty";

/** Hides a role's figure while the player doesn't want to see it. Each check looks at one setting. */
export class RoleHiding {
  private readonly _reasons = new Set<Reason>();

  constructor(private readonly _role: RoleBase) {}

  checkHide4All(): void {
    this.checkHide4Drama(false);
    this.checkHide4GuildSame(false);
    this.checkHide4GuildOther(false);
    this.checkHide4Beauty(false);
    this.checkHideModel();
  }

  /** @param apply whether the figure changes at once; the same goes for the others */
  checkHide4Drama(apply = true): void {
    const { cret } = this._role.data;
    if (cret && cret.tmpID <= LAST_STORY_ID) return;
    this._role.visible = !AvatarScene.hideDrama;
    this.set("drama", AvatarScene.hideDrama, apply);
  }

  checkHide4GuildSame(apply = true): void {
    if (this.isOtherPlayer) this.set("GuildSame", AvatarScene.hideGuildSame && this.isGuildMate, apply);
  }

  checkHide4GuildOther(apply = true): void {
    if (this.isOtherPlayer) this.set("GuildOther", AvatarScene.hideGuildOther && !this.isGuildMate, apply);
  }

  checkHide4Beauty(apply = true): void {
    if (this._role.roleType !== RoleType.PET) return;
    if (this._role.overHead) this._role.overHead.visible = !AvatarScene.hideBeauty;
    this.set("beauty", AvatarScene.hideBeauty, apply);
  }

  private get isOtherPlayer(): boolean {
    return this._role.roleType === RoleType.PLAYER;
  }

  private get isGuildMate(): boolean {
    const guild = this._role.data.cret?.feature?.dwGuildId;
    return Boolean(guild) && guild === world.data.mainRole.feature.dwGuildId;
  }

  private set(reason: Reason, hidden: boolean, apply: boolean): void {
    if (hidden) this._reasons.add(reason);
    else this._reasons.delete(reason);
    if (apply) this.checkHideModel();
  }

  /** Shows the figure or takes it away; true when it is hidden. */
  checkHideModel(): boolean {
    const hidden = this._reasons.size > 0;
    if (hidden) this._role.removeDoll();
    else this._role.addDoll();
    return hidden;
  }
}
