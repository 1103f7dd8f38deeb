/*
 * Lists the fights of one recorded challenge with its score. `renderInfo` asks for each replay
 * that isn't known yet, `learn` stores the answers one by one, and `renderFights` fills the list
 * only once all have come. Records stay in the map after closing, so opening the same challenge
 * again needs no new requests.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { kfltzhanbaoUI } from "#ui/kfltzhanbaoUI";
import type { FightRecord } from "../../combat/FightRecord";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { FightType } from "../../video/FightType";
import { VideoCmd } from "../../video/VideoCmd";
import { VideoOperType } from "../../video/VideoOperType";
import { findBot } from "./CSArenaBotTpl";
import type { RecordedFight } from "./RecordBox";

type Challenge = netData.pbLeiTaiFightRec;
type Replay = Omit<netData.pbFightRecordReplay, "fightrecord"> & { fightrecord: FightRecord };

const MOST_ROUNDS = 15;

/** The fights of a challenge, and how many each side has won. */
export class CSArenaRecTip extends TipsBase<kfltzhanbaoUI, Challenge> {
  /** The records that have come, by their numbers. */
  private readonly _fightInfo = new Map<number, FightRecord>();

  static readonly getMe = single(() => create(CSArenaRecTip, kfltzhanbaoUI));

  protected override readonly hears = hearing({
    [VideoCmd.RET_REPLAY]: replay => {
      if (this.isOpen) this.learn(replay as never);
    },
  });

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRecs, this._ui.imgArrow);
  }

  private get fights(): number[] {
    // A number of 0 stands for a bout without a record; it can't be requested and mustn't be
    // waited for.
    return this._info.fightids.filter(Boolean);
  }

  override renderInfo(): void {
    const { labName1, labName2 } = this._ui;
    const { player1, player2 } = this._info;
    // The robot table comes first, and the name sent by the server serves only where no robot is
    // found.
    const nameOf = (player: netData.pbPlayerInfo | null) => findBot(player?.botid ?? 0)?.name ?? player?.name;
    labName1.text = nameOf(player1);
    labName2.text = nameOf(player2);
    this.renderFights();
    for (const recordindex of this.fights)
      if (!this._fightInfo.has(recordindex))
        this.sendRpcNotice(VideoCmd.REQ_OPER, {
          opttype: VideoOperType.REQ_REPLAY,
          fightresulttype: FightType.CS_ARENA,
          recordindex,
        });
  }

  private learn({ recordindex, errcode, fightrecord }: Replay): void {
    if (errcode) {
      // One failed replay leaves the challenge incomplete, so no part of it is listed.
      this._ui.listRecs.array = [];
      return;
    }
    const bot = findBot(this._info.player2?.botid ?? 0);
    // Done before storing, so the kept record already carries the robot's name and head when it is
    // shown again.
    if (bot && !fightrecord.targetname) Object.assign(fightrecord, { targetname: bot.name, rHeadId: bot.head });
    this._fightInfo.set(recordindex, fightrecord);
    this.renderFights();
  }

  private renderFights(): void {
    const { labRes, listRecs } = this._ui;
    // Numbers without a record drop out here, which makes the two lengths differ until the last
    // answer is in. The order follows `fights`, not the arrival of the answers.
    const records = this.fights.flatMap(id => this._fightInfo.get(id) ?? []);
    const isWhole = records.length === this.fights.length;
    labRes.text = isWhole ? this.tellScore(records) : "";
    listRecs.array = isWhole
      ? records.map((info, index): RecordedFight => {
          return { info, rounds: MOST_ROUNDS, id: index + 1, time: this._info.thetime };
        })
      : [];
  }

  /** Teams that had nobody to meet count for the winner. */
  private tellScore(records: readonly FightRecord[]): string {
    const { win, fightids } = this._info;
    const score = [records.filter(record => record.win).length, records.filter(record => !record.win).length];
    // The winner's count is set to the majority instead of being counted. With `fightids` of 7, 0
    // and 9, one fight won and one lost, the records say 1:1; half of 3 rounded up is 2, so a won
    // challenge reads 2:1.
    score[win ? 0 : 1] = Math.ceil(fightids.length / 2);
    return score.join(":");
  }
}
