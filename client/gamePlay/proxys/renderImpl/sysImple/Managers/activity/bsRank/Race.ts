import { world } from "#client/game/acg/logic/world";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import { timer } from "#engine/Timer";
import type { ScreenClass } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { placesOf } from "../../rank/places";
import { RankCmd } from "../../rank/RankCmd";
import type { RankRow } from "../../rank/RankRow";
import { showRewards } from "../details";
import { SingleActBase } from "../SingleActBase";
import { FateRankList } from "./FateRankList";
import { FateRankRwd } from "./FateRankRwd";
// what one has to reach in each ranking
import "../../rank/RankManager";

/** So long after he has spent something the places are asked for anew. */
const PAUSE = 300;

/** The controls that the screens of all races have. */
type RaceScreen = Scene & {
  readonly btnIntro: Container;
  readonly listRwd: List;
  readonly listRank: List;
  readonly labRankDetail: Container;
  readonly btnRwd: Container;
};

/** What tells races apart. */
export interface RaceKind {
  readonly family: number;
  readonly button: number;
  readonly dot: number;
  /** Where the home screen counts down to its end. */
  readonly homePlace: number;
  readonly rules: number;
  /** Its `RankType`, and the kind of its prizes. */
  readonly ranking: number;
  readonly prizes: number;
  /** What players spend in it. */
  readonly currency: string;
  /** The heading of that in the ranking. */
  readonly heading: string;
}

/** How a race stands for the player. */
export interface Standing {
  readonly places: readonly RankRow[];
  /** His place, if he has one. */
  readonly mine?: RankRow;
  readonly spent: number;
  /** Whoever has spent so much gets a prize, also without a place. */
  readonly threshold: number;
}

/** The base of events that rank players by what they spend of one thing. */
export abstract class Race<UI extends RaceScreen = RaceScreen> extends SingleActBase<UI> {
  protected override readonly kind = 1;
  protected override readonly homePlace: number;

  protected _spent = 0;
  private _places: readonly RankRow[] = [];

  constructor(
    uiClass: ScreenClass<UI>,
    protected readonly _race: RaceKind,
  ) {
    super(uiClass, undefined, "", false);
    this.homePlace = _race.homePlace;
  }

  override get MainID(): readonly number[] {
    return [this._race.family];
  }
  override get ButtonID(): number {
    return this._race.button;
  }
  override get RdType(): number {
    return this._race.dot;
  }

  // ---- its dot calls after each start of the game until the player has looked

  protected override sendTip(): void {
    super.sendTip(this._actOpen && !this._ui);
  }

  override initPanel(): void {
    this.checkTip();
  }

  // ---- notices

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), RankCmd.RET_RANK_INFO];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() !== RankCmd.RET_RANK_INFO) return;
    const answer = notice.getBody<netData.stQueryRank_Ret>();
    // the answers of all rankings come under this id
    if (!answer.retmsgValid || answer._type !== this._race.ranking) return;
    this._places = placesOf(answer);
    if (this._ui) this.showTop();
  }

  protected learnSpent(spent: number): void {
    this._spent = spent;
    // he may spend in a window over this one, and comes back to it
    if (this.isOpen) timer.once(PAUSE, this, this.askPlaces);
  }

  // ---- the page

  override afterOpen(): void {
    super.afterOpen();
    this.askPlaces();
    this.showTop();
  }

  private askPlaces(): void {
    this.sendRpcNotice(RankCmd.REQ_RANK_INFO, { _type: this._race.ranking });
  }

  private showTop(): void {
    const { currency } = this._race;
    this._ui.listRank.array = [1, 2, 3].map(rank => ({ rank, currency, place: this._places[rank - 1] }));
  }

  protected override renderPanel(): void {
    showRewards(this._ui.listRwd, this._subTpls[0]?.desc ?? "");
  }

  private get standing(): Standing {
    const { ranking: type } = this._race;
    return {
      places: this._places,
      mine: this._places.find(({ guid }) => guid === world.data.OnlyId),
      spent: this._spent,
      threshold: TplTable.getTbl("mydb_paihangbang_tbl").getTplUnits({ type })[0].limit,
    };
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnIntro, labRankDetail, btnRwd } = this._ui;
    const { rules, heading, prizes: actType, ranking: type } = this._race;
    if (target === btnIntro) IntroPanel.getMe().showIntro(rules);
    if (target === labRankDetail) FateRankList.getMe().show(this.standing, heading);
    if (target === btnRwd)
      FateRankRwd.getMe().show(
        this.standing,
        TplTable.getTbl("mydb_kuafuhuodongjiangli_tbl").getTplUnits({ actType, type }),
      );
  }
}
