import { colors } from "#builder/art/palette";
import { OnDark } from "#kit";

const size = { width: 190, height: 112 } as const;

/** A cart that drives along its track, under the names of its owner and of who helps him. */
export default (
  <scene {...size} mouse>
    <box name="model" x={95} y={92} width={1} height={1} mouseEnabled={false} />
    <box name="eff" x={95} y={40} width={1} height={1} mouseEnabled={false} />
    <OnDark name="labPlayerName" y={-53} width={size.width} height={28} align="center" sample={{ text: "s2.折柳" }}>
      <picture name="imgPz" x={-18} y={-12} width={46} height={48} sample={{ skin: "ui/junxu/img_qizi4.png" }} />
    </OnDark>
    <OnDark
      name="labAssistName"
      y={-28}
      width={size.width}
      height={26}
      align="center"
      fontSize={20}
      color={colors.gold}
      sample={{ text: "晚霞" }}
    />
  </scene>
);
