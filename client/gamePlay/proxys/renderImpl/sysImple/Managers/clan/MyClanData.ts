import { world } from "#client/game/acg/logic/world";
import { isSameName } from "#client/game/acg/render/sysTools/utils/names";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { SysRef } from "#sys/SysRef";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ClanCmd } from "./ClanCmd";
import { ClanJobType } from "./ClanJobType";

/** The player's guild and his place in it, as the server has told them last. He has a guild while it has a name. */
export class MyClanData {
  private static _clan?: netData.stCertSendClanMsgRet;
  private static _members: readonly netData.simpleClanMember[] = [];

  /** His own membership. */
  static myData?: netData.stCretSendSocialToGameSvr;
  /** The player's donations of today. */
  static GiveTime?: netData.stClanGiveTimes;

  /** The guild's record. Players see at once what has come to its funds. */
  static get ClanData(): netData.stCertSendClanMsgRet | undefined {
    return MyClanData._clan;
  }
  static set ClanData(clan: netData.stCertSendClanMsgRet | undefined) {
    const change = (clan?.Clandb?.i64CurrentExp ?? 0) - (MyClanData.ClanDB?.i64CurrentExp ?? 0);
    if (MyClanData._clan && clan && change)
      SendMsgTools.message(`家族资金${change > 0 ? "+" : "-"}${Math.abs(change)}`);
    MyClanData._clan = clan;
    SysRef.sendNotice(ClanCmd.CLAN_UPDATED, {});
  }

  static get ClanDB(): netData.stClanDB | undefined {
    return MyClanData._clan?.Clandb ?? undefined;
  }

  static get ClanName(): string {
    return MyClanData.ClanDB?.szName ?? "";
  }

  static get CalnId(): number {
    return MyClanData.ClanDB?.dwID ?? 0;
  }

  static get clanLev(): number {
    return MyClanData.ClanDB?.dwLevel ?? 0;
  }

  static get nowNum(): number {
    return MyClanData._clan?.nNowMember ?? 0;
  }

  static get maxNum(): number {
    return MyClanData._clan?.nMaxMember ?? 0;
  }

  /** The combat power of all members. */
  static get CP(): number {
    return MyClanData._clan?.totalScoreVal ?? 0;
  }

  /** The player's rank; -1 without a guild. */
  static get ClanPower(): number {
    return MyClanData.myData?.member?.btClanPower ?? -1;
  }

  /** Whether he can do something with a member. */
  static isAbove({ onlyId, power }: netData.simpleClanMember): boolean {
    return onlyId !== world.data.OnlyId && MyClanData.ClanPower > power;
  }

  static get MyContribute(): number {
    return world.data.wealth.getNumByType(WealthType.CONTRIBUTE);
  }

  /** Whether his guild is the first of all. */
  static get IsKing(): boolean {
    const feature: { dwKingGuildId?: number; dwGuildId?: number } = world.data.mainRole.feature;
    return feature.dwKingGuildId === feature.dwGuildId;
  }

  // ---- members, as they were told last

  static set members(members: readonly netData.simpleClanMember[]) {
    MyClanData._members = members;
  }

  static getInfoByName(name: string): netData.simpleClanMember | undefined {
    return MyClanData._members.find(({ cretName }) => isSameName(cretName, name));
  }

  static getInfoByID(id: number): netData.simpleClanMember | undefined {
    return MyClanData._members.find(({ onlyId }) => onlyId === id);
  }

  static getJobByName(name: string): string {
    return ClanJobType.getJobName(MyClanData.getInfoByName(name)?.power ?? ClanJobType.MASS) ?? "";
  }

  /** The player has no guild any more. */
  static dispose(): void {
    MyClanData._clan = undefined;
    MyClanData._members = [];
    MyClanData.myData = undefined;
    SysRef.clanManager.closeAll();
    SysRef.chatManager.disposeClan();
    RDBinder.clearTip(RDType.CLAN);
  }
}
