import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { provideManager, SysRef } from "#sys/SysRef";
import { kuafuUI } from "#ui/kuafuUI";
import { followFunctions } from "../funcOpen/locks";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { dotOf } from "../rift/lock";
import type { RiftPair } from "../rift/RiftCell1";
import { type RiftRow, RiftTpl } from "../rift/RiftTpl";
import { CSCmd } from "./CSCmd";

/** A way of this type has a row of its own; two of another type share one. */
const ALONE = 1;
const LEFT = 1;

const MOST_ROWS = 4;
/** The list ends this much before the room that the next row would leave. */
const lessBelow = 15;

/** The hub of what is fought across servers. */
export class CrossServerManager extends ManagerBase<kuafuUI> {
  private readonly _rendItemHieght = 212;
  private _rifts: readonly (RiftRow | RiftPair)[] = [];

  constructor() {
    super(kuafuUI);
  }

  protected override readonly hears = hearing({
    [CSCmd.RET_REC]: ({ thecode }: netData.pbQueryCrossSvrFightRecRet) =>
      SendMsgTools.msgByOper(CSCmd.RET_REC, thecode),
  });

  override initManager(): void {
    this.registerTplParser("mydb_kuafuzhanchang_tbl", RiftTpl);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.ENTRY_CS);
  }

  override initPanel(): void {
    const { listRifts, imgArrow } = this._ui;
    this._rifts = pairWays(QueryTools.getTplList("mydb_kuafuzhanchang_tbl") ?? []);
    listRifts.array = this._rifts;
    followFunctions(listRifts, () => listRifts.refresh());
    UITools.bindListScrollTip(listRifts, imgArrow);
  }

  override preOpen(): void {
    const { _ui: ui } = this;
    const { listRifts, TipsImg } = ui;
    const rows = Math.min(this._rifts.length, MOST_ROWS);
    const height = (this._rendItemHieght + listRifts.spaceY) * rows + listRifts.spaceY - lessBelow;
    for (const box of [ui, listRifts.parent as Container, listRifts]) box.height = height;
    TipsImg.y = listRifts.y + height;
    listRifts.refresh();
    listRifts.scrollTo(Math.max(0, this.firstCalling - MOST_ROWS + 1));
  }

  /** The first row whose red dot is on, -1 for none. */
  private get firstCalling(): number {
    return this._rifts.findIndex(row => RDBinder.tipType(dotOf("left" in row ? row.left : row)));
  }
}

/** Puts ways in the order of the hub. Two that share a row stand where the first of them would. */
export function pairWays(ways: readonly RiftRow[]): (RiftRow | RiftPair)[] {
  const placed = new Set<RiftRow>();
  const entries: (RiftRow | RiftPair)[] = [];
  const sorted = ways.toSorted((one, other) => one.listRank - other.listRank);
  for (const way of sorted) {
    if (placed.has(way)) continue;
    const { type, funID, res } = way;
    const partner = type === ALONE ? undefined : sorted.find(other => other.type === type && other.funID !== funID);
    if (!partner) entries.push(way);
    else {
      placed.add(partner);
      entries.push(res === LEFT ? { left: way, right: partner } : { left: partner, right: way });
    }
  }
  return entries;
}

provideManager("csManager", CrossServerManager);
