import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { fubenUI } from "#ui/fubenUI";
import { followFunctions } from "../funcOpen/locks";
import { ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { GameAction } from "../Others/GameAction";
import { RDType } from "../Others/RDType";
import type { TrainingEntry } from "./TrainingCell";
import { TrainingTpl } from "./TrainingTpl";

interface Feature {
  openMe(): unknown;
}

/** The expedition opens with its map or, before one has begun, with the choice of its difficulty. */
const EXPEDITION = 47;

/** The hub of what can be done every day. Features join it when they are made. */
export class TrainingManager extends ManagerBase<fubenUI> {
  /** By their functions. */
  private readonly _features = new Map<number, { manager: Feature; redDot: number }>();

  constructor() {
    super(fubenUI, "fuben", "richangfuben.json");
  }

  override initManager(): void {
    this.registerTplParser("mydb_lilian_tbl", TrainingTpl);
  }

  // ---- for features

  registerSysMan(functionId: number, manager: Feature, redDot: number): void {
    this._features.set(functionId, { manager, redDot });
  }

  getRDType(functionId: number): number {
    return this._features.get(functionId)?.redDot ?? RDType.NONE;
  }

  /** The function with which the hub opens. */
  get MinFunc(): number {
    return FunID.DAILYINS;
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(this.MinFunc);
  }

  override initPanel(): void {
    const { listSys } = this._ui;
    listSys.array = [...(QueryTools.getTplList("mydb_lilian_tbl") ?? [])]
      .sort((one, other) => one.rank - other.rank)
      .map((tpl): TrainingEntry => {
        const { dwOpenLevel: lev = 0, maxStar = 0 } = QueryTools.findTpl(tpl.sysID, "mydb_FunctionOpen_tbl") ?? {};
        return { ...tpl, lev, maxStar };
      });
    listSys.selectHandler = index => this.choose(index);
    followFunctions(listSys, () => listSys.refresh());
  }

  override afterOpen(): void {
    this._ui.listSys.refresh();
  }

  private choose(index: number): void {
    const { listSys } = this._ui;
    const entry = listSys.array[index] as TrainingEntry | undefined;
    if (!entry) return;
    listSys.selectedIndex = -1;
    if (entry.sysID === FunID.HERO_EXPEDITION) GameAction.doAction(EXPEDITION);
    else this._features.get(entry.sysID)?.manager.openMe();
  }
}

provideManager("trainingManager", TrainingManager);
