import type { Common } from "#builder/scenes/elements";
import { Html, Text } from "#kit";

/** How many vouchers the player has; the names are those of the screen's fields. */
export const Vouchers = ({ icon, amount, ...props }: Common & { icon: string; amount: string }) => (
  <row gap={8} align="center" {...props}>
    <Text text="拥有兑换券" />
    <control
      var={icon}
      is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.CostHtml"
      width={36}
      height={36}
    >
      <picture
        name="icon"
        width={36}
        height={36}
        mouse
        scripts={{ "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon": {} }}
        sample={{ skin: "icon/702022.png" }}
      />
      <html name="html" visible={false} />
    </control>
    <Html var={amount} width={90} height={30} sample={{ html: "120" }} />
  </row>
);
