import { Btn } from "#kit";
import { WishPage } from "../_wish";

/** Below the tree on which wishes hang. */
export default (
  <WishPage
    place="ui/choujiang/bg_xinyuan.jpg"
    title="ui/choujiang/tx_xinyuan.png"
    buttons={
      <>
        <Btn var="btnGift" label="招募礼包" size="small" color="red" width={134} />
        <Btn var="btnCard" label="更换英雄" size="small" width={134} />
      </>
    }
  />
);
