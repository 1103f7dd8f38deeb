import { perks } from "#builder/art/names";
import { Btn, Dialog, Text } from "#kit";
import { PerkRewards } from "./_perkPanel";

/** A reward for putting the game on the desktop. */
export default (
  <Dialog title="添加桌面" height={768}>
    <picture {...perks.desktop} />
    <Text text="把游戏放到桌面，轻轻一点就能回到江湖" />
    <PerkRewards>
      <Btn var="btnOper" label="添加到桌面" size="wide" />
    </PerkRewards>
  </Dialog>
);
