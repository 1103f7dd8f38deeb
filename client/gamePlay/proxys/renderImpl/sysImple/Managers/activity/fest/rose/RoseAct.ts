import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { ROSE_EVENT, readMoment, roseRankings } from "#client/gamePlay/rules/roses";
import type { ClickEvent } from "#engine/ClickEvent";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { provideManager, SysRef } from "#sys/SysRef";
import { huodongzi10UI } from "#ui/huodongzi10UI";
import { FeatureTool } from "../../../feature/FeatureTool";
import { ItemCmd } from "../../../item/ItemCmd";
import { hearing, ManagerBase } from "../../../ManagerBase";
import { tellAtHome } from "../../../Others/atHome";
import { countDown } from "../../../Others/countDown";
import { placesOf } from "../../../rank/places";
import { RankCmd } from "../../../rank/RankCmd";
import type { RankRow } from "../../../rank/RankRow";
import { ActivityType } from "../../ActivityType";
import { ActivityCmd } from "../../cmd/ActivityCmd";
import { RoseBackTip } from "./RoseBackTip";
import { RoseCmd } from "./RoseCmd";
import { RoseRwdPanel } from "./RoseRwdPanel";
import { countRoses } from "./roses";

const RULES = 1111;

/** Where a ranking is shown, with the player's own place below it. */
interface Board {
  list: List;
  name: Label;
  rank: Label;
  value: Label;
  icon: IconApe;
  border: IconApe;
}

/**
 * The event in which players of all servers give each other roses: who is loved best, and who has given most. The first hub of
 * festivals has a tab for it while it runs.
 */
export class RoseAct extends ManagerBase<huodongzi10UI> {
  protected override readonly rules = RULES;
  /** The event, while it runs. */
  private _info?: netData.pbCrossOAInfoDetail;
  /** The player's places among those who have got roses, and among those who have given some. */
  private _myRank1?: RankRow;
  private _myRank2?: RankRow;
  /** Roses that others have sent and of which the player hasn't heard yet. */
  private _gifts: netData.pb520GotMeili[] = [];

  protected override readonly hears = hearing({
    [ActivityCmd.MSG_CROSS_ACT]: info => this.updateInfo(info),
    [RankCmd.RET_RANK_INFO]: ranking => this.updateRank(ranking),
    [RoseCmd.RET_USE_ROSE]: ({ thecode }) => this.handleSent(thecode),
    [RoseCmd.MSG_GET_ROSE]: gift => this.keepGift(gift),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.showTip(),
    [DAY_CHANGED]: () => this.closeMe(),
    // answers may have been lost with the connection
    [SERVER_READY]: () => this.isOpen && this.askRankings(),
  });

  constructor() {
    super(huodongzi10UI, undefined, "", false);
  }

  /** Which of its seasons runs, 0 for none. */
  get version(): number {
    return this._info?.ver ?? 0;
  }

  get actType(): number {
    return ROSE_EVENT;
  }

  private updateInfo({ infos }: netData.pbCrossOAInfo): void {
    this._info = infos.find(({ oatype }) => oatype === this.actType);
  }

  // ---- the dot

  /** The player has roses to give. */
  checkTip(): boolean {
    return countRoses() > 0;
  }

  private showTip(): void {
    if (this.version) SysRef.festActManager?.updateSubActTip(ActivityType.FEST, 0, this.checkTip());
  }

  // ---- the page

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: SysRef.festActManager.boxContent });
    this._ui.tabType.selectHandler = index => this.onSelect(index);
  }

  override afterOpen(): void {
    this._ui.tabType.selectedIndex = 0;
    this.onSelect(0);
    this.renderPanel();
  }

  private onSelect(tab: number): void {
    const { box1, box2 } = this._ui;
    box1.visible = tab === 0;
    box2.visible = tab === 1;
  }

  private renderPanel(): void {
    this.askRankings();
    const season = TplTable.getTbl("mydb_kuafuhuodong_tbl").getTplInfo(this.actType)?.[this.version];
    if (season) countDown(this._ui.labTickAct, readMoment(season.end), left => this.loop(left));
  }

  private askRankings(): void {
    for (const _type of [roseRankings.received, roseRankings.given])
      this.sendRpcNotice(RankCmd.REQ_RANK_INFO, { _type });
  }

  /** Runs each second with those that are left, 0 at the end. */
  private loop(left: number): void {
    const { labTickAct } = this._ui;
    labTickAct.state = left >= inSeconds.minute;
    labTickAct.text = left ? formatDuration(left) : "已结束";
  }

  // ---- rankings

  /** The player's place: 1 among those who have got roses, 2 among those who have given some. */
  getMyRank(type: number): RankRow | undefined {
    return type === 1 ? this._myRank1 : type === 2 ? this._myRank2 : undefined;
  }

  private updateRank(ranking: netData.stQueryRank_Ret): void {
    if (!this._ui) return;
    if (ranking._type === roseRankings.received) this.renderMlRank(ranking);
    if (ranking._type === roseRankings.given) this.renderRoseRank(ranking);
  }

  private renderMlRank(ranking: netData.stQueryRank_Ret): void {
    const {
      listRank: list,
      myClanName: name,
      myClanRank: rank,
      labMyVal: value,
      imgMyicon: icon,
      imgBorder,
    } = this._ui;
    const board = { list, name, rank, value, icon, border: imgBorder };
    this._myRank1 = showRanking(ranking, ranking.mymeilivalue, board);
  }

  private renderRoseRank(ranking: netData.stQueryRank_Ret): void {
    const {
      listRank2: list,
      labName2: name,
      labRank2: rank,
      lanMyval2: value,
      imgMyIcon2: icon,
      imgBorder2,
    } = this._ui;
    const board = { list, name, rank, value, icon, border: imgBorder2 };
    this._myRank2 = showRanking(ranking, ranking.myflowervalue, board);
  }

  private keepGift(gift: netData.pb520GotMeili): void {
    this._gifts.push(gift);
    tellAtHome(`roses${world.data.srvSysSec}`, () => this.showGifts());
  }

  /** One window tells of all that has come until the player is at home. */
  private showGifts(): boolean {
    const gifts = this._gifts.splice(0);
    const last = gifts.at(-1);
    if (!last) return false;
    const num = gifts.reduce((sum, gift) => sum + gift.num, 0);
    const givers = new Set(gifts.map(({ whosend }) => whosend)).size;
    RoseBackTip.getMe().open({ ...last, num, sender: givers > 1 ? `${last.sender}等${givers}人` : last.sender });
    return true;
  }

  private handleSent(code: number): void {
    SendMsgTools.msgByOper(RoseCmd.RET_USE_ROSE, code);
    if (this.isOpen) this.askRankings();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRwd, tabType } = this._ui;
    const type = tabType.selectedIndex + 1;
    if (target === btnRwd) RoseRwdPanel.getMe().open({ type, myRank: this.getMyRank(type) });
  }
}

/** Shows a ranking and the player's own place, and gives that; `myValue` stands for one who isn't listed. */
function showRanking(ranking: netData.stQueryRank_Ret, myValue: number, board: Board): RankRow | undefined {
  const places = placesOf(ranking);
  const mine = places.find(({ guid }) => guid === world.data.OnlyId);
  board.list.array = places;
  board.name.text = MyLogicData.name;
  board.rank.text = mine?.rank ?? "未上榜";
  board.value.text = mine?.dwValue ?? myValue;
  board.icon.resID = SexType.getMyIcon();
  FeatureTool.setCosPortBorder(board.border, 0, 0, true);
  return mine;
}

provideManager("roseAct", RoseAct);
