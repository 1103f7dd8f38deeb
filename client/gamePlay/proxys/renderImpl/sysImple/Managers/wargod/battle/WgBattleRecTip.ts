/*
 * Shows the latest match of the player's log with both teams, the stage and a countdown for bets.
 * The match is first passed through renew, which swaps the player's own team for the one now set
 * in the client, so renderInfo draws current heroes and not those in the log. A refresh of the
 * formations runs renderInfo again while the panel is open, which brings a changed line-up into
 * view at once.
 */
import { world } from "#client/game/acg/logic/world";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { wushentanzi4UI } from "#ui/wushentanzi4UI";
import { CardCmd } from "../../card/cmd/CardCmd";
import { CardFormatType } from "../../card/format/CardFormatType";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { countBets } from "./countBets";
import { type Fight, type Fighter, showOccasion, sidesOf } from "./matches";

const LINE_UP = CardFormatType.KINGS_ROAD;
const NO_RESULT = -1;

/** The player's match of this round. He stands there with the team that he has now. */
export class WgBattleRecTip extends TipsBase<wushentanzi4UI, netData.pbWGFQueryMyLog> {
  static readonly getMe = single(() => create(WgBattleRecTip, wushentanzi4UI, undefined, "chapionship.json"));

  protected override readonly hears = hearing({
    [CardCmd.FORMAT_REFRESH]: () => {
      if (this.isOpen) this.renderInfo();
    },
  });

  override initPanel(): void {
    this._ui.boxRight.fmts = CardFormatType.FMTS2;
  }

  override renderInfo(): void {
    const { _ui: ui } = this;
    // The log must hold at least one match, since its last entry is taken without a check.
    const fight = renew(this._info.fightinfos.at(-1)!);
    const [left, right] = sidesOf(fight, NO_RESULT);
    ui.boxLeft.dataSource = left;
    ui.boxRight.dataSource = right;
    showOccasion(ui, fight.period, SysRef.wbInfoManager.getRound(fight), [67, 102]);
    countBets(ui.labTime, fight);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnFormat) SysRef.cardFormatManager.openID(LINE_UP);
  }
}

/** The match with the player's present team. */
function renew(fight: Fight): Fight {
  const { cardFormatManager } = SysRef;
  const heroes = cardFormatManager.getCardsOfType(LINE_UP, true);
  // without a line-up of its own he comes with another one, which the server has told
  if (!heroes.some(Boolean)) return fight;
  // The list keeps one entry per position, so an index still means a place: with heroes only at 0
  // and 2, place 1 becomes itemid 0 and itemcount 0.
  const now = {
    cardinfos: Array.from({ length: CardFormatType.MAX_NUM }, (_, place) => ({
      itemid: heroes[place]?.CardID ?? 0,
      itemcount: heroes[place]?.Level ?? 0,
    })),
    zhenfatype: cardFormatManager.getZhenfa(LINE_UP),
    fightscore: cardFormatManager.getCP(LINE_UP),
  };
  // Only the side with the player's own id is replaced, and by a copy, so the log in _info keeps
  // the team that the server sent.
  const renewSide = (side: Fighter): Fighter => (side.playeronlyid === world.data.OnlyId ? { ...side, ...now } : side);
  return { ...fight, playerinfos: fight.playerinfos.map(renewSide) };
}
