/*
 * Draws one fight of a list and passes the clicks on its buttons to the video manager or to the
 * list's own share menu. Handlers are bound once in `prepare` and look up the current entry at the
 * click, while `render` rewrites the parts for each entry. Boss fights take a shorter way through
 * `render` and are replayed with an operation type of their own.
 */
import { formatDate } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { FightType } from "./FightType";
import { OperType } from "./OperType";
import { VideoOperType } from "./VideoOperType";
import type { VideoPlayer, VideoPlayerBox } from "./VideoPlayerBox";

/** A fight as a list shows it. */
export interface ListedFight {
  fight: netData.pbFightBriefing;
  /**
   * Comes with the entry, whereas the collected state is asked from the manager while drawing.
   */
  hasLike: boolean;
  /** The player could still like the fight. */
  tip: boolean;
  /** Offers on the list's own screen where it can be shared. */
  showShare(fight: netData.pbFightBriefing): void;
}

interface Parts {
  boxLeft: VideoPlayerBox;
  boxRight: VideoPlayerBox;
  /** Who has attacked, and who was attacked. */
  cha: Container;
  def: Container;
  round: Label;
  time: Label;
  type: Picture;
  /** How often it was liked, shared and watched. */
  like: Label;
  share: Label;
  replay: Label;
  btnLike: Button;
  /**
   * Optional: a screen without it gets no handlers for liking and collecting either.
   */
  btnShare?: Button;
  btnCollect: Button;
  btnData: Button;
  btnLook: Button;
  tip: Container;
}

/** The challenge of the war gods' boss, whose other side is always the same. */
const BOSS = 29;
const BOSS_NAME = "蚩尤挑战";

const LIKED = "#493333";
const PLAIN = "#87655e";
/**
 * Space between the number of likes and the hint beside it.
 */
const GAP = 2;

const pictures = {
  like: getFullResUrl("uiAtlasClip", "vedio", "sbtn_dianzan.png"),
  liked: getFullResUrl("uiAtlasClip", "vedio", "sbtn_dianzan2.png"),
};

/** A fight that can be watched, liked, collected and shared. */
export class VideoBox extends ListCell<ListedFight, Parts> {
  protected override prepare(): void {
    const { btnShare, btnLike, btnCollect, btnData, btnLook } = this.parts;
    // Reads `dataSource` at the click, not at binding, so a cell that has got another fight acts
    // on that one, and an empty cell does nothing.
    const act = (button: Button, action: (listed: ListedFight) => void): void =>
      void button.on("click", this, () => this.dataSource && action(this.dataSource));
    if (btnShare) {
      act(btnShare, ({ fight, showShare }) => showShare(fight));
      act(btnLike, ({ fight }) => SysRef.videoManager.like(fight));
      act(btnCollect, ({ fight }) => SysRef.videoManager.collect(fight));
    }
    // The same record is asked for by both buttons; only the operation type tells what is to be
    // done with it.
    act(btnData, listed => this.replay(listed, OperType.STATUS));
    act(btnLook, listed => this.replay(listed, listed.fight.resulttype === BOSS ? OperType.BOSS : OperType.VIDEO));
  }

  private replay({ fight: { resulttype, fightindex } }: ListedFight, operType: number): void {
    SysRef.videoManager.replay(resulttype, fightindex, operType);
  }

  protected override render({ fight, hasLike, tip: calls }: ListedFight): void {
    const { time, round, like, share, replay, type, cha, def, btnLike, btnCollect, tip } = this.parts;
    const { resulttype: kind } = fight;
    time.text = formatDate(fight.timetick, "[yy]-[momo]-[dd] [hh]:[mm]");
    round.text = `${fight.rounds}/${fight.roundsmax}回合`;
    this.showSides(fight);
    // For a boss fight the parts below keep their state; only time, rounds and the two sides are
    // written.
    if (kind === BOSS) return;
    // A kind without a picture gets an empty skin, so no picture of an earlier entry stays.
    type.skin = VideoOperType.getPicture(kind) ?? "";
    like.text = fight.thumbupcount;
    share.text = fight.sharecount;
    replay.text = fight.replaycount;
    like.color = hasLike ? LIKED : PLAIN;
    btnLike.skin = hasLike ? pictures.liked : pictures.like;
    btnCollect.selected = SysRef.videoManager.hasCollect(fight.fightindex);
    cha.visible = def.visible = kind !== FightType.CHAPION;
    tip.visible = calls;
    // Comes after `like.text` is set, as it depends on the width of that text: at x 100 and 20
    // wide, the hint lands at 122.
    tip.x = like.x + like.textWidth + GAP;
  }

  private showSides({ leftPlayer, rightPlayer, winside, resulttype }: netData.pbFightBriefing): void {
    const { boxLeft, boxRight } = this.parts;
    const arena = resulttype === FightType.ARENA;
    // A `winside` of 0 means the left side won, any other value the right one. With 1, left gives
    // false === true, a loss, and right gives false === false, a win. A missing player stays
    // undefined, which leaves that box without data.
    const show = (player: netData.pbFightBriefingPlayer | null, left: boolean): VideoPlayer | undefined =>
      player ? { ...player, left, arena, win: (winside === 0) === left } : undefined;
    const right = show(rightPlayer, false);
    boxLeft.dataSource = show(leftPlayer, true);
    // Only the name is replaced for a boss; without a right player there is nothing to rename.
    boxRight.dataSource = right && resulttype === BOSS ? { ...right, name: BOSS_NAME } : right;
  }
}
