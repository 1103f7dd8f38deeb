import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SkLongEff } from "#client/gamePlay/proxys/avatarImpl/animation/SkLongEff";
import { ParticleEmitType } from "#client/gamePlay/proxys/mapImpl/particle/ParticleEmitType";
import { ParticleGener } from "#client/gamePlay/proxys/mapImpl/particle/ParticleGener";
import type { Container } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import { create } from "#engine/create";
import type { Rect } from "#engine/Painter";
import type { Picture } from "#engine/Picture";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import type { zhujiemian1UI } from "#ui/zhujiemian1UI";
import { houses } from "./houses";
import { TownHouse } from "./TownHouse";

/** How far the map lies below the upper edge of its window. */
const MAP_TOP = 30;
const PAN = 1000;
const LAST_FIGURE = 19;
/** Down to the left. */
const METEOR_ANGLE = 135;

/** The town of the home screen: a map to drag, with layers that move at their own speeds, and the buildings on it. */
export class TownMap {
  /** Where the map's x and y may go. */
  private readonly _sysMapDragRect: Rect;
  /** For each layer, what it moves on the map when that moves by a pixel. */
  private readonly _offSetScale: readonly { readonly parts: readonly Container[]; readonly factor: number }[];
  private readonly _houses: readonly TownHouse[];

  constructor(private readonly _ui: zhujiemian1UI) {
    this._sysMapDragRect = this.dragRect();
    this._offSetScale = this.layers();
    this._houses = houses.map(house => new TownHouse(_ui, house));
    this.placeMap();
    this.fillTown();
    this.placeFigures();
    this.letMeteorsFall();
  }

  // ---- moving the map

  private dragRect(): Rect {
    const { boxSysMap: window, imgSysMap: map, boxRect: part } = this._ui;
    const start = part.x - map.x;
    const end = map.width - part.width - start;
    const x = window.width - map.width + end;
    return { x, y: MAP_TOP, width: map.width - window.width - start, height: 0 };
  }

  private layers(): TownMap["_offSetScale"] {
    const { boxSysMap, imgSysMap, boxScroll2, boxScroll3 } = this._ui;
    const { imgScrollBg1, imgScrollBg2, imgScrollBg3, imgScrollBg4 } = this._ui;
    const way = imgSysMap.width - boxSysMap.width;
    const layers = [[imgScrollBg1], [imgScrollBg2, boxScroll2], [imgScrollBg3, boxScroll3], [imgScrollBg4]];
    return layers.map(parts => ({ parts, factor: (parts[0].width - imgSysMap.width) / way }));
  }

  private placeMap(): void {
    const { boxSysMap, imgSysMap } = this._ui;
    imgSysMap.pos((boxSysMap.width - imgSysMap.width) / 2, MAP_TOP);
    this.onMapMoving();
    const drag = new Drag(imgSysMap, {
      area: this._sysMapDragRect,
      inertia: true,
      elasticDistance: 0,
      elasticBackTime: 300,
      alone: true,
    });
    imgSysMap.on("dragmove", this, this.onMapMoving);
    imgSysMap.on("mousedown", this, () => {
      if (!isGuided()) drag.start();
    });
  }

  /** Lets the layers follow the map: those that are narrower lag behind, the wider one runs ahead. */
  onMapMoving(): void {
    const { x } = this._ui.imgSysMap;
    for (const { parts, factor } of this._offSetScale) for (const part of parts) part.x = x * factor;
  }

  /** Moves the map until something on it stands in the middle, as far as the map reaches. */
  checkTween2Sys(target: Container): void {
    const { boxSysMap, imgSysMap } = this._ui;
    const place = imgSysMap.fromOther(target, { x: target.width / 2, y: 0 });
    const x = clamp(boxSysMap.width / 2 - place.x, this._sysMapDragRect.x, 0);
    Tween.to<Container>(imgSysMap, { x, y: MAP_TOP }, PAN, { step: () => this.onMapMoving() });
  }

  // ---- what is on it

  /** Shows which buildings are open. */
  checkFuncVis(): void {
    for (const house of this._houses) house.checkFuncVis();
  }

  /** Lets the effects play that the table has for the town. */
  private fillTown(): void {
    for (const { name, effID, effMotion, scale } of TplTable.getTbl("mydb_zhujiemianspine_tbl").getTplUnits()) {
      const picture: Picture | undefined = Reflect.get(this._ui, name);
      if (!picture) continue;
      picture.skin = "";
      const effect = create(SkLongEff);
      effect.resID = effID;
      effect.changeMotion(effMotion, true);
      effect.scale(scale / 10_000);
      picture.getChildByName("model")?.addChild(effect);
    }
  }

  /** Figures stand at the end of their way, and look where it leads. */
  private placeFigures(): void {
    for (let number = 1; number <= LAST_FIGURE; number++) {
      const figure: Container | undefined = Reflect.get(this._ui, `imgmodel${number}`);
      const model = figure?.getChildByName("model");
      const start = figure?.getChildByName("path0");
      if (!model || !start) continue;
      const end = figure?.getChildByName("path1") ?? start;
      model.pos(end.x, end.y);
      model.skewY = end.x > start.x ? 0 : 180;
    }
  }

  private letMeteorsFall(): void {
    const { boxMetroArea: sky } = this._ui;
    const meteors = new ParticleGener(sky);
    Object.assign(meteors, {
      emitType: ParticleEmitType.CUSTOM,
      emitRect: { x: 0, y: 0, width: sky.width, height: sky.height },
      emitNum: 1,
      emitInterv: { x: 1000, y: 2000 },
      emitAngle: { x: METEOR_ANGLE, y: METEOR_ANGLE },
      emitSpeed: { x: 0.12, y: 0.24 },
      g: 0,
      liveDura: { x: 1500, y: 2500 },
      dieDura: { x: 1000, y: 2000 },
      dieMoving: true,
      liveChangeArgs: { alpha: 1 },
      dieChangeArgs: { alpha: 0 },
      emitMethod: meteor => {
        meteor.alpha = 0;
      },
      resGenMethod: makeMeteor,
    } satisfies Partial<ParticleGener>);
    meteors.start();
  }
}

const clamp = (value: number, min: number, max: number): number => Math.max(min, Math.min(max, value));

/** Whether the guide waits for the player to do what it shows. */
function isGuided(): boolean {
  const step = SysRef.guideManager?.curGuide?.curProg;
  return Boolean(step?.isForce && step.waitingOper);
}

function makeMeteor(): Image {
  const meteor = new Image();
  meteor.anchorY = 1;
  meteor.skin = getFullResUrl("uiAtlasClip", "zhujieperson", "img_liuxing.png");
  return meteor;
}
