import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { CretFeature } from "#client/gamePlay/proxys/logicImpl/materias/CretFeature";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { Sprite } from "#client/simAPI/Sprite";
import { Logger } from "#client/vudra/tools/log/Logger";
import { timer } from "#engine/Timer";
import type { RoleBase } from "./RoleBase";
import { RoleType } from "./RoleType";
import { TextBar } from "./TextBar";

/** Where the marks begin: above the feet of a figure of the usual height. */
const LOWEST = -168;
const TITLE_SCALE = 0.7;
const TITLE_GAP = 3;
/** On the screen about the player the title has more room. */
const WIDE_TITLE_GAP = 100;

const KING_GUILD = "#fba906";
const OTHER_GUILD = "#15d334";

export interface GuildInfo {
  guildId?: number;
  /** The guild that holds the king's title. */
  kingGuildId?: number;
  guildName?: string;
}

/** The marks over a role's head: its guild, and above that its title. */
export class OverHeadInfo extends Sprite {
  private _guildBar?: TextBar;
  private _titleIcon?: IconApe;
  private _titleID = 0;

  constructor(private readonly _role: RoleBase) {
    super();
  }

  /** Lets the marks begin over a head that is so high above the feet. */
  placeOver(height: number): void {
    this.y = height ? -height - LOWEST : 0;
  }

  /** Puts the marks one above the other; once for all that changes in a frame. */
  private arrangeLater(): void {
    timer.frameOnce(1, this, this.updatePos);
  }

  updatePos(): void {
    let y = LOWEST;
    if (this._guildBar) this._guildBar.y = y -= this._guildBar.height + 5;
    if (!this._titleIcon) return;
    const gap = this._role.roleType === RoleType.ROLE_INFO ? WIDE_TITLE_GAP : TITLE_GAP;
    this._titleIcon.y = y - this._titleIcon.height * TITLE_SCALE - gap;
  }

  /** Shows a title; 0 takes it away. */
  changeTitle(id: number): void {
    if (id === this._titleID) return;
    this._titleID = id;
    const row = id ? QueryTools.findTpl(id, "mydb_title_tbl") : undefined;
    if (row?.titleRes) this.showTitle(row.titleRes);
    else {
      this._titleIcon?.destroy();
      this._titleIcon = undefined;
    }
  }

  private showTitle(picture: string): void {
    this._titleIcon ??= this.makeTitleIcon();
    this._titleIcon.resID = picture;
  }

  private makeTitleIcon(): IconApe {
    const icon = this.addChild(new IconApe());
    icon.anchorX = 0.5;
    icon.on("loaded", this, this.updatePos);
    return icon.scale(TITLE_SCALE);
  }

  /** Shows a player's guild; without a name there is none. */
  changeGuildInfo({ guildId, kingGuildId, guildName }: GuildInfo): void {
    if (guildName) {
      this._guildBar ??= this.addChild(new TextBar());
      this._guildBar.changeText(guildName);
      this.colorGuild(guildId === kingGuildId);
    } else {
      this._guildBar?.destroy();
      this._guildBar = undefined;
    }
    this.arrangeLater();
  }

  /** The king's title has gone to another guild. */
  updateNameColor(): void {
    if (this._role.roleType !== RoleType.PLAYER) return;
    const feature: (CretFeature & { dwKingGuildId?: number }) | undefined = this._role.data.cret?.feature;
    this.colorGuild(feature?.dwKingGuildId === feature?.dwGuildId);
  }

  private colorGuild(king: boolean): void {
    this._guildBar?.changeColor(king ? KING_GUILD : OTHER_GUILD);
  }

  override destroy(): void {
    if (this.destroyed) return;
    if (this._role.tmpID) Logger.getMe().debug(`删除人物.....${this._role.tmpID}`);
    super.destroy();
  }
}
