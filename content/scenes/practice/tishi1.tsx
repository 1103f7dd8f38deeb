import { money } from "#builder/art/names";
import { Btn, Dialog, Strong, Text } from "#kit";

/** Buys one more time for today. */
export default (
  <Dialog title="购买次数" width={600} height={320}>
    <box width={480} height={60}>
      <Text text="花费" x={40} y={14} />
      <picture {...money.ingot} x={100} y={10} width={36} height={36} />
      <Strong var="labPrice" x={144} y={14} sample={{ text: "20" }} />
      <Text var="labDesc" x={190} y={14} sample={{ text: "购买一次扫荡次数" }} />
    </box>
    <row width={480} justify="around">
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnSure" label="确 定" />
    </row>
  </Dialog>
);
