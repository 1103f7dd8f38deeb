import { farm, marks } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { Btn, CostLine, Dialog, Frame, Strong, Text } from "#kit";

/** Land of a grade: how long it rests, and what it yields. */
const Land = ({ suffix, x, better }: { suffix: string; x: number; better?: boolean }) => (
  <box var={`box${suffix}`} x={x} y={110} width={211} height={330}>
    <Frame kind={better ? "rowSelected" : "row"} width={211} height={330} />
    {better ? (
      <picture var="imgRes" x={38} y={10} width={134} height={54} sample={{ skin: "ui/baseUI/tx_sjh.png" }} />
    ) : (
      <Strong text="当前" y={20} width={211} align="center" font={fonts.title} fontSize={32} />
    )}
    <picture
      var={`img${suffix}`}
      {...farm.lands[0]}
      x={13}
      y={68}
      width={185}
      height={120}
      sample={{ skin: farm.lands[better ? 1 : 0].skin }}
    />
    <Strong var={`labQua${suffix}`} y={196} width={211} align="center" sample={{ text: "红土地" }} />
    <Text text="休息" x={26} y={240} />
    <Strong var={`labCd${suffix}`} x={90} y={240} width={96} align="right" sample={{ text: "07小时" }} />
    <Text text="收益" x={26} y={282} />
    <Strong
      var={`labGet${suffix}`}
      x={90}
      y={282}
      width={96}
      align="right"
      color={better ? colors.good : colors.strong}
      sample={{ text: "120%" }}
    />
  </box>
);

/** The land of a plot beside the next grade. */
export default (
  <Dialog title="土地升级" width={650} height={600}>
    <box var="boxUp" x={0} y={0} width={650} height={600} mouseThrough>
      <Land suffix="Cur" x={50} />
      <picture {...marks.right} x={299} y={240} />
      <Land suffix="Next" x={389} better />
      <CostLine var="boxCost" x={262} y={454} />
      <Btn var="btnDone" label="升 级" x={230} y={500} />
    </box>
  </Dialog>
);
