import type { MapProxy } from "#client/gamePlay/proxys/mapImpl/MapProxy";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { findClass } from "#client/vudra/tools/classes";
import { create } from "#engine/create";

type ProxyClass = new (leader: ACGMap, context: BundleContextAbstract) => MapProxy;

/** Leads the bundle of the world map. What the map does once it is entered belongs to its screen, which isn't built yet. */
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
    return ["gamePlayLoaded"];
  }

  override execute(notice: TotemNotice): void {
    this.logger.debug(`execute:${notice.getName()}`);
    void this.proxy;
  }

  /** Commands of the logic bundle, of creatures' AIs and of stories. */
  handleLogicCommand(name: string, _body?: unknown, _kind?: string): void {
    this.ignore(name);
  }

  /** Commands of the avatar bundle. */
  handleAvatarCommand(name: string, _body?: unknown): void {
    this.ignore(name);
  }

  /** Commands of the screens. */
  handleUICommand(name: string, _body?: unknown): void {
    this.ignore(name);
  }

  getContext(): BundleContextAbstract {
    return this.context;
  }

  private ignore(name: string): void {
    void this.proxy;
    this.logger.debug(`no world map for ${name}`);
  }
}
