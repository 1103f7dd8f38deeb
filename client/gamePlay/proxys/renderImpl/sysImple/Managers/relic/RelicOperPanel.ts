import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shenqigenghuanUI } from "#ui/shenqigenghuanUI";
import { TipsBase } from "../tips/TipsBase";
import { offersOf, showOffers } from "./choices";

/** A line-up that gets a relic, and the one that it has. */
export interface RelicChoice {
  /** Hears what is chosen. */
  man: {
    setRelic(type: number, relic: number): void;
    /** `team` of the group, from 1, loses it. */
    takeRelic(type: number, relic: number, team: number): void;
  };
  fmtType: number;
  index: number;
  /** For a team of a group: what all teams have, and their line-up types. */
  saveRelic?: Readonly<Record<number, number>>;
  types?: readonly number[];
}

/** The choice of a line-up's relic. */
export class RelicOperPanel extends TipsBase<shenqigenghuanUI, RelicChoice> {
  static readonly getMe = single(() => create(RelicOperPanel, shenqigenghuanUI, "shenqigenghuan", "shenqi.json"));

  get Info(): RelicChoice {
    return this._info;
  }

  override renderInfo(): void {
    const { man, fmtType, index, saveRelic, types = [] } = this._info;
    /** The team that has a relic, from 1; 0 for none. */
    const teamOf = (relic: number): number => types.findLastIndex(type => saveRelic?.[type] === relic) + 1;
    const choose = (relic: number): void => {
      this.closeMe();
      const team = relic && teamOf(relic);
      if (team) man.takeRelic(fmtType, relic, team);
      else man.setRelic(fmtType, relic);
    };
    const offers = offersOf(index, choose).map(offer => ({ ...offer, teamEquip: teamOf(offer.tpl.id) }));
    showOffers(this._ui, offers);
  }
}
