import { world } from "#client/game/acg/logic/world";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { powerInLineUp } from "#client/gamePlay/rules/combatPower";
import { PLACES, type TeamGroup } from "#client/gamePlay/rules/lineUps";
import { empbZhuwangzhengbaRetCode as codes } from "#messages/codes";
import { askUnlessTold } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import type { Card } from "../../card/cardBase/Card";
import { CardTool } from "../../card/cardBase/CardTool";
import { CardFormatManager } from "../../card/format/CardFormatManager";
import { CardFormatType } from "../../card/format/CardFormatType";
import type { FormatUnit } from "../../card/format/FormatStore";
import type { Standing } from "../../card/format/LineUpBoard";
import { TeamGroupDraft, type TeamRecord } from "../../card/format/TeamGroupDraft";
import { attributesAt } from "../../card/tpl/ZhenFaTpl";
import { showBasePicture } from "../../grid/basePicture";
import { enter } from "../../Others/enter";
import { ZhuwangCmd } from "./ZhuwangCmd";
import { ZhuwangManager } from "./ZhuwangManager";
import { ZhuwangRankRwd } from "./ZhuwangRankRwd";

type Team = netData.pbSetFullDataFormation;

/** Its teams by the keys that panels for artifacts and formation arrays use. */
const group: TeamGroup = { type: -1, fmts: [0, 1, 2] };
/** The artifact of a team stands among its heroes. */
const RELIC = -1;

/** What has changed after a success: the message that tells it, and the request that asks for it. */
const changed: { readonly [code: number]: readonly [id: string, kind: number] | undefined } = {
  [codes.pbZhuwangzhengbaRet_EC_NONE]: [ZhuwangCmd.RET_ZHUWANG_UI, ZhuwangManager.MAIN_UI],
  [codes.pbZhuwangzhengbaRet_EC_FORMATION_SUCC]: [ZhuwangCmd.RET_ZHUWANG_UI, ZhuwangManager.MAIN_UI],
  [codes.pbZhuwangzhengbaRet_EC_SKILL_SUCC]: [ZhuwangCmd.RET_ZHUWANG_SKILL, ZhuwangManager.SKILLS],
  [codes.pbZhuwangzhengbaRet_EC_DEFAULT_SUCC]: [ZhuwangCmd.RET_ZHUWANGDEFAULT_SKILL, ZhuwangManager.DEFAULT],
};

/** What decides whether a line-up is another one. */
const essence = ({ zhenfatype = 0, setinfos = [] }: netData.Body<Team>): string => {
  const ids = setinfos.map(({ cardonlyid }) => cardonlyid);
  return JSON.stringify([zhenfatype, ids[0] ? ids : ids.slice(1)]);
};

/** The teams of the contest of kings. They are saved together, and only when nobody is missing. */
export class ZhuwangFmtManager extends CardFormatManager {
  /** The last try to save has found an empty place. */
  HaveVacancy = false;

  private _stored: readonly Team[] = [];
  /** What the places were filled from. */
  private _source = "";
  private _candidates = new Map<number, Card>();

  /** Line-ups of other battles don't matter here. */
  override getNoticeList(): string[] {
    return [];
  }

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(ZhuwangCmd.RET_ZHUWANG_UI, (_id, code, result) => this.hearCode(code, result));
  }

  /** What follows a request of the contest, whichever screen has sent it. */
  private hearCode(code: number, result?: OperResult): void {
    const { zhuwang, zhuwangCardSkill: skills, zhuwangAdversary: preview } = SysRef;
    const change = changed[code];
    if (change) askUnlessTold(change[0], () => zhuwang.queryZhuwangZhengba(change[1]));
    if (code === codes.pbZhuwangzhengbaRet_EC_NONE && result?.nParam1 === ZhuwangManager.FIRST)
      ZhuwangRankRwd.getMe().closeMe();
    else if (code === codes.pbZhuwangzhengbaRet_EC_FIGHTING) zhuwang.queryZhuwangZhengba(ZhuwangManager.DO);
    else if (code === codes.pbZhuwangzhengbaRet_EC_FORMATION_SUCC) this.openSkills();
    else if (code === codes.pbZhuwangzhengbaRet_EC_SKILL_SUCC) {
      if (zhuwang.isMatch && skills?.isMatch) {
        zhuwang.queryZhuwangZhengba(ZhuwangManager.MATCH);
        zhuwang.IsOpen = true;
      }
      if (skills?.isOpen) skills.closeMe();
      if (!preview?.isOpen) return;
      this.closeMe();
      preview.renderMyCards();
    }
  }

  private openSkills(): void {
    enter(SysRef.zhuwangCardSkill, skills => skills.openMe());
  }

  // ---- heroes and stored teams

  openZhuwangCmt(): void {
    this.CardPool = SysRef.zhuwangHeroPool.getHeroPool();
    this.openID(CardFormatType.ZHUWANG);
  }

  /** The heroes whom he can field. */
  set CardPool(heroes: readonly Card[]) {
    this._candiArr = heroes;
    this._candidates = new Map(heroes.map(hero => [hero.CardID, hero]));
    if (this.isOpen) this.renderBag();
  }

  /** What the server keeps. What isn't saved gives way to it, but only when something has changed there. */
  set SaveTeamsCards(teams: readonly Team[]) {
    this._stored = structuredClone(teams);
    if (this.isOpen && this.source !== this._source) this.beginAnew();
  }

  private get source(): string {
    const { Player, WeekFreeHeroPool } = SysRef.zhuwang;
    return JSON.stringify([Player.rankId, WeekFreeHeroPool, this._stored]);
  }

  /** A hero as the player's tier makes him; nothing for an empty place. */
  newCard(template: number): Card | undefined {
    return template ? SysRef.zhuwangHeroPool.newCard(template) : undefined;
  }

  override getCard(template: number): Card | undefined {
    return this._candidates.get(template);
  }

  // ---- the screen

  override afterOpen(): void {
    const { imgOper, boxDes, tabBelong } = this._ui;
    tabBelong.selectedIndex = 0;
    super.afterOpen();
    boxDes.visible = false;
    showBasePicture(imgOper, "tx_zhengba.png");
  }

  override afterClose(): void {
    super.afterClose();
    this._ui.tabTeams.selectedIndex = -1;
  }

  protected override changeType(): void {
    const { tabTeams, btnMutiSum } = this._ui;
    const { TeamCnt } = SysRef.zhuwang;
    btnMutiSum.visible = false;
    tabTeams.visible = TeamCnt > 1;
    tabTeams.items.forEach((tab, team) => {
      tab.disabled = team >= TeamCnt;
    });
    this._group = new TeamGroupDraft(this._store, group);
    this.beginAnew();
  }

  /** Puts what is stored on the places, and shows the first team or the one that is open. */
  private beginAnew(): void {
    this._source = this.source;
    const { saveMulti, saveRelic, saveZhenfa } = this._store;
    for (const team of group.fmts) {
      const { setinfos = [], zhenfatype = 0 } = this._stored[team] ?? {};
      const heroes = setinfos
        .filter(({ cardpos }) => cardpos !== RELIC)
        .flatMap(({ cardonlyid }) => this.getCard(cardonlyid) ?? []);
      saveMulti[team] = Object.fromEntries(
        heroes.map((hero, place) => [place, { ...this.makeUnit(hero, place), belongtype: team }]),
      );
      saveRelic[team] = setinfos.find(({ cardpos }) => cardpos === RELIC)?.cardonlyid ?? 0;
      saveZhenfa[team] = zhenfatype;
    }
    const { tabTeams } = this._ui;
    if (tabTeams.selectedIndex < 0) tabTeams.selectedIndex = 0;
    else this.selectTeam();
  }

  /** The artifact of a team as it is chosen, 0 for none. */
  override getRelic(team: number): number {
    return this._store.saveRelic[team] ?? 0;
  }

  // ---- who stands where

  private get units(): FormatUnit[] {
    return this._group?.teams.flatMap(({ cards }) => Object.values(cards)) ?? [];
  }

  /** The heroes of all teams. */
  override get SaveTeams(): number[] {
    return this.units.map(({ cardonlyid }) => cardonlyid);
  }

  /** Their families: each can fight only once. */
  override get SaveCard(): number[] {
    return this.SaveTeams.flatMap(id => this.getCard(id)?.Sign ?? []);
  }

  override standingOf({ CardID, Sign }: Card): Standing {
    const unit = this.units.find(({ cardonlyid }) => cardonlyid === CardID);
    const isElsewhere = unit !== undefined && unit.belongtype !== this._type;
    return {
      ticked: unit !== undefined,
      masked: this.SaveCard.includes(Sign),
      mulTeamType: isElsewhere ? unit.belongtype + 1 : 0,
      mulSign: 0,
    };
  }

  /** His percentages count also where no formation array helps him, as in the fight. */
  protected override powerAt(hero: Card, array: number, place: number): number {
    const gains = attributesAt(array, SysRef.cardFormatManager.zhenfaLev, place) ?? [];
    const { UnAddAttrs: attributes, Camp: camp } = hero;
    return powerInLineUp({ attributes, camp, skillPower: CardTool.getBonusCP(hero.Data) }, gains);
  }

  protected override canAdd2Candi({ Sign }: Card): boolean {
    return !this.SaveCard.includes(Sign);
  }

  // ---- saving

  protected override reqSave(): void {
    const groups = this._group!.teams.slice(0, SysRef.zhuwang.TeamCnt).map(writeTeam);
    const teams = groups.map(({ setinfos }) => setinfos.filter(({ cardpos }) => cardpos !== RELIC));
    const incomplete = teams.findIndex(team => team.some(({ cardonlyid }) => !cardonlyid));
    this.HaveVacancy = incomplete >= 0;
    const isSame =
      groups.length === this._stored.length &&
      groups.every((team, index) => essence(team) === essence(this._stored[index]));
    if (teams.flat().every(({ cardonlyid }) => !cardonlyid)) SendMsgTools.message("阵容不能设置为空");
    else if (this.HaveVacancy) {
      SendMsgTools.message("存在空位没有上阵英雄");
      // he sees which team it is
      this._ui.tabTeams.selectedIndex = incomplete;
    } else if (isSame) this.openSkills();
    else this.sendRpcNotice(ZhuwangCmd.REQ_ZHUWANG_FORMAT, { onlyId: world.data.OnlyId, groups });
  }
}

/** A team with an entry for each place. Free heroes belong to nobody. */
function writeTeam({ cards, relic, zhenfatype }: TeamRecord) {
  const { OnlyId } = world.data;
  const heroes = Array.from({ length: PLACES }, (_, cardpos) => {
    const { cardonlyid = 0 } = cards[cardpos] ?? {};
    const isOwn = cardonlyid && !SysRef.zhuwangHeroPool.isFree(cardonlyid);
    return { cardonlyid, cardpos, playeronlyid: isOwn ? OnlyId : 0 };
  });
  const own = relic ? [{ cardonlyid: relic, cardpos: RELIC, playeronlyid: OnlyId }] : [];
  return { setinfos: [...own, ...heroes], zhenfatype };
}

provideManager("zhuwangFmtManager", ZhuwangFmtManager);
