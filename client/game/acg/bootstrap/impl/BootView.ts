import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { LoadProgress } from "#client/game/resource/loader/ResLoader";
import { PfApi } from "#client/pf/PfApi";
import type { Leader } from "#client/vudra/framework/Leader";
import { findClass } from "#client/vudra/tools/classes";
import type { ClickEvent } from "#engine/ClickEvent";
import { Container } from "#engine/Container";
import { create } from "#engine/create";
import { stage } from "#engine/Stage";
import { wallClock } from "#engine/Timer";
import { LoginInfo } from "../../login/business/LoginInfo";
import { showPageSettings } from "../../login/view/pageSettings";
import { restart } from "../failure";
import type { LoadingView } from "./LoadingView";

/** So long after a tap the player waits for what it brings, in milliseconds. */
const PATIENCE = 10_000;

/** Shows how far the loading is. Its pictures can be had only once the versions of the resources are known. */
export class BootView extends Container {
  private _loadingView?: LoadingView;
  /** Marks the head of the progress bar. */
  private readonly _light = new IconApe("img_jindduguang.png");
  /** When the player last pressed something else, such as the button that has led here. */
  private _pressed = Number.NEGATIVE_INFINITY;

  constructor(private readonly _leader: Leader) {
    super();
    this._light.visible = false;
  }

  /** Makes the loading screen, once. */
  createLoadingView(): void {
    if (this._loadingView) return;
    const view = create(findClass("preUI.denglu4UI") as new () => LoadingView);
    this._loadingView = view;
    showPageSettings(view);
    this.addLight(view);
    view.labDesc.on("link", this, this.refresh);
    view.on("click", this, this.clicked);
    view.anchorX = 0.5;
    view.anchorY = 0.5;
    this.addChild(view);
    stage.on("resize", this, this.place);
    stage.on("click", this, this.noteClick);
    this.place();
  }

  /** The light is seen only within the shape of the bar. */
  private addLight({ imgPorgBg: bar, imgProg: fill }: LoadingView): void {
    fill.clip = { x: 0, y: 0, width: 0, height: 0 };
    bar.addChild(this._light);
    const shape = new Image();
    shape.skin = bar.skin;
    bar.addChild(shape);
    bar.mask = shape;
  }

  private place(): void {
    this._loadingView!.height = stage.height;
    this._loadingView!.pos(stage.width / 2, stage.height / 2);
  }

  showProgress({ progress, curDoor, maxDoor, desc }: LoadProgress): void {
    const view = this._loadingView;
    if (!view) return;
    const share = Math.min(1, Math.max(0, (progress + curDoor - 1) / maxDoor));
    const refresh = RTTool.linkStr("请点击刷新", "refresh", 0, "#50bc83");
    view.labDesc.html = `如果无法进入游戏，${refresh}${desc}`;
    view.imgYBTip.visible = LoginInfo.newPlayer;
    const { imgProg: fill, imgPorgBg: bar } = view;
    const length = fill.width * share;
    fill.clip = { x: 0, y: 0, width: length, height: fill.height };
    this._light.pos(fill.x + length - this._light.width / 2, (bar.height - this._light.height) / 2);
    this._light.visible = true;
  }

  /** Shows the whole bar, without a text, until there is progress again. */
  clearProgress(): void {
    if (!this._loadingView) return;
    this._loadingView.labDesc.html = "";
    this._loadingView.imgProg.clip = undefined;
  }

  checkShowLoginBtn(): void {
    if (this._loadingView) this._loadingView.btnLogin.visible = PfApi.getMe().showLogin;
  }

  /** The player is on his way in, and has no use for another login. */
  enterServer(): void {
    if (!this._loadingView) return;
    this._loadingView.btnLogin.visible = false;
    this.showProgress({ progress: 0, desc: "连接服务器中，请耐心等待", curDoor: 2, maxDoor: 1 });
  }

  private noteClick({ target }: ClickEvent): void {
    if (!this.contains(target)) this._pressed = wallClock();
  }

  /** The link lies where the buttons were that lead into the game: whoever taps them once more doesn't want to begin anew. */
  private refresh(): void {
    if (wallClock() - this._pressed > PATIENCE) restart();
  }

  private clicked({ target }: ClickEvent): void {
    if (target === this._loadingView?.btnLogin) this._leader.send("startLogin");
  }
}
