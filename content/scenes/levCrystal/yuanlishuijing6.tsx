import { marks } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { Dialog, HeroCell, OnDark, Sign, Small, Text } from "#kit";

/** What the crystal has made of a hero. */
export default (
  <Dialog title="共鸣成功" close={false} width={560} height={460}>
    <box width={480} height={170}>
      <Sign kind="rays" x={60} y={-95} alpha={0.9} />
      <HeroCell
        is="gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime.FlatCardGrid"
        var="boxCard"
        x={176}
        y={18}
        signs={null}
      />
    </box>
    <row gap={26}>
      <Text text="等级" />
      <OnDark var="labOrigLev" fontSize={40} font={fonts.title} color={colors.white} text="20" />
      <box width={40} height={40}>
        <picture {...marks.up} x={20} y={8} rotation={90} anchorX={0.5} anchorY={0.5} />
      </box>
      <OnDark var="labCurLev" fontSize={48} font={fonts.title} color="#ffe59e" text="120" />
    </row>
    <Text text="等级和阶数随水晶提升" />
    <Small text="点击空白处关闭" />
  </Dialog>
);
