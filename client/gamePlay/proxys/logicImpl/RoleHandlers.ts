import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { inSeconds } from "#client/game/resource/format/times";
import { PfApi } from "#client/pf/PfApi";
import { SysRef } from "#sys/SysRef";
import { AI } from "./behave/AI";
import { RoleAI } from "./behave/RoleAI";
import { sameId } from "./IdMap";
import type { BaseAttributes } from "./logicNotice/CretAttrCus";
import type { FeatureChange } from "./logicNotice/CretFeatureCus";
import type { Cret } from "./materias/Cret";
import type { CretFeature, RoleFeature } from "./materias/CretFeature";
import { QueryTools } from "./QueryTools";
import { CretType } from "./types/CretType";
import { WealthType } from "./types/WealthType";

/** What the base record says of the wallet. */
const baseWealth: [number, keyof BaseAttributes][] = [
  [WealthType.LEVEL, "dwLevel"],
  [WealthType.CUR_EXP, "i64NowExp"],
  [WealthType.MAX_EXP, "i64MaxExp"],
  [WealthType.GOLD, "dwGold"],
  [WealthType.YB, "dwZhuGold"],
  [WealthType.FRIEND_POINT, "dwFship"],
  [WealthType.ORDER_ENERGY, "takeawayVal"],
  [WealthType.HERO_EXPD_POINT, "EPVal"],
  [WealthType.YZ_POINTS, "EPVal"],
  [WealthType.JJ_POINTS, "jjpoints"],
  [WealthType.FELLOW_SPIRIT, "partnerspirit"],
  [WealthType.EXPERIENCE, "experience"],
  [WealthType.PREST, "shengwang"],
  [WealthType.CARD_SOUL, "yhgold"],
  [WealthType.WISH_POINT, "xzpoints"],
  [WealthType.KR_RANK, "dwrplayval"],
  [WealthType.TURNTABLE, "zppoints"],
  [WealthType.CONTRIBUTE, "contribution"],
];

/** Calls that tell the screens of a single value, after "updateBagWealth", which tells of every one. */
const wealthCalls: { [type: number]: string } = {
  [WealthType.CUR_EXP]: "masterExpChange",
  [WealthType.MAX_EXP]: "masterExpChange",
  [WealthType.LEVEL]: "masterLevelChange",
  [WealthType.RUNE_SCORE]: "masterRuneChange",
  [WealthType.LADDER_SCORE]: "masterLadderScoreChange",
  [WealthType.DAILY_SCORE]: "masterDailyScoreChange",
  [WealthType.WAR_SROCE]: "masterWarScoreChange",
  [WealthType.DOMAIN]: "masterDomainChange",
  [WealthType.VIDEO_LIKE]: "masterVideoLikeChange",
  [WealthType.TURNTABLE]: "masterTurnTableChange",
  [WealthType.REBORN_TIMES]: "vstreborntimes",
  [WealthType.CHARTACH_AWARD_DOT]: "vchantachawarddot",
  [WealthType.GOLDEGG]: "goldeggtimechange",
  [WealthType.SLBOSS]: "slbosschange",
  [WealthType.VCT_DWR]: "dwrchange",
  [WealthType.CS_CHAPION]: "guanjunjifenchange",
  [WealthType.CLAN_GONGXUN]: "refreshClanTreasury",
  [WealthType.CLAN_CTDAYTIMES]: "refreshClanTreasury",
};

/** Keeps the role, the wallet and the server's clock in the player's data as the server says. */
export class RoleHandlers {
  /** The main role has been set up by its first feature message. */
  private _isRoleAdded = false;
  private _pfRoleInfoReported = false;
  /** The line is new: nobody has told on it of a midnight that passed without one. */
  private _isLineNew = false;
  /** When the day ends here in which the server last told its time, in seconds. */
  private _dayEnds = Number.POSITIVE_INFINITY;
  /** That day as the server counts: its midnight may come at another hour. */
  private _day = Number.POSITIVE_INFINITY;

  get isRoleAdded(): boolean {
    return this._isRoleAdded;
  }

  // ---- what a creature is

  /** "2.15": a creature is new or looks different. */
  handleFeatureBack({ dwTmpId, feature }: FeatureChange): void {
    const { mainRole, crets } = world.data;
    if (!feature) return;
    const isMain = sameId(feature.i64OnlyId, LoginInfo.loginOnlyID);
    const cret = isMain ? mainRole : crets.get(dwTmpId);
    if (!cret) return;
    const before = isMain && !this._isRoleAdded ? undefined : cret.feature;
    // a new connection may bring the role another temporary id
    if (isMain && this._isRoleAdded && cret.tmpID !== dwTmpId) {
      crets.delete(cret.tmpID);
      crets.set(dwTmpId, cret);
    }

    cret.sv("tmpId", dwTmpId);
    cret.sv("feature", feature);
    cret.sv("curHP", feature.dwCurHP);
    cret.sv("maxHP", feature.dwMaxHP);
    cret.sv("curMP", feature.dwCurMP);
    cret.sv("level", feature.dwLevel);
    if (isMain) {
      world.data.wealth.sv(WealthType.LEVEL, feature.dwLevel);
      world.tellScreens("avatarFeatureChange", feature);
      if (!this._isRoleAdded) return this.addMainRole(feature);
    }
    if (before?.btCretType === CretType.PLAYER) this.showChanges(cret, before, feature);
  }

  private addMainRole(feature: RoleFeature): void {
    const { data } = world;
    const { mainRole } = data;
    const ai = new RoleAI(mainRole);
    AI.addAI(ai);
    mainRole.bindAI(ai);
    const job = feature.Feature.job ?? 0;
    mainRole.sv("class", job);
    mainRole.sv("name", LoginInfo.loginRole);
    data.classes.set(job, mainRole);
    data.crets.set(mainRole.tmpID, mainRole);
    data.sv("vipTpl", QueryTools.getTpl(feature.btVipLev, "mydb_vipconfig_tbl"));
    world.tellScreens("vipLevChange");
    this._isRoleAdded = true;
  }

  /** Tells the avatar what is different now. */
  private showChanges(cret: Cret, before: CretFeature, now: RoleFeature): void {
    const dwTmpId = cret.tmpID;
    if (before.dwGuildId !== now.dwGuildId) {
      const guild = now.dwGuildId ? { guildId: now.dwGuildId, guildName: now.szGuildName } : {};
      world.tellAvatars("avatarSetGuildInfo", { dwTmpId, ...guild });
    }
    now.Feature.arModels?.forEach((model, type) => {
      if (model === before.Feature.arModels?.[type]) return;
      const change = { id: dwTmpId, type, model, job: before.Feature.job };
      world.tellAvatars("changeTypeMudule", change);
      if (cret === world.data.mainRole) world.tellScreens("changeTypeMudule", change);
    });
    if (before.nTitleID !== now.nTitleID) world.tellAvatars("avatarChangePlayerTitle", { dwTmpId });
    const { dwCurHP, dwMaxHP, dwCurMP, dwMaxMP } = now;
    if (
      before.dwCurHP === dwCurHP &&
      before.dwMaxHP === dwMaxHP &&
      before.dwCurMP === dwCurMP &&
      before.dwMaxMP === dwMaxMP
    )
      return;
    world.tellAvatars("avatarCretHpChange", { dwTmpId, dwCurHP, dwMaxHP });
    world.tellAvatars("avatarCretMpChange", { dwTmpId, dwCurMP, dwMaxMP });
  }

  // ---- attributes, wallet and VIP level

  /** "2.10": the role's attributes and combat power. */
  handleAbilityChange(ability: netData.stCertAbility): void {
    const { mainRole } = world.data;
    MyLogicData.Ability = ability;
    mainRole.sv("combatPower", ability.FightScore);
    mainRole.sv("ability", ability.Ability ?? undefined);
    world.tellScreens("masterAbilityChange", { role: mainRole });
  }

  /** "2.12": everything about the role that is not in a message of its own. */
  handleBaseAttrChange(base: BaseAttributes): void {
    const { data } = world;
    for (const [type, field] of baseWealth) data.wealth.sv(type, base[field] as number);
    data.mainRole.sv("curHP", base.nNowHp);
    data.mainRole.sv("curMP", base.nNowMp);
    data.PlatForm = { platform: base.platform, zoneid: base.zoneid };
    data.srvSysSec = base.dwSvrTime;
    const isOtherDay = base.dwSvrTime >= this._dayEnds || data.openSrvDay > this._day;
    const hasMissedMidnight = this._isLineNew && isOtherDay;
    this._isLineNew = false;
    this.keepDay();
    data.CreateRole = base.rolecreatetime;
    data.OnlyId = base.onlyid;
    data.RenameTime = base.changenametime;
    data.BagSize = base.finalherobagsize;
    data.BagBuyTime = base.buyherobagcount;
    data.worldLev = base.worldlev;
    data.IsPointGold = base.oamidasisopen;
    LoginInfo.loginRoleCT = base.rolecreatets;
    if (SysRef.cardBagManager) SysRef.cardBagManager.maxStar = base.histopstar;
    // what is counted by day begins anew before its new state comes
    if (hasMissedMidnight) world.tellScreens(DAY_CHANGED, {});
    world.tellScreens("masterBaseAttriChange", base);
    if (this._pfRoleInfoReported) return;
    this._pfRoleInfoReported = true;
    PfApi.getMe().sendRoleInfo();
  }

  private keepDay(): void {
    this._dayEnds = TimerServer.getNextDay();
    this._day = world.data.openSrvDay;
  }

  /**
   * "28.29": the server's day has begun. Its time comes in whole seconds and takes a moment, so that the clock here may still
   * show the day before, and what goes by the calendar would be yesterday's until the next midnight.
   */
  handleDayChange(): void {
    const midnight = TimerServer.getNextDay();
    if (midnight - world.data.srvSysSec < inSeconds.minute) world.data.srvSysSec = midnight;
    this.keepDay();
  }

  /** "2.2": one value of the wallet. */
  handleWealthChange(change: netData.stCretValueChange): void {
    const { type, changed, finalValue } = change;
    if (type === WealthType.LEVEL) this.changeLevel(finalValue, finalValue - changed);
    world.data.wealth.sv(type, finalValue);
    if (type === WealthType.CONTRIBUTE) world.tellScreens("clanupdated", {});
    world.tellScreens("updateBagWealth", change);
    if (wealthCalls[type]) world.tellScreens(wealthCalls[type], change);
    if (type === WealthType.LEVEL) SysRef.soundCtrl?.playEffectSound("ty_levelup.mp3");
    SendMsgTools.messageWealth(type, changed);
  }

  private changeLevel(curLv: number, oldLv: number): void {
    world.data.mainRole.sv("level", curLv);
    const row = QueryTools.findTpl(curLv, "mydb_exp_tbl");
    if (row) {
      world.data.wealth.sv(WealthType.MAX_EXP, row.lvlUpExp);
      world.tellScreens("masterExpChange", { type: WealthType.MAX_EXP, finalValue: row.lvlUpExp });
    }
    world.tellScreens("playerLevelChange", { oldLv, curLv });
    PfApi.getMe().sendLevelChange();
  }

  /** "2.3": the player's VIP level. */
  handleVipLevChange({ dwVipLevel }: netData.stVipLevelYB): void {
    const { data } = world;
    if (data.vipTpl?.level === dwVipLevel) return;
    data.sv("vipTpl", QueryTools.getTpl(dwVipLevel, "mydb_vipconfig_tbl"));
    data.mainRole.feature.btVipLev = dwVipLevel;
    world.tellScreens("vipLevChange", { value: dwVipLevel });
  }

  /** "2.13": when the server opened, and whether it was merged; the first that it says of itself on a new line. */
  parseSrvData(server: netData.stServerBaseInfo): void {
    const { data } = world;
    this._isLineNew = true;
    data.openSrvSec = server.svropendate;
    data.PfID = server.platid;
    data.svrMergeTSec = server.meragezonetime;
    data.IsMergeSrv = server.isMeragedZone;
  }
}
