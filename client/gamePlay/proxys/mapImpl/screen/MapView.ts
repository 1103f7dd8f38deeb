import type { Container, Point } from "#engine/Container";
import { Tween } from "#engine/Tween";
import type { MapConfig } from "../engine/MapConfig";

/** How long the view takes when it doesn't jump. */
const GLIDE = 300;
const SCRIPTED_GLIDE = 2000;
/** How far below the middle of the view the player stands. */
const BELOW_MIDDLE = 60;

type Range = [least: number, most: number];

/** Where the view can be on an axis on which the map is so much larger. A smaller map lies in the view's middle. */
const rangeOf = (room: number): Range => (room < 0 ? [room / 2, room / 2] : [0, room]);
const within = ([least, most]: Range, value: number): number => Math.min(Math.max(value, least), most);

/** A move of the view that a story asks for. */
export interface ViewTween {
  pos: Point;
  /** How long it takes. */
  delay?: number;
  /** 1 stops following the player, 0 goes on with it once the view is there. */
  flag?: number;
}

/** The part of the map that is seen. It moves the map behind the screen and never leaves it. */
export class MapView {
  viewW = 0;
  viewH = 0;
  /** Whether the view follows the player. While it doesn't, the player doesn't walk. */
  following = true;
  private _viewX = 0;
  private _viewY = 0;
  /** The least and the greatest place of the view on each axis. */
  private _rangeX: Range = [0, 0];
  private _rangeY: Range = [0, 0];
  private _mapWidth = 0;
  private _mapHeight = 0;

  /** @param _screen what is moved */
  constructor(private readonly _screen: Container) {}

  /** The view's left edge on the map. */
  get viewX(): number {
    return this._viewX;
  }
  set viewX(value: number) {
    this._viewX = value;
    this._screen.x = -value;
  }

  get viewY(): number {
    return this._viewY;
  }
  set viewY(value: number) {
    this._viewY = value;
    this._screen.y = -value;
  }

  /** Another map is shown. */
  setMap({ width, height }: MapConfig): void {
    this._mapWidth = width;
    this._mapHeight = height;
    this.updateCanMoveRect();
  }

  /** Keeps the same point of the map in the middle. */
  resize(width: number, height: number): void {
    Tween.completeAll(this);
    const x = this._viewX - (width - this.viewW) / 2;
    const y = this._viewY - (height - this.viewH) / 2;
    this.viewW = width;
    this.viewH = height;
    this.updateCanMoveRect();
    this.moveTo(x, y);
  }

  private updateCanMoveRect(): void {
    this._rangeX = rangeOf(this._mapWidth - this.viewW);
    this._rangeY = rangeOf(this._mapHeight - this.viewH);
  }

  private limit(x: number, y: number): Point {
    return { x: within(this._rangeX, x), y: within(this._rangeY, y) };
  }

  /** Shows the map from this point on, as far as the map goes. */
  moveTo(x: number, y: number, tween = false): void {
    const place = this.limit(x, y);
    if (tween) Tween.to<MapView>(this, { viewX: place.x, viewY: place.y }, GLIDE);
    else {
      Tween.completeAll(this);
      this.viewX = place.x;
      this.viewY = place.y;
    }
  }

  /** Brings a point of the map to where the player stands in the view. */
  lookAt(point: Point, tween = false): void {
    const x = point.x - Math.floor(this.viewW / 2);
    const y = point.y - Math.floor(this.viewH / 2) - BELOW_MIDDLE;
    this.moveTo(x, y, tween);
  }

  handleTweenCmd({ pos, delay, flag }: ViewTween): void {
    const place = this.limit(pos.x, pos.y);
    if (flag === 1) this.following = false;
    const follow = (): void => {
      if (flag === 0) this.following = true;
    };
    Tween.to<MapView>(this, { viewX: place.x, viewY: place.y }, delay || SCRIPTED_GLIDE, { done: follow });
  }
}
