import { colors } from "#builder/art/palette";
import { Btn, CostLine, Dialog, Field, Text } from "#kit";

/** Another name for the role. */
export default (
  <Dialog title="改 名" width={600} height={396} close={false}>
    <Text text="请输入新的名字" />
    <Field var="inputName" width={380} height={68} fontSize={32} align="center" prompt="最多五个字" />
    <box width={380} height={40}>
      <Text var="labFirst" text="首次改名免费" x={0} width={380} align="center" color={colors.good} />
      <CostLine var="boxCost1" x={130} visible={false} />
    </box>
    <row gap={48}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnDone" label="确 定" />
    </row>
  </Dialog>
);
