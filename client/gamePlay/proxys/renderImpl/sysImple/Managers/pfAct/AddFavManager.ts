import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { PfApi } from "#client/pf/PfApi";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { wechat2UI } from "#ui/wechat2UI";
import { BtnID } from "../funEntrance/BtnID";
import { PerkPanel } from "./PerkPanel";

/** The launch scene of those who come from their favourites. */
const FROM_FAVOURITES = 1089;
/** Pages whose pictures show what looks different on some hosts. */
const ownPages = [1, 3];

/** A reward for those who keep the game among their favourites, and pictures of how that is done. */
export class AddFavManager extends PerkPanel<wechat2UI> {
  constructor() {
    super(wechat2UI, "wechat2", 1);
  }

  protected override checkEntrance(): void {
    const isOffered = PfApi.getMe().canAddFav && !this.isClaimed;
    SysRef.actEntranceManager.setBtnState(BtnID.ADD_FAV, isOffered, this);
  }

  override initPanel(): void {
    super.initPanel();
    const { tabPage } = this._ui;
    tabPage.selectHandler = page => this.showPage(page);
    tabPage.selectedIndex = 0;
    this.checkButton();
    EventBridge.getMe().on("sceneChange", this, this.checkButton);
  }

  private showPage(page: number): void {
    const host = ownPages.includes(page) && GameArgs.text("cusFav");
    this._ui.imgInro.skin = getFullResUrl("uiCommon", `img_bz${page + 1}${host ? `_${host}` : ""}.png`);
  }

  private checkButton(): void {
    this._ui.btnGetRwd.disabled = PfApi.getMe().scene !== FROM_FAVOURITES;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnGetRwd) this.claim();
  }
}

provideManager("addFavManager", AddFavManager);
