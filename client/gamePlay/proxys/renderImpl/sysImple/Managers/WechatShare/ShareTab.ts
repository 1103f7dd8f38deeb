import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { type ShareRow, sharesOf } from "#client/gamePlay/rules/sharing";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Picture } from "#engine/Picture";
import type { Scene } from "#engine/scene/Scene";
import { SysRef } from "#sys/SysRef";
import { ManagerBase, type ScreenClass } from "../ManagerBase";
import { enter } from "../Others/enter";
import { IntroPanel } from "../Others/IntroPanel";
import type { WechatShareActManager } from "./WechatShareActManager";

const RULES = 1138;
/** What stands above a tab whose rows name no banner. */
const BANNER = "bg_fenxiang1.jpg";
/** The shop for points, and its page for those who share. */
const SHOP = [1, 13] as const;

const showRules = (): void => IntroPanel.getMe().showIntro(RULES);

/** What the buttons of all tabs do, by their names. */
const buttons: { readonly [name: string]: () => void } = {
  btnIntro: showRules,
  btnFx: showRules,
  btnShop: () => enter(SysRef.shopManager, shop => shop.openByType(...SHOP)),
  btnDone: () => SysRef.wechatShareManager.share(),
};

type ShareScreen = Scene & { readonly imgAD: Picture };

/** The base of the tabs of the share hub. Each shows one kind of rewards. */
export abstract class ShareTab<UI extends ShareScreen = ShareScreen> extends ManagerBase<UI> {
  /** The rows of its kind. */
  protected _tplArr: readonly ShareRow[] = [];

  constructor(
    uiClass: ScreenClass<UI>,
    protected readonly _type: number,
    protected readonly _hub: WechatShareActManager,
  ) {
    super(uiClass, "", "", false);
  }

  /** Draws what the hub knows. */
  protected abstract draw(): void;

  /** Whether something waits there for the player. */
  protected abstract get hasDot(): boolean;

  override initManager(): void {
    this._hub.register(this._type, this);
  }

  /** Gives the hub its tab, unless there is nothing on it. */
  setMasterList(): void {
    this._tplArr = this.rowsOf(this._type);
    const [first] = this._tplArr;
    if (!first) return;
    this._hub.TabList = first;
    this.checkTip();
  }

  protected rowsOf(kind: number): ShareRow[] {
    return sharesOf(TplTable.getTbl("mydb_fenxiang_tbl").getTplUnits(), kind);
  }

  /** The hub has news: the dot follows it, and so does what is seen. */
  hearNews(): void {
    if (this.isOpen) this.draw();
    if (this._tplArr.length) this.checkTip();
  }

  private checkTip(): void {
    this._hub.setWechatTabGot(this.hasDot, this._type);
  }

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: this._hub.UI.boxContent });
    this._ui.imgAD.skin = getFullResUrl("uiCommon", this._tplArr[0].picRes || BANNER);
  }

  override afterOpen(): void {
    this.draw();
    this.checkTip();
  }

  override mouse_click({ target }: ClickEvent): void {
    buttons[target.name]?.();
  }
}
