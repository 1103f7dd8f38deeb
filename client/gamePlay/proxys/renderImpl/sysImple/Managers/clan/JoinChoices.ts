import type { Flipper } from "#client/game/acg/render/sysTools/comp/Flipper";
import { readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";

interface Screen {
  boxVerify: Flipper;
  boxLevel: Flipper;
  boxCP: Flipper;
}

const offered = (constant: number): number[] => readInts(QueryTools.getTpl(constant, "mydb_quanju_tbl")?.desc, "|");

/** Who may join a guild: whether somebody has to approve, and what level and combat power are asked for. */
export class JoinChoices {
  private readonly _levSecs = offered(constants.GUILD_LEVELS);
  private readonly _cpSecs = offered(constants.GUILD_POWERS);

  constructor(private readonly _ui: Screen) {
    _ui.boxVerify.setSelections(["不需要验证", "需要验证"]);
    _ui.boxLevel.setSelections(this._levSecs.map(level => `${level}级`));
    _ui.boxCP.setSelections(this._cpSecs.map(String));
    this.reset();
  }

  reset(): void {
    const { boxVerify, boxLevel, boxCP } = this._ui;
    for (const flipper of [boxVerify, boxLevel, boxCP]) flipper.selectedIndex = 0;
  }

  /** Shows what a guild has chosen; for a limit that isn't offered any more stands the last one. */
  show({ AutoAgreeType, nLevLimit, nScoreValLimit }: netData.stClanDB): void {
    const { boxVerify, boxLevel, boxCP } = this._ui;
    boxVerify.selectedIndex = AutoAgreeType ? 1 : 0;
    boxLevel.selectedIndex = this._levSecs.indexOf(nLevLimit);
    boxCP.selectedIndex = this._cpSecs.indexOf(nScoreValLimit);
  }

  /** 1 when somebody has to approve. */
  get approval(): number {
    return this._ui.boxVerify.selectedIndex;
  }

  get level(): number {
    return this._levSecs[this._ui.boxLevel.selectedIndex];
  }

  get power(): number {
    return this._cpSecs[this._ui.boxCP.selectedIndex];
  }
}
