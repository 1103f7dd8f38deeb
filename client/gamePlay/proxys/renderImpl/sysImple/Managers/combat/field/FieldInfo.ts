/*
 * Writes the names, formations, camps, stars and round of a battle into the view. Record, template
 * and view are read from the field on every call, so a render shows the state of that moment and
 * has to be called again after a change; without a view it does nothing. `openTip` asks the same
 * formation getters as `renderZhenfa`, so both follow the same choice of formation.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { constants } from "#client/gamePlay/rules/constants";
import type { Picture } from "#engine/Picture";
import { SysRef } from "#sys/SysRef";
import { ArrayEmblem } from "../../card/format/parts/ArrayEmblem";
import { FmtSumPanel } from "../../card/format/runtime/FmtSumPanel";
import { ZhenfaTips } from "../../card/ZhenfaTips";
import { FunID } from "../../Others/FunID";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { FightRecord } from "../FightRecord";

/** A formation array and its level. */
interface Formation {
  type: number;
  lev: number;
}

/** The row of the global constants with the highest star in some battles. */
const STAR_CAP = 600;

/** Tells who fights: names, formations, camps, stars, and how far the battle is. */
export class FieldInfo {
  /**
   * One wrapper for each picture, made at its first showing and used again by later renders.
   */
  private readonly _emblems = new Map<Picture, ArrayEmblem>();

  constructor(private readonly _field: CombatFieldBase) {}

  // ---- names

  getAtkerName(): string {
    return SysRef.othersManager.getPlatformName(this._field.chlgInfo?.attackername ?? "");
  }

  /** Monsters have the name of the place. */
  getTargetName(record: FightRecord | undefined = this._field.chlgInfo): string {
    // A record passed in takes the place of the present one, but the place name and `addFeature`
    // still come from the field.
    if (!record) return "";
    const { targetname, tiantibotid } = record;
    if (!targetname) return this._field.insTpl?.name ?? "";
    // Only a name without `tiantibotid`, on a field with `addFeature`, goes through the platform
    // naming; any other is given as the record has it.
    return this._field.addFeature && !tiantibotid ? SysRef.othersManager.getPlatformName(targetname) : targetname;
  }

  renderName(): void {
    const { view } = this._field;
    if (!view) return;
    view.labMyName.text = StrTools.cutSrvSuffix(this.getAtkerName());
    view.labTargetName.text = StrTools.cutSrvSuffix(this.getTargetName());
  }

  // ---- formations

  getAtkerZhenfa(): Formation | undefined {
    const { leftzhenfatype: type = 0, leftzhenfalev: lev = 0 } = this._field.chlgInfo ?? {};
    return type ? { type, lev } : undefined;
  }

  /** That of the monsters when the defender has none. */
  getTargetZhenfa(): Formation | undefined {
    const { rightzhenfatype: type = 0, rightzhenfalev: lev = 0, insid = 0 } = this._field.chlgInfo ?? {};
    // The defender's own type wins, whatever the monster table says; that table is asked only when
    // the type is 0 or missing.
    if (type) return { type, lev };
    const monsters = QueryTools.findTpl(insid, "mydb_insgenmon_tbl");
    return monsters?.zhenfatype ? { type: monsters.zhenfatype, lev: monsters.zhenfalev } : undefined;
  }

  renderZhenfa(): void {
    const { view } = this._field;
    if (!view) return;
    this.showEmblem(view.imgAtkZhenfa, this.getAtkerZhenfa());
    this.showEmblem(view.imgTargetZhenfa, this.getTargetZhenfa());
  }

  private showEmblem(emblem: Picture, formation?: Formation): void {
    if (!this._emblems.has(emblem)) this._emblems.set(emblem, new ArrayEmblem(emblem));
    // The call is made even without a formation, then with type 0, so the emblem is told when
    // there is none.
    this._emblems.get(emblem)!.show(formation?.type ?? 0);
  }

  // ---- camps

  /** Who stands on the field now decides; others may have come in. */
  renderCampFmt(): void {
    const { view } = this._field;
    view?.boxMyFmt.loadFmt(this.campsOf(false));
    view?.boxFoeFmt.loadFmt(this.campsOf(true));
  }

  private campsOf(isFoe: boolean): { pos: number; camp: number }[] {
    const crets = [...this._field.stageDic.values()].filter(stage => stage.isFoe === isFoe).map(stage => stage.cret);
    return crets.flatMap(cret => {
      // An empty stage, or a creature without a template row, gives an empty list here and drops
      // out in the flattening.
      const row = cret?.getTplInfo();
      return cret && row ? [{ pos: cret.index, camp: row.camp }] : [];
    });
  }

  // ---- stars

  getLeftStar(): number {
    return this.starsOf(true);
  }
  getRightStar(): number {
    return this.starsOf(false);
  }

  private starsOf(left: boolean): number {
    const most = QueryTools.getConstant(STAR_CAP);
    let sum = 0;
    // Places below 0 don't count, which leaves out the relic at -1. The cap holds for each
    // fighter, not for the sum: with a cap of 10, stars of 5 and 12 give 15. Those who wait in
    // `backobjs` aren't counted.
    for (const { cardid, cardpos, isplayerteam } of this._field.chlgInfo?.carobjs ?? [])
      if (isplayerteam === left && cardpos >= 0) sum += Math.min(most, CretType.getTpl(cardid)?.star ?? 0);
    return sum;
  }

  renderDes(): void {
    const { view, insTpl } = this._field;
    if (!view) return;
    const shown = Boolean(insTpl?.showDes) && SysRef.funcopenManager.sysAvailable(FunID.DESTINY);
    view.boxLeftDes.visible = view.boxRightDes.visible = shown;
    if (!shown) return;
    view.labLeftDesLev.text = `Lv${this.getLeftStar()}`;
    view.labRightDesLev.text = `Lv${this.getRightStar()}`;
  }

  // ---- rounds

  renderRound(): void {
    const { view, curRound, maxRound } = this._field;
    if (!view) return;
    view.imgRound.visible = true;
    view.labRound.text = `第${curRound}`;
    view.labRoundBase.text = `/${maxRound}回合`;
    // Strictly more: with a constant of 3 the tip would first show in round 4.
    view.imgTipArena.visible = curRound > QueryTools.getConstant(constants.CALM_ROUNDS);
  }

  // ---- more about it

  /** Opens what a press asks for. */
  openTip(target: unknown): void {
    const { view } = this._field;
    if (target === view?.imgAtkZhenfa) this.openZhenFaTip(this.getAtkerZhenfa());
    else if (target === view?.imgTargetZhenfa) this.openZhenFaTip(this.getTargetZhenfa());
    else if (target === view?.btnMyFmt) this.openCamps(false);
    else if (target === view?.btnFoeFmt) this.openCamps(true);
  }

  private openZhenFaTip(formation?: Formation): void {
    if (formation) ZhenfaTips.getMe().open(formation);
  }

  private openCamps(isFoe: boolean): void {
    // The view is there for sure, since `openTip` gets here only after one of its buttons has
    // matched.
    const { boxMyFmt, boxFoeFmt } = this._field.view!;
    const { onCamps, haveSpecialCamp } = isFoe ? boxFoeFmt : boxMyFmt;
    FmtSumPanel.getMe().showSum(onCamps, haveSpecialCamp > 0);
  }
}
