import { perks } from "#builder/art/names";
import { Btn, Dialog, Small, Tabs } from "#kit";
import { PerkRewards } from "./_perkPanel";

/** A reward for keeping the game among the favourites, and the steps to get there. */
export default (
  <Dialog title="收藏游戏" height={900} close={false}>
    <Tabs var="tabPage" kind="pill" labels="第一步,第二步,第三步,第四步" space={20} height={44} />
    <picture var="imgInro" {...perks.steps[0]} />
    <PerkRewards>
      <Btn var="btnGetRwd" label="领取" size="wide" />
    </PerkRewards>
    <Small text="点击空白处关闭" />
  </Dialog>
);
