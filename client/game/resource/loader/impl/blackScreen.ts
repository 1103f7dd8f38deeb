import { ScaleButton } from "#client/customUI/ScaleButton";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { Label } from "#engine/text/Label";

/** What quick-game hosts offer: a folder of their own, and short messages. */
interface QuickGame {
  fileManager: {
    nativeFolder: string;
    /** The list of what was downloaded before. */
    cacheIndexName: string;
    write(path: string, text: string, done: () => void, failed: () => void): void;
  };
  toast(text: string): void;
}

declare global {
  /** Pictures that a quick-game host shows until the game's own loading screen is there. */
  var bsBg: string | undefined;
  var bsCache: string | undefined;
  var bsRights: string | undefined;
  var quickGame: QuickGame | undefined;
}

/** The picture with its texts, made when it is first shown. */
class BlackScreen extends Image {
  private readonly _state = new Label();

  constructor() {
    super();
    this.bottom = 0;
    Object.assign(this._state, { color: "#ffffff", align: "center", bottom: 300, left: 0, right: 0 });
    const clear = new ScaleButton().size(50, 64);
    Object.assign(clear, { anchorX: 0.5, anchorY: 0.5, right: 80, bottom: stage.height - 200 });
    clear.on("click", this, this.clearCache);
    clear.addChild(new Image()).skin = globalThis.bsCache;
    this.addChildren(this._state, clear);
    if (!globalThis.bsRights) return;
    const rights = this.addChild(new Image());
    Object.assign(rights, { skin: globalThis.bsRights, bottom: 80, centerX: 0 });
  }

  show(url: string): void {
    this.skin = url;
    this.width = stage.width;
    stage.addChild(this);
    this.refresh();
    timer.loop(300, this, this.refresh);
  }

  hide(): void {
    this.removeSelf();
    timer.clear(this, this.refresh);
  }

  private refresh(): void {
    const more = Date.now() % 2 ? "" : ".";
    this._state.text = `配置数据中.${more}，长时间加载不进入可尝试清除缓存`;
  }

  /** Lets the host forget what it has downloaded. */
  private clearCache(): void {
    const host = globalThis.quickGame;
    if (!host) return;
    const { fileManager: files } = host;
    files.write(
      `${files.nativeFolder}/${files.cacheIndexName}`,
      "{}",
      () => host.toast("已清除游戏缓存"),
      () => host.toast("没有游戏缓存可清理"),
    );
  }
}

let screen: BlackScreen | undefined;

/** Shows this picture over the black page, or takes it away again. */
export function showBlackScreenBg(url?: string): void {
  if (url) (screen ??= new BlackScreen()).show(url);
  else screen?.hide();
}
