import type { LogicLeader } from "#client/game/acg/logic/LogicLeader";
import { world } from "#client/game/acg/logic/world";
import type { ACGMap } from "#client/game/acg/map/ACGMap";
import type { DisplayMaster } from "#client/game/display/master/DisplayMaster";
import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { Container } from "#engine/Container";
import type { Painter, Shape, ShapeView } from "#engine/Painter";
import { RoleAI } from "../logicImpl/behave/RoleAI";
import { QueryTools } from "../logicImpl/QueryTools";
import { avatars } from "./avatars";
import { drawGrid } from "./engine/drawGrid";
import { MapGridType } from "./engine/MapGridType";
import { MapUtil } from "./MapUtil";

/** Every sign stands for two by two cells. */
const village = [
  "################",
  "#...........mm.#",
  "#..##.......mm.#",
  "#..##...ss.....#",
  "#......ssss....#",
  "#......ssss..#.#",
  "#.......ss...#.#",
  "#..........###.#",
  "#..............#",
  "####...####....#",
  "#......#..#....#",
  "#......#..#....#",
  "#......#.......#",
  "#..m...####....#",
  "#.mmm..........#",
  "#..m......#....#",
  "#........###...#",
  "#.......#####..#",
  "#........###...#",
  "#..##.....#....#",
  "#..##..........#",
  "#..............#",
  "#.....#..#.....#",
  "#.....#..#..mm.#",
  "#.....####..mm.#",
  "#..............#",
  "################",
].flatMap(row => Array(2).fill(row.replace(/./g, "$&$&")));

/** The player's number on the map. The first hundred belong to creatures of stories. */
const PLAYER = 101;

/**
 * Lets developers walk on the world map, to which no server brings this client. In the console of a page that was opened
 * with "?debug": `classes("gamePlay.proxys.mapImpl.MapTrial").enter()`. A reload leads back to the game.
 */
export class MapTrial {
  private static _drawing?: GridDrawing;

  /** Brings the player to a cell of a map. */
  static enter(mapId = 1, wCurX = 14, wCurY = 12): void {
    const { data } = world;
    const { mainRole } = data;
    const resID = QueryTools.getTpl(mapId, "mydb_mapinfo_tbl")?.resID ?? "";
    if (!ResourceStored.mapCfg.has(resID)) ResourceStored.mapCfg.set(resID, drawGrid(mapId, village));
    data.sv("operRole", mainRole);
    if (mainRole.ai instanceof RoleAI) mainRole.ai.operRole = true;

    const map = world.map as ACGMap;
    const find = <Leader>(totem: string) => map.context.getLeaderByTotem(totem) as Leader | undefined;
    find<LogicLeader>("logic")?.logic?.map.handleMapInit({
      location: { dwMapId: mapId, wCurX, wCurY },
      dwTmpId: PLAYER,
      btDir: 4,
      btMapType: 0,
      dwCurLine: 1,
    });
    if (!avatars()?.getRole(mainRole.tmpID)) map.handleLogicCommand("createMaster");
    // the home screen lies on another layer and stays open below; what floats is seen
    const layers = find<DisplayMaster>("display")?.getGameStage();
    if (layers) [layers.getMap().zOrder, layers.getFloat().zOrder] = [1, 2];
    MapTrial._drawing?.destroy();
    MapTrial._drawing = map.proxy.screen?.tileMap.addChild(new GridDrawing());
  }
}

const colors: { [flags: number]: string } = {
  [MapGridType.BLOCKED]: "#3c4a3e",
  [MapGridType.MASKED]: "#2f6b3a",
  [MapGridType.SAFE]: "#ffffff",
};

/** Shows which cells are blocked (dark), masked (green) and safe (white); the made maps have no pictures that do. */
class GridDrawing extends Container {
  protected override makeView(painter: Painter): ShapeView {
    const { points, cols, gwidth, gheight } = MapUtil.curCfg;
    const shapes: Shape[] = [];
    points.forEach((flags, index) => {
      const color = colors[flags];
      const x = (index % cols) * gwidth;
      const y = Math.floor(index / cols) * gheight;
      if (color) shapes.push({ kind: "rect", x, y, width: gwidth, height: gheight, color, alpha: 0.45 });
    });
    const view = painter.shape();
    view.draw(shapes);
    return view;
  }
}
