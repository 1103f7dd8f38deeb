import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { placesOf, placeTypes } from "../../fate/tpl/FateGridTpl";
import { found } from "../../found";
import { MessageBox } from "../../messageBox/MessageBox";
import { FunID } from "../../Others/FunID";
import type { Card } from "../cardBase/Card";
import { crystalLevelFor, findStarUp, isCrystalOk } from "../starUp/starUps";

/** The rooms of a hero's screen in which pages stand. */
const rooms = [
  ...["boxBase", "boxStar", "boxTask", "boxRise", "boxFate"],
  ...["boxSkill", "boxGem", "boxFukusho", "boxChip", "boxSZ"],
] as const;
export type Room = (typeof rooms)[number];

/** A tab of a hero's screen. */
export interface HeroTab {
  button: keyof yingxiongxinxiUI;
  room(hero: Card): Room;
  isListed?(hero: Card): boolean;
  /** The function that it belongs to: grey until the player has that. */
  needs?: number;
  /** Whether the tab can show the hero; with `tell` the player hears why not. */
  canShow?(hero: Card, tell: boolean): boolean;
  /** Has the feature whose page it is show the hero there. */
  open?(hero: Card): void;
  /** The page of the strip that a hero with more tabs begins with after a press. */
  strip?: 1 | 2;
  /** Its page shows what he wears, and is asked anew whenever he is drawn. */
  follows?: boolean;
}

const isAvailable = (functionId: number): boolean => SysRef.funcopenManager?.sysAvailable(functionId) === true;
const ascends = ({ CardID }: Card): boolean => SysRef.cardRiseMan?.checkTpl(CardID) === true;

/** Whether a hero's star has opened one of the first places of a kind. */
const hasPlace = ({ Star }: Card, type: number, among: number): boolean =>
  placesOf(type)
    .slice(0, among)
    .some(({ star }) => Star >= star);
export const hasSkillPlace = (hero: Card): boolean => hasPlace(hero, placeTypes.skill, 2);
const canHaveCurios = ({ Level, Star }: Card): boolean =>
  placesOf(placeTypes.curio).some(({ lev, star }) => Level >= lev && Star >= star);

function tellWhyNoStar(hero: Card): void {
  if (!findStarUp(hero.CardID)) return SendMsgTools.message("该英雄已达满星");
  const step = ascends(hero) ? "飞升" : "升星";
  const text = `此次${step}需要共鸣结界${crystalLevelFor(hero)}级，是否前往查看`;
  MessageBox.showMsg(text, () => SysRef.levCrystalManager?.openMe());
}

function canRaiseStar(hero: Card, tell: boolean): boolean {
  const can = findStarUp(hero.CardID) !== undefined && isCrystalOk(hero);
  if (!can && tell) tellWhyNoStar(hero);
  return can;
}

/** The tabs by the numbers that others open them with. Those of features that are still to come aren't listed. */
export const heroTabs: readonly HeroTab[] = [
  { button: "btnHero", room: () => "boxBase" },
  {
    button: "btnStar",
    room: hero => (ascends(hero) ? "boxRise" : findStarUp(hero.CardID)?.tasks.length ? "boxTask" : "boxStar"),
    canShow: canRaiseStar,
    open: hero => ascends(hero) && SysRef.cardRiseMan?.openByOnly(hero.OnlyID),
  },
  {
    button: "btnFate",
    room: () => "boxFate",
    needs: FunID.FATE,
    open: hero => SysRef.fateManager.openByOnly(hero.OnlyID),
    strip: 1,
  },
  {
    button: "btnSkill",
    room: () => "boxSkill",
    isListed: hero => found("CardSkill") !== undefined && hasSkillPlace(hero),
    open: () => found("CardSkill")?.getMe().openMe(),
    strip: 1,
  },
  {
    button: "btnGem",
    room: () => "boxGem",
    isListed: () => found("CardGem") !== undefined,
    needs: FunID.GEM,
    open: hero => found("CardGem")?.getMe().showMe(hero),
    follows: true,
    strip: 2,
  },
  {
    button: "btnFukusho",
    room: () => "boxFukusho",
    isListed: hero => SysRef.cardFukushoManager !== undefined && hasPlace(hero, placeTypes.deputy, 4),
    open: hero => SysRef.cardFukushoManager?.showPanel(hero),
    strip: 2,
  },
  {
    button: "btnChip",
    room: () => "boxChip",
    isListed: canHaveCurios,
    needs: FunID.CHIP,
    open: hero => SysRef.chipManager.openCard(hero),
  },
  {
    button: "btnSZ",
    room: () => "boxSZ",
    isListed: () => SysRef.szManager !== undefined && isAvailable(FunID.SZ),
    open: hero => SysRef.szManager?.openCard(hero),
  },
];

/** Whether a tab can show a hero; with `tell` the player hears why not. */
export const canOpen = ({ needs, canShow }: HeroTab, hero: Card, tell: boolean): boolean =>
  (needs === undefined || SysRef.funcopenManager.panelCanOpen(needs, tell)) && canShow?.(hero, tell) !== false;

export const isGrey = ({ needs }: HeroTab): boolean => needs !== undefined && !isAvailable(needs);

/** Shows a room. The curios lie over the page that is there; the divine gear has the screen for itself. */
export function showRoom(ui: yingxiongxinxiUI, room: Room): void {
  ui.boxContent.visible = room !== "boxSZ";
  if (room !== "boxChip" && SysRef.chipManager) SysRef.chipManager.collectVis = false;
  const stays = (other: Room): boolean =>
    (room === "boxChip" || room === "boxSZ") && other !== "boxChip" && other !== "boxSZ";
  for (const other of rooms) if (!stays(other)) ui[other].visible = other === room;
}
