/*
 * Draws one cell of an area's map, either free or with the player who holds it, and passes a click
 * on to the domain manager. The castle and the name come from the cell's row in both cases; then
 * the isnull flag decides between clearing the host's part and filling it. The same object can be
 * given one cell after another, so each path has to undo what the other has left.
 */
import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ItemTool } from "../item/ItemTool";
import { stopCountDown } from "../Others/countDown";
import { ListCell, partsOf } from "../Others/ListCell";
import { countHeld, type HeldCell, type MapCell } from "./cells";

interface Parts {
  castle: Picture;
  domainName: Label;
  noHost: Container;
  info: Container;
  listRwd: List;
}

/** Who holds it; these stand in a group of their own. */
interface Host {
  imgIcon: IconApe;
  head: IconApe;
  name: Label;
  state: Picture;
  time: Label;
}

const REWARD = 106;
const MARGIN = 8;

/** A cell on the map of an area. */
export class DomainCell extends ListCell<MapCell, Parts> {
  private _host!: Host;

  /**
   * The host's parts lie inside the info group, so they are gathered once here, before any data is
   * shown.
   */
  protected override prepare(): void {
    this._host = partsOf<Host>(this.parts.info);
    this.on("click", this, this.checkCha);
  }

  protected override showData(cell: MapCell | undefined): void {
    if (!cell) return;
    const { castle, domainName, noHost, info, listRwd } = this.parts;
    castle.skin = getFullResUrl("uiCommon", `img_chengchi${cell.data.type}.png`);
    domainName.text = cell.data.name;
    noHost.visible = cell.isnull === true;
    info.visible = !cell.isnull;
    if (!cell.isnull) return this.showHost(cell);
    const { state, time } = this._host;
    // The label may still be counting for a cell shown before; the countdown has to stop before
    // the text is emptied, or it could write into it again. Portrait and name may stay as they
    // are, since their group is hidden.
    stopCountDown(time);
    state.skin = time.text = "";
    listRwd.array = [];
  }

  private showHost({
    data,
    itemids,
    headid,
    headframeid,
    playername,
    protectendtime,
    snatchstarttime,
  }: HeldCell): void {
    const { listRwd } = this.parts;
    const { imgIcon, head, name, state, time } = this._host;
    // The list grows with its items: three of them at a spacing of 10 make (106 + 10) * 3 + 8 =
    // 356.
    listRwd.width = (REWARD + listRwd.spaceX) * itemids.length + MARGIN;
    listRwd.array = ItemTool.querySrvItems(itemids.map(itemid => ({ itemid, itemcount: 1 })));
    imgIcon.resID = FeatureTool.getIcon(headid);
    FeatureTool.setCosPortBorder(head, headframeid);
    name.text = playername;
    // Compared only when the data is shown, so the shield stays after the protection has run out
    // until the cell is drawn again.
    const isProtected = protectendtime > world.data.srvSysSec;
    state.skin = isProtected ? getFullResUrl("uiAtlasClip", "luedixunbao", "img_baohu.png") : "";
    countHeld(time, snatchstarttime, data.max);
  }

  private checkCha(): void {
    if (this.dataSource) SysRef.domainManager.openCell(this.dataSource);
  }
}
