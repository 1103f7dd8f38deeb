import { perks } from "#builder/art/names";
import { Btn, Dialog, Html } from "#kit";
import { inner, PerkRewards } from "./_perkPanel";

/** A reward for following the game's account. */
export default (
  <Dialog title="关注有礼" height={770}>
    <picture var="imgBg" {...perks.news} />
    <Html
      var="labDesc"
      width={inner.width}
      height={30}
      align="center"
      sample={{ html: "关注<span color='#3b9063'>官方账号</span>，礼包和攻略抢先知道" }}
    />
    <PerkRewards>
      <Btn var="btnGetRwd" label="领取" size="wide" />
    </PerkRewards>
  </Dialog>
);
