import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import type { ContestTier } from "#client/gamePlay/rules/kingsContest";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import { zhengba12UI } from "#ui/zhengba12UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { canClaimFirst, hasBit } from "./claims";
import { ZhuwangRankRwd } from "./ZhuwangRankRwd";

const HIGHEST = 16;
const LAST_POINT = 9999;
const PULSE = { scaleX: 0.8, scaleY: 0.8 };
const PULSE_TIME = 300;

/** Where things stand on an island; on the last one there is twice as much room. */
const usual = { height: 598, picture: { x: 65, y: 40, width: 620, height: 520 }, feet: 322, sign: 420, chest: 250 };
const last = { height: 1192, picture: { x: 25, y: 200, width: 700, height: 900 }, feet: 762, sign: 880, chest: 660 };
/** The sign gives way to the player's figure. */
const signX = { alone: 235, beside: 96 };

const pictureOf = (file: string): string => getFullResUrl("uiAtlasClip", "zhengba", file);

/** The island of a tier, with its first reward and, on the player's own, his figure. */
export class ZhuwangIslandCell extends zhengba12UI {
  private _tier!: ContestTier;
  private _next?: ContestTier;
  private _figure?: PlayerUIRole;

  get tier(): ContestTier {
    return this._tier;
  }

  /** @param next the tier above it; the highest has none */
  place(tier: ContestTier, next?: ContestTier): this {
    this._tier = tier;
    this._next = next;
    const { height, picture, feet, sign, chest } = tier.rankId === HIGHEST ? last : usual;
    this.height = height;
    Object.assign(this.imgIslandPic, picture);
    this.boxModel.y = feet;
    this.boxIcon.y = sign;
    this.imgRwd.y = chest;
    this.imgRwd.on("click", this, () => ZhuwangRankRwd.getMe().open(tier));
    return this;
  }

  /** Draws it from the player's record. Pictures come when somebody sees the island for the first time. */
  refresh(): void {
    const { rankId, rankIslandPic, rankIcon, rankNamePic, rankPoints } = this._tier;
    const record = SysRef.zhuwang.Player;
    const isOwn = record.rankId === rankId;
    this.imgIslandPic.skin = pictureOf(rankIslandPic);
    this.icon.skin = pictureOf(rankIcon);
    this.imgRankName.skin = pictureOf(rankNamePic);
    this.labRestrict.text = `${rankPoints}-${this._next ? this._next.rankPoints - 1 : LAST_POINT}`;
    this.boxIcon.x = isOwn ? signX.beside : signX.alone;
    this.showFigure(isOwn);
    this.imgRwd.visible = !hasBit(record.indexLog, rankId);
    this.showTip(canClaimFirst(record, rankId));
  }

  private showFigure(isOwn: boolean): void {
    this.boxModel.visible = isOwn;
    if (isOwn === Boolean(this._figure)) return;
    this._figure?.dispose();
    this._figure = isOwn ? FeatureTool.getMyUIModel() : undefined;
    if (this._figure) this.boxModel.addChild(this._figure);
  }

  private showTip(waits: boolean): void {
    if (this.imgTip.visible === waits) return;
    this.imgTip.visible = waits;
    Tween.clearAll(this.imgRwd);
    this.imgRwd.scale(1);
    if (waits) YYTween.to(this.imgRwd, PULSE, PULSE_TIME);
  }
}
