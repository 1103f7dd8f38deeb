import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhengba9UI } from "#ui/zhengba9UI";
import type { Card } from "../../../card/cardBase/Card";
import { hearing, ManagerBase } from "../../../ManagerBase";
import { ZhuwangCmd } from "../ZhuwangCmd";
import { ZhuwangManager } from "../ZhuwangManager";
import { ownGrades, ownSlots, type SkillSlot, takesSkill } from "./slots";

type Message = netData.pbChooseZhuwangzhengbaHerosSkills;

/** A skill that a hero has in a slot. */
export interface ChosenSkill {
  id: number;
  /** From 1. */
  team: number;
  teamPos: number;
  skillPos: number;
  quality?: number;
}

/** A hero of the team that is shown. */
export interface TeamHero {
  card: Card;
  pos: number;
  groups: number;
}

/** A slot of the hero who is selected. */
export interface HeroSlot extends SkillSlot {
  team: number;
  selectIndex: number;
}

export const NO_SKILL = -1;
/** The artifact of a team stands among its heroes. */
const RELIC = -1;

export const skillKey = (team: number, heroPos: number, slot: number): string => `${team}_${heroPos}_${slot}`;

/** The skills that the player's heroes have in the contest of kings. */
export class ZhuwangCardSkill extends ManagerBase<zhengba9UI> {
  protected override readonly keepsOthers = true;

  /** Closing the screen saves. */
  isSave = false;
  /** The player saves on his way to a match. */
  isMatch = false;

  private _skills = new Map<string, ChosenSkill>();
  /** What the server has told last, a skill for each slot. */
  private _skillArr: readonly number[] = [];
  private _told?: string;
  private _listSelect = 0;
  private _skillId = NO_SKILL;

  constructor() {
    super(zhengba9UI, "zhengba9", "zhengba.json");
  }

  protected override readonly hears = hearing({
    [ZhuwangCmd.RET_ZHUWANG_SKILL]: (message?: Message) => this.update(message),
    // the heroes may be others
    [ZhuwangCmd.RET_ZHUWANG_UI]: () => this.isOpen && this.showTeam(),
  });

  // ---- who has which skill

  get skillCnt(): number {
    return this._skillArr.length;
  }
  /** The team that is shown, from 1. */
  get Team(): number {
    return this._ui.tabTeams.selectedIndex + 1;
  }
  /** The skill that is chosen for the slot under the player's hand. */
  get SkillId(): number {
    return this._skillId;
  }
  set SkillId(skill: number) {
    this._skillId = skill;
  }
  /** The position of the hero whose slots are shown. */
  get ListSelect(): number {
    return this._listSelect;
  }
  set ListSelect(pos: number) {
    this._listSelect = pos;
    this.showTeam();
  }

  getSkillId(key: string): number {
    return this._skills.get(key)?.id ?? NO_SKILL;
  }
  setSkillId(key: string, skill: ChosenSkill): void {
    this._skills.set(key, skill);
  }

  private update(message?: Message): void {
    const told = JSON.stringify(message);
    // an answer that comes late and brings nothing new leaves him what he has chosen in the meantime
    if (this.isOpen && told === this._told) return;
    this._told = told;
    const infos = message?.infos ?? [];
    this._skillArr = infos.flatMap(({ skills }) => skills.map(({ itemid }) => itemid));
    if (message) this._skills.clear();
    for (const { groups: team, heropos: teamPos, skills } of infos)
      for (const [skillPos, { itemid: id }] of skills.entries())
        if (id) this.setSkillId(skillKey(team, teamPos, skillPos), { id, team, teamPos, skillPos });
    if (this.isOpen) this.render();
  }

  /** Gives each open slot that is still empty what is recommended there. */
  private recommend(): void {
    const grades = ownGrades();
    for (const [index, { setinfos }] of SysRef.zhuwang.PlayerGroups.entries())
      for (const { cardonlyid, cardpos: teamPos } of setinfos) {
        if (!cardonlyid || teamPos === RELIC) continue;
        const recommended = SysRef.zhuwangHeroPool.getCardTplById(cardonlyid)?.skill ?? [];
        for (const [skillPos, grade] of grades.entries()) {
          const key = skillKey(index + 1, teamPos, skillPos);
          const id = Number.parseInt(recommended[skillPos], 10);
          if (grade && id && !this._skills.has(key)) this.setSkillId(key, { id, team: index + 1, teamPos, skillPos });
        }
      }
  }

  /** Gives a hero the skills of a page. What his slots don't take stays out. */
  setSkills(teamPos: number, team: number, page: readonly netData.stBaseItemInfo[]): void {
    const grades = ownGrades();
    for (const [skillPos, { itemcount: id }] of page.entries()) {
      const key = skillKey(team, teamPos, skillPos);
      const isFilled = grades[skillPos] > 0 && this._skills.has(key);
      if (isFilled && takesSkill(grades[skillPos], id)) this.setSkillId(key, { id, team, teamPos, skillPos });
    }
    if (this.isOpen) this.showTeam();
  }

  // ---- saving

  saveCard(): void {
    this.isSave = false;
    const { TeamCnt, Player } = SysRef.zhuwang;
    const infos = Array.from({ length: TeamCnt * PLACES }, (_, place) => {
      const [groups, heropos] = [Math.floor(place / PLACES) + 1, place % PLACES];
      const skills = ownGrades().map((_grade, slot) => ({
        itemid: this._skills.get(skillKey(groups, heropos, slot))?.id ?? 0,
        itemcount: slot,
      }));
      return { groups, heropos, skills };
    });
    const chosen = infos.flatMap(({ skills }) => skills).filter(({ itemid }) => itemid).length;
    if (chosen < PLACES * SysRef.zhuwang.getSkillCntById(Player.rankId) * TeamCnt)
      SendMsgTools.message("存在英雄没有选齐技能");
    else this.sendRpcNotice(ZhuwangCmd.REQ_ZHUWANG_SKILL, { onlyId: world.data.OnlyId, infos });
  }

  // ---- the screen

  override initPanel(): void {
    const { tabTeams, listCardSkill, imgArrow } = this._ui;
    UITools.bindListScrollTip(listCardSkill, imgArrow);
    tabTeams.selectHandler = team => {
      if (team >= 0) this.ListSelect = 0;
    };
  }

  override afterOpen(): void {
    this.isSave = true;
    this.isMatch = false;
    this.render();
    SysRef.zhuwang.queryZhuwangZhengba(ZhuwangManager.SKILLS);
  }

  private render(): void {
    const { tabTeams } = this._ui;
    const { TeamCnt } = SysRef.zhuwang;
    tabTeams.items.forEach((tab, team) => {
      tab.disabled = team >= TeamCnt;
    });
    if (tabTeams.selectedIndex) tabTeams.selectedIndex = 0;
    else this.ListSelect = 0;
  }

  private showTeam(): void {
    this.recommend();
    const { Team: groups } = this;
    const heroes = SysRef.zhuwang.PlayerGroups[groups - 1]?.setinfos ?? [];
    this._ui.listCard.array = heroes.flatMap(({ cardonlyid, cardpos: pos }): TeamHero | [] => {
      const card = pos === RELIC ? undefined : SysRef.zhuwangFmtManager.newCard(cardonlyid);
      return card ? { card: Object.assign(card, { pos }), pos, groups } : [];
    });
    this.refreshList();
  }

  /** Shows the slots of the selected hero, those that are open before the closed ones. */
  refreshList(): void {
    if (!this.isOpen) return;
    const slots = ownSlots().map((slot): HeroSlot => ({ ...slot, team: this.Team, selectIndex: this._listSelect }));
    const [open, closed] = [slots.filter(({ quality }) => quality), slots.filter(({ quality }) => !quality)];
    this._ui.listCardSkill.array = [...open, ...closed];
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSave, btnFanhui, btnPrefab } = this._ui;
    if (target === btnSave) {
      this.isMatch = true;
      this.saveCard();
    } else if (target === btnFanhui) this.pressedClose();
    else if (target === btnPrefab) SysRef.zhuwangDefault.openByType(1);
  }

  protected override pressedClose(): void {
    this.isSave = true;
    this.closeMe();
  }

  override afterClose(): void {
    this.isMatch = false;
    if (this.isSave) this.saveCard();
    this._ui.tabTeams.selectedIndex = -1;
  }
}

provideManager("zhuwangCardSkill", ZhuwangCardSkill);
