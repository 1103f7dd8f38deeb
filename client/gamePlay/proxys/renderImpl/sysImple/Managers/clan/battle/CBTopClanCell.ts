/*
 * Fills one champion's cell and turns a tap on its like button into two requests: the bow, then
 * the list again through askUnlessTold.
 */
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { askUnlessTold } from "#sys/exchange";
import { SysRef } from "#sys/SysRef";
import { ListCell, partsOf } from "../../Others/ListCell";
import { CBInfoType } from "./CBInfoType";
import { ClanBattleCmd } from "./ClanBattleCmd";

interface Parts {
  /** Holds `labSeason`. */
  boxSeason: Container;
  labName: Label;
  labLikeCnt: Label;
  btnLike: Container;
}

/** The champion of a season, before whom players can bow. */
export class CBTopClanCell extends ListCell<netData.stClanBattleRankTop, Parts> {
  protected override prepare(): void {
    this.parts.btnLike.on("click", this, () => {
      // The row is read at the tap, not kept from prepare, so the bow goes to the guild and season
      // that the cell holds at that moment.
      const { nSeason, szClanName } = this.dataSource!;
      SysRef.clanBattleManager.reqUIInfo(CBInfoType.LIKE_CLAN, nSeason, szClanName);
      // a bow has no answer of its own: the list tells of it
      askUnlessTold(ClanBattleCmd.UPDATE_TOP_LIST, () => SysRef.clanBattleManager.reqUIInfo(CBInfoType.TOP_LIST));
    });
  }

  protected override render({ nSeason, szClanName, nVal }: netData.stClanBattleRankTop): void {
    const { boxSeason, labName, labLikeCnt, btnLike } = this.parts;
    partsOf<{ labSeason: Label }>(boxSeason).labSeason.text = nSeason;
    labName.text = szClanName || "虚位以待";
    labLikeCnt.text = nVal;
    // The place that CBTopListPanel appends for the coming season has no guild yet, so there is
    // nobody to bow to and no count to show.
    labLikeCnt.visible = btnLike.visible = szClanName !== "";
  }
}
