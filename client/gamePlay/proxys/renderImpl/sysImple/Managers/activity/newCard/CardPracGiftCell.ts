/*
 * Shows one chapter's free gift beside its paid pack, and sends the claim or starts the purchase.
 * The page computes the state of both halves and hands it over as a tier; the cell turns it into
 * greyed pictures and button labels. Clicking changes nothing in the cell itself: the new state
 * comes with the next tier that is rendered.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import type { KnownItem } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { EconomySrv } from "../../Server/EconomySrv";
import { ActivityCmd } from "../cmd/ActivityCmd";

/**
 * The gift and the pack share this state but move apart: either can be taken while the other still
 * waits.
 */
interface Half {
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

/** What belongs to a chapter. */
export interface Tier {
  readonly tpl: ActivityLine;
  readonly free: Half & { readonly item: KnownItem };
  readonly rmb: Half & { readonly items: readonly KnownItem[] };
  /** What the pack costs. */
  readonly reqRmb: string;
}

interface Parts {
  imgIcon: Container;
  btnFree: Button;
  labDesc: HtmlText;
  listRmb: List;
  btnRmb: Button;
}

/** A gift for a chapter, and the pack beside it. */
export class CardPracGiftCell extends ListCell<Tier, Parts> {
  protected override prepare(): void {
    const { btnFree, btnRmb } = this.parts;
    btnFree.on("click", this, () => {
      // The tier is read at the click, not when the handler is set, as the cell may have been
      // given another one since.
      const { mainID, subID } = this.dataSource!.tpl;
      ActivityCmd.getSubActRwd(mainID, subID);
    });
    // The pack is ordered by its goods id, the same param1 by which its contents and price are
    // found.
    btnRmb.on("click", this, () => void EconomySrv.rechargeGoods(this.dataSource!.tpl.param1));
  }

  protected override render({ tpl, free, rmb, reqRmb }: Tier): void {
    const { imgIcon, btnFree, labDesc, listRmb, btnRmb } = this.parts;
    UITools.showItem(imgIcon, free.item);
    // Each half is greyed by itself, so a claimed gift doesn't make the pack look taken.
    imgIcon.gray = free.hasGet;
    listRmb.array = rmb.items;
    listRmb.gray = rmb.hasGet;
    labDesc.html = StrTools.formatHTML(tpl.desc);
    // The gift's button shows the same word while it can't be claimed yet; the claim state makes
    // the difference.
    showClaim(btnFree, undefined, claimState(free.canGet, free.hasGet), { wait: "领取" });
    // The price is the label both before and after the chapter opens the pack, so the player sees
    // it beforehand; once bought, the label says so.
    showClaim(btnRmb, undefined, claimState(rmb.canGet, rmb.hasGet), {
      wait: reqRmb,
      ready: reqRmb,
      claimed: "已购买",
    });
  }
}
