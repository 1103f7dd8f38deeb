/*
 * Lists recorded fights under two tabs, one for each cache in the server's answer. The way in is
 * showRcd, which stores both lists and then opens the panel; opening shows the first tab, and
 * choosing a tab only swaps the array of the list. The fights are sifted and given their shown
 * levels once, on arrival.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { boss2UI } from "#ui/boss2UI";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { BOSS_FIGHT } from "./BossVideoCell";

type Fight = netData.pbFightBriefing;

/** The fights against Chiyou that can be watched again: trials, and those of the champions and their followers. */
export class BossChlgRcdPanel extends ManagerBase<boss2UI> {
  protected override readonly keepsOthers = true;

  private _fights: readonly (readonly Fight[])[] = [];

  static readonly getMe = single(() => create(BossChlgRcdPanel));

  constructor() {
    super(boss2UI, "boss2", "vedio.json");
  }

  showRcd({ cache1, cache2 }: netData.pbCYFightRet): void {
    // The order of the two caches is the order of the tabs, since the selected index picks the
    // list directly.
    this._fights = [cache1, cache2].map(fights =>
      fights.filter(({ resulttype }) => resulttype === BOSS_FIGHT).map(showLevels),
    );
    this.openMe();
  }

  override initPanel(): void {
    const { tabType, listVideo, imgNext } = this._ui;
    UITools.bindListScrollTip(listVideo, imgNext);
    tabType.selectHandler = () => this.typeChange();
  }

  override afterOpen(): void {
    const { tabType } = this._ui;
    // Going back to 0 leaves the filling to the select handler. A tab that already stands at 0
    // does not change, so the list has to be filled here, or it would keep the fights of an
    // earlier answer.
    if (tabType.selectedIndex) tabType.selectedIndex = 0;
    else this.typeChange();
  }

  private typeChange(): void {
    const { tabType, listVideo } = this._ui;
    listVideo.array = this._fights[tabType.selectedIndex];
  }
}

/** Chiyou's side is shown with the level of its template. */
const showLevels = (fight: Fight): Fight => ({
  ...fight,
  rightPlayer: fight.rightPlayer && {
    ...fight.rightPlayer,
    fightobjs: fight.rightPlayer.fightobjs.map(fighter => ({
      ...fighter,
      cardlev: QueryTools.findTpl(fighter.cardid, "mydb_monster_tbl")?.level ?? fighter.cardlev,
    })),
  },
});
