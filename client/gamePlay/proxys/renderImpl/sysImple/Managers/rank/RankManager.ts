import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UINotice } from "#client/game/acg/render/UINotice";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { provideManager, SysRef } from "#sys/SysRef";
import { paihangUI } from "#ui/paihangUI";
import { CardInfo } from "../arena/CardInfo";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { placesOf, type RankingScreen, showPlaces } from "./places";
import { RankCmd } from "./RankCmd";
import type { RankRow } from "./RankRow";
import { RankTpl } from "./RankTpl";
import { RankType } from "./RankType";

const { CP, STAGE, LEVEL, ENDLESS, ARENA, WATER, FIRE, WIND, THUNDER, YIN, YANG } = RankType;

/** How far players have come, and how strong their heroes are. */
const [PROGRESS, HEROES] = [1, 2];
/** The rankings of both groups in the order of their tabs. */
const _rankTypes: { readonly [mainType: number]: readonly number[] } = {
  [PROGRESS]: [CP, STAGE, LEVEL, ENDLESS, ARENA],
  [HEROES]: [WATER, FIRE, WIND, THUNDER, YIN, YANG],
};

/** Rankings that other screens ask for. The tower of this one comes with its feature. */
const _extearRankTpye = new Set([ENDLESS, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22]);

const ARENA_LIST = "16.10";
const ASK_ARENA = "16.6";
const RANKING = 1;

/** The rankings of this server. */
export class RankManager extends ManagerBase<paihangUI> {
  private _mainType = PROGRESS;
  /** The ranking that is shown, or that the next opening shows. */
  private _openType: number = CP;
  /** The places of each ranking, as they were told last. */
  private readonly _rankings = new Map<number, RankRow[]>();
  private _dots = new Map<number, Container>();

  protected override readonly hears = hearing({
    [RankCmd.RET_RANK_INFO]: ranking => this.update(ranking),
    [RankCmd.RET_DEV_RANK]: hero => this.isOpen && showHero(hero),
    [ARENA_LIST]: ({ infos }) => this.keep(ARENA, infos as Partial<RankRow>[] as RankRow[]),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.render(),
    [UINotice.MASTER_ABILITY_CHANGE]: () => this.render(),
  });

  constructor() {
    super(paihangUI);
  }

  override initManager(): void {
    this.registerTplParser("mydb_paihangbang_tbl", RankTpl);
  }

  /** Others show these places too, and count on their numbers. */
  private update(answer: netData.stQueryRank_Ret): void {
    if (!answer.retmsgValid || _extearRankTpye.has(answer._type)) return;
    this._rankings.set(answer._type, placesOf(answer));
    if (answer._type === this._openType) this.render();
  }

  /** Places that come with their feature: they lack kind and number. */
  private keep(type: number, rows: readonly RankRow[]): void {
    const places = rows.map((row, index) => Object.assign(row, { type, rank: index + 1, szName: row.name }));
    this._rankings.set(type, places);
    if (type === this._openType) this.render();
  }

  // ---- opening

  /** Opens a ranking; for the arena its places may be there already. */
  openWithIndex(kind: number, arenaRows?: readonly RankRow[]): void {
    this._mainType = _rankTypes[HEROES].includes(kind) ? HEROES : PROGRESS;
    this._openType = kind;
    if (arenaRows) this.keep(ARENA, arenaRows);
    this.openMe();
  }

  /** Opens the first ranking of a group. */
  openByMainType(mainType: number): void {
    this.openWithIndex(_rankTypes[mainType][0]);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.RANK);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setFriend(this, SysRef.rankentranManager);
    this._dots = new Map([
      [CP, ui.imgTipCP],
      [STAGE, ui.imgTipStage],
      [LEVEL, ui.imgTipLevel],
      [WATER, ui.imgTipWater],
      [FIRE, ui.imgTipFire],
      [WIND, ui.imgTipWind],
      [THUNDER, ui.imgTipThunder],
      [YIN, ui.imgTipYin],
      [YANG, ui.imgTipYang],
    ]);
    for (const [mainType, tabs] of [ui.tabRank1, ui.tabRank2].entries())
      tabs.selectHandler = index => this.select(_rankTypes[mainType + 1][index]);
  }

  override afterOpen(): void {
    const { tabRank1, tabRank2, labMyName } = this._ui;
    SysRef.rankentranManager.sendRankRedHotMsg();
    const tabs = this._mainType === HEROES ? tabRank2 : tabRank1;
    tabRank1.visible = tabs === tabRank1;
    tabRank2.visible = tabs === tabRank2;
    labMyName.text = MyLogicData.name;
    const index = _rankTypes[this._mainType].indexOf(this._openType);
    if (tabs.selectedIndex === index) this.select(this._openType);
    else tabs.selectedIndex = index;
  }

  /** Shows a ranking as it was last, and asks how it is now. */
  private select(kind: number): void {
    this._openType = kind;
    if (kind === ENDLESS) this.keep(ENDLESS, SysRef.practiceTower?.TowerInfo ?? []);
    else if (kind !== ARENA) this.sendRpcNotice(RankCmd.REQ_RANK_INFO, { _type: kind });
    else if (SysRef.arenaManager) SysRef.sendRpcNotice(ASK_ARENA, { querytype: RANKING });
    this.render();
    this.screen.listRank.scrollBar.value = 0;
  }

  // ---- the screen

  private get screen(): RankingScreen {
    const { _ui: ui } = this;
    const { box0, box1, box2, imgMyIcon, imgMyBorder, labRank, labVal } = ui;
    const listRank = this._mainType === HEROES ? ui.listRank5 : ui.listRank;
    return { box0, box1, box2, imgMyIcon, imgMyBorder, labRank, labVal, listRank };
  }

  private render(): void {
    if (!this.isOpen) return;
    const { _openType: kind } = this;
    const { boxThree, boxFive, imgDesc, btnReward } = this._ui;
    boxThree.visible = this._mainType === PROGRESS;
    boxFive.visible = !boxThree.visible;
    const heading = RankType.getRankImgDescByType(kind);
    imgDesc.skin = heading && getFullResUrl("uiACBase", heading);
    btnReward.visible = kind !== ARENA && this.milestones !== -1;
    showPlaces(this.screen, this._rankings.get(kind) ?? [], myValue(kind));
    if (kind === ARENA) this.showArenaPlace();
    this.syncRankRedHotByType();
  }

  /** The arena tells the player's place also when it isn't listed. */
  private showArenaPlace(): void {
    const { rankindex = -1, racepoint = 0 } = SysRef.arenaManager?.arenaInfo ?? {};
    this._ui.labRank.text = rankindex >= 0 ? rankindex : "未上榜";
    this._ui.labVal.text = `${racepoint}积分`;
  }

  /** The kind of the milestones that belong to the shown ranking; -1 for none. */
  private get milestones(): number {
    return RankType.getAchTypeByRankType(this._openType);
  }

  /** Shows at which rankings milestones can be claimed. */
  syncRankRedHotByType(): void {
    if (!this._ui) return;
    const claimable = SysRef.rankentranManager.getRankTypeArr;
    for (const [kind, dot] of this._dots) dot.visible = claimable.has(kind);
    this._ui.imgTipRwd.visible = claimable.has(this._openType);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnReward } = this._ui;
    if (target === btnReward) SysRef.rankRewardManager.openWithType(this.milestones);
  }
}

/** What a player has reached who isn't listed. */
const myValue = (kind: number): string =>
  kind === ENDLESS ? `${SysRef.practiceTower?.myInfo?.topfloor ?? 0}层` : RankType.getRankValue(kind);

/** Shows somebody's best hero, whom the player has pressed. */
function showHero({ info, userOnlyId: onlyId }: netData.stReturnCampHeroRankTopData): void {
  if (!info) return;
  const tpl = QueryTools.getTpl(info.cardid, "mydb_cardobj_tbl");
  CardInfo.getMe().showCard({ display: info, onlyId, tpl });
}

provideManager("rankManager", RankManager);
