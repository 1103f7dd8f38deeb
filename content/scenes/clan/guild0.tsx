import { frames } from "#builder/art/names";
import { Btn, Cost, Dialog, Text } from "#kit";
import { JoinRules, NameField } from "./_clan";

/** Founds a guild: its name, its declaration, and who may join. */
export default (
  <Dialog title="创建家族" width={650} height={820}>
    <row width={560} gap={16}>
      <Text text="家族名" width={90} />
      <NameField var="iName" width={440} prompt="1至7个汉字" />
    </row>
    <row width={560} gap={16} align="start">
      <Text text="宣 言" width={90} margin={[14, 0, 0]} />
      <picture {...frames.input} width={440} height={190}>
        <area var="iNotice" x={16} y={14} width={408} height={162} fontSize={24} color="#493333" leading={3} />
      </picture>
    </row>
    <JoinRules />
    <row var="boxCost" gap={10}>
      <Text text="创建需要" />
      <Cost var="labCost" text="200" />
    </row>
    <Btn var="btnCreate" label="创建家族" />
  </Dialog>
);
