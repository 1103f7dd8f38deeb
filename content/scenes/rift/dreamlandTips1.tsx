import { money } from "#builder/art/names";
import { Btn, Frame, heroCell, Small, Strong } from "#kit";
import { Answers, FoeChoice, Potion } from "./_dreamland";

/** Drives a foe away. */
export default (
  <Potion height={580}>
    <Frame kind="tray" width={640} height={170}>
      <list
        var="listSubs"
        y={18}
        width={4 * heroCell.width + 3 * 16}
        height={heroCell.height}
        spaceX={16}
        repeatY={1}
        pin={{ centerX: 0 }}
        cell={<FoeChoice />}
      />
      <Small var="labNoTargetTip" text="当前无可驱散目标" y={72} width={640} align="center" visible={false} />
    </Frame>
    <row gap={10}>
      <Small text="消耗" />
      <picture {...money.ingot} width={34} height={34} />
      <Strong var="labPotCost" width={56} sample={{ text: "30" }} />
      <Btn var="btnBuy" label="购买" color="blue" size="small" />
    </row>
    <Answers confirm="使 用" />
  </Potion>
);
