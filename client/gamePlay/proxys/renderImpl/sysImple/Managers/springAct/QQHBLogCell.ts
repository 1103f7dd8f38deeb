import { formatDate } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { QQHBLogPanel } from "./QQHBLogPanel";

interface Parts {
  labTitle: Label;
  labTime: Label;
  labNum: Label;
}

/** A withdrawal, or a task that has paid: its `itemcount` is the amount, or the task. */
export class QQHBLogCell extends ListCell<netData.stBaseItemInfo, Parts> {
  protected override render({ itemid, itemcount }: netData.stBaseItemInfo): void {
    const { labTitle, labTime, labNum } = this.parts;
    const { name, rwdRMB } = QQHBLogPanel.getMe().rmbLog
      ? { name: "成功提现", rwdRMB: itemcount }
      : (QueryTools.findTpl(itemcount, "mydb_shouqhongbao_tbl") ?? { name: "新春任务", rwdRMB: undefined });
    labTitle.text = name;
    labTime.text = formatDate(itemid, "[yy]-[momo]-[dd]");
    // a task that the tables don't have any more
    labNum.text = rwdRMB === undefined ? "" : `${rwdRMB / 100}元`;
  }
}
