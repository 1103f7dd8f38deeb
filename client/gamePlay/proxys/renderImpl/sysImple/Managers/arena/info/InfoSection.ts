import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { findClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import type { PK5UI } from "#ui/PK5UI";
import type { ShownCard } from "./ShownCard";

/** Whether the server has been open long enough for a function. */
export const hasCome = (functionId: number): boolean =>
  world.data.openSrvDay > (QueryTools.findTpl(functionId, "mydb_FunctionOpen_tbl")?.daysOpen ?? 0);

/** One thing to know about a hero, such as what he wears: a box of the detail that is seen when there is something to show. */
export abstract class InfoSection<UI = PK5UI> {
  /** Functions of which one must have come to the server; none for what is always there. */
  protected readonly functions: readonly number[] = [];
  /** The class of its cells, which comes with their feature. */
  protected readonly cell?: string;

  constructor(
    protected readonly _ui: UI,
    private readonly _box: Container,
  ) {}

  show(hero: ShownCard): void {
    this._box.visible = this.isThere && this.render(hero) !== false;
  }

  private get isThere(): boolean {
    const { functions, cell } = this;
    return (!functions.length || functions.some(hasCome)) && (!cell || findClass(cell) !== undefined);
  }

  /** Fills the box; false when this hero has nothing of the kind. */
  protected abstract render(hero: ShownCard): boolean | void;
}
