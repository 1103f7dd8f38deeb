import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { groupOf, type TeamGroup } from "#client/gamePlay/rules/lineUps";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import { timer } from "#engine/Timer";
import { pbSetFomationRet, pbSetSpecialFormationRet } from "#messages/codes";
import { provideManager } from "#sys/SysRef";
import { yingxiongbuzhenUI } from "#ui/yingxiongbuzhenUI";
import { askAdventure } from "../../combat/adventure/askAdventure";
import { CombatType } from "../../combat/CombatType";
import { showWhenOpen } from "../../funcOpen/locks";
import { FunID } from "../../Others/FunID";
import { IntroPanel } from "../../Others/IntroPanel";
import { RelicOperPanel } from "../../relic/RelicOperPanel";
import { CardCmd } from "../cmd/CardCmd";
import { ZhenFaPanel } from "../ZhenFaPanel";
import { CardFormatCmd } from "./CardFormatCmd";
import { CardFormatType } from "./CardFormatType";
import { type FormatPlaces, FormatStore } from "./FormatStore";
import { LineUpBoard, places } from "./LineUpBoard";
import { MultiFmtSumPanel } from "./MultiFmtSumPanel";
import { ArrayPlace } from "./parts/ArrayPlace";
import { RelicPlace } from "./parts/RelicPlace";
import { TypeStrip } from "./parts/TypeStrip";
import { FmtSumPanel } from "./runtime/FmtSumPanel";
import { TeamGroupDraft, type TeamRecord, writeTeams, writeUnit } from "./TeamGroupDraft";

const DESTINY_RULES = 1159;
/** One relic was fused into another, as the call about relics names it. */
const FUSION = 5;
const RELIC_CHANGED = "updateSubSys";

/** Contests that take another line-up of the player while he has none for them. */
const contests: readonly number[] = [
  CardFormatType.ARENA,
  CardFormatType.CHAPION,
  CardFormatType.LADDER,
  CardFormatType.KINGS_ROAD,
  CardFormatType.CS_CHAPION,
];

const picture = (file: string): string => getFullResUrl("uiAtlasClip", "yingxiongbuzhen", file);

/**
 * The screen on which line-ups are put together. What the player changes counts once it is saved. Features that fight with
 * line-ups of their own derive their screens from this one, and replace single steps.
 */
export class CardFormatManager extends LineUpBoard {
  protected override readonly keepsOthers = true;

  /** What the opener asked for; -1 for the first line-up. */
  protected _openType = -1;
  /** Runs when the line-up is saved. */
  protected _callBack?: () => void;
  /** The player saves in order to fight. */
  protected _isChlg = false;
  /** He has pressed the button and waits. An answer to what was saved before the screen opened doesn't count. */
  private _isSaving = false;

  private _relic1 = 0;
  private _strip!: TypeStrip;
  private _relicPlace!: RelicPlace;
  private _arrayPlace!: ArrayPlace;

  constructor() {
    super(yingxiongbuzhenUI, "yingxiongbuzhen", "yingxiongbuzhen.json", false);
  }

  override getCallList(): string[] {
    return [CardCmd.CARD_REFRESH, CardCmd.BAG_REFRESH, RELIC_CHANGED];
  }

  override initManager(): void {
    const { SF_SUCC } = pbSetFomationRet;
    const { SSF_SUCC, SSF_SAME } = pbSetSpecialFormationRet;
    this.hearResult(CardFormatCmd.RET_FORMAT, [SF_SUCC], () => this.saved());
    this.hearResult(CardFormatCmd.RET_FORMAT_MULTI, [SSF_SUCC, SSF_SAME], () => this._callBack?.());
  }

  protected hearResult(command: string, wanted: readonly number[], act: () => void): void {
    SendMsgTools.addOperMsgHandler(command, (_id, code) => {
      if (!this._isSaving || !wanted.includes(code)) return;
      this._isSaving = false;
      act();
    });
  }

  override exeNotice(notice: TotemNotice): void {
    switch (notice.getName()) {
      case CardCmd.CARD_REFRESH:
      case CardCmd.BAG_REFRESH:
        if (this.isOpen) timer.callLater(this, this.renderBag);
        return;
      case RELIC_CHANGED:
        if (this.isOpen && notice.getBody<{ type: number }>().type === FUSION) this._relicPlace.show();
        return;
      default:
        super.exeNotice(notice);
    }
  }

  protected override storeChanged(): void {
    if (!this.isOpen) return;
    if (this._group) this.selectTeam();
    else this.renewPanel();
  }

  // ---- opening

  /**
   * Opens a line-up.
   * @param callBack runs when it is saved, in place of anything else
   * @param isChlg the button says that a battle follows
   */
  openID(type = -1, callBack?: () => void, _foe?: unknown, isChlg = false): void {
    this._openType = type;
    this._callBack = callBack;
    this._isChlg = isChlg;
    this.openMe();
  }

  override initPanel(): void {
    super.initPanel();
    const { _ui: ui } = this;
    this._relicPlace = new RelicPlace(ui);
    this._arrayPlace = new ArrayPlace(ui.imgZhenfa);
    this._strip = new TypeStrip(ui, type => this.changeType(type));
    ui.tabTeams.selectHandler = () => this.selectTeam();
  }

  /** Heroes of all camps are there again. */
  override preOpen(): void {
    this._ui.tabBelong.selectedIndex = 0;
  }

  override afterOpen(): void {
    const { btnZhenfa, boxDes, btnRelic } = this._ui;
    showWhenOpen(btnZhenfa, FunID.ZHENFA);
    showWhenOpen(boxDes, FunID.DESTINY);
    showWhenOpen(btnRelic, FunID.RELIC);
    this.renderBag();
    this.refreshChlgInfo();
    this._strip.begin(this._openType);
  }

  /** Says what comes of saving. */
  protected refreshChlgInfo(): void {
    this._ui.imgOper.skin = this._isChlg ? this.operChlgRes : this.operSaveRes;
  }

  get operChlgRes(): string {
    return picture("tx_kszd.png");
  }
  get operSaveRes(): string {
    return picture("tx_bczr.png");
  }

  override afterClose(): void {
    this._openType = -1;
    this._callBack = undefined;
    this._isChlg = this._isSaving = false;
  }

  // ---- which line-up is shown

  /** Shows another line-up; of a group its first team. */
  protected changeType(type: number): void {
    const { tabTeams, btnMutiSum } = this._ui;
    const group = groupOf(type);
    this._group = group && new TeamGroupDraft(this._store, group);
    tabTeams.visible = btnMutiSum.visible = group !== undefined;
    const used = this.usedFor(type);
    if (!group) this.showLineUp(type, this.getRelic(used) ?? 0, this.getZhenfa(used));
    else if (tabTeams.selectedIndex === 0) this.selectTeam();
    else tabTeams.selectedIndex = 0;
  }

  /** The line-up that fights: while a contest has none of its own, that of the arena, else the adventure's. */
  private usedFor(type: number): number {
    const others = this.isMain && contests.includes(type) ? [CardFormatType.ARENA, CardFormatType.HUNT] : [];
    return [type, ...others].find(one => Object.keys(this.Data[one] ?? {}).length) ?? type;
  }

  protected override get startPlaces(): FormatPlaces {
    const places = Object.entries(this.Data[this.usedFor(this._type)] ?? {});
    return Object.fromEntries(places.map(([place, unit]) => [place, { ...unit, belongtype: this._type }]));
  }

  protected selectTeam(): void {
    const team = this._group?.teams[this._ui.tabTeams.selectedIndex];
    if (team) this.showLineUp(team.type, team.relic, team.zhenfatype);
  }

  private showLineUp(type: number, relic: number, array: number): void {
    this._type = type;
    this.Relic1 = relic;
    this.zhenFa = array;
    this.renderPanel();
  }

  /** The group of teams that is shown, if it is one. */
  get isMulti(): TeamGroup | undefined {
    return this._group?.group;
  }

  // ---- relic and formation array

  get Relic1(): number {
    return this._relic1;
  }
  set Relic1(relic: number) {
    this._relic1 = relic;
    this._relicPlace.show(relic);
  }

  get zhenFa(): number {
    return this._zhenfa1;
  }
  set zhenFa(array: number) {
    this._zhenfa1 = array;
    this._arrayPlace.show(array);
  }

  /** Lets the player choose a relic for the line-up, or for another team of its group. */
  openRelicPanel(type = this._type): void {
    const teams = this._group && { saveRelic: this._store.saveRelic, types: this._group.group.fmts };
    const index = type === this._type ? this.Relic1 : (this._store.saveRelic[type] ?? 0);
    RelicOperPanel.getMe().open({ man: this, fmtType: type, index, ...teams });
  }

  /** The player has chosen a relic, 0 for none. */
  setRelic(type: number, relic: number): void {
    this._store.saveRelic[type] = relic;
    if (type === this._type) this.Relic1 = relic;
    this.refreshSum();
  }

  /** The player has chosen a relic that another team of the group has, counted from 1. */
  takeRelic(type: number, relic: number, team: number): void {
    this._store.saveRelic[this._group!.group.fmts[team - 1]] = 0;
    this._store.saveRelic[type] = relic;
    this.selectTeam();
    this.refreshSum();
  }

  /** The player has chosen a formation array, 0 for none. */
  setZhenfa(type: number, array: number): void {
    this._store.saveZhenfa[type] = array;
    if (type === this._type) {
      this.zhenFa = array;
      this.refreshCP();
    }
    this.refreshSum();
  }

  // ---- the teams of a group

  /** Whether opponents don't see a team. */
  isHide(type: number): boolean {
    return FormatStore.hidden[type] ?? false;
  }

  setHide(type: number, hidden: boolean): void {
    FormatStore.hidden[type] = hidden;
  }

  /** Two teams, counted from 0, exchange their heroes and relics, and whether they are hidden. */
  exchangeTeam(first: number, second: number): void {
    this._group?.exchange(first, second);
    this.selectTeam();
    this.refreshSum();
  }

  private refreshSum(): void {
    const panel = MultiFmtSumPanel.getMe();
    if (panel.isOpen && this._group) panel.showTeams(this._group.teams);
  }

  /** Has the server exchange two teams of a group as they are saved. */
  reqExchangeTeam(type: number, first: number, second: number): void {
    const group = groupOf(type);
    if (!group) return;
    const teams = new TeamGroupDraft(this._store, group).storedTeams;
    [teams[first], teams[second]] = [teams[second], teams[first]];
    this.sendTeams(group, teams);
  }

  private sendTeams({ type: specialtype }: TeamGroup, teams: readonly TeamRecord[]): void {
    this.sendRpcNotice(CardFormatCmd.REQ_FORMAT_MULTI, { specialtype, teams: writeTeams(teams) });
  }

  // ---- saving

  private save(): void {
    this._isSaving = true;
    this.reqSave();
  }

  protected reqSave(): void {
    if (this._group) this.reqMultiSave(this._group);
    else if (this.isChanged) this.sendLineUp();
    else this.endUnchanged();
  }

  /** As if the server had taken it; a quick finger hears it once. */
  private endUnchanged(): void {
    SendMsgTools.msgByOper(CardFormatCmd.RET_FORMAT, pbSetFomationRet.SF_SUCC);
    pointer.tapped?.answer();
  }

  private get isChanged(): boolean {
    const stored = this.Data[this._type] ?? {};
    const hasOther = places.some(place => this._saveData[place]?.cardonlyid !== stored[place]?.cardonlyid);
    const relic = this.getRelic(this._type) ?? 0;
    return hasOther || this.Relic1 !== relic || this.zhenFa !== this.getZhenfa(this._type);
  }

  private sendLineUp(): void {
    this.sendRpcNotice(CardFormatCmd.REQ_FORMAT, {
      ftype: this._type,
      cardids: Object.values(this._saveData).map(writeUnit),
      godweaponindex: this.Relic1,
      zhenfatype: this.zhenFa,
      selectedbeautys: [0, 0, 0],
    });
  }

  private reqMultiSave({ isEmpty, group, teams }: TeamGroupDraft): void {
    if (isEmpty) SendMsgTools.message("阵容不能设置为空");
    else this.sendTeams(group, teams);
  }

  /** The line-up is as the player wants it. */
  protected saved(): void {
    if (this._callBack) this._callBack();
    else if (this._isChlg && this._type === CardFormatType.HUNT) askAdventure({ opttype: CombatType.ELITE });
  }

  // ---- clicks

  override mouse_click({ target }: ClickEvent): void {
    this.wayOf(target)?.();
  }

  private wayOf(target: Container): (() => void) | undefined {
    const { _ui: ui } = this;
    const { onCamps, haveSpecialCamp } = ui.boxMyFmt;
    const ways = new Map<Container, () => void>([
      [ui.btnAuto, () => this.autoFormat()],
      [ui.btnSave, () => this.save()],
      [ui.btnMyFmt, () => FmtSumPanel.getMe().showSum(onCamps, haveSpecialCamp > 0)],
      [ui.boxDes, () => IntroPanel.getMe().showIntro(DESTINY_RULES)],
      [ui.btnRelic, () => this.openRelicPanel()],
      [ui.btnSubRelic, () => this._relicPlace.openFusion()],
      [ui.btnZhenfa, () => ZhenFaPanel.getMe().open({ man: this, fmtType: this._type, zhenFa: this.zhenFa })],
      [ui.btnMutiSum, () => MultiFmtSumPanel.getMe().showTeams(this._group!.teams)],
    ]);
    return ways.get(target);
  }
}

provideManager("cardFormatManager", CardFormatManager);
