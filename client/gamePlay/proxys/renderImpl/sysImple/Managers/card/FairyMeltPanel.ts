/*
 * Previews what melting the given artifacts returns, and sends the request once the player
 * confirms. FariyAutoMelt hands over the chosen items through showMe. renderInfo pairs each one
 * with its artifact row and level, and the shared rule works out the returns, which are shown both
 * as text and as a list. Confirming closes the chooser as well as this panel.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { returnsOfMelting } from "#client/gamePlay/rules/artifacts";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { fenjietips1UI } from "#ui/fenjietips1UI";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { FairyCmd } from "./cmd/FairyCmd";
import { FariyAutoMelt } from "./FariyAutoMelt";
import { findArtifact, levelRow } from "./fairyEquip/artifactRows";

const TEXT = "#87655e";
const CELL = 106;

/** Shows what comes of artifacts before they are melted. */
export class FairyMeltPanel extends TipsBase<fenjietips1UI, readonly Item[]> {
  static readonly getMe = single(() => create(FairyMeltPanel, fenjietips1UI, "fenjietips1", "", false));

  showMe(artifacts: readonly Item[]): void {
    // An empty choice opens nothing, so callers needn't check for it.
    if (artifacts.length) this.open(artifacts);
  }

  override renderInfo(): void {
    const { htmltem, listItems } = this._ui;
    // An item without an artifact row yields an empty array, which flatMap removes, so the rule
    // gets complete pairs only.
    const melted = this._info.flatMap(item => {
      const row = findArtifact(item.dwBaseId);
      return row ? { row, level: levelRow(item) } : [];
    });
    // The type of a return is an item id and its value the amount. readItemTemplate adds the
    // baseInfo from which the names are taken below.
    const returns = returnsOfMelting(melted).map(({ type, value }) =>
      QueryTools.readItemTemplate({ dwBaseId: type, dwCount: value }),
    );
    const names = returns.map(({ baseInfo, dwCount }) => `${baseInfo.name}*${dwCount}`);
    htmltem.html = RTTool.cStr(`分解可获得：${names.join("、")}`, TEXT);
    // Gaps count only between the cells: three returns with a spaceX of 10 need 3 * 116 - 10 =
    // 338.
    listItems.width = returns.length * (CELL + listItems.spaceX) - listItems.spaceX;
    listItems.array = returns;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnResolve, btnCancel } = this._ui;
    if (target === btnResolve) {
      // The server gets the artifacts' own ids, not their base ids, since copies of one kind can
      // differ in level.
      this.sendRpcNotice(FairyCmd.REQ_MELT, { itemonlyids: this._info.map(({ i64Id }) => i64Id) });
      // The chooser still holds the ids just sent, so it is closed too.
      FariyAutoMelt.getMe().closeMe();
    }
    // Presses anywhere else leave the panel open.
    if (target === btnResolve || target === btnCancel) this.closeMe();
  }
}
