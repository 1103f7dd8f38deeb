import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Stage } from "#engine/Stage";
import { DebugText } from "./DebugText";
import { LayerProxy } from "./LayerProxy";
import { UILayer } from "./UILayer";

/** The layers from the bottom to the top: kind and display name of each. */
const layerKinds = {
  map: [LayerProxy, ""],
  module: [LayerProxy, ""],
  sky: [LayerProxy, "sky"],
  main: [UILayer, "main"],
  float: [UILayer, "float"],
  tips: [UILayer, "tip"],
  mainMask: [LayerProxy, "mainMask"],
  boot: [UILayer, "boot"],
  maploader: [LayerProxy, "maploader"],
  preloader: [LayerProxy, "perloader"],
  alert: [UILayer, "alert"],
  debug: [LayerProxy, ""],
} as const;

type LayerName = keyof typeof layerKinds;

/** The layers whose clicks can be locked. */
const lockable: LayerName[] = ["map", "main", "float", "tips", "module", "maploader", "alert", "boot"];

/** The layers that other bundles may ask for by name. */
const known = new Set(["alert", "main", "map", "maploader", "module", "preloader", "boot"]);

/** What each state shows and hides; layers that it doesn't name stay as they were. */
const states: Record<string, { locked: boolean; show?: LayerName[]; hide?: LayerName[] }> = {
  preloading: {
    locked: false,
    show: ["preloader"],
    hide: ["map", "main", "float", "tips", "module", "maploader", "boot"],
  },
  login: { locked: false, show: ["boot"], hide: ["map", "main", "float", "tips", "module", "maploader", "preloader"] },
  maploading: { locked: false, show: ["maploader"], hide: ["map", "main", "float", "tips", "module", "preloader"] },
  normal: { locked: false, show: ["map", "main", "float", "tips", "module"], hide: ["maploader", "preloader"] },
  lock: { locked: true },
  lockalert: { locked: true },
  alert: { locked: false },
};

const keyC = 67;

/** The twelve layers of the game, and the state that decides which of them are seen. */
export class GameStage {
  private _layers = {} as Record<LayerName, Container>;
  private _state?: string;
  private _debugText?: DebugText;

  constructor(
    private readonly _stage: Stage,
    private readonly _debug: boolean,
  ) {}

  setUp(): void {
    for (const [name, [Layer, displayName]] of Object.entries(layerKinds))
      this._layers[name as LayerName] = this._stage.addChild(create<Container, [string]>(Layer, displayName));
    this.setState("preloading");
    this._stage.on("keydown", this, this.keyDown);
  }

  getStage() {
    return this._stage;
  }
  getMap() {
    return this._layers.map;
  }
  getModule() {
    return this._layers.module;
  }
  getSky() {
    return this._layers.sky;
  }
  getMain() {
    return this._layers.main;
  }
  getFloat() {
    return this._layers.float;
  }
  getTips() {
    return this._layers.tips;
  }
  getMainMask() {
    return this._layers.mainMask;
  }
  getBoot() {
    return this._layers.boot;
  }
  getMaploader() {
    return this._layers.maploader;
  }
  getPreloader() {
    return this._layers.preloader;
  }
  getAlert() {
    return this._layers.alert;
  }
  getDebug() {
    return this._layers.debug;
  }

  /** The layer of this name, for those that other bundles may ask for. */
  getUIPoint(name: string): Container | undefined {
    return known.has(name) ? this._layers[name as LayerName] : undefined;
  }

  getState(): string | undefined {
    return this._state;
  }

  setState(state: string): void {
    if (state === this._state) return;
    this._state = state;
    this.updateState();
  }

  private updateState(): void {
    const change = Object.hasOwn(states, this._state!) ? states[this._state!] : undefined;
    if (!change) return;
    if (change.locked) this.lockAll();
    else this.unlockAll();
    for (const name of change.show ?? []) this._layers[name].visible = true;
    for (const name of change.hide ?? []) this._layers[name].visible = false;
  }

  lockAll(): void {
    for (const name of lockable) this._layers[name].mouseEnabled = false;
  }

  unlockAll(): void {
    for (const name of lockable) this._layers[name].mouseEnabled = true;
  }

  /** Modules are no longer shown through the stage. */
  hideModule(_name: string): void {}

  private keyDown({ keyCode, ctrlKey }: { keyCode: number; ctrlKey: boolean }): void {
    if (ctrlKey && keyCode === keyC && this._debug) this.toggleShowDebugTxt();
  }

  toggleShowDebugTxt(): void {
    this._debugText ??= create(DebugText, this._layers.debug);
    this._debugText.toggle();
  }

  /** Adds a line to the debug text while it is shown. */
  debugInfo(text: string): void {
    this._debugText?.add(text);
  }
}
