import { SimAPI } from "#client/simAPI/SimAPI";
import { SortOpts } from "#client/simAPI/SortOpts";
import { page } from "#engine/host/page";
import type { denglu2UI } from "#ui/denglu2UI";
import { querySrvList } from "../business/serverList";
import type { ServerList, ServerRecord } from "../business/servers";
import type { ServerPage } from "./SrvSecItem";

/** The window where the player looks for another server: those he knows, the recommended ones, and all by pages. */
export class ServerSelector {
  constructor(
    private readonly _ui: denglu2UI,
    private readonly _known: ServerList,
    private readonly _choose: (server: ServerRecord) => void,
  ) {}

  setUp(): void {
    const { listSrvs, listSrvSecs } = this._ui;
    listSrvs.selectHandler = () => this.selectSrv();
    listSrvSecs.selectHandler = () => this.queryPageSrvs();
    listSrvSecs.array = this.listPages();
    this.showKnown();
  }

  /** The newest servers come first. */
  private listPages(): ServerPage[] {
    const { total, pagenum: cntPerPage } = this._known;
    const count = Math.ceil(total / cntPerPage);
    return Array.from({ length: count }, (_, index) => ({ page: count - index, cntPerPage }));
  }

  open(): void {
    this._ui.boxSelector.visible = true;
  }

  close(): void {
    this._ui.boxSelector.visible = false;
  }

  showKnown(): void {
    this.markSource(this._ui.btnCurrent);
    this._ui.listSrvs.array = this._known.data;
  }

  showRecommended(): void {
    this.markSource(this._ui.btnRec);
    this.query("rec");
  }

  private queryPageSrvs(): void {
    const entry = this._ui.listSrvSecs.selectedItem as ServerPage | undefined;
    if (!entry) return;
    this.markSource();
    this.query(entry.page);
  }

  /** Shows where the listed servers come from: one of the two buttons, or else the selected page. */
  private markSource(button?: object): void {
    const { btnCurrent, btnRec, listSrvSecs } = this._ui;
    btnCurrent.selected = button === btnCurrent;
    btnRec.selected = button === btnRec;
    if (button) listSrvSecs.selectedIndex = -1;
  }

  private query(type: string | number): void {
    const show = ({ data }: ServerList): void => {
      SimAPI.sortOn(data, "id", SortOpts.NUMERIC | SortOpts.DESCENDING);
      if (!this._ui.destroyed) this._ui.listSrvs.array = data;
    };
    querySrvList(type, show, () => page.alert("获取服务器列表出错"));
  }

  private selectSrv(): void {
    const { listSrvs } = this._ui;
    const server = listSrvs.selectedItem as ServerRecord | undefined;
    if (!server) return;
    this.close();
    this._choose(server);
    // so that the same row can be picked again
    listSrvs.selectedIndex = -1;
  }
}
