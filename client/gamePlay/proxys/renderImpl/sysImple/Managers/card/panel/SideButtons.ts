/*
 * Draws the small buttons above a hero and turns a press on one of them into a call to another
 * feature or a request to the server. A table answers for several of them whether they show,
 * whether they carry a red dot and what a press does: `render` asks the first two and `press` the
 * third. `render` also keeps the hero whom later presses, locks and shares act on, so it has to
 * come before them. Opening the box of channels puts a click listener on the stage, and closing
 * the box or the screen takes it off.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { MyClanData } from "../../clan/MyClanData";
import { found } from "../../found";
import { setLock } from "../../funcOpen/locks";
import { FunID } from "../../Others/FunID";
import { CardResolve } from "../CardResolve";
import type { Card } from "../cardBase/Card";
import { CardOper } from "../cardBase/CardOper";
import { CardCmd } from "../cmd/CardCmd";
import { hasAscension, showAscensionSkill } from "./ascensionSkill";
import type { HeroPart } from "./HeroPart";

/**
 * Has a name of its own because `mayTalk` and `share` ask for a clan name besides when the channel
 * is this one.
 */
const GUILD = 5;
/** The channels of the chat in which a hero can be shown: that of all servers, this one's, and the guild's. */
const channels = { btnShare1: 19, btnShare2: 7, btnShare3: GUILD } as const;
/** The room that a button takes. */
const STEP = 64;
/** Where the button for comments stands: in the place of that for the hero's story, or beside it. */
const COMMENTS = 545;
const COMMENTS_BESIDE = 615;

/** What a button does, and whether it shows for a hero; without `shows` it always does. */
interface Way {
  shows?(hero: Card): boolean;
  /** Its red dot. */
  tip?(hero: Card): boolean | undefined;
  go(hero: Card): void;
}

const isOwned = ({ OnlyID }: Card): boolean => OnlyID !== 0;
/**
 * A table that isn't there counts as empty, so the hero then has no skins and the button stays
 * hidden.
 */
const hasSkins = ({ Sign }: Card): boolean =>
  (QueryTools.getTplList("mydb_fashion_tbl") ?? []).some(({ sign, isShow }) => sign === Sign && isShow);

/** What can be done with a hero: each leads to a feature, and is there once that is. */
const ways = {
  btnReborn: {
    shows: isOwned,
    // Level 1 gets the message; from level 2 on the panel opens.
    go: hero => (hero.Level > 1 ? SysRef.cardReborn.open(hero) : SendMsgTools.message("英雄等级为1，不可重生")),
  },
  btnResolve: {
    shows: hero => CardResolve.getInstance().isResolve(hero),
    // A truthy answer of `disOper` ends the press here, and the panel stays shut.
    go: hero => hero.disOper(true) || CardResolve.getInstance().open(hero),
  },
  btnPellet: {
    shows: isOwned,
    tip: hero => SysRef.pelletManager?.checkTipCard(hero),
    go: hero => SysRef.pelletManager?.openCard(hero),
  },
  btnFeature: {
    // Asks for the method `open` and not just for the object, since a press would otherwise do
    // nothing.
    shows: hero => SysRef.cardFeatureTip?.open !== undefined && hasSkins(hero),
    tip: hero => SysRef.cardFeatureTip?.checkTipCard?.(hero),
    go: card => SysRef.cardFeatureTip?.open?.({ card }),
  },
  btnGraph: {
    shows: hero => isOwned(hero) && SysRef.graphMan !== undefined && SysRef.funcopenManager.sysAvailable(FunID.GRAPH),
    tip: hero => SysRef.graphMan?.checkTip(hero),
    go: () => SysRef.graphMan?.openMe(),
  },
  btnSkillPrev: {
    shows: hero => !isOwned(hero) && hasAscension(hero),
    go: showAscensionSkill,
  },
} satisfies { readonly [Button in keyof yingxiongxinxiUI]?: Way };

/**
 * The dot that belongs to a button. `render` calls `tip` of these without a check, so a button
 * listed here needs a `tip` in `ways`.
 */
const dots = {
  btnPellet: "imgTipPellet",
  btnFeature: "imgTipFeature",
  btnGraph: "imgTipGraph",
} as const;

/** The small buttons above a hero. */
export class SideButtons implements HeroPart {
  private _hero!: Card;

  constructor(private readonly _ui: yingxiongxinxiUI) {}

  render(hero: Card): void {
    this._hero = hero;
    const { _ui: ui } = this;
    const { btnLegend, btnOper, boxComment, btnComment, imTipLegend } = ui;
    for (const [button, { shows }] of entriesOf(ways)) ui[button].visible = shows(hero);
    // A feature that isn't there answers undefined, which hides the dot just as false does.
    for (const [button, dot] of entriesOf(dots)) ui[dot].visible = ways[button].tip(hero) === true;
    setLock(ui.btnPellet, !SysRef.pelletManager?.isOpenTo(hero), `${SysRef.pelletManager?.firstStar}星`);
    // Reads which buttons are visible, so the loop that sets this has to run first.
    this.lineUp();
    btnOper.visible = isOwned(hero);
    btnLegend.visible = !isOwned(hero) && found("CardLegendTip") !== undefined;
    btnComment.visible = found("CardCommentPanel") !== undefined;
    boxComment.x = btnLegend.visible ? COMMENTS_BESIDE : COMMENTS;
    imTipLegend.visible = SysRef.cardLibraManager?.isTip(hero.CardID) === true;
  }

  /**
   * A hidden button takes no room: it gets the place of the next visible one. With three buttons
   * of pivot 0 and the second hidden, x comes to 0, 64 and 64. The pivot is added because a
   * button's x is where its pivot lies.
   */
  private lineUp(): void {
    let x = 0;
    for (const button of this._ui.boxFairy.children) {
      button.x = x + button.pivotX;
      if (button.visible) x += STEP;
    }
  }

  // ---- presses

  press(target: Container): boolean {
    const { _ui: ui } = this;
    const hero = this._hero;
    const way = entriesOf(ways).find(([button]) => ui[button] === target);
    const channel = entriesOf(channels).find(([button]) => ui[button] === target);
    if (way) way[1].go(hero);
    else if (channel) this.share(channel[1]);
    else if (target === ui.btnComment) found("CardCommentPanel")?.getMe().open(hero);
    else if (target === ui.btnLegend) found("CardLegendTip")?.getMe().open(hero);
    else if (target === ui.btnLock) this.lock();
    else if (target === ui.btnShare) this.showChannels(!ui.boxShare.visible);
    else return false;
    return true;
  }

  /** The button turns when the server has answered. */
  private lock(): void {
    const { _ui: ui, _hero: hero } = this;
    ui.btnLock.selected = !hero.locked;
    this.request(hero.locked ? CardOper.UNLOCK : CardOper.LOCK);
  }

  /**
   * Sharing puts the channel into `param2`; locking and unlocking leave it undefined.
   */
  private request(opttype: number, param2?: number): void {
    const body = { opttype, param1: this._hero.OnlyID, param2 };
    SysRef.sendRpcNotice(CardCmd.REQ_CARD_OPER, body);
  }

  // ---- sharing

  /** The channels in which he can be shared go with the next press, wherever that is. */
  private showChannels(visible: boolean): void {
    this._ui.boxShare.visible = visible;
    if (!visible) return void stage.off("click", this);
    // The grey is worked out at each opening and not kept up while the box is open.
    for (const [button, channel] of entriesOf(channels)) this._ui[button].gray = !mayTalk(channel);
    stage.on("click", this, this.pressedAnywhere);
  }

  /**
   * A press on the share button is left to `press`, which toggles the box. Were it closed here as
   * well, the two would work against each other on the same click.
   */
  private pressedAnywhere({ target }: ClickEvent): void {
    if (target !== this._ui.btnShare) this.showChannels(false);
  }

  /**
   * The listener hangs on the stage and not on the screen, so it would otherwise outlast the
   * screen.
   */
  closed(): void {
    this.showChannels(false);
  }

  /**
   * Checks the channel again, since the grey of its button dates from when the box opened.
   */
  private share(channel: number): void {
    if (!SysRef.chatManager?.checkChannel?.(channel, true)) return;
    if (channel === GUILD && !MyClanData.ClanName) SendMsgTools.message("未加入家族");
    else this.request(CardOper.SHARE, channel);
  }
}

const mayTalk = (channel: number): boolean =>
  SysRef.chatManager?.checkChannel?.(channel) === true && (channel !== GUILD || MyClanData.ClanName !== "");

/**
 * `Object.entries` gives its keys as plain strings; the cast keeps their names, so that they can
 * index the screen and the tables.
 */
const entriesOf = <Key extends string, Value>(record: Readonly<Record<Key, Value>>) =>
  Object.entries(record) as [Key, Value][];
