import { colors } from "#builder/art/palette";
import { Btn, Dialog, Sign, Small, Text } from "#kit";

/** A great hero for those who have drawn often. */
export default (
  <Dialog title="积分召唤" height={640}>
    <box width={560} height={220}>
      <Sign kind="rays" pin={{ centerX: 0, centerY: 0 }} width={360} height={360} alpha={0.7} mouseEnabled={false} />
      <picture skin="icon/701032.png" width={150} height={150} pin={{ centerX: 0, centerY: 0 }} />
    </box>
    <Text text="每次高级召唤都会积累招募积分" align="center" width={560} />
    <Text
      var="labNeed"
      align="center"
      width={560}
      color={colors.good}
      sample={{ text: "攒满1000积分，必定召唤一名五星英雄" }}
    />
    <Btn var="btnSummon" label="召 唤" margin={[14, 0, 0]} />
    <Small var="labVip" width={560} align="center" sample={{ text: "(vip0方可招募)" }} />
  </Dialog>
);
