/*
 * Shows one finished challenge with both sides and opens its details at a click. The parts of the
 * two sides differ just in a trailing 1 or 2, so showSide fills either of them through names built
 * from the side number.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { formatDate } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { showStamp } from "../../arena/showStamp";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../../Others/ListCell";
import { findBot, portraitOf } from "./CSArenaBotTpl";
import { CSArenaRecTip } from "./CSArenaRecTip";

type Challenge = netData.pbLeiTaiFightRec;

/** 1 is the challenger. */
type Sides<Name extends string, Part> = Record<`${Name}${1 | 2}`, Part>;
/**
 * Expands to name1, name2, lev1 and so on; since side is typed 1 | 2, the compiler checks the
 * built names in showSide.
 */
type Parts = Sides<"name" | "lev" | "pt", Label> &
  Sides<"head" | "border", IconApe> &
  Sides<"res", Picture> & { time: Label; detail: Container };

/** A challenge that is over. */
export class RecordCell extends ListCell<Challenge, Parts> {
  protected override prepare(): void {
    // The data is read at the click and not when the handler is bound, so a cell that has been
    // given another record opens that one.
    this.parts.detail.on("click", this, () => this.dataSource && CSArenaRecTip.getMe().open(this.dataSource));
  }

  protected override render({ player1, player2, win, thetime }: Challenge): void {
    this.showSide(1, player1, win);
    // The record's win flag is the challenger's, so the other side gets its opposite.
    this.showSide(2, player2, !win);
    this.parts.time.text = formatDate(thetime);
  }

  private showSide(side: 1 | 2, player: netData.pbPlayerInfo | null, hasWon: boolean): void {
    const { parts } = this;
    const bot = findBot(player?.botid ?? 0);
    parts[`name${side}`].text = bot?.name ?? player?.name;
    parts[`lev${side}`].text = bot?.level ?? player?.lev;
    // Points come from the record even for a robot, unlike name, level and head, which its own row
    // supplies first.
    parts[`pt${side}`].text = `积分:${player?.finalpoint}`;
    parts[`head${side}`].resID = bot ? portraitOf(bot) : FeatureTool.getIcon(player?.headid);
    // A robot gets border 0, whatever frame the record carries.
    FeatureTool.setCosPortBorder(parts[`border${side}`], bot ? 0 : player?.headframeid);
    showStamp(parts[`res${side}`], hasWon);
  }
}
