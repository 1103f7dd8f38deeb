import { world } from "#client/game/acg/logic/world";
import { MyMath } from "#client/game/acg/render/sysTools/utils/MyMath";
import { timer } from "#engine/Timer";
import { Cret } from "../logicImpl/materias/Cret";
import { CretType } from "../logicImpl/types/CretType";
import { MapProxy } from "../mapImpl/MapProxy";
import { MapTrial } from "../mapImpl/MapTrial";
import { MapUtil } from "../mapImpl/MapUtil";

/** Milliseconds for a cell. */
const WALK = 500;
const RUN = 250;
const THINK_TIME = 1500;
const ROAM = 3;

/** Monsters and the cells where they live. */
const monsters = [
  { template: 1000001, x: 11, y: 10 },
  { template: 1000002, x: 17, y: 15 },
  { template: 1000003, x: 18, y: 9 },
];

/**
 * Developers look at creatures on the world map: the player runs where one clicks, and monsters roam around him. In the
 * console of a page that was opened with "?debug": `classes("gamePlay.proxys.avatarImpl.AvatarTrial").enter()`.
 */
export class AvatarTrial {
  static enter(): void {
    MapTrial.enter();
    world.tellAvatars("avatarChangeMoveSpeed", { dwTmpId: world.data.mainRole.tmpID, dwCircle: RUN });
    for (const [index, { template, x, y }] of monsters.entries()) AvatarTrial.settle(1001 + index, template, x, y);
  }

  private static settle(tmpId: number, template: number, wCurX: number, wCurY: number): void {
    const monster = new Cret(template);
    monster.sv("tmpId", tmpId);
    monster.sv("location", { wCurX, wCurY });
    Object.assign(monster.feature!, { btCretType: CretType.MONSTER, dwMoveSpeed: WALK });
    world.data.crets.set(tmpId, monster);
    MapProxy.getInstance()?.crets.addCret(monster);
    timer.loop(THINK_TIME, monster, AvatarTrial.roam, [tmpId, wCurX, wCurY]);
  }

  /** Lets a monster go somewhere near its home, now and then. */
  private static roam(id: number, homeX: number, homeY: number): void {
    const [x, y] = [homeX, homeY].map(home => home + MyMath.getRandomInt(-ROAM, ROAM));
    if (Math.random() < 0.5 || !MapUtil.curCfg.canMove(x, y)) return;
    world.tellAvatars("moveMudule", { id, point: MapUtil.curCfg.gridToPix(x, y), moveType: "walk" });
  }
}
