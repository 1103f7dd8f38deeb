/*
 * Shows at most one inscription, the core, and uses the others only to decide whether it is grey.
 * The ids come from the hero's record, so without one the list stays empty. Each id is looked up
 * in the inscription table, and the core also in the item table.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { PK5UI } from "#ui/PK5UI";
import { FunID } from "../../Others/FunID";
import { InfoSection } from "./InfoSection";
import { recordOf, type ShownCard } from "./ShownCard";

/** The place of the core on a page. */
const CORE = 12;

const rowOf = (inscription: number) =>
  QueryTools.getTplList("mydb_mingwen_tbl")?.find(({ gid }) => gid === inscription);

/** The core of the inscriptions that he uses, grey as long as the others are too low. */
export class GraphSection extends InfoSection {
  protected override readonly functions = [FunID.GRAPH];
  protected override readonly cell = "gamePlay.proxys.renderImpl.sysImple.Managers.graph.runtime.GraphBagGrid";

  constructor(ui: PK5UI) {
    super(ui, ui.boxGraph);
  }

  protected override render(hero: ShownCard): void {
    const { baseid = [] } = recordOf(hero)?.mingwen ?? {};
    // Entries 0 to 11 count, the core itself doesn't; an id without a row adds 0.
    const levels = baseid.slice(0, CORE).reduce((sum, id) => sum + (rowOf(id)?.lev ?? 0), 0);
    const core = baseid[CORE];
    // Without this check an empty place could match a row that has no graphID.
    const baseInfo = core
      ? QueryTools.getTplList("mydb_item_base_tbl_utf8")?.find(({ graphID }) => graphID === core)
      : undefined;
    this._ui.listGraph.array = baseInfo ? [{ dwBaseId: baseInfo.id, baseInfo, tpl: rowOf(core) }] : [];
    this._ui.listGraph.gray =
      baseInfo !== undefined && levels < QueryTools.getConstant(constants.INSCRIPTION_CORE_LEVELS);
  }
}
