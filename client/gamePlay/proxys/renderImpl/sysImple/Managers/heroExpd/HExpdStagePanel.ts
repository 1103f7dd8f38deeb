/*
 * Shows the foe of a stage beside the player's own line-up, with the rewards, and starts the
 * fight. The data of the foe arrives through showStageInfo, which stores it before opening;
 * everything drawn later and the challenge itself rely on it. The player can challenge at once or
 * arrange his team first, after which the same challenge follows. The choice to skip the combat is
 * kept in storage and handed to the expedition field both at opening and at each change.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { storage } from "#engine/host/storage";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yuanzheng6UI } from "#ui/yuanzheng6UI";
import { Card } from "../card/cardBase/Card";
import { CardCmd } from "../card/cmd/CardCmd";
import { AdvFmtType } from "../card/format/AdvFmtType";
import { CardCamp } from "../card/type/CardCamp";
import { fitRewards } from "../combat/result/fitRewards";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { HExpdStageType } from "./HExpdStageType";

/**
 * Under this key "1" stands for skipping; any other value, or none, leaves the box unticked.
 */
const SKIPS = "hexpd_skipCombat";
const MOST_REWARDS = 6;

/** The cells of the two teams by the places of their line-ups: both look at each other. */
const mine = [3, 1, 5, 2, 0, 4];
/**
 * The index is the place in the line-up and the value is the cell: place 0 of the foe goes to cell
 * 2, place 0 of the player to cell 3. Both tables have to hold each cell from 0 to 5 once, or one
 * card would cover another.
 */
const foes = [2, 0, 4, 3, 1, 5];

/** Who waits on a stage, and the team that the player sends against him. */
export class HExpdStagePanel extends ManagerBase<yuanzheng6UI> {
  protected override readonly keepsOthers = true;

  /**
   * Unset until showStageInfo has run; the methods below read it without a check.
   */
  private _foe?: netData.stSyncExpeditionAdversaryData;

  static readonly getMe = single(() => create(HExpdStagePanel, yuanzheng6UI, "yuanzheng6", "yuanzheng.json"));

  /**
   * A closed panel ignores the message, as preOpen draws the team anyway.
   */
  protected override readonly hears = hearing({
    [CardCmd.FORMAT_REFRESH]: () => this.isOpen && this.renderTeam(),
  });

  showStageInfo(foe: netData.stSyncExpeditionAdversaryData): void {
    this._foe = foe;
    this.openMe();
  }

  override initPanel(): void {
    this._ui.cSkip.on("change", this, this.changeSkip);
  }

  override preOpen(): void {
    const { btnChallenge, btnFormat, cSkip } = this._ui;
    const { subId, pos } = this._foe!;
    const canGo = SysRef.heroExpdManager.checkCanMove2(subId, pos);
    // From afar the player may look at the foe, but neither fight nor arrange a team here.
    btnChallenge.disabled = btnFormat.disabled = !canGo;
    cSkip.selected = storage.get(SKIPS) === "1";
    // The field is told here too, so that a stored choice holds even if the player doesn't touch
    // the box.
    SysRef.heroExpdField.finishAtStart = cSkip.selected;
    this.renderRewards();
    this.renderFoe();
    this.renderTeam();
  }

  private changeSkip(): void {
    const { selected } = this._ui.cSkip;
    storage.set(SKIPS, selected ? "1" : "0");
    SysRef.heroExpdField.finishAtStart = selected;
  }

  // ---- what it shows

  private renderRewards(): void {
    const { id, subId, pos } = this._foe!;
    const row = QueryTools.findTpl(id, "mydb_Expedition_tbl");
    // Whatever isn't MOB, a stage without data included, gets the elite rewards.
    const isOrdinary = SysRef.heroExpdManager.getStageData(subId, pos)?.nType === HExpdStageType.MOB;
    // A truthy count selects the loop columns of the table, otherwise the plain ones are shown.
    // Without a row both are undefined and the list stays empty.
    const hasMore = SysRef.limitLoopExpedition?.getExtraNeedCountByExpedition();
    const plain = isOrdinary ? row?.mobRwd : row?.eliteRwd;
    const more = isOrdinary ? row?.mobRwdLoop : row?.eliteRwdLoop;
    fitRewards(this._ui.listRwd, ItemTool.splitAsItems(hasMore ? more : plain), MOST_REWARDS);
  }

  private renderFoe(): void {
    const { labTarName, labTarCP, imgTarZhenfa, listTarget } = this._ui;
    const { infos, szName, scoreVal, zhenfatype } = this._foe!;
    const cards: (Card | undefined)[] = [];
    // The place comes from the info itself, so the order of the infos doesn't matter.
    for (const info of infos) cards[foes[info.pos]] = makeFoe(info);
    // The array of cards has holes and may be too short. With a single foe at place 0 its length
    // is 3; walking over the table gives six entries, with just cell 2 filled.
    listTarget.array = Array.from(foes, (_, cell) => cards[cell]);
    labTarName.text = StrTools.cutSrvSuffix(szName);
    labTarCP.text = `战力 ${scoreVal}`;
    imgTarZhenfa.skin = CardCamp.getWordRes(zhenfatype);
  }

  private renderTeam(): void {
    const { labMyName, labMyCP, imgMyZhenfa, listMine } = this._ui;
    const { advFmtManager } = SysRef;
    const cards: (Card | undefined)[] = [];
    const team = advFmtManager.getCardsOfType(AdvFmtType.HERO_EXPEDITION, true);
    // Here the index in the team is the place, unlike with the foe, whose infos name theirs.
    for (const [place, card] of team.entries()) cards[mine[place]] = card;
    listMine.array = Array.from(mine, (_, cell) => cards[cell]);
    labMyName.text = StrTools.cutSrvSuffix(LoginInfo.loginRole);
    labMyCP.text = `战力 ${advFmtManager.getCP(AdvFmtType.HERO_EXPEDITION)}`;
    imgMyZhenfa.skin = CardCamp.getWordRes(advFmtManager.getZhenfa(AdvFmtType.HERO_EXPEDITION));
  }

  // ---- clicks

  override mouse_click({ target }: ClickEvent): void {
    const { btnChallenge, btnFormat } = this._ui;
    if (target === btnChallenge) this.challenge();
    else if (target === btnFormat)
      SysRef.advFmtManager.open4Fmt(AdvFmtType.HERO_EXPEDITION, SysRef.heroExpdManager.cardVec, () => this.challenge());
  }

  private challenge(): void {
    // Read at the time of the call: when the line-up screen calls back, the challenge goes to the
    // foe that the panel holds then.
    const { subId, pos } = this._foe!;
    SysRef.heroExpdManager.sendMove2(subId, pos);
  }
}

/** A foe has no id of his own here, so that nobody takes him for one of the player's heroes. */
function makeFoe({ _info: hero, nowHP: hpnow, maxHP: hpMax }: netData.stExpeditionAdversarySimpleInfo): Card {
  const { cardid, cardlev: lev, cardqualev: insqua, startask: task } = hero!;
  const card = new Card({ cardid, lev, insqua, task });
  // The health is renamed to the fields that cards use, and the server's hero is kept because
  // HExpdTargetGrid needs it for the viewer.
  card.ext = { hero: hero!, hpnow, hpMax, hireOnlyId: 0 };
  return card;
}
