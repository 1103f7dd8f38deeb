import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { formatDate } from "#client/game/resource/format/times";
import { Pool } from "#engine/Pool";
import { HtmlText } from "#engine/text/HtmlText";
import { xunbao6UI } from "#ui/xunbao6UI";
import type { ItemInfo } from "../../item/ItemInfo";
import { ManagerBase } from "../../ManagerBase";

/** What a report is written with: its plain words, and what they speak of. */
export const reportWords = {
  plain: (text: string): string => RTTool.cStr(text, "#87655e", 26),
  rival: (name: string): string => RTTool.cStr(RTTool.translateEscapeCode(name), "#bc3131", 26),
  /** "玄铁*3，" for each. */
  things: (items: readonly ItemInfo[]): string =>
    RTTool.cStr(items.map(({ baseInfo, dwCount }) => `${baseInfo?.name}*${dwCount}，`).join(""), "#3b9063", 26),
};

/** So many reports are shown at most. */
const MOST = 10;
const LINE = { width: 592, leading: 2, color: "#87655e", fontSize: 26 };

/** A window with the player's latest fights of a kind, told one below the other. */
export abstract class FightReports<Report> extends ManagerBase<xunbao6UI> {
  protected override readonly keepsOthers = true;

  /** @param _pool the sign under which its lines wait */
  constructor(private readonly _pool: string) {
    super(xunbao6UI, "xunbao6", undefined, false);
  }

  /** When a fight happened, in seconds, and what there is to tell of it. */
  protected abstract tellReport(report: Report): { time: number; text: string };

  override initPanel(): void {
    const { htmlStr } = this._ui;
    htmlStr.visible = false;
    for (let line = 0; line < MOST; line++) Pool.put(this._pool, Object.assign(new HtmlText(), LINE));
  }

  protected showReports(reports: readonly Report[]): void {
    if (!this._ui) return;
    const { _box: box, imgBg } = this._ui;
    this.clearReports();
    for (const report of reports) {
      const line = Pool.take<HtmlText>(this._pool);
      if (!line) break;
      const { time, text } = this.tellReport(report);
      line.html = `${RTTool.cStr(`【${formatDate(time)}】 `, "#493333", 28)}<br/>${text}`;
      line.height = line.textHeight;
      box.addChild(line);
    }
    imgBg.visible = !box.childCount;
  }

  protected clearReports(): void {
    for (const line of [...this._ui._box.children]) Pool.put(this._pool, line.removeSelf());
  }

  override afterClose(): void {
    this.clearReports();
  }
}
