/*
 * Keeps the map effects, single-effect creatures and dropped items of the world map in the lists
 * and layers of the scene. Each kind is found by its temporary id, and taking one away disposes it
 * and deletes its entry, so that the id can be used again. Map effects that play once are the
 * exception: they enter no list.
 */
import type { MapEffect as MapEffectRow } from "#client/gamePlay/proxys/logicImpl/materias/MapInfo";
import { MapUtil } from "#client/gamePlay/proxys/mapImpl/MapUtil";
import { create } from "#engine/create";
import { EventSoundRes } from "#sys/Managers/sound/EventSoundRes";
import { SysRef } from "#sys/SysRef";
import type { AvatarScene } from "./AvatarScene";
import { DropItem, type DroppedItem } from "./drops/DropItem";
import { EffectManager } from "./effect/EffectManager";
import { MagicEffect } from "./effect/MagicEffect";
import { MapEffect } from "./effect/MapEffect";
import type { RoleData } from "./role/RoleData";

/** The kind of map effects that play once, over everything. */
const ONCE = 2;

/** Effects of the map, magic on the ground and dropped items: all that is on the world map beside the roles. */
export class MapThings {
  constructor(private readonly _scene: AvatarScene) {}

  // ---- effects of the map

  createMapEffect(row: Omit<MapEffectRow, "effectId"> & { effectId: string | number }): void {
    const { x, y, type, effectId, tmpId, hidePlayer } = row;
    const place = MapUtil.curCfg.gridToPix(x, y);
    const { lowMapEffectLayer, roleLayer, highMapEffectLayer, mapEffectList } = this._scene;
    if (type === ONCE) {
      // An id such as "12_fire" gives effect "12" with motion "fire"; a plain 12 plays "start".
      // Nothing here keeps the effect, so neither removeMapEffect nor clear reaches it.
      const [id, motion] = String(effectId).split("_");
      highMapEffectLayer.addChild(EffectManager.getEffect(id, motion ?? "start")).pos(place.x, place.y);
      return;
    }
    let effect = mapEffectList.get(tmpId);
    // A known id keeps its effect object, which is set up again from the new row and moved.
    if (!effect) mapEffectList.set(tmpId, (effect = create(MapEffect)));
    effect.init(row);
    effect.pos(place.x, place.y);
    effect.alpha = MapUtil.curCfg.isMasked({ x, y }) ? 0.5 : 1;
    // hidePlayer is an index here: 0 lies under the roles, 1 among them, 2 above. Another value
    // adds the effect to no layer.
    [lowMapEffectLayer, roleLayer, highMapEffectLayer][hidePlayer]?.addChild(effect);
  }

  removeMapEffect({ tmpId }: { tmpId: number }): void {
    this._scene.mapEffectList.get(tmpId)?.dispose();
    this._scene.mapEffectList.delete(tmpId);
  }

  // ---- creatures that are one effect

  createMagicEffect(data: RoleData): void {
    const { magicEffectList, roleLayer } = this._scene;
    const id = data.cret?.tmpID;
    // Creatures without an id are skipped, and a second call for the same id leaves the first
    // effect as it is.
    if (id === undefined || magicEffectList.has(id)) return;
    const effect = create(MagicEffect);
    effect.init(data);
    magicEffectList.set(id, roleLayer.addChild(effect));
    if (data.point) effect.pos(data.point.x, data.point.y);
  }

  /** @param removeType 0 shows how it breaks */
  removeMagicEffect(id: number, removeType?: number): void {
    // AvatarProxy.removeModule also calls this for ordinary roles, so an id without an effect is
    // normal. The end has to be shown before dispose, while the effect still exists.
    const effect = this._scene.magicEffectList.get(id);
    if (removeType === 0) effect?.showDeadEffect();
    effect?.dispose();
    this._scene.magicEffectList.delete(id);
  }

  // ---- items on the ground

  addDropItem({ item, bFreshDrop }: { item: DroppedItem; bFreshDrop?: boolean }): void {
    const { dropItemList, dropItemLayer } = this._scene;
    // An item that already lies there is neither replaced nor heard again.
    if (dropItemList.has(item.dwItemTmpId)) return;
    dropItemList.set(item.dwItemTmpId, dropItemLayer.addChild(create(DropItem, item)));
    if (bFreshDrop) SysRef.soundCtrl?.playEffectSound(EventSoundRes.ITEM_DROP_END);
  }

  /**
   * The item handed back is already disposed; undefined means that none had this id.
   */
  removeDropItem({ id }: { id: number }): DropItem | undefined {
    const drop = this._scene.dropItemList.get(id);
    drop?.dispose();
    this._scene.dropItemList.delete(id);
    return drop;
  }

  clear(): void {
    const { dropItemList, mapEffectList, magicEffectList } = this._scene;
    for (const things of [dropItemList, mapEffectList, magicEffectList]) {
      for (const thing of things.values()) thing.dispose();
      things.clear();
    }
  }
}
