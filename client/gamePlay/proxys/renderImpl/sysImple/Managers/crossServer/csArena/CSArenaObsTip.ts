/*
 * Shows an opponent's three teams next to the player's and starts the challenge. `renderInfo`
 * takes the rival it was opened with, builds rows for a robot from its template or for a player
 * from his display data, and then adds the player's own side from the managers. The own rows
 * receive this tip as `order` and rely on `checkDragSelect` and `checkDragBox` while a team is
 * dragged. A changed line-up comes back as FORMAT_REFRESH, which draws everything anew.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { kuafuleitai3UI } from "#ui/kuafuleitai3UI";
import { CardCmd } from "../../card/cmd/CardCmd";
import { CardFormatType } from "../../card/format/CardFormatType";
import { FeatureTool } from "../../feature/FeatureTool";
import { hearing } from "../../ManagerBase";
import { DisTool, makeMonsters } from "../../Others/DisTool";
import { single } from "../../Others/single";
import { CoinIcon } from "../../shop/CoinIcon";
import { TipsBase } from "../../tips/TipsBase";
import { type CSArenaBot, portraitOf } from "./CSArenaBotTpl";
import { CSArenaCmd } from "./CSArenaCmd";
import { type FormatBox, rowAt, type ShownTeam } from "./FormatBox";

/** Somebody whom the player may challenge: a robot, or a player with his line-ups. */
export type Rival = { rank: number; point: number } & ({ bot: CSArenaBot } | { display: netData.stDisplayInfo });

/**
 * Positions of the teams, also added to the first attack or defence type to get the type of each
 * team. The three types therefore have to follow each other in `CardFormatType`.
 */
const TEAMS = [0, 1, 2];
/** Robots up to this rank keep two teams secret, others one. */
const PROUD = 20;

/** The teams of an opponent beside the player's own, whose order he can still change. */
export class CSArenaObsTip extends TipsBase<kuafuleitai3UI, Rival> {
  static readonly getMe = single(() => create(CSArenaObsTip, kuafuleitai3UI));

  protected override readonly hears = hearing({
    [CardCmd.FORMAT_REFRESH]: () => {
      // Line-ups can change while the tip is closed, when there may be no rival to draw.
      if (this.isOpen) this.renderInfo();
    },
  });

  /** The player wants to see only how challenges end. */
  get skip(): boolean {
    // False as long as the tip has never been built, so fights are played by default.
    return this._ui?.btnSkip.selected ?? false;
  }

  override initPanel(): void {
    CoinIcon.of(this._ui.imgIcon).itemID = QueryTools.getConstant(constants.ARENA_TICKET);
  }

  override renderInfo(): void {
    const { _info: rival, _ui: ui } = this;
    ui.labRank1.text = rival.point;
    ui.listTeam1.array = "bot" in rival ? this.showRobot(rival.bot, rival.rank) : this.showPlayer(rival.display);
    this.showMe();
  }

  private showRobot(bot: CSArenaBot, rank: number): ShownTeam[] {
    const { imgHead1, imgBorder1, labName1, labLev1 } = this._ui;
    FeatureTool.setCosPortBorder(imgBorder1, 0);
    imgHead1.resID = portraitOf(bot);
    labName1.text = bot.name;
    labLev1.text = bot.level;
    // The first teams are the hidden ones: at rank 20 teams 1 and 2 are secret, from rank 21 on
    // only team 1.
    const secrets = rank <= PROUD ? 2 : 1;
    const [powers, lineUps] = [
      [bot.cp1, bot.cp2, bot.cp3],
      [bot.fmt1, bot.fmt2, bot.fmt3],
    ];
    return TEAMS.map(team => {
      const sec = team < secrets;
      // A secret team goes to its row with neither power nor monsters, so nothing of it can show
      // there.
      const shown = sec ? { cp: 0, fmts: [] } : { cp: powers[team], fmts: makeMonsters(lineUps[team]) };
      return { index: team + 1, zhenfatype: 0, sec, ...shown };
    });
  }

  private showPlayer(display: netData.stDisplayInfo): ShownTeam[] {
    const { imgHead1, imgBorder1, labName1, labLev1 } = this._ui;
    // `simpleinfo` has to be there; `CSArenaManager.handleObs` turns away answers without it
    // before it opens this tip.
    const { headId, headframeid, myname, lev } = display.simpleinfo!;
    FeatureTool.setCosPortBorder(imgBorder1, headframeid);
    imgHead1.resID = FeatureTool.getIcon(headId);
    labName1.text = myname;
    labLev1.text = lev;
    return TEAMS.map(team => {
      const type = CardFormatType.CSARENA_DEF + team;
      const lineUp = display.formationOnlyIds[type];
      // A team that was never set has no entry: it isn't secret, has a power of 0 and gets `hide`.
      // One the player conceals has an entry with `ishide` and is emptied like a robot's secret
      // team.
      const { ishide: sec = false, zhenfatype = 0, scoreVal = 0 } = lineUp ?? {};
      const shown = sec ? { cp: 0, fmts: [] } : { cp: scoreVal, fmts: DisTool.getFormatInfo(display, type) };
      return { index: team + 1, zhenfatype, sec, hide: !lineUp, ...shown };
    });
  }

  private showMe(): void {
    const { imgHead2, imgBorder2, labName2, labLev2, labRank2, listTeam2, btnChlg, btnChlg2 } = this._ui;
    const { csArenaManager, cardFormatManager } = SysRef;
    FeatureTool.setCosPortBorder(imgBorder2, 0, 0, true);
    imgHead2.resID = SexType.getMyIcon();
    labName2.text = MyLogicData.name;
    labLev2.text = MyLogicData.getLevel();
    labRank2.text = csArenaManager.myPoint;
    // Exactly one of the two buttons is visible, depending on whether free challenges are left;
    // both start the same fight.
    btnChlg2.visible = csArenaManager.isFreeChlg;
    btnChlg.visible = !btnChlg2.visible;
    listTeam2.array = TEAMS.map((team): ShownTeam => {
      const type = CardFormatType.CSARENA_ATK + team;
      return {
        index: team + 1,
        cp: cardFormatManager.getCP(type),
        zhenfatype: cardFormatManager.getZhenfa(type),
        fmts: cardFormatManager.getCardsOfType(type, true),
        order: this,
      };
    });
  }

  // ---- the order of the player's teams

  private get rows(): FormatBox[] {
    return this._ui.listTeam2.cells as FormatBox[];
  }

  /** Marks the place over which a team is dragged. */
  checkDragSelect(y: number, from: number): void {
    const place = rowAt(y);
    // Goes through all rows and not just the one below the pointer, so the mark left on the
    // previous row is cleared as the drag moves on.
    for (const [at, row] of this.rows.entries()) row.setDragSelect(at === place && place !== from);
  }

  /** A team was dropped: the two change their places. The new order shows when the server has taken it. */
  checkDragBox(y: number, from: number): void {
    for (const row of this.rows) row.setDragSelect(false);
    // Dropped where it came from: the marks are gone and no request is sent.
    if (rowAt(y) === from) return;
    SysRef.cardFormatManager.reqExchangeTeam(CardFormatType.CSARENA_ATK, from, rowAt(y));
    this._ui.listTeam2.refresh();
  }

  // ---- what the player does

  private reqFight(): void {
    this.closeMe();
    // The opponent is named by his rank alone. `_info` is still read after closing, so `closeMe`
    // mustn't clear it.
    this.sendRpcNotice(CSArenaCmd.REQ_MSG, { querytype: CSArenaCmd.TYPE_FIGHT, parm1: this._info.rank });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnFmt, btnChlg, btnChlg2 } = this._ui;
    if (target === btnChlg || target === btnChlg2) this.reqFight();
    else if (target === btnFmt)
      SysRef.cardFormatManager.openID(CardFormatType.CSARENA_ATK, () => {
        // Runs when the editor reports back: it closes the editor and redraws both sides, so the
        // new attack teams show here.
        SysRef.cardFormatManager.closeMe();
        this.renderInfo();
      });
  }
}
