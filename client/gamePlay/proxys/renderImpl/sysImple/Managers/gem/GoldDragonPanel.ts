/*
 * Sets up the shared treasure hunt for the golden dragon. The terms tell the base class which
 * token, functions, rules text and red dots belong to this hunt, and the base does the hunting
 * itself. Added here are a light effect when the panel is set up and a pause between requests, so
 * that two quick clicks don't ask twice.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { constants } from "#client/gamePlay/rules/constants";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { huodongzi17UI } from "#ui/huodongzi17UI";
import { CurioType } from "../curio/CurioType";
import { type HuntTerms, TreasureHunt } from "../curio/TreasureHunt";
import { FunID } from "../Others/FunID";
import { RDType } from "../Others/RDType";
import { single } from "../Others/single";

const LIGHT = "1134";
/** Milliseconds in which a second click isn't meant. */
const CLICK_PAUSE = 1000;

/** The hoard of the golden dragon, where gems are found; over the gem dungeon. */
export class GoldDragonPanel extends TreasureHunt<huodongzi17UI> {
  static readonly getMe = single(() => create(GoldDragonPanel, huodongzi17UI));

  protected override readonly keepsOthers = true;
  /**
   * Lets the first request through, whatever the timer reads by then.
   */
  private _lastTime = Number.NEGATIVE_INFINITY;

  protected override readonly terms: HuntTerms = {
    type: CurioType.GOLD_DRAGON,
    functionId: FunID.GEM_INS,
    token: constants.DRAGON_TOKEN,
    ingotHunts: constants.DRAGON_HUNTS,
    label: "金龙宝藏",
    rules: 1162,
    dots: {
      free: RDType.DRAGON_FREE,
      prize: RDType.DRAGON_RWD,
      any: [RDType.GEM_INS_SUMMON, 1000 * FunID.GEM_INS, RDType.RIFT],
    },
  };

  override initPanel(): void {
    super.initPanel();
    ResGetTools.playSkEffect(this._ui.boxEff, LIGHT, "texiao", true);
  }

  override reqSummon(kind: number): void {
    // A dropped click doesn't renew the pause: after a request at 5000, clicks at 5600 and 6000
    // are dropped, and one at 6001 passes.
    const isHasty = timer.now - this._lastTime <= CLICK_PAUSE;
    if (isHasty) return;
    this._lastTime = timer.now;
    super.reqSummon(kind);
  }

  /**
   * The request goes out at once, with no step of its own before it.
   */
  protected override summon(ask: () => void): void {
    ask();
  }
}
