/*
 * Runs the page of the koi lottery. What it shows comes from two sides: messages bring the times
 * of the activity and the purchases of the player, and a web service brings the running round with
 * its numbers. Each answer is stored in the fields and then drawn, `refreshPanel` for the packs
 * and texts and `showDraw` for the countdown, so the answers may come in any order. The service is
 * asked on opening and once more a little later.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { countDown, fromNow, stopCountDown } from "#sys/Managers/Others/countDown";
import { provideManager } from "#sys/SysRef";
import { xianshizi6UI } from "#ui/xianshizi6UI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { leftText, linesOf, showRewards, timeLeft } from "../details";
import type { KoiPack } from "./KoiCell";
import { KoiLotteryNames } from "./KoiLotteryNames";
import { KoiWatchRewards } from "./KoiWatchRewards";
import { askService, KOI, placesFor, rules } from "./koi";

const ROUNDS = 7;
/** How long after its day has begun a round is drawn. */
const DRAW = 22 * inSeconds.hour;
/** The service may not have counted the last numbers yet. */
const ASK_AGAIN = 3000;

/** What each pack looks like. */
const looks = [
  { img: "ui/huodong/icon_10029.png", bg: "ui/baseUI/icon3.png" },
  { img: "ui/huodong/icon_10028.png", bg: "ui/baseUI/icon4.png" },
  { img: "ui/huodong/icon_10027.png", bg: "ui/baseUI/icon5.png" },
];
const grey = "#C5C5C5";
const green = "#50bc83";

/** A text of which every second part is a number. */
const tell = (...parts: readonly (string | number)[]): string =>
  parts.map((part, index) => RTTool.cStr(part, index % 2 ? green : grey, 24)).join("");

/**
 * The answer of the service: `layer` is the round from 1, `sumval` the numbers of all and `val`
 * those of the player. Missing numbers count as 0.
 */
interface Round {
  layer: number;
  sumval?: number;
  val?: number;
}

/** A lottery for the whole server: packs bring numbers, and each evening some of these win. */
export class KoiManager extends ActFrameManager<xianshizi6UI> {
  protected override readonly homePlace = 7;

  /** The round that runs, from 0. */
  private _round = 0;
  /**
   * Needed beside `_round`, which stays on the last round when all are over.
   */
  private _isEnd = false;
  /** The numbers that all have bought, and the player's own. */
  private _sold = 0;
  private _own = 0;
  /**
   * Times bought by the id of the pack; one that is missing hasn't been bought.
   */
  private readonly _bought = new Map<number, number>();
  /**
   * Until this has come, `showDraw` does nothing.
   */
  private _details?: netData.stQueryDetailOAInfo_RET;

  constructor() {
    super(xianshizi6UI, "xianshizi6", "huodong.json");
  }

  protected override readonly hears = hearing({
    // The times and the two kinds of purchase news: one message lists many packs, the other brings
    // at most one, and both end in `countPacks`.
    [ActivityCmd.UPDATE_SUB_ACT]: info => this.learnTimes(info),
    [ActivityCmd.MSG_ALLCHARGE]: ({ infos }) => this.countPacks(infos),
    [ActivityCmd.MSG_CHARGE]: ({ packinfo }) => this.countPacks(packinfo ? [packinfo] : []),
  });

  override get MainID(): readonly number[] {
    return [ActivityType.KOI];
  }

  override get ButtonID(): number {
    return BtnID.KOI;
  }

  override get RdType(): number {
    return RDType.KOI;
  }

  // ---- opening

  override afterOpen(): void {
    RDBinder.sendTip(this, this.RdType, false);
    super.afterOpen();
    // Draws what is already known, so that the page isn't empty until the answers come.
    this.refreshPanel();
    this.askRound();
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: ActivityType.KOI, subid: KOI });
    timer.once(ASK_AGAIN, this, this.askRound);
  }

  override afterClose(): void {
    super.afterClose();
    // Names the same owner and method as the `once` in `afterOpen`, which is how the timer finds
    // what to drop.
    timer.clear(this, this.askRound);
  }

  private askRound(): void {
    if (!this.isOpen) return;
    askService<Round[]>("/getInfo/AllKoiFishLayerRet.php", "暂无中奖信息", ([round]) => {
      // The page may have been closed since the question was sent, and the list may be empty.
      if (round && this.isOpen) this.learnRound(round);
    });
  }

  private learnRound({ layer, sumval = 0, val = 0 }: Round): void {
    this._isEnd = layer > ROUNDS;
    // Kept within 0 to 6, as it picks a line of the rewards: layer 0 gives 0, layer 3 gives 2, and
    // layer 8 gives 6 with `_isEnd` set.
    this._round = Math.min(Math.max(layer, 1), ROUNDS) - 1;
    this._sold = sumval;
    this._own = val;
    this.refreshPanel();
    // the draw belongs to the round that runs
    this.showDraw();
  }

  // ---- packs

  private countPacks(packs: readonly netData.pbLuaOARechargePack[]): void {
    // The messages carry totals, not additions, so a count replaces the old one. Packs that aren't
    // named keep theirs.
    for (const { rechargeindex, boughttimes } of packs) this._bought.set(rechargeindex, boughttimes);
    this.refreshPanel();
  }

  /**
   * At most three packs, one for each look, matched by their place in the table. With a limit of 5
   * and 2 bought, 3 are left; a negative limit means no limit, so there is no text and the pack
   * can be bought again and again.
   */
  private get packs(): KoiPack[] {
    return TplTable.getTbl("mydb_rmblibao_tbl")
      .getTplUnits({ mainID: KOI })
      .slice(0, looks.length)
      .map((tpl, place) => {
        const left = tpl.limitCnt - (this._bought.get(tpl.id) ?? 0);
        const isFree = tpl.limitCnt < 0;
        return { tpl, ...looks[place], canBuy: isFree || left > 0, desc: isFree ? "" : tell("限购", left, "次") };
      });
  }

  // ---- the screen

  private refreshPanel(): void {
    // Messages can arrive before the screen has been made.
    if (!this._ui) return;
    const { listGift, listRwd, selfDesc, lotteryDesc } = this._ui;
    listGift.array = this.packs;
    showRewards(listRwd, linesOf(KOI)[this._round].rwd0);
    selfDesc.html = tell("本轮已获得", this._own, "个号码");
    // `toNext` is how many numbers must still be sold for another place. Where it is 0 or missing,
    // that text goes before the one about the end.
    const { toNext } = placesFor(this._sold);
    lotteryDesc.html = !toNext
      ? tell("已开启所有中奖名额")
      : this._isEnd
        ? tell("抽奖已全部结束")
        : tell("全服再出售", toNext, "个号码可增加1个中奖名额");
  }

  private learnTimes(info: netData.stQueryDetailOAInfo_RET): void {
    // News of other activities, or with a code other than 0, is ignored; without a screen there is
    // nothing to draw the times on.
    if (info.mainid !== ActivityType.KOI || info.thecode || !this._ui) return;
    this._details = info;
    this.Time = timeLeft(info);
    this.showDraw();
  }

  /** Counts down to the draw of the round that runs. */
  private showDraw(): void {
    if (!this._details) return;
    const { txtRewardTime, selfDesc } = this._ui;
    const { begintime } = this._details;
    // In seconds. Round 2 is the third day, so its draw comes 2 × 24 + 22 = 70 hours after the
    // beginning.
    const left = begintime + this._round * inSeconds.day + DRAW - fromNow(0);
    const isDrawn = left <= 0;
    // The player's numbers stay in view until the last round has been drawn.
    selfDesc.visible = !isDrawn || this._round < ROUNDS - 1;
    if (!isDrawn) return countDown(txtRewardTime, fromNow(left), rest => (rest ? leftText(rest) : "本轮已开奖"));
    // Stopped before the text is set, or a countdown still running would write over it.
    stopCountDown(txtRewardTime);
    txtRewardTime.text = "本轮已开奖";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnIntro, lotteryNames, imgWatchReward } = this._ui;
    if (target === btnIntro) IntroPanel.getMe().showIntro(rules);
    // The window gets the state known here and doesn't ask for the round itself.
    if (target === lotteryNames) KoiLotteryNames.getMe().open(this._sold, this._round);
    if (target === imgWatchReward) KoiWatchRewards.getMe().openMe();
  }
}

// Importing this module is what makes `SysRef.koiManager` available.
provideManager("koiManager", KoiManager);
