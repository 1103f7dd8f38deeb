/*
 * Shows one match as a list of games to watch again, with the names and powers of both sides and
 * the score. Opening it draws what the cache `_records` holds and asks the server for the fights
 * still missing; a reply fills the cache and draws the list again. The cache is kept when another
 * match is shown, so a fight once received is not asked for again.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { wushentanzi7UI } from "#ui/wushentanzi7UI";
import type { FightRecord } from "../../combat/FightRecord";
import type { RecordedFight } from "../../crossServer/csArena/RecordBox";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { FightType } from "../../video/FightType";
import { VideoCmd } from "../../video/VideoCmd";
import { VideoOperType } from "../../video/VideoOperType";
import { type Fight, type Fighter, showOccasion } from "./matches";

type Side = Pick<Fighter, "playername"> & Partial<Pick<Fighter, "fightscore" | "zhenfatype">>;

/** A match whose fights are kept. */
interface RecordedMatch {
  p1: Side;
  p2: Side;
  /** The numbers of the fights, in the order of the games; 0 for one that nobody has kept. */
  fightids: readonly number[];
  info: Pick<Fight, "period" | "roundindex">;
}

const ROUNDS = 15;

/** The games of a match; each can be watched again. */
export class RecTip extends TipsBase<wushentanzi7UI, RecordedMatch> {
  /** Fights by their numbers. They never change. */
  private readonly _records = new Map<number, FightRecord>();

  static readonly getMe = single(() => create(RecTip, wushentanzi7UI, undefined, "kuafuleitai.json"));

  protected override readonly hears = hearing({
    [VideoCmd.RET_REPLAY]: ({ errcode, recordindex, fightrecord }) => {
      // A reply can come after the panel was closed or has moved on to another match; it is
      // dropped then.
      if (!this.isOpen || !this._fights.includes(recordindex)) return;
      // After an error the score reads 0:0, unlike the blank score of games that are still on
      // their way.
      if (errcode) return this.showGames([]);
      this._records.set(recordindex, fightrecord!);
      this.renderGames();
    },
  });

  private get _fights(): number[] {
    // Numbers like [51, 0, 52] become [51, 52], so a game that was not kept neither holds up the
    // list nor counts in the score.
    return this._info.fightids.filter(Boolean);
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRecs, this._ui.imgArrow);
  }

  override renderInfo(): void {
    const { _ui: ui } = this;
    const { p1, p2, info } = this._info;
    ui.labName1.text = p1.playername;
    ui.labName2.text = p2.playername;
    ui.labCP1.text = tellPower(p1);
    ui.labCP2.text = tellPower(p2);
    showOccasion(ui, info.period, SysRef.wbInfoManager.getRound2(info.roundindex), [67, 98]);
    this.renderGames();
    for (const recordindex of this._fights)
      if (!this._records.has(recordindex))
        this.sendRpcNotice(VideoCmd.REQ_OPER, {
          opttype: VideoOperType.REQ_REPLAY,
          fightresulttype: FightType.WARGOD_BATTLE,
          recordindex,
        });
  }

  /** Shows the games as soon as all of them are there. */
  private renderGames(): void {
    // Follows the order of the match, not that of the replies. A missing fight adds nothing, so a
    // shorter list means that some are still to come.
    const records = this._fights.flatMap(id => this._records.get(id) ?? []);
    if (records.length < this._fights.length) return this.showGames();
    const { p1, p2 } = this._info;
    // Spread last, these win over fields of the same name in the record.
    const arrays = { z1: p1.zhenfatype, z2: p2.zhenfatype };
    this.showGames(
      records.map((record, index) => ({ info: { ...record, ...arrays }, rounds: ROUNDS, id: index + 1, time: 0 })),
    );
  }

  private showGames(games?: readonly RecordedFight[]): void {
    const { labRes, listRecs } = this._ui;
    // Three games of which two have `win` set give 2:1.
    const wins = games?.filter(({ info }) => info.win).length ?? 0;
    labRes.text = games ? `${wins}:${games.length - wins}` : "";
    listRecs.array = games ?? [];
  }
}

/** What was bet on tells no combat power. */
const tellPower = ({ fightscore }: Side): string => (fightscore === undefined ? "" : `战力：${fightscore}`);
