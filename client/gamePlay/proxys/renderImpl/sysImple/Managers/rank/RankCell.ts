/*
 * Draws one place of a ranking and leads a click on it to whoever stands there. The row's fields
 * decide what is drawn: szName means a player, name or a known robot means a place on the ladder,
 * and neither means an empty place. Medal and number come first, as they don't depend on who holds
 * the place. Subclasses add parts by widening the type parameter and extending render.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { showBasePicture } from "../grid/basePicture";
import { findLadderRobot } from "../ladder/LadderRotTpl";
import { ListCell } from "../Others/ListCell";
import { showMedal } from "../Others/runtime/medals";
import { isMine } from "./places";
import type { RankRow } from "./RankRow";
import { RankType } from "./RankType";
import { visit } from "./visit";

export interface RankParts {
  name: Label;
  val: Label;
  imgRank: Picture;
  labRank: Label;
  icon: IconApe;
  imgBorder: IconApe;
  /** What is ranked, as a sign. */
  imgIde?: Image;
}

/**
 * A kind that isn't listed here gets an empty picture name.
 */
const valueSigns: { readonly [kind: number]: string } = {
  [RankType.CP]: "img_zhanli.png",
  [RankType.ARENA]: "img_yuanbao.png",
};

const NO_GUILD = "未加入";
export const EMPTY_PLACE = "虚位以待";

/** A place in a ranking: medal or number, portrait, name and value. A click shows the line-up of another player. */
export class RankCell<Parts extends RankParts = RankParts> extends ListCell<RankRow, Parts> {
  /**
   * The name's colour from the layout, kept because showPlace overwrites it and cells are used for
   * many rows.
   */
  private _nameColor = "";

  protected override prepare(): void {
    this._nameColor = this.parts.name.color;
    this.on("click", this, this.clicked);
  }

  protected override render(row: RankRow): void {
    // Has to run before the branches, since showNobody replaces the name colour set here, even on
    // a place with a medal.
    this.showPlace(row);
    if (row.szName) this.showPlayer(row, row.szName);
    else if (row.name || findLadderRobot(row.botid ?? 0)) this.showOnLadder(row, row.name);
    else this.showNobody();
  }

  private showPlace({ rank }: RankRow): void {
    const { name, val, imgRank, labRank } = this.parts;
    const hasMedal = showMedal(imgRank, rank);
    // showMedal both draws the medal and tells whether the place has one, so medal and number
    // don't appear together.
    labRank.text = hasMedal ? "" : rank;
    name.color = hasMedal ? this._nameColor : val.color;
  }

  private showPlayer(row: RankRow, szName: string): void {
    const { name, val, icon, imgBorder, imgIde } = this.parts;
    name.text = SysRef.othersManager.getPlatformName(szName);
    val.text = RankType.getValStr(row);
    if (imgIde) showBasePicture(imgIde, valueSigns[row.type] ?? "");
    // The player's own portrait comes from local data, not from the row.
    if (isMine(row)) {
      icon.resID = SexType.getMyIcon();
      FeatureTool.setCosPortBorder(imgBorder, 0, 0, true);
    } else this.showLooks(row);
  }

  /** A place on the ladder is a player's or a robot's, and his guild stands for a value. */
  private showOnLadder(row: RankRow, name?: string): void {
    const robot = row.botid ? findLadderRobot(row.botid) : undefined;
    this.parts.name.text = robot?.name ?? name;
    // A robot counts as without a guild, and so does a player whose clanname is empty.
    this.parts.val.text = (!robot && row.clanname) || NO_GUILD;
    if (!robot) return this.showLooks(row);
    this.parts.icon.resID = `${robot.head}.png`;
    FeatureTool.setCosPortBorder(this.parts.imgBorder, 0);
  }

  private showLooks({ botid, headId, headid, headframeid, headframe }: RankRow): void {
    const { icon, imgBorder } = this.parts;
    // The rankings spell the portrait field in two ways. With ?? a headId of 0 still counts as
    // given.
    icon.resID = botid ? SysRef.othersManager.getBotIcon(botid) : FeatureTool.getIcon(headId ?? headid);
    // With || a frame of 0 counts as missing, so the other spelling is tried before 0 is taken.
    FeatureTool.setCosPortBorder(imgBorder, headframeid || headframe || 0);
  }

  private showNobody(): void {
    const { name, val, icon } = this.parts;
    name.text = EMPTY_PLACE;
    name.color = val.color;
    val.text = "";
    icon.resID = "";
  }

  protected clicked(event: ClickEvent): void {
    // Unless visit reports success, the click goes on to the parents of the cell.
    if (this.dataSource && visit(this.dataSource)) event.stopPropagation();
  }
}
