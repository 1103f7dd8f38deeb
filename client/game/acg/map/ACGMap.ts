import type { MapProxy } from "#client/gamePlay/proxys/mapImpl/MapProxy";
import type { TaskPos } from "#client/gamePlay/proxys/mapImpl/TaskWalks";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { findClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { ACGMapNotice } from "./ACGMapNotice";

const GAME_PLAY_LOADED = "gamePlayLoaded";

type ProxyClass = new (leader: ACGMap, context: BundleContextAbstract) => MapProxy;

/** What the map does with each notice or command. Every sender knows the body that belongs to its name. */
type Arms = { [name: string]: (map: MapProxy, body: never, kind?: string) => void };

const notices: Arms = {
  [ACGMapNotice.MAP_MASTER_CREATED]: map => map.startSyncPos(),
  "2.16": (map, body) => map.crets.handleMove(body),
  "2.18": (map, body) => map.crets.handleSpaceMove(body),
  [ACGMapNotice.MAP_NPC_TALK]: (map, body) => map.handleNPCTalk(body),
  [ACGMapNotice.SKILL_SPACE_MOVE]: (map, body) => map.crets.handleSkillSpaceMove(body),
};

const move2TaskPos = (map: MapProxy, target: TaskPos): void => {
  map.walks.clearMapPath(target.tmpID);
  map.walks.move2TaskPos(target);
};

const commands: Arms = {
  [ACGMapNotice.MAP_INIT_MAP]: (map, body) => map.handleMapInit(body),
  [ACGMapNotice.MAP_CREATE_CRET]: (map, body, kind) => map.crets.addCret(body, kind === "simple"),
  [ACGMapNotice.REMOVE_CRET]: (map, body) => map.crets.removeCret(body),
  [ACGMapNotice.MAP_MOVE_TO_TASK_POS]: move2TaskPos,
  [ACGMapNotice.MAP_SHAKE_SCREEN]: (map, body) => map.screen?.shaker.shake(body),
  [ACGMapNotice.MAP_CHECK_SEND_MOVE_2_SERVER]: (map, body) => body && map.checkSendMove2Server(body),
  [ACGMapNotice.MAP_CREAT_MASTER]: map => map.createMaster(),
  [ACGMapNotice.SHOW_WAR_FOG]: (map, { show }: { show: boolean }) => {
    map.warFog = show;
  },
};

const avatarCommands: Arms = {
  [ACGMapNotice.MAP_CREATURE_CLICKED]: (map, body) => map.crets.handleCretClick(body),
};

const uiCommands: Arms = {
  [ACGMapNotice.MAP_MOVE_TO_TASK_POS]: move2TaskPos,
  [ACGMapNotice.MAP_TWEEN_TO_POS]: (map, body) => map.screen?.view.handleTweenCmd(body),
};

/** Leads the bundle of the world map. */
export class ACGMap extends Leader {
  private _proxy?: MapProxy;

  /** Made when the game-play code has loaded, or by whoever needs the map before. */
  get proxy(): MapProxy {
    if (!this._proxy) {
      const MapProxy = findClass("gamePlay.proxys.mapImpl.MapProxy") as unknown as ProxyClass;
      this._proxy = create(MapProxy, this, this.context);
    }
    return this._proxy;
  }

  override getLeaderNoticeList(): readonly string[] {
    const { MAP_INIT_MAP, MAP_CREAT_MASTER, PLAYER_LIFE_STATE_CHANGE } = ACGMapNotice;
    return [
      GAME_PLAY_LOADED,
      ...Object.keys(notices),
      // heard for the log only
      MAP_INIT_MAP,
      MAP_CREAT_MASTER,
      "RestLogin",
      PLAYER_LIFE_STATE_CHANGE,
    ];
  }

  override execute(notice: TotemNotice): void {
    const name = notice.getName();
    this.logger.debug(`execute:${name}`);
    if (name === GAME_PLAY_LOADED || notices[name]) this.carryOut(notices, name, notice.getBody());
  }

  override update(): void {
    this._proxy?.update();
  }

  /** Commands of the logic bundle, of creatures' AIs and of stories. */
  handleLogicCommand(name: string, body?: unknown, kind?: string): void {
    this.carryOut(commands, name, body, kind);
  }

  /** Commands of the avatar bundle. That the player has stopped, or could follow the mouse, changes nothing here. */
  handleAvatarCommand(name: string, body?: unknown): void {
    this.carryOut(avatarCommands, name, body);
  }

  /** Commands of the screens. */
  handleUICommand(name: string, body?: unknown): void {
    this.carryOut(uiCommands, name, body);
  }

  private carryOut(arms: Arms, name: string, body: unknown, kind?: string): void {
    const map = this.proxy;
    arms[name]?.(map, body as never, kind);
  }

  /** Where the creatures are shown, once there is a map. */
  getLayer(): Container | undefined {
    return this.proxy.screen?.layer;
  }

  getContext(): BundleContextAbstract {
    return this.context;
  }
}
