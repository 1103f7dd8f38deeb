import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Scene } from "#engine/scene/Scene";
import { provideManager } from "#sys/SysRef";
import { fuliUI } from "#ui/fuliUI";
import { BtnID } from "../funEntrance/BtnID";
import { ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";

/** The frame of all that players get again and again. Each tab is the page of another manager, and goes by its tag. */
export class WelfareManager extends ManagerBase<fuliUI> {
  private readonly _pages = new Map<string, ManagerBase>();
  /** The tab with which it opens next. */
  private _openID = 0;

  constructor() {
    super(fuliUI, "fuli", "fuli.json");
  }

  override getNoticeList(): string[] {
    return [DAY_CHANGED];
  }

  override exeNotice(): void {
    this.closeMe();
  }

  /** Makes a manager's screen the page of a tab. */
  addPage<UI extends Scene>(tag: string, page: ManagerBase<UI>): void {
    const [frame, manager] = [this, page] as unknown as ManagerBase[];
    this._pages.set(tag, manager);
    manager.setMasterManager(frame);
    TabNav.addCoInfo("tabWelfare", tag, manager, "boxContent", undefined, frame);
  }

  /** Gives a page its place in the frame. */
  holdPage(screen: Scene): void {
    UIStage.getInstance().setStagePosConfig(screen, { uiStage: this._ui.boxContent, noTween: true });
  }

  /** Opens it with the tab of a tag. */
  openTag(tag: string): void {
    enter(this._pages.get(tag), page => page.openMe());
  }

  /** Opens it with the tab at a place. */
  openID(index: number): void {
    this._openID = index;
    this.openMe();
  }

  override beforeOpen(): boolean {
    const level = QueryTools.findTpl(BtnID.WELFARE, "mydb_zhujiemiantubiao_tbl")?.level ?? 0;
    if (MyLogicData.getLevel() >= level) return true;
    SendMsgTools.message(`福利${level}级开启`);
    return false;
  }

  override initPanel(): void {
    const { tabWelfare, btnCode } = this._ui;
    btnCode.tag = "code";
    tabWelfare.checkWithTag = true;
    tabWelfare.listPages();
  }

  override afterOpen(): void {
    const { tabWelfare } = this._ui;
    tabWelfare.selectedIndex = tabWelfare.items[this._openID]?.visible ? this._openID : 0;
    this._openID = 0;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnClose) this.closeMe();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    welfareManager: WelfareManager;
  }
}
provideManager("welfareManager", WelfareManager);
