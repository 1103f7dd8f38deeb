import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { inMs } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { hasLeft } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { vedioUI } from "#ui/vedioUI";
import { ChlgBookRecsTip } from "../chlgBook/ChlgBookRecsTip";
import type { FightRecord } from "../combat/FightRecord";
import { CombatStatisticsPanel } from "../combat/statistics/CombatStatisticsPanel";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { FightType } from "./FightType";
import { MyCollectPanel } from "./MyCollectPanel";
import { OperType } from "./OperType";
import { ShareMenu } from "./ShareMenu";
import type { ListedFight } from "./VideoBox";
import { VideoCmd } from "./VideoCmd";
import { ALL, VideoOperType } from "./VideoOperType";
import { VideoTpl } from "./VideoTpl";

type Fight = netData.pbFightBriefing;
type Replay = Omit<netData.pbFightRecordReplay, "fightrecord"> & { fightrecord: FightRecord };

/** In place of a kind: what the player has collected. */
const COLLECTION = -2;
const FILTER_HEIGHT = 36;

/** Kinds of battles that play as if the fight were the player's own, and bring him back to where he asked for it. */
const returning: readonly number[] = [
  ...[OperType.CHAT, OperType.KINGROAD, OperType.CHLGBOOK],
  ...[OperType.LADDER, OperType.CS_CHAPION],
];

/** Fetches the records of old fights for all who show them, and shows in its hall what everybody has fought. */
export class VideoManager extends ManagerBase<vedioUI> {
  protected override readonly keepsOthers = true;

  /** The fights of the chosen tab, the newest first, and their kind. */
  private _video: readonly Fight[] = [];
  private _type: number = FightType.HOT;
  private _collect: Fight[] = [];
  /** The numbers of the fights that the player has liked today, and how many likes that took. */
  private _likes: readonly number[] = [];
  private _likeCount = 0;
  /** The parts of the tab's filter. */
  private _filter: readonly string[] = [];
  private _menu!: ShareMenu;
  /** The moment when the player has shared something here last. */
  private _lastTime = Number.NEGATIVE_INFINITY;
  /** Where the last replay was asked for, a value of `OperType`. */
  private _operType: number = OperType.STATUS;
  private _waitRet = false;

  /** What the player opens again after a battle that was asked for there. */
  private readonly _origins: { readonly [operType: number]: () => void } = {
    [OperType.VIDEO]: () => this.openMe(),
    [OperType.CHAT]: () => SysRef.chatManager.reopen(),
    [OperType.KINGROAD]: () => SysRef.krManager.openMe(),
    [OperType.CHLGBOOK]: () => {
      SysRef.chlgBookManager.openMe();
      ChlgBookRecsTip.getMe().openMe();
    },
    [OperType.LADDER]: () => SysRef.ladderManager.openMe(),
    [OperType.CS_CHAPION]: () => SysRef.csChapion?.openMe(),
  };

  constructor() {
    super(vedioUI, "vedio", "vedio.json");
  }

  protected override readonly hears = hearing({
    [VideoCmd.MSG_VIDEO]: list => this.updateVideo(list),
    [VideoCmd.RET_REPLAY]: replay => this.play(replay as never),
    [VideoCmd.RET_OPER]: result => this.handleRet(result),
    [VideoCmd.MSG_LIKE]: ({ recordindexs }) => this.updateLikes(recordindexs),
    [DAY_CHANGED]: () => this.updateLikes([]),
    [BASE_LOADED]: () => this.checkTip(),
    [UINotice.VIDEO_LIKE]: ({ finalValue }: { finalValue: number }) => {
      this._likeCount = finalValue;
      this.checkTip();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_vedio_tbl", VideoTpl);
  }

  private checkTip(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.VIDEO);
    RDBinder.sendTip(this, RDType.VIDEO, isOpen && this.canLike(false));
  }

  // ---- replays for everybody

  /** Asks for a fight of a `FightType`; `operType` says where. */
  replay(fightresulttype: number, recordindex: number, operType: number): void {
    this._waitRet = true;
    this._operType = operType;
    this.operate(VideoOperType.REQ_REPLAY, { fightresulttype, recordindex });
  }

  private play({ recordindex, errcode, forcereplay, fightrecord }: Replay): void {
    if (!this.isOpen && !this._waitRet && !forcereplay) return;
    this._waitRet = false;
    if (errcode || hasLeft()) return;
    const { combatChlgManager } = SysRef;
    const { _operType: operType } = this;
    if (forcereplay) return combatChlgManager.handleChlgCombat(fightrecord, true);
    if (operType === OperType.STATUS) return CombatStatisticsPanel.getMe().showStatistics(fightrecord);
    if (operType === OperType.VIDEO) this.count(recordindex, "replaycount");
    const returns = returning.includes(operType);
    const video = returns || operType === OperType.VIDEO ? operType : 0;
    combatChlgManager.handleChlgCombat(fightrecord, !returns, video);
  }

  /** Asks for a fight that a feature keeps; the arena plays it as soon as it comes. */
  watch(index: number): void {
    this.sendRpcNotice(VideoCmd.REQ_RECORD, { index });
  }

  /** A battle has ended that was asked for somewhere. */
  handleVideo(operType: number): void {
    const open = this._origins[operType];
    if (!open) return;
    SysRef.funEntranceManager.changeUI2HomeMode();
    open();
  }

  // ---- what can be done with a fight

  private operate(opttype: number, more: netData.Request<"2.70">): void {
    this.sendRpcNotice(VideoCmd.REQ_OPER, { opttype, ...more });
  }

  /** Whether the player has a like left today; unless told otherwise he hears that he hasn't. */
  canLike(tells = true): boolean {
    const isLeft = this._likeCount < QueryTools.getConstant(constants.DAILY_LIKES);
    if (!isLeft && tells) SendMsgTools.message("没有点赞次数");
    return isLeft;
  }

  hasLike(recordindex: number): boolean {
    return this._likes.includes(recordindex);
  }

  hasCollect(recordindex: number): boolean {
    return this._collect.some(({ fightindex }) => fightindex === recordindex);
  }

  get canCollect(): boolean {
    const isRoom = this._collect.length < QueryTools.getConstant(constants.COLLECTED_FIGHTS);
    if (!isRoom) SendMsgTools.message("收藏上限");
    return isRoom;
  }

  like({ resulttype: fightresulttype, fightindex: recordindex }: Fight): void {
    if (this.canLike()) this.operate(VideoOperType.REQ_LIKE, { fightresulttype, recordindex });
  }

  /** Collects a fight, or puts it back. */
  collect({ resulttype: fightresulttype, fightindex: recordindex }: Fight): void {
    const isMine = this.hasCollect(recordindex);
    if (!isMine && !this.canCollect) return;
    this.operate(isMine ? VideoOperType.REQ_CANCEL : VideoOperType.REQ_COLLECT, { fightresulttype, recordindex });
  }

  share({ resulttype, fightindex, leftPlayer, rightPlayer }: Fight, chattype: number): void {
    const strvsinfo = `录像馆${leftPlayer?.name}vs${rightPlayer?.name}`;
    const fight = { fightresulttype: resulttype, recordindex: fightindex };
    this.operate(VideoOperType.REQ_SHARE, { ...fight, chattype, strvsinfo });
  }

  /** From the hall, something can be shared only now and then. */
  private shareVideo(fight: Fight, channel: number): void {
    if (timer.now - this._lastTime < QueryTools.getConstant(constants.SHARE_PAUSE) * inMs.second)
      return SendMsgTools.message("操作太过频繁，请稍后再试");
    this._lastTime = timer.now;
    this._menu.close();
    this.share(fight, channel);
  }

  // ---- what the server tells

  private updateVideo({ fightresulttype, infos }: netData.pbGetFightBriefingCache): void {
    if (fightresulttype === COLLECTION) {
      this._collect = infos;
      return this.redraw();
    }
    this._type = fightresulttype;
    this._video = infos.toSorted(newestFirst);
    if (this.isOpen) this.chooseFilter(0);
  }

  private updateLikes(likes: readonly number[]): void {
    this._likes = likes;
    this.redraw();
  }

  private handleRet({ errcode, opttype, recordindex, briefinginfo }: netData.pbFightRecordOptRet): void {
    // a replay that was refused doesn't come any more: the next one belongs to whoever has asked for it
    if (opttype === VideoOperType.REQ_REPLAY) this._waitRet = false;
    if (errcode) return SendMsgTools.msgByOper(VideoCmd.RET_OPER, errcode);
    if (opttype === VideoOperType.REQ_SHARE) this.count(recordindex, "sharecount");
    if (opttype === VideoOperType.REQ_LIKE) this.count(recordindex, "thumbupcount");
    if (opttype === VideoOperType.REQ_COLLECT) {
      const fight = briefinginfo ?? this._video.find(({ fightindex }) => fightindex === recordindex);
      if (fight) this._collect.push(fight);
      SendMsgTools.message("收藏成功");
    }
    if (opttype === VideoOperType.REQ_CANCEL) {
      this._collect = this._collect.filter(({ fightindex }) => fightindex !== recordindex);
      SendMsgTools.message("取消收藏成功");
    }
    this.redraw();
  }

  /** Somebody has done something with a fight once more, wherever it is listed. */
  private count(recordindex: number, what: "replaycount" | "sharecount" | "thumbupcount"): void {
    for (const fight of new Set([...this._video, ...this._collect]))
      if (fight.fightindex === recordindex) fight[what]++;
  }

  // ---- the hall

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.VIDEO);
  }

  private get rows(): readonly TplRows["mydb_vedio_tbl"][] {
    return TplTable.getTbl("mydb_vedio_tbl").getTplUnits();
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UITools.bindListScrollTip(ui.listVideo, ui.imgNext);
    this._menu = new ShareMenu(ui, (fight, channel) => this.shareVideo(fight, channel));
    ui.tabVideo.selectHandler = () => this.selectChange();
    ui.listCon.selectEnable = true;
    ui.listCon.on("change", this, this.conChange);
  }

  override afterOpen(): void {
    this.selectChange();
  }

  /** Another tab: its filter, and its fights as they are now. */
  private selectChange(): void {
    const row = this.rows[this._ui.tabVideo.selectedIndex];
    this._menu.close();
    this.setCon(row);
    this.operate(VideoOperType.REQ_INFO, { fightresulttype: row.type });
  }

  private setCon({ con, type }: TplRows["mydb_vedio_tbl"]): void {
    const { listCon, imgProvince } = this._ui;
    this._filter = con.split("|");
    const last = this._filter.length - 1;
    listCon.array = this._filter.map((part, index) => ({
      text: VideoOperType.getDesc(type, part),
      line: { visible: index < last },
    }));
    imgProvince.height = this._filter.length * (FILTER_HEIGHT + listCon.spaceY) - listCon.spaceY;
    this.chooseFilter(0);
  }

  private chooseFilter(index: number): void {
    const { listCon } = this._ui;
    if (listCon.selectedIndex === index) this.conChange();
    else listCon.selectedIndex = index;
  }

  private conChange(): void {
    const { listCon, labCon, imgProvince } = this._ui;
    const chosen = listCon.array[listCon.selectedIndex] as { text: string } | undefined;
    if (!chosen) return;
    labCon.text = chosen.text;
    imgProvince.visible = false;
    this.renderPanel();
  }

  /** Fights as a list shows them next; its menu offers where they can be shared. */
  listFights(fights: readonly Fight[], menu: ShareMenu): ListedFight[] {
    const calls = this._type === FightType.HOT && menu === this._menu && this.canLike(false);
    const sorted = fights.toSorted(newestFirst);
    menu.follow(sorted);
    return sorted.map(fight => {
      const hasLike = this.hasLike(fight.fightindex);
      return { fight, hasLike, tip: calls && !hasLike, showShare: one => menu.show(one) };
    });
  }

  private renderPanel(): void {
    const { listCon, listVideo } = this._ui;
    const part = this._filter[listCon.selectedIndex];
    const fights = this._video.filter(fight => part === ALL || isWanted(fight, part));
    listVideo.array = this.listFights(fights, this._menu);
  }

  /** Something about the fights that are shown has changed. */
  private redraw(): void {
    if (this.isOpen) this.renderPanel();
    MyCollectPanel.getMe().showMe(this._collect, true);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnChoose, btnCollect, imgProvince } = this._ui;
    if (target === btnChoose) imgProvince.visible = true;
    else if (!imgProvince.contains(target)) imgProvince.visible = false;
    if (target === btnCollect) MyCollectPanel.getMe().showMe(this._collect);
    this._menu.clicked(target);
  }
}

const newestFirst = (one: Fight, other: Fight): number => other.timetick - one.timetick;

/** Whether a fight passes a part of the filter, by what matters in its kind. */
function isWanted({ resulttype, championleagueperiod, leftPlayer, rightPlayer }: Fight, part: string): boolean {
  const [from, to] = part.split("_").map(Number);
  const players = [leftPlayer, rightPlayer].flatMap(player => player ?? []);
  const isWithin = (value: number): boolean => from <= value && value <= to;
  if (resulttype === FightType.ARENA)
    return players.some(({ racerank }) => (to ? isWithin(racerank) : !racerank || racerank > from));
  if (resulttype === FightType.FIGHT) return players.some(({ level }) => (to ? isWithin(level) : level >= from));
  return resulttype !== FightType.CHAPION || championleagueperiod === from;
}

provideManager("videoManager", VideoManager);
