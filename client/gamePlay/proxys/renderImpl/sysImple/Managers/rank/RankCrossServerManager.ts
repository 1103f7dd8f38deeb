/*
 * Asks for three rankings across servers, one for each tab, and shows the chosen one with its top
 * places and the player's own line. Choosing a tab sends the request and draws at once what the
 * last answer left. The answer then replaces that tab's data and draws again. One number,
 * _rankType, picks the request, the data, the boxes and the own line, so all those arrays must
 * keep the same order: guilds, players, ladder.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { isSameName } from "#client/game/acg/render/sysTools/utils/names";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { Label } from "#engine/text/Label";
import { stQueryReturnCrossSvrRank } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { paihang2UI } from "#ui/paihang2UI";
import { MyClanData } from "../clan/MyClanData";
import { FeatureTool } from "../feature/FeatureTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { CrossServerRankTpl } from "./CrossServerRankTpl";
import { type CrossRanking, readClans, readLadder, readPowers } from "./crossServer";
import { isMine } from "./places";
import type { ClanRow } from "./RankClanCell";
import { RankCrossServerCmd } from "./RankCrossServerCmd";

const { ERT_CLAN, ERT_SCORE, ERT_CRSTT } = stQueryReturnCrossSvrRank;

/** What each tab asks for: guilds, players and the ladder. */
const requests = [ERT_CLAN, ERT_SCORE, ERT_CRSTT];

const UNRANKED = "未上榜";
/**
 * All three rankings start with this one object, so it must not be changed in place.
 */
const nobody: CrossRanking<never> = { places: [], tops: [] };

/** The rankings of all servers: guilds, players, and the ladder. */
export class RankCrossServerManager extends ManagerBase<paihang2UI> {
  private _rankType = 0;
  private _clanData: CrossRanking<ClanRow> = nobody;
  private _scoreData: CrossRanking = nobody;
  private _ladderData: CrossRanking = nobody;

  /**
   * Each answer goes into its own field. One that arrives after the player has changed tabs is
   * kept for later and doesn't disturb the tab on show.
   */
  protected override readonly hears = hearing({
    [RankCrossServerCmd.RET_CLAN_CS]: guilds => {
      this._clanData = readClans(guilds);
      this.render();
    },
    [RankCrossServerCmd.RET_SCROE_INFO_CS]: players => {
      this._scoreData = readPowers(players);
      this.render();
    },
    [RankCrossServerCmd.RET_LADDER_CS_INFO]: places => {
      this._ladderData = readLadder(places);
      this.render();
    },
  });

  constructor() {
    super(paihang2UI);
  }

  override initManager(): void {
    this.registerTplParser("mydb_CrossSvr_veKar", CrossServerRankTpl);
  }

  /** Opens the guilds (0), the players (1) or the ladder (2). */
  openWithIndex(rankType: number): void {
    // Set before opening, because afterOpen takes the tab from here.
    this._rankType = rankType;
    this.openMe();
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.rankentranManager);
    this._ui.tabRank2.selectHandler = index => this.select(index);
  }

  override afterOpen(): void {
    const { tabRank2 } = this._ui;
    // Setting a tab to the index it already has is no change, so select is called directly to ask
    // again. Otherwise the assignment leads to select through selectHandler.
    if (tabRank2.selectedIndex === this._rankType) this.select(this._rankType);
    else tabRank2.selectedIndex = this._rankType;
  }

  private select(rankType: number): void {
    this._rankType = rankType;
    this.sendRpcNotice(RankCrossServerCmd.REQ_RANK_CS_INFO, { rankType: requests[rankType] });
    // Draws the data already held, so the tab isn't blank or wrong while the answer is on its way.
    this.render();
  }

  private render(): void {
    // Answers can arrive while the panel is closed. Their data is stored by then, and select draws
    // it at the next opening.
    if (!this.isOpen) return;
    const { ClanList, ScoreList, LadderList, listRank, ListScore, ListLadder, box0, box1, box2 } = this._ui;
    const data = [this._clanData, this._scoreData, this._ladderData][this._rankType];
    [ClanList, ScoreList, LadderList].forEach((box, index) => {
      box.visible = index === this._rankType;
    });
    [listRank, ListScore, ListLadder][this._rankType].array = data.places;
    // Where there are fewer than three top places, the box gets undefined and so loses its former
    // holder.
    for (const [index, box] of [box0, box1, box2].entries()) box.dataSource = data.tops[index];
    const showMine = [this.showMyClan, this.showMyPower, this.showMyLadder][this._rankType];
    // A method taken out of an array has lost its object, so this is handed over.
    showMine.call(this);
  }

  // ---- the player's own line

  private showMyClan(): void {
    const { myClanRank, myClanLevel, myClanName, myClanMember, myClanScore } = this._ui;
    const { ClanName: name, clanLev, nowNum, maxNum, CP } = MyClanData;
    myClanName.text = name || "未加入公会";
    myClanLevel.text = clanLev;
    myClanMember.text = name ? `${nowNum}/${maxNum}` : "0";
    myClanScore.text = StrTools.getCurrencyStr(CP);
    // The strengths as listed, against which the guild's present strength is held; the last one is
    // the bar for being ranked.
    const values = this._clanData.places.map(({ baseInfo }) => baseInfo!.scoreVal);
    const place = this._clanData.places.findIndex(({ baseInfo }) => isSameName(baseInfo!.strClanName, name));
    myClanRank.text = placeText(place, values, CP);
  }

  private showMyPower(): void {
    const { imgMyIcon, imgMyBorder, labRank, labVal, labMyName } = this._ui;
    const { places } = this._scoreData;
    const power = MyLogicData.getCP();
    showMe(imgMyIcon, imgMyBorder, labMyName);
    labVal.text = StrTools.getCurrencyStr(power);
    const place = places.findIndex(isMine);
    // With listed powers 900, 700 and 500, the player found second and with 650 now, the text is
    // 2. With 400 now he is below the last, and the text says unranked. In an empty list the index
    // is -1, which is tested first, so the missing last value isn't compared.
    labRank.text = placeText(
      place,
      places.map(({ val1 = 0 }) => val1),
      power,
    );
  }

  private showMyLadder(): void {
    const { imgMyIcon2, imgMyBorder2, selfRank, selfScore, selfName } = this._ui;
    showMe(imgMyIcon2, imgMyBorder2, selfName);
    // The ladder's own line shows the guild in the place of a score, as the ladder's rows do.
    selfScore.text = MyClanData.ClanName || "未加入";
    // the list has the players' powers, with which his score can't be compared
    selfRank.text = this._ladderData.places.find(isMine)?.rank ?? UNRANKED;
  }
}

/** Whoever is below the last place isn't listed, whatever the list says. */
const placeText = (index: number, values: readonly number[], own: number): string | number =>
  index < 0 || own < values.at(-1)! ? UNRANKED : index + 1;

/**
 * Shared by the tabs of players and ladder, whose own lines have separate parts.
 */
function showMe(icon: IconApe, border: IconApe, name: Label): void {
  icon.resID = SexType.getMyIcon();
  FeatureTool.setCosPortBorder(border, 0, 0, true);
  name.text = SysRef.othersManager.getPlatformName(MyLogicData.name);
}

provideManager("rankCrossServerManager", RankCrossServerManager);
